/** Milliseconds before a finger lifts in which its speed is measured. */
const MEASURED_PERIOD_MS = 100;
const MAX_STORED_MOVES = 32;

/** Measures how fast a finger moved in its last moments. */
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
    const place = this.places[this.last % MAX_STORED_MOVES]! + by;
    this.last++;
    this.places[this.last % MAX_STORED_MOVES] = place;
    this.times[this.last % MAX_STORED_MOVES] = time;
  }

  /** Returns the distance per second. A finger that has rested since its last movement counts as slower. */
  speed(time: number): number {
    const { last } = this;
    if (!last || time - this.timeOf(last) > MEASURED_PERIOD_MS) return 0;
    // A slow device may report a single movement only.
    let first = last - 1;
    while (first > 0 && last - first < MAX_STORED_MOVES - 1 && time - this.timeOf(first - 1) <= MEASURED_PERIOD_MS)
      first--;
    const way = this.places[last % MAX_STORED_MOVES]! - this.places[first % MAX_STORED_MOVES]!;
    return (way / Math.max(time - this.timeOf(first), 1)) * 1000;
  }

  private timeOf(move: number): number {
    return this.times[move % MAX_STORED_MOVES]!;
  }
}
