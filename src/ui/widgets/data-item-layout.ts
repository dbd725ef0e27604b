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

/** A log: rows of different heights, one below the other. */
export class DataItemLayout<Item, Shared = unknown> extends List<Row<Item, Shared>, Item> {
  private shared?: Shared;
  /** Of rows that were made higher: a row shows one element after the other. */
  private readonly heights = new Map<Item, number>();

  constructor({ cell, ...settings }: Settings<Item, Shared> & { cell: new () => Row<Item, Shared> }) {
    super({ ...settings, cell, uneven: true });
  }

  bindComData(shared: Shared): void {
    this.shared = shared;
  }

  /** Shows one row for each element, and stays where it is scrolled to. */
  bindDatas(items: readonly Item[]): void {
    for (const item of this.heights.keys()) if (!items.includes(item)) this.heights.delete(item);
    this.setData(items);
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
