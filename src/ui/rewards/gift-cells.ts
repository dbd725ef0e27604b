import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { gap } from '../kit/theme';
import { type ItemCell, uiServices } from '../services';
import { GiftMark } from './gift-mark';
import type { GiftState } from './gift-state';
import { type RewardEntry, toItem } from './reward-entry';

const MARK = 30;

/** A few items side by side, such as what is in a gift. */
export class GiftCells extends Row {
  /** Of each cell. Set it before the items. */
  size?: number;
  private readonly cells: ItemCell[] = [];
  private readonly marks: GiftMark[] = [];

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

  /** Marks each of them; `undefined`: none. Set it after the items. */
  set state(state: GiftState | undefined) {
    for (const [index, cell] of this.cells.entries()) {
      if (!this.marks[index]) {
        this.marks[index] = make(GiftMark, { size: MARK });
        cell.node.addChild(this.marks[index].node);
      }
      this.marks[index].state = state;
    }
  }

  private addCell(): ItemCell {
    const cell = uiServices.createItemCell(this.size);
    this.append(cell);
    return cell;
  }
}
