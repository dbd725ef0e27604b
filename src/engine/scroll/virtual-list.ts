import type { Component } from '../component';
import { guard } from '../report';
import { LinePlaces, modulo, type RowAlign } from './line-places';
import { LineWindow } from './line-window';
import { RowLine } from './row-line';
import { Scroller } from './scroller';

/**
 * Maximum number of passes in one frame. Measuring rows may bring others into view; whatever is left over waits for the
 * next frame.
 */
const MAX_LAYOUT_PASSES = 4;

/**
 * List of any length that creates only as many rows as can be seen, and uses them again for others while it scrolls.
 */
export class VirtualList<Row extends Component = Component> extends Scroller {
  /** Number of rows beside each other; in a horizontal list, one above the other. Can't change once rows exist. */
  columns = 1;
  /** Rows have different lengths: each is measured when it comes into view. */
  uneven = false;
  /** Space on both sides of the rows. */
  inset = 0;
  /** Space beside the rows for a scroll bar, left free only if there is something to scroll. */
  barRoom = 0;
  /** If the rows don't fill the window, they stand in its middle. */
  centered = false;
  /** The first row follows the last one, again and again. All rows have the same length then. */
  endless = false;
  /** The list rests at multiples of this number of lines only. With 1, each line fills the window. */
  linesPerPage = 0;
  /** Maximum number of lines that are created in one frame, for rows that are costly to create. */
  linesPerFrame = Number.POSITIVE_INFINITY;
  private rowCount = 0;
  private mayMake = 0;
  private hasBar = false;
  private readonly places = new LinePlaces();
  private readonly inView = new LineWindow<RowLine<Row>>(this.mainAxis, this.places, {
    make: () => this.makeLine(),
    fillLine: (line) => this.fillLine(line),
  });

  /** Creates an empty row. */
  makeRow(): Row {
    throw new Error('a list needs makeRow');
  }

  /** Fills a row. Called whenever the row gets another index, and at each refresh. */
  renderRow(_row: Row, _index: number): void {}

  set horizontal(horizontal: boolean) {
    this.scrollDirection = horizontal ? 'horizontal' : 'vertical';
    this.inView.axis = this.mainAxis;
  }

  /** Lets the list follow the finger even if all rows are in view. */
  set loose(isLoose: boolean) {
    this.mainAxis.isLoose = isLoose;
  }

  set gap(gap: number) {
    this.places.gap = gap;
  }

  /** Space before the first row and after the last one. */
  set padding(padding: number) {
    this.places.padding = padding;
  }

  get count(): number {
    return this.rowCount;
  }

  set count(count: number) {
    this.refresh(count);
  }

  /** Fills all rows in view again. `count` is the new number of rows. */
  refresh(count = this.rowCount): void {
    this.rowCount = count;
    this.places.count = Math.ceil(count / this.columns);
    this.inView.removeMissingLines();
    for (const line of this.inView.lines) this.fillLine(line);
    this.updateLengths();
  }

  /**
   * Shows other rows. `before` holds the old index of each, or −1. A row that is in view and still exists keeps its
   * position, and isn't filled again.
   */
  rearrange(before: readonly number[]): void {
    const { inView, places, mainAxis: main } = this;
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
    inView.removeMissingLines();
    // The list can't scroll back beyond its beginning to hold the row in its position.
    main.shiftContent(Math.max(places.startOf(kept.index) - start, -Math.max(0, main.offset)));
    for (const line of inView.lines) if (before[line.index] !== line.index - by) this.fillLine(line);
    this.updateLengths();
  }

  refreshRow(index: number): void {
    for (const [row, at] of this.rows) if (at === index) this.fillRow(row, index);
  }

  /** The rows that are in use, each with the index that it shows. */
  get rows(): [row: Row, index: number][] {
    return this.inView.lines
      .flatMap((line) => line.rows.map((row, column): [Row, number] => [row, this.indexIn(line, column)]))
      .filter(([, index]) => index < this.rowCount);
  }

  /** The row that shows an index now, if there is one. */
  rowAt(index: number): Row | undefined {
    return this.rows.find(([, at]) => at === index)?.[0];
  }

  /** The index that a row shows, or −1. */
  indexOf(row: Row): number {
    return this.rows.find(([one]) => one === row)?.[1] ?? -1;
  }

  /** In an endless list page numbers start again with every round. */
  override get page(): number {
    const pages = Math.ceil(this.places.count / this.linesPerPage);
    return this.places.isEndless && this.linesPerPage ? modulo(super.page, pages) : super.page;
  }

  override set page(page: number) {
    super.page = page;
  }

  /** Scrolls until a row is fully in view: by the shortest distance, unless `align` says where the row has to stand. */
  scrollToRow(index: number, seconds = 0, align: RowAlign = 'nearest'): void {
    this.scrollAxis(this.mainAxis, (from) => this.offsetFor(index, align, from), seconds);
  }

