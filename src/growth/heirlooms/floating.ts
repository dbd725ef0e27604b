import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';

const SIDE = 216;
/** Above the lower edge of a stage. */
const HEIGHT = 190;
const SWAY = 7;
const SPEED = 2.4;

/** A thing that hovers over a stage, as large as a figure. */
export class Floating extends Row {
  private readonly picture = make(Image, { style: { width: SIDE, height: SIDE } });
  private passed = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, bottom: HEIGHT, justifyContent: 'center' };
    this.append(this.picture);
  }

  set src(address: string) {
    this.picture.src = address;
  }

  update(seconds: number): void {
    if (motion.isReduced) return;
    this.passed += seconds;
    this.picture.node.pivot.y = SWAY * Math.sin(this.passed * SPEED);
  }
}
