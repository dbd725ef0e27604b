import { Component } from '../../engine/component';
import type { Settings } from '../../engine/make';
import { VirtualList } from '../../engine/scroll/virtual-list';
import { Pressable } from '../../engine/touch/pressable';
import { dressScroller, EDGE, SCROLL_BAR_SPACE } from '../kit/scroll';
import { gap as gaps } from '../kit/theme';
import { showsItem } from './shown-item';

/** Any component can be a row. It may take its item, and show that it is selected. */
interface ListRow extends Component {
  dataSource?: unknown;
  selected?: boolean;
}

type ItemOf<Row> = Row extends { dataSource?: infer Item } ? Exclude<Item, undefined> : unknown;

interface Callbacks<Row, Item> {
  /** Fills a row. Rows beyond the data get no item. */
  renderCallback?: (row: Row, index: number, item?: Item) => void;
  /** The row is given when it is in view. The index is −1 when nothing is selected any more. */
  selectedCallBack?: (row: Row | undefined, index: number, before: number, item?: Item, isSelected?: boolean) => void;
  /** Another page is in view. */
  pageChangeEvent?: (page: number) => void;
}

export interface ListSettings<Row, Item>
  extends Callbacks<Row, Item>,
    Pick<Settings<VirtualList>, 'name' | 'style' | 'columns' | 'horizontal' | 'gap' | 'uneven' | 'stickToEnd'> {
  /** The class of the rows. Rows that need settings come from `makeRow`. */
  cell?: new () => Row;
  makeRow?: () => Row;
  /** Lies in a sunk area, as grids do by themselves. */
  sunk?: boolean;
  /** Whether a tap selects a row. */
  selectedMode?: 'none' | 'one';
  /** A tap on the selected row is told again. */
  repeatEventSingle?: boolean;
  /** Rows that don't fill the window stand in its middle. */
  lackCenter?: boolean;
  /** Rows that don't fill the window follow the finger all the same. */
  lackSlide?: boolean;
  /** The first row follows the last one. */
  cyclic?: boolean;
  /** It comes to rest at every so many rows only. */
  pageNum?: number;
  /** Where rows are costly to make: about so many in a frame. */
  frameByFrameRenderNum?: number;
}

/** Data in rows or in a grid, as long as they may be. It fills the room that is left on a page. */
export class List<Row extends ListRow = ListRow, Item = ItemOf<Row>> extends Component {
  readonly scrollView = new VirtualList<Row>(this.node);
  renderCallback: Callbacks<Row, Item>['renderCallback'];
  selectedCallBack: Callbacks<Row, Item>['selectedCallBack'];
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
      inset: EDGE,
      padding: EDGE,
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
    } satisfies Settings<VirtualList<Row>>);
    const isSunk = settings.sunk ?? (columns > 1 && !horizontal);
    // Red dots stand out from the last column.
    if (isSunk) this.scrollView.barRoom = SCROLL_BAR_SPACE;
    // The rows stand in line with what is round the list.
    this.style = { marginHorizontal: -EDGE, marginVertical: isSunk ? 0 : -EDGE };
    if (!horizontal) this.style = { flexGrow: 1, flexBasis: 0 };
    if (settings.style) this.style = settings.style;
    if (!horizontal) dressScroller(this.scrollView, isSunk ? 'sunk' : 'page');
  }

  get dataList(): readonly Item[] {
    return this.items;
  }

  get numItems(): number {
    return this.scrollView.count;
  }

  /** 0 empties the list. */
  set numItems(count: number) {
    if (!count) this.items = [];
    this.scrollView.count = count;
  }

  get curPageNum(): number {
    return this.scrollView.page;
  }

  /** −1 when no row is selected. */
  get selectedId(): number {
    return this.selected;
  }

  /** Tells it, even when it is nothing new. */
  set selectedId(index: number) {
    const before = this.selected;
    this.selected = index;
    for (const [row, at] of this.scrollView.rows) this.mark(row, at);
    this.selectedCallBack?.(this.scrollView.rowAt(index), index, before, this.items[index], index >= 0);
  }

  /** Shows other data and stays where it is scrolled to. With a count there are so many rows, filled or not. */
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

  /** Brings a row into view. */
  scrollTo(index: number, seconds = 0): void {
    this.scrollView.scrollToRow(index, seconds);
  }

  skipPage(page: number, seconds = 0): void {
    this.scrollView.turnTo(page, seconds);
  }

  /**
   * Scrolls by itself, so many pixels a second. It does so for ever, or comes to rest after so many rounds and then at
   * a row, if one is given.
   */
  startAutoScroll(speed: number, rounds = -1, stopAt = -1, onEnd?: () => void): void {
    if (rounds < 0 && stopAt < 0) this.scrollView.autoScroll(speed, onEnd);
    else this.scrollView.goRound(Math.max(rounds, 0), stopAt, speed, onEnd);
  }

  stopAutoScroll(): void {
    this.scrollView.autoScroll(0);
  }

  private makeRow(): Row {
    const { cell, makeRow, selectedMode } = this.settings;
    const row = cell ? new cell() : makeRow!();
    // What a row does with a tap itself comes before this.
    if (selectedMode === 'one') {
      Object.assign(row.node.addComponent(Pressable), {
        onTap: () => this.tap(this.scrollView.indexOf(row)),
        isSelected: () => this.scrollView.indexOf(row) === this.selected,
      } satisfies Partial<Pressable>);
    }
    return row;
  }

  protected render(row: Row, index: number): void {
    const item = this.items[index];
    showsItem(row.node, item ?? index);
    if ('dataSource' in row) row.dataSource = item;
    this.mark(row, index);
    this.renderCallback?.(row, index, item);
  }

  private mark(row: Row, index: number): void {
    if ('selected' in row) row.selected = index === this.selected;
  }

  private tap(index: number): void {
    if (index !== this.selected || this.settings.repeatEventSingle) this.selectedId = index;
  }
}