  /**
   * Spins an endless list: starts with a speed, and comes to rest after a number of rounds, with the row `index` in the
   * middle. With −1 it may stop at any row.
   */
  spin(rounds: number, index: number, speed: number, onEnd?: () => void): void {
    const { loopLength: round } = this.places;
    const { offset } = this.mainAxis;
    const further = index < 0 ? 0 : modulo(this.offsetFor(index, 'center', offset) - offset, round);
    this.glideBy(rounds * round + further, speed, onEnd);
  }

  override onResize(width: number, height: number): void {
    const { page } = this;
    const turnsPages = this.linesPerPage === 1 && this.places.isMeasured;
    if (turnsPages) this.places.discardLengths();
    for (const line of this.inView.lines) this.layOutLine(line);
    super.onResize(width, height);
    if (turnsPages) this.page = page;
  }

  protected updateLengths(): void {
    this.places.isEndless = this.mainAxis.isEndless = this.endless && this.rowCount > 0;
    const room = this.isHorizontal ? this.node.width : this.node.height;
    if (!room) return;
    this.fitAxis(room);
    this.applyOffsets();
  }

  private fitAxis(room: number): void {
    this.mainAxis.pageSize = this.linesPerPage * this.places.lineDistance;
    this.mainAxis.setLengths(room, this.places.size);
    const hasBar = this.barRoom > 0 && this.mainAxis.limit > 0 && !this.places.isEndless;
    if (hasBar === this.hasBar) return;
    this.hasBar = hasBar;
    for (const line of this.inView.lines) this.layOutLine(line);
  }

  protected override applyOffsets(): void {
    if (this.mainAxis.room) this.showLinesInView();
    super.applyOffsets();
  }

  private get isHorizontal(): boolean {
    return this.scrollDirection === 'horizontal';
  }

  /** Available width for a row; in a horizontal list, its height. */
  private get breadth(): number {
    const side = this.inset * 2 + (this.hasBar ? this.barRoom : 0);
    const all = (this.isHorizontal ? this.node.height : this.node.width) - side;
    return (all - this.places.gap * (this.columns - 1)) / this.columns;
  }

  /** Subtracts whole rounds from the line numbers and the offset of an endless list, so that it can go on for ever. */
  private subtractRounds(): void {
    const { places, mainAxis: main } = this;
    const rounds = Math.floor(main.offset / places.loopLength);
    if (!places.isEndless || !places.isMeasured || !main.movesFreely || !rounds) return;
    this.inView.renumber(-rounds * places.count);
    main.shiftContent(-rounds * places.loopLength);
  }

  private showLinesInView(): void {
    const { inView, places, mainAxis: main } = this;
    this.subtractRounds();
    this.mayMake = this.linesPerFrame;
    for (let round = 0; round < MAX_LAYOUT_PASSES; round++) {
      const { size } = places;
      inView.showLinesInView();
      if (places.size === size) break;
      this.fitAxis(main.room);
    }
    const free = this.centered && !places.isEndless ? Math.max(0, main.room - places.size) / 2 : 0;
    for (const line of inView.lines) {
      line.setPosition(free + places.startOf(line.index), this.inset, this.breadth, places.gap);
    }
    for (const line of inView.spare) line.visible = false;
  }

  private makeLine(): RowLine<Row> | undefined {
    if (this.mayMake-- <= 0) {
      if (this.mayMake === -1) this.scheduleOnce(() => this.applyOffsets());
      return undefined;
    }
    const line = new RowLine(
      Array.from({ length: this.columns }, () => this.makeRow()),
      this.isHorizontal,
    );
    if (this.uneven) line.onRowResize(() => this.onLineResize(line));
    for (const { node } of line.rows) this.content.addChild(node);
    return line;
  }

  private fillLine(line: RowLine<Row>): void {
    for (const [column, row] of line.rows.entries()) {
      const index = this.indexIn(line, column);
      row.visible = index < this.rowCount;
      if (row.visible) this.fillRow(row, index);
    }
    this.layOutLine(line);
  }

  private indexIn(line: RowLine<Row>, column: number): number {
    return this.places.indexOf(line.index) * this.columns + column;
  }

  private fillRow(row: Row, index: number): void {
    guard('renderRow', () => this.renderRow(row, index));
  }

  private layOutLine(line: RowLine<Row>): void {
    const room = (this.isHorizontal ? this.node.width : this.node.height) - this.places.padding * 2;
    line.layOut(this.breadth, this.linesPerPage === 1 ? room : undefined);
    if (this.uneven || !this.places.isMeasured) this.measureLine(line);
  }

  private measureLine({ index, length }: RowLine<Row>): void {
    const isAbove = this.places.startOf(index) < this.mainAxis.offset;
    const more = this.places.setLineLength(index, length);
    if (isAbove) this.mainAxis.shiftContent(more);
  }

  private onLineResize(line: RowLine<Row>): void {
    if (!this.inView.lines.includes(line)) return;
    this.measureLine(line);
    this.updateLengths();
  }

  private offsetFor(index: number, align: RowAlign, from: number): number {
    return this.places.offsetFor(Math.floor(index / this.columns), this.mainAxis.room, align, from);
  }
}
