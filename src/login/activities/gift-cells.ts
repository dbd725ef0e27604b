/*
 * Shows the items of a gift as a row of cells, which are kept and filled again when the items
 * change.
 */
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { gap } from '../../ui/kit/theme';
import { toItem } from '../../ui/rewards/reward-entry';
import { type ItemCell, uiServices } from '../../ui/services';
import type { GiftRow } from './tables';

const CELL = 102;
const SMALL = 72;

/** What is in a gift. */
export class GiftCells extends Row {
  private readonly cells: ItemCell[] = [];
  /** For rows of a list. */
  isSmall = false;

  constructor(node?: Node) {
    super(node);
    this.gap = gap.cells;
  }

  set items(items: GiftRow['item']) {
    for (const [index, pair] of items.entries()) {
      this.cells[index] ??= this.addCell();
      this.cells[index].init(toItem(pair));
    }
    // Spare cells are hidden, not removed: after three items, a gift with two hides the third cell
    // for later use.
    for (const [index, cell] of this.cells.entries()) cell.visible = index < items.length;
  }

  private addCell(): ItemCell {
    const cell = uiServices.createItemCell();
    // Read only when a cell is created, so it has to be set before `items`.
    if (this.isSmall) {
      cell.node.scale.set(SMALL / CELL);
      // Scaling doesn't change the space in the layout, so a margin of (72 - 102) / 2 = -15 on
      // each side takes up the difference.
      cell.style = { margin: (SMALL - CELL) / 2 };
    }
    this.children = cell;
    return cell;
  }
}
