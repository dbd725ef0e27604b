import type { LinePlaces } from './line-places';
import type { ScrollAxis } from './scroll-axis';

/**
 * Design pixels outside of the window in which lines are shown already, because their decoration may reach over their
 * edges.
 */
const EXTRA_VISIBLE_LENGTH = 16;

export interface Line {
  index: number;
}

interface LineMaker<L> {
  /** Creates a line. Returns undefined if enough were created in this frame. */
  make(): L | undefined;
  /** Called whenever a line has got another index. */
  fillLine(line: L): void;
}

/** The lines of a list that are in view. A line that leaves at one end is used again at the other. */
export class LineWindow<L extends Line> {
  /** Lines in view, in their order and without gaps. */
  readonly lines: L[] = [];
  /** Lines that aren't needed at the moment, because the list is shorter than its window. */
  readonly spare: L[] = [];

  constructor(
    public axis: ScrollAxis,
    private readonly places: LinePlaces,
    private readonly maker: LineMaker<L>,
  ) {}

  private get top(): number {
    return this.axis.offset - EXTRA_VISIBLE_LENGTH;
  }

  private get bottom(): number {
    return this.axis.offset + this.axis.room + EXTRA_VISIBLE_LENGTH;
  }

  private get firstIndex(): number {
    return this.lines[0]!.index;
  }

  private get lastIndex(): number {
    return this.lines.at(-1)!.index;
  }

  /** Removes lines at both ends that don't exist in the list any more. */
  removeMissingLines(): void {
    while (this.lines.length && this.firstIndex < 0 && !this.places.hasLine(this.firstIndex))
      this.spare.push(this.lines.shift()!);
    while (this.lines.length && !this.places.hasLine(this.lastIndex)) this.spare.push(this.lines.pop()!);
  }

  /** Adds a number to the index of each line. */
  renumber(by: number): void {
    for (const line of this.lines) line.index += by;
  }

  /** Adds every line that is in view. */
  showLinesInView(): void {
    const { lines, spare, places } = this;
    if (lines.length && (places.startOf(this.firstIndex) > this.bottom || places.endOf(this.lastIndex) < this.top))
      spare.push(...lines.splice(0));
    this.createLines();
    if (!lines.length && !this.addLine(places.lineAt(this.top))) return;
    while (places.startOf(this.lastIndex + 1) < this.bottom && this.addLine(this.lastIndex + 1));
    while (
      places.hasLine(this.firstIndex - 1) &&
      places.endOf(this.firstIndex - 1) > this.top &&
      this.addLine(this.firstIndex - 1)
    );
    while (spare.length && (this.addLine(this.lastIndex + 1) || this.addLine(this.firstIndex - 1)));
  }

  /** Creates all lines that the window can ever show at once, so that none has to be created while it scrolls. */
  private createLines(): void {
    const { places, lines, spare } = this;
    const most = places.isMeasured ? Math.ceil((this.bottom - this.top) / places.lineDistance) + 1 : 1;
    while (lines.length + spare.length < Math.min(most, places.isEndless ? most : places.count)) {
      const line = this.maker.make();
      if (!line) return;
      spare.push(line);
    }
  }

  private addLine(index: number): boolean {
    if (!this.places.hasLine(index)) return false;
    const isBefore = this.lines.length > 0 && index < this.firstIndex;
    const line = this.spare.pop() ?? this.takeLineOutOfView(isBefore) ?? this.maker.make();
    if (!line) return false;
    line.index = index;
    if (isBefore) this.lines.unshift(line);
    else this.lines.push(line);
    this.maker.fillLine(line);
    return true;
  }

  private takeLineOutOfView(fromEnd: boolean): L | undefined {
    if (!this.lines.length) return undefined;
    if (fromEnd) return this.places.startOf(this.lastIndex) > this.bottom ? this.lines.pop() : undefined;
    return this.places.endOf(this.firstIndex) < this.top ? this.lines.shift() : undefined;
  }
}
