/** Clock and timers of a region. */
export interface Clock {
  readonly now: number;
  /** Runs something right after the current code, so that the answer to a cast is sent before its effects. */
  runNext(run: () => void): void;
  /** Runs something after this many milliseconds. */
  after(ms: number, run: () => void): void;
}

/** The real clock, for regions in which players are. */
export const liveClock: Clock = {
  get now() {
    return Date.now();
  },
  runNext: (run) => queueMicrotask(run),
  after: (ms, run) => void setTimeout(run, ms),
};

/** A clock that moves only when told to, so that tests and simulated fights take no time. */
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

  /** Moves the clock to `time`, and runs everything that is due until then, in order and each at its own time. */
  advanceTo(time: number): void {
    while (this.due[0] && this.due[0].time <= time) {
      const next = this.due.shift()!;
      this.now = next.time;
      next.run();
    }
    this.now = time;
  }
}
