/** Clock and timers of a region. */
export interface Clock {
  readonly now: number;
  /** Calls `run` right after the current code, so that the answer to a cast is sent before the effects of the cast. */
  runNext(run: () => void): void;
  /** Calls `run` after this many milliseconds. */
  after(ms: number, run: () => void): void;
}

/** Real clock, for regions with players. */
export const liveClock: Clock = {
  get now() {
    return Date.now();
  },
  runNext: (run) => queueMicrotask(run),
  after: (ms, run) => void setTimeout(run, ms),
};

/** Clock that only moves when `advanceTo` is called, so that tests and simulated fights take no real time. */
export class SteppedClock implements Clock {
  private due: { time: number; run: () => void }[] = [];

  constructor(public now = 0) {}

  runNext(run: () => void): void {
    this.after(0, run);
  }

  after(ms: number, run: () => void): void {
    const time = this.now + ms;
    const later = this.due.findIndex((one) => one.time > time);
    this.due.splice(later < 0 ? this.due.length : later, 0, { time, run });
  }

  /** Moves the clock to `time`. Everything that is due until then runs in order, each call at its own time. */
  advanceTo(time: number): void {
    while (this.due[0] && this.due[0].time <= time) {
      const next = this.due.shift()!;
      this.now = next.time;
      next.run();
    }
    this.now = time;
  }
}
