import { animate, stopMotions } from '../../engine/motion';
import type { Body } from '../../net/bodies';
import { motion } from '../../ui/kit/appear';
import { UserModelComp } from '../../ui/model/user-model-comp';

export type RecordHolder = Body<'ViewPlayer'>;

/** Pixels by which a figure steps up onto its stone, and the seconds for it. */
const STEP_UP_HEIGHT = 30;
const STEP_UP_SECONDS = 0.24;

/** Figure of a player in the hall of fame. */
export class RecordHolderFigure extends UserModelComp {
  private shown?: RecordHolder;

  /** Shows a player without his mount. */
  show(player: RecordHolder | undefined, size: number): void {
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
    node.y = y + STEP_UP_HEIGHT;
    node.alpha = 0;
    animate(node, this).to(STEP_UP_SECONDS, { y, alpha: 1 }, 'backOut').start();
  }
}
