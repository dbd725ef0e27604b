import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

const ITEM_GAP = 12;
const MAX_CELL_SIZE = 136;
/** Maximum number of items in a single arc. More items hang in several arcs. */
const MAX_SINGLE_ARC_ITEMS = 5;
/** Space for the items in pixels: the whole width, the width between the arrows, and the height above the crate. */
const ITEM_AREA = { width: 630, between: 496, height: 262 } as const;
/**
 * Pixels by which items sink from the middle of an arc towards its ends, and the maximum for a single arc and for one
 * of several.
 */
const ARC_SINK = 17;
const MAX_SINK = { alone: 68, above: 16 } as const;

const fitCellSize = (room: number, count: number): number => Math.floor((room + ITEM_GAP) / count) - ITEM_GAP;

/** Items of a pack, which hang in arcs above an open crate. */
export class HangingGoods extends Column {
  constructor(node?: Node) {
    super(node);
    this.gap = ITEM_GAP;
  }

  show(goods: readonly RewardEntry[]): void {
    const isOne = goods.length <= MAX_SINGLE_ARC_ITEMS;
    const lines = isOne ? 1 : Math.round(Math.sqrt((goods.length * ITEM_AREA.height) / ITEM_AREA.between));
    const columns = Math.ceil(goods.length / lines);
    const size = isOne
      ? Math.min(MAX_CELL_SIZE, fitCellSize(ITEM_AREA.width, columns))
      : Math.min(fitCellSize(ITEM_AREA.between, columns), fitCellSize(ITEM_AREA.height - MAX_SINK.above, lines));
    const half = (columns - 1) / 2;
    const arc = Math.min(ARC_SINK, (isOne ? MAX_SINK.alone : MAX_SINK.above) / half ** 2);
    this.replaceChildren(
      Array.from({ length: lines }, (_, line) => (
        // Each arc reaches into the next one.
        <Row gap={ITEM_GAP} justify="center" align="flex-start" style={{ marginBottom: -arc * half ** 2 }}>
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
