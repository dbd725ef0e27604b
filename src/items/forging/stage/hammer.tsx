import { move, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';

const SIDE = 170;
const RAISED = 0.5;
const DOWN = -0.78;

/** Falls on the piece from the right, and goes. */
export class Hammer extends Box {
  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: SIDE, height: SIDE };
    this.node.ignoresTouch = true;
    const icon = <Icon icon="hammer" size={SIDE} />;
    icon.node.scale.x = -1;
    this.append(icon);
    this.visible = false;
  }

  /** Runs `hit` when it lands. */
  strike(hit: () => void): void {
    const { node } = this;
    stopMotions(node);
    if (motion.isReduced) {
      hit();
      return;
    }
    node.origin.set(SIDE * 0.9, SIDE * 0.9);
    Object.assign(node, { visible: true, alpha: 1, rotation: RAISED });
    move(node)
      .to(0.06, { rotation: RAISED + 0.12 }, 'quadOut')
      .to(0.09, { rotation: DOWN }, 'quadIn')
      .call(hit)
      .delay(0.04)
      .to(0.14, { rotation: DOWN + 0.7, alpha: 0 }, 'quadOut')
      .call(() => {
        node.visible = false;
      })
      .start();
  }
}
