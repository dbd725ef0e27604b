/** The time of a region, and what is due there. */
export interface Clock {
  readonly now: number;
  /** As soon as whoever speaks has spoken: the answer to a cast is heard before what comes of it. */
  soon(run: () => void): void;
  /** In so many milliseconds. */
  after(ms: number, run: () => void): void;
}

/** Where players are, it is the machine's. */
export const liveClock: Clock = {
  get now() {
    return Date.now();
  },
  soon: (run) => queueMicrotask(run),
  after: (ms, run) => void setTimeout(run, ms),
};

/** Goes on when it is told to: so hours pass in a moment. */
export class SteppedClock implements Clock {
  private due: { time: number; run: () => void }[] = [];

  constructor(public now = 0) {}

  soon(run: () => void): void {
    this.after(0, run);
  }

  after(ms: number, run: () => void): void {
    const time = this.now + ms;
    const later = this.due.findIndex((one) => one.time > time);
    this.due.splice(later < 0 ? this.due.length : later, 0, { time, run });
  }

  /** All that is due until then happens in its order, each at its own time. */
  goTo(time: number): void {
    while (this.due[0] && this.due[0].time <= time) {
      const next = this.due.shift()!;
      this.now = next.time;
      next.run();
    }
    this.now = time;
  }
}
