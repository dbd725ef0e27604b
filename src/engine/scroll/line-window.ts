import type { LinePlaces } from './line-places';
import type { ScrollAxis } from './scroll-axis';

/** Lines are there a little before they are seen: what they wear may reach over their edges. */
const MARGIN = 16;

export interface Line {
  index: number;
}

interface Maker<L> {
  /** Nothing, when enough was made in this frame. */
  make(): L | undefined;
  /** Called whenever a line has got another index. */
  fill(line: L): void;
}

/** The lines of a list that are in view. What leaves at one end comes in at the other. */
export class LineWindow<L extends Line> {
  /** In their order, without a hole. */
  readonly lines: L[] = [];
  /** Left over when the list is shorter than its window. */
  readonly spare: L[] = [];

  constructor(
    public axis: ScrollAxis,
    private readonly places: LinePlaces,
    private readonly maker: Maker<L>,
  ) {}

  private get top(): number {
    return this.axis.offset - MARGIN;
  }

  private get bottom(): number {
    return this.axis.offset + this.axis.room + MARGIN;
  }

  private get first(): number {
    return this.lines[0]!.index;
  }

  private get last(): number {
    return this.lines.at(-1)!.index;
  }

  /** Gives up the lines at the ends that aren't there any more. */
  trim(): void {
    while (this.lines.length && this.first < 0 && !this.places.has(this.first)) this.spare.push(this.lines.shift()!);
    while (this.lines.length && !this.places.has(this.last)) this.spare.push(this.lines.pop()!);
  }

  /** The same lines, so many numbers later. */
  renumber(by: number): void {
    for (const line of this.lines) line.index += by;
  }

  /** Brings in every line that is in view. */
  cover(): void {
    const { lines, spare, places } = this;
    if (lines.length && (places.startOf(this.first) > this.bottom || places.endOf(this.last) < this.top))
      spare.push(...lines.splice(0));
    this.stock();
    if (!lines.length && !this.add(places.at(this.top))) return;
    while (places.startOf(this.last + 1) < this.bottom && this.add(this.last + 1));
    while (places.has(this.first - 1) && places.endOf(this.first - 1) > this.top && this.add(this.first - 1));
    while (spare.length && (this.add(this.last + 1) || this.add(this.first - 1)));
  }

  /** Makes all lines that the window can ever show at once, so that none has to be made while it scrolls. */
  private stock(): void {
    const { places, lines, spare } = this;
    const most = places.isMeasured ? Math.ceil((this.bottom - this.top) / places.step) + 1 : 1;
    while (lines.length + spare.length < Math.min(most, places.isEndless ? most : places.count)) {
      const line = this.maker.make();
      if (!line) return;
      spare.push(line);
    }
  }

  private add(index: number): boolean {
    if (!this.places.has(index)) return false;
    const isBefore = this.lines.length > 0 && index < this.first;
    const line = this.spare.pop() ?? this.takeUnseen(isBefore) ?? this.maker.make();
    if (!line) return false;
    line.index = index;
    if (isBefore) this.lines.unshift(line);
    else this.lines.push(line);
    this.maker.fill(line);
    return true;
  }

  private takeUnseen(fromEnd: boolean): L | undefined {
    if (!this.lines.length) return undefined;
    if (fromEnd) return this.places.startOf(this.last) > this.bottom ? this.lines.pop() : undefined;
    return this.places.endOf(this.first) < this.top ? this.lines.shift() : undefined;
  }
}
