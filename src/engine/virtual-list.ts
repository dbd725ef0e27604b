import type { Component } from './component';
import { LinePlaces } from './line-places';
import { LineWindow } from './line-window';
import { guard } from './report';
import { RowLine } from './row-line';
import { Scroller } from './scroller';

/** Rows that are measured may bring others into view; after so many rounds the next frame goes on. */
const ROUNDS = 4;

export type RowAlign = 'nearest' | 'start' | 'center' | 'end';

/** A list of any length that owns only as many rows as can be seen, and fills them anew as they come into view. */
export class VirtualList<Row extends Component = Component> extends Scroller {
  /** Rows beside each other; in a horizontal list, one above the other. Stays as it is once rows are made. */
  columns = 1;
  /** Rows have lengths of their own: each is measured when it comes into view. */
  uneven = false;
  /** The room on both sides of the rows. */
  inset = 0;
  /** Rows that don't fill the window stand in its middle. */
  centered = false;
  /** It comes to rest at every so many lines only. */
  linesPerPage = 0;
  /** Where rows are costly to make: no more lines than this in a frame. */
  linesPerFrame = Number.POSITIVE_INFINITY;
  private rowCount = 0;
  private mayMake = 0;
  private readonly places = new LinePlaces();
  private readonly inView = new LineWindow<RowLine<Row>>(this.main, this.places, {
    make: () => this.makeLine(),
    fill: (line) => this.fill(line),
  });

  /** Makes an empty row. */
  makeRow(): Row {
    throw new Error('a list needs makeRow');
  }

  /** Fills a row: whenever it gets another index, and at each refresh. */
  renderRow(_row: Row, _index: number): void {}

  set horizontal(horizontal: boolean) {
    this.way = horizontal ? 'horizontal' : 'vertical';
    this.inView.axis = this.main;
  }

  set gap(gap: number) {
    this.places.gap = gap;
  }

  /** The room before the first row and behind the last one. */
  set padding(padding: number) {
    this.places.padding = padding;
  }

  get count(): number {
    return this.rowCount;
  }

  set count(count: number) {
    this.refresh(count);
  }

  /** Fills all rows in view again. */
  refresh(count = this.rowCount): void {
    this.rowCount = count;
    this.places.count = Math.ceil(count / this.columns);
    this.inView.cut(this.places.count);
    for (const line of this.inView.lines) this.fill(line);
    this.fit();
  }

  refreshRow(index: number): void {
    const row = this.rowAt(index);
    if (row) this.render(row, index);
  }

  /** The row that shows an index now. */
  rowAt(index: number): Row | undefined {
    if (index >= this.rowCount) return undefined;
    const at = Math.floor(index / this.columns);
    return this.inView.lines.find((line) => line.index === at)?.rows[index % this.columns];
  }

  /** The index that a row shows, or −1. */
  indexOf(row: Row): number {
    const line = this.inView.lines.find((line) => line.rows.includes(row));
    return line ? line.index * this.columns + line.rows.indexOf(row) : -1;
  }

  /** Brings a row fully into view, by the shortest way unless `align` says where it shall stand. */
  scrollToRow(index: number, seconds = 0, align: RowAlign = 'nearest'): void {
    this.travel(this.main, (from) => this.offsetFor(index, align, from), seconds);
  }

  override onResize(width: number, height: number): void {
    for (const line of this.inView.lines) this.layOut(line);
    super.onResize(width, height);
  }

  protected fit(): void {
    const room = this.isHorizontal ? this.node.width : this.node.height;
    if (!room) return;
    this.main.fit(room, this.places.size);
    this.draw();
  }

  protected override draw(): void {
    if (this.main.room) this.cover();
    super.draw();
  }

  private get isHorizontal(): boolean {
    return this.way === 'horizontal';
  }

  /** What a row may take of the window's breadth. */
  private get breadth(): number {
    const all = (this.isHorizontal ? this.node.height : this.node.width) - this.inset * 2;
    return (all - this.places.gap * (this.columns - 1)) / this.columns;
  }

  private cover(): void {
    const { inView, places, main } = this;
    this.mayMake = this.linesPerFrame;
    for (let round = 0; round < ROUNDS; round++) {
      const { size } = places;
      inView.cover();
      if (places.size === size) break;
      main.fit(main.room, places.size);
    }
    main.pageSize = this.linesPerPage * places.step;
    const free = this.centered ? Math.max(0, main.room - places.size) / 2 : 0;
    for (const line of inView.lines) {
      line.standAt(free + places.startOf(line.index), this.inset, this.breadth, places.gap);
    }
    for (const line of inView.spare) line.visible = false;
  }

  private makeLine(): RowLine<Row> | undefined {
    if (this.mayMake-- <= 0) {
      if (this.mayMake === -1) this.scheduleOnce(() => this.draw());
      return undefined;
    }
    const line = new RowLine(
      Array.from({ length: this.columns }, () => this.makeRow()),
      this.isHorizontal,
    );
    if (this.uneven) line.watch(() => this.onLineResize(line));
    for (const { node } of line.rows) this.content.addChild(node);
    return line;
  }

  private fill(line: RowLine<Row>): void {
    for (const [column, row] of line.rows.entries()) {
      const index = line.index * this.columns + column;
      row.visible = index < this.rowCount;
      if (row.visible) this.render(row, index);
    }
    this.layOut(line);
  }

  private render(row: Row, index: number): void {
    guard('renderRow', () => this.renderRow(row, index));
  }

  private layOut(line: RowLine<Row>): void {
    line.layOut(this.breadth);
    if (this.uneven || !this.places.isMeasured) this.measure(line);
  }

  private measure({ index, length }: RowLine<Row>): void {
    const isAbove = this.places.startOf(index) < this.main.offset;
    const more = this.places.measure(index, length);
    if (isAbove) this.main.shift(more);
  }

  private onLineResize(line: RowLine<Row>): void {
    if (!this.inView.lines.includes(line)) return;
    this.measure(line);
    this.fit();
  }

  private offsetFor(index: number, align: RowAlign, from: number): number {
    const { places, main } = this;
    const line = Math.min(Math.max(Math.floor(index / this.columns), 0), places.count - 1);
    if (line < 0) return 0;
    const start = places.startOf(line) - places.padding;
    const end = places.endOf(line) + places.padding - main.room;
    if (align === 'center') return (start + end) / 2;
    if (align === 'start' || start < end) return start;
    return align === 'end' ? end : Math.min(Math.max(from, end), start);
  }
}
