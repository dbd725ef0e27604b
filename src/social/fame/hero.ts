import { move, stopMotions } from '../../engine/motion';
import type { Body } from '../../net/bodies';
import { motion } from '../../ui/kit/appear';
import { UserModelComp } from '../../ui/model/user-model-comp';

export type Achiever = Body<'ViewPlayer'>;

/** Onto his stone, and in how many seconds. */
const WAY = 30;
const STEP = 0.24;

/** Somebody who stands in the hall. */
export class Hero extends UserModelComp {
  private shown?: Achiever;

  /** Nobody rides in there. */
  show(player: Achiever | undefined, size: number): void {
    this.visible = !!player;
    this.node.scale.set(size);
    if (!player?.playerMsg || player === this.shown) return;
    this.shown = player;
    this.showPlayer({ ...player, playerMsg: { ...player.playerMsg, mountId: '' } });
  }

  /** He has just done it. */
  stepUp(): void {
    if (motion.isReduced) return;
    const { node } = this;
    const { y } = node;
    stopMotions(node);
    node.y = y + WAY;
    node.alpha = 0;
    move(node, this).to(STEP, { y, alpha: 1 }, 'backOut').start();
  }
}
