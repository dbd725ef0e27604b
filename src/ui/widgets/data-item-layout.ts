import { BaseView } from '../dialogs/base-view';
import { List, type ListSettings } from './list';

/** Row of a log, as high as its content. */
export class DataItemComponent<Item = unknown, Shared = unknown> extends BaseView<Item> {
  /** Index of the item in the list. −1: none yet. */
  idx = -1;
  /** Data that all rows share. */
  shared?: Shared;
  onExpand?: (height: number) => void;

  /** Shows an item. Subclasses override it. */
  setData(_item: Item, _shared?: Shared): void {}

  /** Gives the row a minimum height, or removes it. */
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
type RowListSettings<Item, Shared> = Pick<
  ListSettings<Row<Item, Shared>, Item>,
  'name' | 'style' | 'gap' | 'stickToEnd'
>;

interface LogSettings<Item, Shared> {
  cell: new () => Row<Item, Shared>;
  /** The content of an item never changes: a row that shows the item already isn't filled again. */
  unchanging?: boolean;
}

/** Log whose rows have different heights. */
export class DataItemLayout<Item, Shared = unknown> extends List<Row<Item, Shared>, Item> {
  private shared?: Shared;
  private readonly isUnchanging: boolean;
  /** The shared data have changed, so all rows have to be filled again. */
  private isStale = false;
  /** Heights of rows that were expanded, by item: a row shows different items one after the other. */
  private readonly heights = new Map<Item, number>();

  constructor({ cell, unchanging = false, ...settings }: RowListSettings<Item, Shared> & LogSettings<Item, Shared>) {
    super({ ...settings, cell, uneven: true });
    this.isUnchanging = unchanging;
  }

  bindComData(shared: Shared): void {
    this.isStale ||= shared !== this.shared;
    this.shared = shared;
  }

  /** Shows one row for each item, and keeps the scroll position. */
  bindDatas(items: readonly Item[]): void {
    for (const item of this.heights.keys()) if (!items.includes(item)) this.heights.delete(item);
    if (this.isUnchanging && !this.isStale) this.replaceItems(items);
    else this.setData([...items]);
    this.isStale = false;
  }

  /**
   * Changes the items, but keeps the rows of those that are still there. In a full log, each new item at the end
   * removes one at the beginning, so all others get another index.
   */
  private replaceItems(items: readonly Item[]): void {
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
