import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { motion } from '../../ui/kit/appear';

const SIDE = 108;
const HEIGHT = 128;
const SWAY = 4;
const SPEED = 2.4;

/** A thing that hovers over the stage, in the measures of models. */
export class Floating extends Component {
  private readonly picture = make(Image, { style: { width: SIDE, height: SIDE } });
  private passed = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { width: SIDE, height: SIDE };
    this.append(this.picture);
    this.node.position.set(-SIDE / 2, -HEIGHT);
  }

  set src(address: string) {
    this.picture.src = address;
  }

  update(seconds: number): void {
    if (motion.isReduced) return;
    this.passed += seconds;
    this.picture.node.y = SWAY * Math.sin(this.passed * SPEED);
  }
}
