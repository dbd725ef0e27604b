import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { appear, motion } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { toItem } from '../../ui/rewards/reward-entry';
import { type ItemCell, uiServices } from '../../ui/services';
import { type Fame, FameState } from './hof-manager';

const SIDE = 66;
const TAKEN = 0x6a6580;
const UP = 90;
const SECONDS = 0.2;

/** What there is for a deed, in the corner of its niche. */
export class Prize extends Box {
  private readonly cell: ItemCell = uiServices.createItemCell(SIDE);
  private readonly tick = make(Icon, {
    icon: 'done',
    size: 46,
    style: { position: 'absolute', left: (SIDE - 46) / 2, top: (SIDE - 46) / 2 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: 12, top: 13 };
  }

  view = () => [this.cell, this.tick];

  show({ awards, info }: Fame): void {
    const isTaken = info.state === FameState.Claimed;
    this.cell.init(toItem(awards));
    this.cell.node.tint = isTaken ? TAKEN : 0xffffff;
    this.tick.visible = isTaken;
  }

  /** It flies up, and the tick swells in its place. */
  leave({ awards }: Fame): void {
    appear(this.tick.node, 'seal');
    if (motion.isReduced) return;
    const twin = uiServices.createItemCell(SIDE);
    twin.init(toItem(awards));
    this.node.addChild(twin.node);
    move(twin.node, this)
      .to(SECONDS, { y: -UP, alpha: 0 }, 'quadIn')
      .call(() => twin.destroy())
      .start();
  }
}
