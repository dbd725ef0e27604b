import { motion } from './appear';
import { raysPath } from './art/rays';
import { Painting } from './painting';

const RAY_COUNT = 9;
const TURNS_PER_SECOND = 0.04;

/**
 * Rays of light that turn behind something valuable. `reach`: their length in pixels. `fill`: their colour as
 * "#RRGGBB".
 */
export class Rays extends Painting {
  constructor(reach: number, fill: string) {
    super();
    this.node.ignoresTouch = true;
    this.node.setAnchor(0.5, 0.5);
    this.node.setSize(reach * 2);
    const ring = (length: number, turn: number) => raysPath(reach, reach, RAY_COUNT, length, 0.25, turn);
    const light = (length: number) => ({
      center: [reach, reach] as const,
      reach: length,
      colours: [fill, fill, `${fill}00`],
    });
    this.makeDrawing = () => [
      { d: ring(reach, 0), fill: light(reach), alpha: 0.9 },
      { d: ring(reach * 0.86, 0.5), fill: light(reach * 0.86), alpha: 0.5 },
    ];
  }

  update(seconds: number): void {
    if (!motion.isReduced) this.node.rotation += seconds * TURNS_PER_SECOND * Math.PI * 2;
  }
}
