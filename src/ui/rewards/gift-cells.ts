import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { gap } from '../kit/theme';
import { type ItemCell, uiServices } from '../services';
import { type RewardEntry, toItem } from './reward-entry';

/** A few items side by side, such as what is in a gift. */
export class GiftCells extends Row {
  /** Of each cell. Set it before the items. */
  size?: number;
  private readonly cells: ItemCell[] = [];

  constructor(node?: Node) {
    super(node);
    this.gap = gap.cells;
  }

  set items(items: readonly RewardEntry[]) {
    for (const [index, entry] of items.entries()) {
      this.cells[index] ??= this.addCell();
      this.cells[index].init(toItem(entry));
    }
    for (const [index, cell] of this.cells.entries()) cell.visible = index < items.length;
  }

  private addCell(): ItemCell {
    const cell = uiServices.createItemCell(this.size);
    this.append(cell);
    return cell;
  }
}
