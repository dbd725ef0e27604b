import { Graphics } from 'pixi.js';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { motion } from './appear';
import { type Drawing, rect, verticalGradient } from './art/drawing';
import { raysPath } from './art/rays';
import { Painting } from './painting';
import { Scene } from './scene';

/** Height above the lower edge: of the light, of the hill's top, and of the hill's sides. */
const RAYS_CENTRE_HEIGHT = 90;
const HILL_TOP_HEIGHT = 70;
const HILL_SIDES_HEIGHT = 34;
/** Seconds for one turn of the light. */
const TURN_SECONDS = 6;

const makeEveningHill = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#7A3358', '#D9764E', '#FFE29A') },
  {
    d: `M0 ${height - HILL_SIDES_HEIGHT}Q${width / 2} ${height - HILL_TOP_HEIGHT} ${width} ${height - HILL_SIDES_HEIGHT}V${height}H0Z`,
    fill: '#7E3F52',
  },
];
const makeBeams = (size: number): Drawing => [
  { d: raysPath(size / 2, size / 2, 24, size / 2), fill: '#FFE9B0', alpha: 0.2 },
];

/** Hill in the evening with rays that turn behind it: a background for figures. */
export class Sunburst extends Scene {
  private readonly light = make(Painting, { name: 'zhuan', makeDrawing: makeBeams });
  private readonly sky = new Graphics();

  constructor(node?: Node) {
    super(node);
    this.makeDrawing = makeEveningHill;
    this.light.node.setAnchor(0.5, 0.5);
    this.light.node.mask = this.sky;
    // The rays lie below the frame of the scene.
    this.node.addChildAt(this.light.node, 1);
    this.node.addChildAt(this.sky, 1);
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    const { node } = this.light;
    node.position.set(width / 2, height - RAYS_CENTRE_HEIGHT);
    node.setSize(2 * Math.hypot(node.x, node.y));
    this.sky
      .clear()
      .moveTo(0, height - HILL_SIDES_HEIGHT)
      .quadraticCurveTo(width / 2, height - HILL_TOP_HEIGHT, width, height - HILL_SIDES_HEIGHT)
      .arcTo(width, 0, 0, 0, this.radius)
      .arcTo(0, 0, 0, height, this.radius)
      .fill('#FFFFFF');
  }

  update(seconds: number): void {
    if (!motion.isReduced) this.light.node.rotation += (seconds / TURN_SECONDS) * 2 * Math.PI;
  }
}
