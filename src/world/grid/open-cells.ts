/** The cells from which a search may go on, as a heap: the one with the lowest rank comes first. */
export class OpenCells {
  private readonly heap: Int32Array;
  /** Where each cell stands in the heap; 0: nowhere, since the heap begins at 1. */
  private readonly places: Int32Array;
  private count = 0;

  constructor(private readonly ranks: Float64Array) {
    this.heap = new Int32Array(ranks.length + 1);
    this.places = new Int32Array(ranks.length);
  }

  clear(): void {
    this.places.fill(0);
    this.count = 0;
  }

  /** Also for a cell that is in already and whose rank has fallen. */
  put(cell: number): void {
    const rank = this.ranks[cell]!;
    let place = this.places[cell] || ++this.count;
    for (let above = place >> 1; above && this.rankAt(above) > rank; above = place >> 1) {
      this.set(place, this.heap[above]!);
      place = above;
    }
    this.set(place, cell);
  }

  /** -1 when there is none left. */
  take(): number {
    if (!this.count) return -1;
    const first = this.heap[1]!;
    const last = this.heap[this.count--]!;
    this.places[first] = 0;
    if (this.count) this.sink(last);
    return first;
  }

  private sink(cell: number): void {
    const rank = this.ranks[cell]!;
    let place = 1;
    for (let below = 2; below <= this.count; below = place * 2) {
      if (below < this.count && this.rankAt(below + 1) < this.rankAt(below)) below++;
      if (this.rankAt(below) >= rank) break;
      this.set(place, this.heap[below]!);
      place = below;
    }
    this.set(place, cell);
  }

  private rankAt(place: number): number {
    return this.ranks[this.heap[place]!]!;
  }

  private set(place: number, cell: number): void {
    this.heap[place] = cell;
    this.places[cell] = place;
  }
}
