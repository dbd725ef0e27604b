export type RowAlign = 'nearest' | 'start' | 'center' | 'end';

export const modulo = (a: number, b: number): number => ((a % b) + b) % b;

/**
 * Positions of the lines in a long list, one after the other. Lines that aren't measured yet are assumed to be as long
 * as the first one.
 */
export class LinePlaces {
  /** Space before the first line and after the last one. */
  padding = 0;
  gap = 0;
  /**
   * Whether the first line follows the last one again, without end. Line numbers have no limits then, and all lines
   * have the same length.
   */
  isEndless = false;
  private lines = 0;
  private usual = 0;
  private sizes: (number | undefined)[] = [];
  private readonly starts = [0];
  /** Last line whose position has been calculated. */
  private known = 0;

  /** Whether the length of any line is known. */
  get isMeasured(): boolean {
    return this.usual > 0;
  }

  /** Distance from a line to the next one, if all have the same length. */
  get lineDistance(): number {
    return this.usual + this.gap;
  }

  get count(): number {
    return this.lines;
  }

  set count(count: number) {
    this.lines = count;
    this.sizes.length = count;
    this.known = Math.min(this.known, count);
  }

  /** Length of all lines together. */
  get size(): number {
    return this.lines && this.startOf(this.lines) - this.gap + this.padding;
  }

  /** Length of one round of an endless list. */
  get loopLength(): number {
    return this.lines * this.lineDistance;
  }

  hasLine(line: number): boolean {
    return this.lines > 0 && (this.isEndless || (line >= 0 && line < this.lines));
  }

  /** Returns the list index that a line shows. In an endless list, line numbers go on after the last line. */
  indexOf(line: number): number {
    return this.isEndless ? modulo(line, this.lines) : line;
  }

  sizeOf(line: number): number {
    return this.sizes[this.indexOf(line)] ?? this.usual;
  }

  startOf(line: number): number {
    if (this.isEndless) return this.padding + line * this.lineDistance;
    this.starts[0] = this.padding;
    for (; this.known < line; this.known++) {
      this.starts[this.known + 1] = this.starts[this.known]! + this.sizeOf(this.known) + this.gap;
    }
    return this.starts[line]!;
  }

  endOf(line: number): number {
    return this.startOf(line) + this.sizeOf(line);
  }

  /** Stores the length of a line. Returns the difference to the length that was assumed. */
  setLineLength(line: number, size: number): number {
    const more = size - this.sizeOf(line);
    if (more) this.known = this.usual && Math.min(this.known, line);
    this.usual ||= size;
    this.sizes[line] = size;
    return more;
  }

  /** Replaces the lines. `before` holds the old index of each, or −1: lines that were there keep their lengths. */
  rearrange(before: readonly number[]): void {
    this.sizes = before.map((line) => this.sizes[line]);
    this.lines = before.length;
    this.known = 0;
  }

  /**
   * Returns the offset at which a window of length `room` shows a line: the nearest one, unless `align` says otherwise.
   */
  offsetFor(index: number, room: number, align: RowAlign, from: number): number {
    if (!this.lines) return 0;
    const real = Math.min(Math.max(index, 0), this.lines - 1);
    const rounds = this.isEndless && this.isMeasured ? Math.round((from - this.startOf(real)) / this.loopLength) : 0;
    const line = real + rounds * this.lines;
    const start = this.startOf(line) - this.padding;
    const end = this.endOf(line) + this.padding - room;
    if (align === 'center') return (start + end) / 2;
    if (align === 'start' || start < end) return start;
    return align === 'end' ? end : Math.min(Math.max(from, end), start);
  }

  /** Discards all lengths, so that they are measured again. */
  discardLengths(): void {
    this.usual = 0;
    this.sizes = [];
    this.known = 0;
  }

  /** Line at a position, or the nearest one. */
  lineAt(place: number): number {
    if (this.isEndless) return this.isMeasured ? Math.floor((place - this.padding) / this.lineDistance) : 0;
    let [low, high] = [0, this.lines - 1];
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.startOf(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
