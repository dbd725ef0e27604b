import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { CELL } from '../kit/item-cell';
import { gap } from '../kit/theme';
import { type ItemCell, uiServices } from '../services';
import { GiftMark } from './gift-mark';
import type { GiftState } from './gift-state';
import { MoreCell } from './more-cell';
import { type RewardEntry, toItem } from './reward-entry';

const MARK = 30;
/** A line that is a little too long has always looked right. */
const OVERHANG = 8;

/** A few items side by side, such as what is in a gift. Where the line ends before them, its last place tells of the rest. */
export class GiftCells extends Row {
  /** Of each cell. Set it before the items. */
  size = CELL;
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
    this.node.flex!.onLaidOut = () => this.fit();
  }

  override set gap(between: number) {
    this.between = between;
    super.gap = between;
  }

  /** What has no room in a line goes on in the next one. */
  set wraps(isWrapped: boolean) {
    this.isWrapped = isWrapped;
    this.style = { flexWrap: isWrapped ? 'wrap' : 'nowrap' };
  }

  /** In a strip they are in line, however many there are. */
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
    this.show(items.length);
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

  /** Only now does the line know how long it may be. */
  private fit(): void {
    if (this.isWrapped) return;
    const room = Math.floor((this.node.width + this.between + OVERHANG) / (this.size + this.between));
    const { length } = this.entries;
    const count = length > room ? Math.max(0, room - 1) : length;
    if (count !== this.count) this.show(count);
  }

  private show(count: number): void {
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
