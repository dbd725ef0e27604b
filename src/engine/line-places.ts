/**
 * Where the lines of a long list stand, one after the other. Those that nobody has measured are taken to be as long as
 * the first one was.
 */
export class LinePlaces {
  /** Before the first line and behind the last. */
  padding = 0;
  gap = 0;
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

  sizeOf(line: number): number {
    return this.sizes[line] ?? this.usual;
  }

  startOf(line: number): number {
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

  /** The line that stands at a place, or the nearest one. */
  at(place: number): number {
    let [low, high] = [0, this.lines - 1];
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.startOf(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
