/** Milliseconds before a finger lifts that say how fast it was. */
const WINDOW = 100;
const MEMORY = 32;

/** How fast something was in its last moments. */
export class Speedometer {
  private readonly places: number[] = [];
  private readonly times: number[] = [];
  private last = 0;

  start(time: number): void {
    this.last = 0;
    this.places[0] = 0;
    this.times[0] = time;
  }

  move(by: number, time: number): void {
    const place = this.places[this.last % MEMORY]! + by;
    this.last++;
    this.places[this.last % MEMORY] = place;
    this.times[this.last % MEMORY] = time;
  }

  /** The way a second. What has rested since its last move is slower than it was. */
  speed(time: number): number {
    const { last } = this;
    if (!last || time - this.timeOf(last) > WINDOW) return 0;
    // A slow device may tell of a single move.
    let first = last - 1;
    while (first > 0 && last - first < MEMORY - 1 && time - this.timeOf(first - 1) <= WINDOW) first--;
    const way = this.places[last % MEMORY]! - this.places[first % MEMORY]!;
    return (way / Math.max(time - this.timeOf(first), 1)) * 1000;
  }

  private timeOf(move: number): number {
    return this.times[move % MEMORY]!;
  }
}
