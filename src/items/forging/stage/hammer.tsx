/*
 * Swings a hammer icon once and calls back at the moment of impact, so that the caller can start
 * its own effects then. The box stays hidden until a strike shows it.
 */
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';

const HAMMER_SIZE = 170;
const RAISED_ANGLE = 0.5;
const STRIKE_ANGLE = -0.78;

/** Hammer that falls on the piece from the right, and disappears. */
export class Hammer extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: HAMMER_SIZE, height: HAMMER_SIZE };
    this.node.ignoresTouch = true;
    const icon = <Icon icon="hammer" size={HAMMER_SIZE} />;
    icon.node.scale.x = -1;
    this.append(icon);
    this.visible = false;
  }

  /** Plays the animation. `hit` is called when the hammer lands. */
  playStrike(hit: () => void): void {
    const { node } = this;
    stopMotions(node);
    if (motion.isReduced) {
      // With reduced motion nothing swings, but `hit` still has to run, since `PieceStand` shows
      // its result from it.
      hit();
      return;
    }
    node.origin.set(HAMMER_SIZE * 0.9, HAMMER_SIZE * 0.9);
    Object.assign(node, { visible: true, alpha: 1, rotation: RAISED_ANGLE });
    // Winds up from 0.5 to 0.62, then falls to -0.78. `hit` comes after 0.15 seconds, before the
    // rebound to -0.08 fades the hammer out.
    animate(node)
      .to(0.06, { rotation: RAISED_ANGLE + 0.12 }, 'quadOut')
      .to(0.09, { rotation: STRIKE_ANGLE }, 'quadIn')
      .call(hit)
      .delay(0.04)
      .to(0.14, { rotation: STRIKE_ANGLE + 0.7, alpha: 0 }, 'quadOut')
      .call(() => {
        node.visible = false;
      })
      .start();
  }
}
