export type RowAlign = 'nearest' | 'start' | 'center' | 'end';

export const modulo = (a: number, b: number): number => ((a % b) + b) % b;

/**
 * Where the lines of a long list stand, one after the other. Those that nobody has measured are taken to be as long as
 * the first one was.
 */
export class LinePlaces {
  /** Before the first line and behind the last. */
  padding = 0;
  gap = 0;
  /** The first line follows the last one, round and round: lines may have any number. All are equally long then. */
  isEndless = false;
  private lines = 0;
  private usual = 0;
  private sizes: (number | undefined)[] = [];
  private readonly starts = [0];
  /** The last line whose start is known. */
  private known = 0;

  /** Whether the length of a line is known. */
  get isMeasured(): boolean {
    return this.usual > 0;
  }

  /** The way from a line to the next one, where they are all alike. */
  get step(): number {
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

  /** The length of all. */
  get size(): number {
    return this.lines && this.startOf(this.lines) - this.gap + this.padding;
  }

  /** The way once round. */
  get round(): number {
    return this.lines * this.step;
  }

  has(line: number): boolean {
    return this.lines > 0 && (this.isEndless || (line >= 0 && line < this.lines));
  }

  /** Which of the lines that there are stands there. */
  realOf(line: number): number {
    return this.isEndless ? modulo(line, this.lines) : line;
  }

  sizeOf(line: number): number {
    return this.sizes[this.realOf(line)] ?? this.usual;
  }

  startOf(line: number): number {
    if (this.isEndless) return this.padding + line * this.step;
    this.starts[0] = this.padding;
    for (; this.known < line; this.known++) {
      this.starts[this.known + 1] = this.starts[this.known]! + this.sizeOf(this.known) + this.gap;
    }
    return this.starts[line]!;
  }

  endOf(line: number): number {
    return this.startOf(line) + this.sizeOf(line);
  }

  /** Notes the length of a line, and gives the difference to what it was taken for. */
  measure(line: number, size: number): number {
    const more = size - this.sizeOf(line);
    if (more) this.known = this.usual && Math.min(this.known, line);
    this.usual ||= size;
    this.sizes[line] = size;
    return more;
  }

  /** Other lines: each is as long as the one that it was before, if any. */
  rearrange(before: readonly number[]): void {
    this.sizes = before.map((line) => this.sizes[line]);
    this.lines = before.length;
    this.known = 0;
  }

  /** Where a window of that length stands to show a line: the nearest place, unless `align` says which. */
  offsetFor(index: number, room: number, align: RowAlign, from: number): number {
    if (!this.lines) return 0;
    const real = Math.min(Math.max(index, 0), this.lines - 1);
    const rounds = this.isEndless && this.isMeasured ? Math.round((from - this.startOf(real)) / this.round) : 0;
    const line = real + rounds * this.lines;
    const start = this.startOf(line) - this.padding;
    const end = this.endOf(line) + this.padding - room;
    if (align === 'center') return (start + end) / 2;
    if (align === 'start' || start < end) return start;
    return align === 'end' ? end : Math.min(Math.max(from, end), start);
  }

  /** All lengths are to be measured again. */
  forget(): void {
    this.usual = 0;
    this.sizes = [];
    this.known = 0;
  }

  /** The line that stands at a place, or the nearest one. */
  at(place: number): number {
    if (this.isEndless) return this.isMeasured ? Math.floor((place - this.padding) / this.step) : 0;
    let [low, high] = [0, this.lines - 1];
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.startOf(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
