import { move, stopMotions } from '../../engine/motion';
import type { Body } from '../../net/bodies';
import { motion } from '../../ui/kit/appear';
import { UserModelComp } from '../../ui/model/user-model-comp';

export type Achiever = Body<'ViewPlayer'>;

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
    stopMotions(node);
    node.y = 30;
    node.alpha = 0;
    move(node, this).to(STEP, { y: 0, alpha: 1 }, 'backOut').start();
  }
}
