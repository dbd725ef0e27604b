/*
 * Shows a picture above a model and lets it sway up and down. The component itself holds the fixed
 * offset, and `update` moves only the picture inside it.
 */
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { motion } from '../../ui/kit/appear';

const PICTURE_SIZE = 108;
const FLOATING_HEIGHT = 128;
const SWAY_PIXELS = 4;
const SWAY_SPEED = 2.4;

/** Picture that floats above the stage, in the coordinates of the models. */
export class Floating extends Component {
  private readonly picture = make(Image, { style: { width: PICTURE_SIZE, height: PICTURE_SIZE } });
  private passed = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { width: PICTURE_SIZE, height: PICTURE_SIZE };
    this.append(this.picture);
    // Half the width to the left, -54, centres the picture on the origin, and the negative y lifts
    // it above.
    this.node.position.set(-PICTURE_SIZE / 2, -FLOATING_HEIGHT);
  }

  set src(address: string) {
    this.picture.src = address;
  }

  update(seconds: number): void {
    // With reduced motion the picture rests at its last offset.
    if (motion.isReduced) return;
    this.passed += seconds;
    // Swings 4 pixels either way, with a full cycle in about 2.6 seconds.
    this.picture.node.y = SWAY_PIXELS * Math.sin(this.passed * SWAY_SPEED);
  }
}
