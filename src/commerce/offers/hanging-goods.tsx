import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

const GAP = 12;
const LARGEST = 136;
/** So many hang in one arc, more of them in several: between the arrows, and above the crate. */
const LINE = 5;
const ROOM = { width: 630, between: 496, height: 262 } as const;
/** How far goods sink towards the ends of an arc, and at most: alone, or above others. */
const ARC = 17;
const DEEPEST = { alone: 68, above: 16 } as const;

const fit = (room: number, count: number): number => Math.floor((room + GAP) / count) - GAP;

/** What is in a pack, over the crate from which it comes. */
export class HangingGoods extends Column {
  constructor(node?: Node) {
    super(node);
    this.gap = GAP;
  }

  show(goods: readonly RewardEntry[]): void {
    const isOne = goods.length <= LINE;
    const lines = isOne ? 1 : Math.round(Math.sqrt((goods.length * ROOM.height) / ROOM.between));
    const columns = Math.ceil(goods.length / lines);
    const size = isOne
      ? Math.min(LARGEST, fit(ROOM.width, columns))
      : Math.min(fit(ROOM.between, columns), fit(ROOM.height - DEEPEST.above, lines));
    const half = (columns - 1) / 2;
    const arc = Math.min(ARC, (isOne ? DEEPEST.alone : DEEPEST.above) / half ** 2);
    this.refill(
      Array.from({ length: lines }, (_, line) => (
        // Each arc reaches into the next one.
        <Row gap={GAP} justify="center" align="flex-start" style={{ marginBottom: -arc * half ** 2 }}>
          {goods.slice(line * columns, (line + 1) * columns).map((entry, i, { length }) => {
            const cell = uiServices.createItemCell(size);
            cell.init(toItem(entry));
            return <Box style={{ marginTop: arc * (i - (length - 1) / 2) ** 2 }}>{cell}</Box>;
          })}
        </Row>
      )),
    );
  }
}
