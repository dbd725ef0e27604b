import { Component } from '../../engine/component';
import type { PropsOf } from '../../engine/make';
import { VirtualList } from '../../engine/scroll/virtual-list';
import { Pressable } from '../../engine/touch/pressable';
import { addScrollMarks, SCROLL_BAR_SPACE, SCROLL_PADDING } from '../kit/scroll';
import { gap as gaps } from '../kit/theme';
import { setShownItem } from './shown-item';

/** Row of a list, which can be any component. If it has these properties, they are set. */
interface ListRow extends Component {
  dataSource?: unknown;
  selected?: boolean;
}

type ItemOf<Row> = Row extends { dataSource?: infer Item } ? Exclude<Item, undefined> : unknown;

interface ListCallbacks<Row, Item> {
  /** Fills a row. Rows beyond the data get no item. */
  renderCallback?: (row: Row, index: number, item?: Item) => void;
  /**
   * Called when a row is selected. `row` is undefined if it isn't in view. `index` is −1 if nothing is selected any
   * more.
   */
  selectedCallBack?: (row: Row | undefined, index: number, before: number, item?: Item, isSelected?: boolean) => void;
  /** Called when another page comes into view. */
  pageChangeEvent?: (page: number) => void;
}

export interface ListSettings<Row, Item>
  extends ListCallbacks<Row, Item>,
    Pick<PropsOf<VirtualList>, 'name' | 'style' | 'columns' | 'horizontal' | 'gap' | 'uneven' | 'stickToEnd'> {
  /** Class of the rows. For rows that need settings, use `makeRow`. */
  cell?: new () => Row;
  makeRow?: () => Row;
  /** The list lies in a sunk area. Default for grids. */
  sunk?: boolean;
  /** Whether a tap selects a row. */
  selectedMode?: 'none' | 'one';
  /** A tap on the selected row calls `selectedCallBack` again. */
  repeatEventSingle?: boolean;
  /** Rows that don't fill the window stand in its middle. */
  lackCenter?: boolean;
  /** The list follows the finger even if all rows fit into the window. */
  lackSlide?: boolean;
  /** The first row follows the last one, endlessly. */
  cyclic?: boolean;
  /** Number of rows on a page. The list comes to rest only at the start of a page. */
  pageNum?: number;
  /** Approximate number of rows that are created in one frame, for rows that are costly to create. */
  frameByFrameRenderNum?: number;
}

/** List or grid of any length. Fills the space that is left on a page. */
export class List<Row extends ListRow = ListRow, Item = ItemOf<Row>> extends Component {
  readonly scrollView = new VirtualList<Row>(this.node);
  renderCallback: ListCallbacks<Row, Item>['renderCallback'];
  selectedCallBack: ListCallbacks<Row, Item>['selectedCallBack'];
  protected items: readonly Item[] = [];
  private selected = -1;

  constructor(private readonly settings: ListSettings<Row, Item>) {
    super();
    const { columns = 1, horizontal = false, pageNum = 0, frameByFrameRenderNum = Number.POSITIVE_INFINITY } = settings;
    this.name = settings.name ?? '';
    this.renderCallback = settings.renderCallback;
    this.selectedCallBack = settings.selectedCallBack;
    Object.assign(this.scrollView, {
      columns,
      horizontal,
      gap: settings.gap ?? (columns > 1 ? gaps.cells : gaps.rows),
      inset: SCROLL_PADDING,
      padding: SCROLL_PADDING,
      uneven: settings.uneven,
      stickToEnd: settings.stickToEnd,
      centered: settings.lackCenter,
      loose: settings.lackSlide,
      endless: settings.cyclic,
      linesPerPage: Math.ceil(pageNum / columns),
      linesPerFrame: Math.ceil(frameByFrameRenderNum / columns),
      onPage: settings.pageChangeEvent,
      makeRow: () => this.makeRow(),
      renderRow: (row, index) => this.render(row, index),
    } satisfies PropsOf<VirtualList<Row>>);
    const isSunk = settings.sunk ?? (columns > 1 && !horizontal);
    // Red dots stand out from the last column.
    if (isSunk) this.scrollView.barRoom = SCROLL_BAR_SPACE;
    // Aligns the rows with the components around the list.
    this.style = { marginHorizontal: -SCROLL_PADDING, marginVertical: isSunk ? 0 : -SCROLL_PADDING };
    if (!horizontal) this.style = { flexGrow: 1, flexBasis: 0 };
    if (settings.style) this.style = settings.style;
    if (!horizontal) addScrollMarks(this.scrollView, isSunk ? 'sunk' : 'page');
  }

  get dataList(): readonly Item[] {
    return this.items;
  }

  get numItems(): number {
    return this.scrollView.count;
  }

  /** Number of rows. 0 empties the list. */
  set numItems(count: number) {
    if (!count) this.items = [];
    this.scrollView.count = count;
  }

  get curPageNum(): number {
    return this.scrollView.page;
  }

  /** Index of the selected row. −1: none. */
  get selectedId(): number {
    return this.selected;
  }

  /** Calls `selectedCallBack` even if the row is selected already. */
  set selectedId(index: number) {
    const before = this.selected;
    this.selected = index;
    for (const [row, at] of this.scrollView.rows) this.updateSelected(row, at);
    this.selectedCallBack?.(this.scrollView.rowAt(index), index, before, this.items[index], index >= 0);
  }

  /** Shows other data, and keeps the scroll position. `count`: number of rows, if there are more rows than data. */
  setData(items: readonly Item[], count = -1): void {
    this.items = items;
    this.scrollView.count = count < 0 ? items.length : count;
  }

  updateAll(): void {
    this.scrollView.refresh();
  }

  updateItem(index: number): void {
    this.scrollView.refreshRow(index);
  }

  /** Scrolls to a row. */
  scrollTo(index: number, seconds = 0): void {
    this.scrollView.scrollToRow(index, seconds);
  }

  skipPage(page: number, seconds = 0): void {
    this.scrollView.turnToPage(page, seconds);
  }

  /**
   * Scrolls by `speed` pixels per second: endlessly, or for a number of rounds, and then on to the row `stopAt` if it
   * is given.
   */
  startAutoScroll(speed: number, rounds = -1, stopAt = -1, onEnd?: () => void): void {
    if (rounds < 0 && stopAt < 0) this.scrollView.autoScroll(speed, onEnd);
    else this.scrollView.spin(Math.max(rounds, 0), stopAt, speed, onEnd);
  }

  stopAutoScroll(): void {
    this.scrollView.autoScroll(0);
  }

  private makeRow(): Row {
    const { cell, makeRow, selectedMode } = this.settings;
    const row = cell ? new cell() : makeRow!();
    // Added last, as the row's own reaction to a tap comes first.
    if (selectedMode === 'one') {
      Object.assign(row.node.addComponent(Pressable), {
        onTap: () => this.selectRow(this.scrollView.indexOf(row)),
        isSelected: () => this.scrollView.indexOf(row) === this.selected,
      } satisfies Partial<Pressable>);
    }
    return row;
  }

  protected render(row: Row, index: number): void {
    const item = this.items[index];
    setShownItem(row.node, item ?? index);
    if ('dataSource' in row) row.dataSource = item;
    this.updateSelected(row, index);
    this.renderCallback?.(row, index, item);
  }

  private updateSelected(row: Row, index: number): void {
    if ('selected' in row) row.selected = index === this.selected;
  }

  private selectRow(index: number): void {
    if (index !== this.selected || this.settings.repeatEventSingle) this.selectedId = index;
  }
}
