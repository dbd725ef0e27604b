import type { Component } from '../component';
import { guard } from '../report';
import { LinePlaces, modulo, type RowAlign } from './line-places';
import { LineWindow } from './line-window';
import { RowLine } from './row-line';
import { Scroller } from './scroller';

/** Rows that are measured may bring others into view; after so many rounds the next frame goes on. */
const ROUNDS = 4;

/** A list of any length that owns only as many rows as can be seen, and fills them anew as they come into view. */
export class VirtualList<Row extends Component = Component> extends Scroller {
  /** Rows beside each other; in a horizontal list, one above the other. Stays as it is once rows are made. */
  columns = 1;
  /** Rows have lengths of their own: each is measured when it comes into view. */
  uneven = false;
  /** The room on both sides of the rows. */
  inset = 0;
  /** Kept free beside the rows, for a bar, as long as there is something to scroll. */
  barRoom = 0;
  /** Rows that don't fill the window stand in its middle. */
  centered = false;
  /** Goes round: the first row follows the last one. All rows have the same length then. */
  endless = false;
  /** It comes to rest at every so many lines only. A line that is a page by itself fills the window. */
  linesPerPage = 0;
  /** Where rows are costly to make: no more lines than this in a frame. */
  linesPerFrame = Number.POSITIVE_INFINITY;
  private rowCount = 0;
  private mayMake = 0;
  private hasBar = false;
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

  /** Follows the finger even when all rows are in view. */
  set loose(isLoose: boolean) {
    this.main.isLoose = isLoose;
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
    this.inView.trim();
    for (const line of this.inView.lines) this.fill(line);
    this.fit();
  }

  /**
   * Shows other rows. `before` tells for each of them which index it had, or −1: a row that was in view and still is
   * there stays as it is, where it is.
   */
  rearrange(before: readonly number[]): void {
    const { inView, places, main } = this;
    const kept = inView.lines.find(({ index }) => places.endOf(index) > main.offset && before.includes(index));
    if (!kept) {
      places.rearrange(before);
      this.refresh(before.length);
      return;
    }
    const start = places.startOf(kept.index);
    const by = before.indexOf(kept.index) - kept.index;
    this.rowCount = before.length;
    places.rearrange(before);
    inView.renumber(by);
    inView.trim();
    // What is above the first row can't be held in view.
    main.shift(Math.max(places.startOf(kept.index) - start, -Math.max(0, main.offset)));
    for (const line of inView.lines) if (before[line.index] !== line.index - by) this.fill(line);
    this.fit();
  }

  refreshRow(index: number): void {
    for (const [row, at] of this.rows) if (at === index) this.render(row, index);
  }

  /** The rows that are filled, with the index that each of them shows. */
  get rows(): [row: Row, index: number][] {
    return this.inView.lines
      .flatMap((line) => line.rows.map((row, column): [Row, number] => [row, this.indexIn(line, column)]))
      .filter(([, index]) => index < this.rowCount);
  }

  /** The row that shows an index now. */
  rowAt(index: number): Row | undefined {
    return this.rows.find(([, at]) => at === index)?.[0];
  }

  /** The index that a row shows, or −1. */
  indexOf(row: Row): number {
    return this.rows.find(([one]) => one === row)?.[1] ?? -1;
  }

  /** An endless list counts its pages anew with every round. */
  override get page(): number {
    const pages = Math.ceil(this.places.count / this.linesPerPage);
    return this.places.isEndless && this.linesPerPage ? modulo(super.page, pages) : super.page;
  }

  override set page(page: number) {
    super.page = page;
  }

  /** Brings a row fully into view, by the shortest way unless `align` says where it shall stand. */
  scrollToRow(index: number, seconds = 0, align: RowAlign = 'nearest'): void {
    this.travel(this.main, (from) => this.offsetFor(index, align, from), seconds);
  }

  /** Sets off with that speed, and comes to rest after so many rounds; then with a row in its middle, unless it is −1. */
  goRound(rounds: number, index: number, speed: number, onEnd?: () => void): void {
    const { round } = this.places;
    const { offset } = this.main;
    const further = index < 0 ? 0 : modulo(this.offsetFor(index, 'center', offset) - offset, round);
    this.run(rounds * round + further, speed, onEnd);
  }

  override onResize(width: number, height: number): void {
    const { page } = this;
    const turnsPages = this.linesPerPage === 1 && this.places.isMeasured;
    if (turnsPages) this.places.forget();
    for (const line of this.inView.lines) this.layOut(line);
    super.onResize(width, height);
    if (turnsPages) this.page = page;
  }

  protected fit(): void {
    this.places.isEndless = this.main.isEndless = this.endless && this.rowCount > 0;
    const room = this.isHorizontal ? this.node.width : this.node.height;
    if (!room) return;
    this.fitAxis(room);
    this.draw();
  }

  private fitAxis(room: number): void {
    this.main.pageSize = this.linesPerPage * this.places.step;
    this.main.fit(room, this.places.size);
    const hasBar = this.barRoom > 0 && this.main.limit > 0 && !this.places.isEndless;
    if (hasBar === this.hasBar) return;
    this.hasBar = hasBar;
    for (const line of this.inView.lines) this.layOut(line);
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
    const side = this.inset * 2 + (this.hasBar ? this.barRoom : 0);
    const all = (this.isHorizontal ? this.node.height : this.node.width) - side;
    return (all - this.places.gap * (this.columns - 1)) / this.columns;
  }

  /** An endless list counts its lines anew with every round, so that it can go on for ever. */
  private countAnew(): void {
    const { places, main } = this;
    const rounds = Math.floor(main.offset / places.round);
    if (!places.isEndless || !places.isMeasured || !main.isFree || !rounds) return;
    this.inView.renumber(-rounds * places.count);
    main.shift(-rounds * places.round);
  }

  private cover(): void {
    const { inView, places, main } = this;
    this.countAnew();
    this.mayMake = this.linesPerFrame;
    for (let round = 0; round < ROUNDS; round++) {
      const { size } = places;
      inView.cover();
      if (places.size === size) break;
      this.fitAxis(main.room);
    }
    const free = this.centered && !places.isEndless ? Math.max(0, main.room - places.size) / 2 : 0;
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
      const index = this.indexIn(line, column);
      row.visible = index < this.rowCount;
      if (row.visible) this.render(row, index);
    }
    this.layOut(line);
  }

  private indexIn(line: RowLine<Row>, column: number): number {
    return this.places.realOf(line.index) * this.columns + column;
  }

  private render(row: Row, index: number): void {
    guard('renderRow', () => this.renderRow(row, index));
  }

  private layOut(line: RowLine<Row>): void {
    const room = (this.isHorizontal ? this.node.width : this.node.height) - this.places.padding * 2;
    line.layOut(this.breadth, this.linesPerPage === 1 ? room : undefined);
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
    return this.places.offsetFor(Math.floor(index / this.columns), this.main.room, align, from);
  }
}
