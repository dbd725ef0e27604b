import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { CELL_SIZE } from '../kit/item-cell';
import { gap } from '../kit/theme';
import { type ItemCell, uiServices } from '../services';
import { GiftMark } from './gift-mark';
import type { GiftState } from './gift-state';
import { MoreCell } from './more-cell';
import { type RewardEntry, toItem } from './reward-entry';

const CLAIM_MARK_SIZE = 30;
/** Pixels by which a row of cells may be too long and still look right. */
const CLAIM_MARK_OVERHANG = 8;

/**
 * A few items side by side, such as the content of a gift. If they don't all fit, the last cell says how many more
 * there are.
 */
export class GiftCells extends Row {
  /** Size of each cell. Set it before `items`. */
  size = CELL_SIZE;
  private entries: readonly RewardEntry[] = [];
  private readonly cells: ItemCell[] = [];
  private readonly marks: GiftMark[] = [];
  private more?: MoreCell;
  private between: number = gap.cells;
  private isWrapped = false;
  private count = 0;

  constructor(node?: Node) {
    super(node);
    this.gap = gap.cells;
    this.style = { flexShrink: 1, maxWidth: '100%' };
    this.node.flex!.onLaidOut = () => this.limitToWidth();
  }

  override set gap(between: number) {
    this.between = between;
    super.gap = between;
  }

  /** Items that don't fit continue in the next line. */
  set wraps(isWrapped: boolean) {
    this.isWrapped = isWrapped;
    this.style = { flexWrap: isWrapped ? 'wrap' : 'nowrap' };
  }

  /** All items stand in one line, however many there are, for a strip that scrolls. */
  set scrolls(scrolls: boolean) {
    this.style = { flexShrink: scrolls ? 0 : 1, maxWidth: scrolls ? undefined : '100%' };
  }

  set items(items: readonly RewardEntry[]) {
    this.entries = items;
    for (const [index, entry] of items.entries()) {
      this.cells[index] ??= this.addCell();
      this.cells[index].init(toItem(entry));
    }
    this.style = { minHeight: items.length && this.size };
    this.showCells(items.length);
  }

  /** Mark on each item. `undefined`: none. Set it after `items`. */
  set state(state: GiftState | undefined) {
    for (const [index, cell] of this.cells.entries()) {
      if (!this.marks[index]) {
        this.marks[index] = make(GiftMark, { size: CLAIM_MARK_SIZE });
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

  /** Limits the number of cells to the width of the row, which is known only after the layout. */
  private limitToWidth(): void {
    if (this.isWrapped) return;
    const room = Math.floor((this.node.width + this.between + CLAIM_MARK_OVERHANG) / (this.size + this.between));
    const { length } = this.entries;
    const count = length > room ? Math.max(0, room - 1) : length;
    if (count !== this.count) this.showCells(count);
  }

  private showCells(count: number): void {
    this.count = count;
    const rest = this.entries.length - count;
    for (const [index, cell] of this.cells.entries()) cell.visible = index < count;
    if (rest && !this.more) {
      this.more = make(MoreCell, { size: this.size });
      this.append(this.more);
    }
    if (!this.more) return;
    this.more.visible = rest > 0;
    if (!rest) return;
    this.more.node.siblingIndex = this.cells.length;
    this.more.show(rest, this.entries);
  }
}
