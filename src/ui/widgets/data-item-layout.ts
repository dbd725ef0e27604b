import { BaseView } from '../dialogs/base-view';
import { List, type ListSettings } from './list';

/** A row of a log, as high as what it shows. */
export class DataItemComponent<Item = unknown, Shared = unknown> extends BaseView<Item> {
  /** The place of its element in the list. */
  idx = -1;
  /** The same for all rows. */
  shared?: Shared;
  onExpand?: (height: number) => void;

  /** Shows an element. */
  setData(_item: Item, _shared?: Shared): void {}

  /** Makes the row at least so high, or lets it shrink again. */
  changeExpand(height: number, isExpanded: boolean): void {
    const least = isExpanded ? height : 0;
    this.style = { minHeight: least };
    this.onExpand?.(least);
  }

  protected override updateByDataSource(): void {
    this.setData(this.dataSource!, this.shared);
  }
}

type Row<Item, Shared> = DataItemComponent<Item, Shared>;
type Settings<Item, Shared> = Pick<ListSettings<Row<Item, Shared>, Item>, 'name' | 'style' | 'gap' | 'stickToEnd'>;

interface Own<Item, Shared> {
  cell: new () => Row<Item, Shared>;
  /** What an element says never changes: a row that shows it already isn't filled again. */
  unchanging?: boolean;
}

/** A log: rows of different heights, one below the other. */
export class DataItemLayout<Item, Shared = unknown> extends List<Row<Item, Shared>, Item> {
  private shared?: Shared;
  private readonly isUnchanging: boolean;
  /** What all rows have in common is new. */
  private isStale = false;
  /** Of rows that were made higher: a row shows one element after the other. */
  private readonly heights = new Map<Item, number>();

  constructor({ cell, unchanging = false, ...settings }: Settings<Item, Shared> & Own<Item, Shared>) {
    super({ ...settings, cell, uneven: true });
    this.isUnchanging = unchanging;
  }

  bindComData(shared: Shared): void {
    this.isStale ||= shared !== this.shared;
    this.shared = shared;
  }

  /** Shows one row for each element, and stays where it is scrolled to. */
  bindDatas(items: readonly Item[]): void {
    for (const item of this.heights.keys()) if (!items.includes(item)) this.heights.delete(item);
    if (this.isUnchanging && !this.isStale) this.replace(items);
    else this.setData([...items]);
    this.isStale = false;
  }

  /** One more at the end of a full list is one less at its beginning: all of them have another place then. */
  private replace(items: readonly Item[]): void {
    const before = new Map(this.items.map((item, index) => [item, index]));
    this.items = [...items];
    this.scrollView.rearrange(items.map((item) => before.get(item) ?? -1));
    for (const [row, index] of this.scrollView.rows) row.idx = index;
  }

  refAllItem(): void {
    this.updateAll();
  }

  scrollToIdx(index: number, seconds = 0): void {
    this.scrollTo(index, seconds);
  }

  protected override render(row: Row<Item, Shared>, index: number): void {
    const item = this.dataList[index]!;
    row.idx = index;
    row.shared = this.shared;
    row.style = { minHeight: this.heights.get(item) ?? 0 };
    row.onExpand = (height) => this.heights.set(item, height);
    super.render(row, index);
  }
}
