/*
 * Shows the reward of an achievement as an item cell, dimmed and ticked once it is claimed. The
 * caller runs show first for the current state, then animateClaim if the claim has just happened.
 */
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { appear, motion } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { toItem } from '../../ui/rewards/reward-entry';
import { type ItemCell, uiServices } from '../../ui/services';
import { type FameEntry, FameState } from './hof-manager';

const CELL_SIZE = 66;
const CLAIMED_TINT = 0x6a6580;
const CLAIM_FLIGHT_HEIGHT = 90;
const CLAIM_FLIGHT_SECONDS = 0.2;

/** Reward for an achievement, in the corner of its niche. */
export class Prize extends Box {
  private readonly cell: ItemCell = uiServices.createItemCell(CELL_SIZE);
  private readonly tick = make(Icon, {
    icon: 'done',
    size: 46,
    style: { position: 'absolute', left: (CELL_SIZE - 46) / 2, top: (CELL_SIZE - 46) / 2 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: 12, top: 13 };
  }

  view = () => [this.cell, this.tick];

  show({ awards, info }: FameEntry): void {
    const isTaken = info.state === FameState.Claimed;
    this.cell.init(toItem(awards));
    // Both states set the tint and the tick, because the same cell can later show another
    // achievement. White leaves the item's colours unchanged.
    this.cell.node.tint = isTaken ? CLAIMED_TINT : 0xffffff;
    this.tick.visible = isTaken;
  }

  /** Animates a claimed reward: the item flies up, and a tick appears. */
  animateClaim({ awards }: FameEntry): void {
    appear(this.tick.node, 'seal');
    // With reduced motion the flight is left out.
    if (motion.isReduced) return;
    // A second cell flies up and is destroyed at the end, so the dimmed one stays in its place
    // under the tick.
    const twin = uiServices.createItemCell(CELL_SIZE);
    twin.init(toItem(awards));
    this.node.addChild(twin.node);
    animate(twin.node, this)
      .to(CLAIM_FLIGHT_SECONDS, { y: -CLAIM_FLIGHT_HEIGHT, alpha: 0 }, 'quadIn')
      .call(() => twin.destroy())
      .start();
  }
}
