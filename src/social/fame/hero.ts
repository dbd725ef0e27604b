import { animate, stopMotions } from '../../engine/motion';
import type { Body } from '../../net/bodies';
import { motion } from '../../ui/kit/appear';
import { UserModelComp } from '../../ui/model/user-model-comp';

export type Achiever = Body<'ViewPlayer'>;

/** Pixels by which a figure steps up onto its stone, and the seconds for it. */
const STEP_HEIGHT = 30;
const STEP_SECONDS = 0.24;

/** Figure of a player in the hall of fame. */
export class Hero extends UserModelComp {
  private shown?: Achiever;

  /** Shows a player without his mount. */
  show(player: Achiever | undefined, size: number): void {
    this.visible = !!player;
    this.node.scale.set(size);
    if (!player?.playerMsg || player === this.shown) return;
    this.shown = player;
    this.showPlayer({ ...player, playerMsg: { ...player.playerMsg, mountId: '' } });
  }

  /** Lets the figure step onto its stone, after a new record. */
  stepUp(): void {
    if (motion.isReduced) return;
    const { node } = this;
    const { y } = node;
    stopMotions(node);
    node.y = y + STEP_HEIGHT;
    node.alpha = 0;
    animate(node, this).to(STEP_SECONDS, { y, alpha: 1 }, 'backOut').start();
  }
}
