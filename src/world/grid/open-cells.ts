/** Cells that a path search still has to visit. Stored as a heap, with the lowest rank first. */
export class OpenCells {
  private readonly heap: Int32Array;
  /** Index of each cell in the heap, which starts at 1. 0: the cell isn't in the heap. */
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

  /** Adds a cell, or updates its position after its rank has become lower. */
  addCell(cell: number): void {
    const rank = this.ranks[cell]!;
    let place = this.places[cell] || ++this.count;
    for (let above = place >> 1; above && this.rankAt(above) > rank; above = place >> 1) {
      this.setCell(place, this.heap[above]!);
      place = above;
    }
    this.setCell(place, cell);
  }

  /** Removes the cell with the lowest rank and returns it, or -1 if there is none. */
  takeFirst(): number {
    if (!this.count) return -1;
    const first = this.heap[1]!;
    const last = this.heap[this.count--]!;
    this.places[first] = 0;
    if (this.count) this.moveDown(last);
    return first;
  }

  private moveDown(cell: number): void {
    const rank = this.ranks[cell]!;
    let place = 1;
    for (let below = 2; below <= this.count; below = place * 2) {
      if (below < this.count && this.rankAt(below + 1) < this.rankAt(below)) below++;
      if (this.rankAt(below) >= rank) break;
      this.setCell(place, this.heap[below]!);
      place = below;
    }
    this.setCell(place, cell);
  }

  private rankAt(place: number): number {
    return this.ranks[this.heap[place]!]!;
  }

  private setCell(place: number, cell: number): void {
    this.heap[place] = cell;
    this.places[cell] = place;
  }
}
