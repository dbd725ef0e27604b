import { countFor, type Lasting } from './beginning';
import { type Easing, easings } from './easing';
import { guard } from './report';

interface Point {
  x: number;
  y: number;
}
/** Numbers run to their goal; a point, such as `scale`, takes a point or one number for both sides. */
type Goals<T> = {
  [K in keyof T as T[K] extends number | Point ? K : never]?: T[K] extends number ? number : number | Partial<Point>;
};

/** What a motion ends with: a node, a component, anything that can become invalid. */
interface Mortal {
  readonly isValid?: boolean;
}

/** Part of a motion. `advance` gives the seconds that it didn't need, or −1 as long as it lasts. */
interface Step {
  begin(): void;
  advance(seconds: number): number;
}

interface Channel {
  on: Record<string, number>;
  key: string;
  from: number;
  way: number;
}

class Run implements Step {
  private channels: Channel[] = [];
  private passed = 0;

  constructor(
    private readonly target: object,
    private readonly goals: object,
    private readonly seconds: number,
    private readonly easing: Easing,
    private readonly relative: boolean,
  ) {}

  begin(): void {
    this.passed = 0;
    this.channels = Object.entries(this.goals).flatMap(([key, goal]) => this.channelsOf(key, goal));
  }

  advance(seconds: number): number {
    this.passed += seconds;
    const part = this.passed >= this.seconds ? 1 : easings[this.easing](this.passed / this.seconds);
    for (const { on, key, from, way } of this.channels) on[key] = from + way * part;
    return this.passed >= this.seconds ? this.passed - this.seconds : -1;
  }

  private channelsOf(key: string, goal: number | Partial<Point>): Channel[] {
    const now = (this.target as Record<string, number | Point>)[key]!;
    if (typeof now === 'number') return [this.channel(this.target, key, goal as number)];
    const point = typeof goal === 'number' ? { x: goal, y: goal } : goal;
    return Object.entries(point).map(([side, value]) => this.channel(now, side, value));
  }

  private channel(target: object, key: string, goal: number): Channel {
    const on = target as Record<string, number>;
    const from = on[key]!;
    return { on, key, from, way: this.relative ? goal : goal - from };
  }
}

class Call implements Step {
  constructor(private readonly run: () => void) {}
  begin(): void {}
  advance(seconds: number): number {
    guard('motion', this.run);
    return seconds;
  }
}

class Together implements Step {
  private left: Motion<object>[] = [];
  constructor(private readonly motions: readonly Motion<object>[]) {}
  begin(): void {
    this.left = [...this.motions];
    for (const motion of this.left) motion.begin();
  }
  advance(seconds: number): number {
    let spare = seconds;
    this.left = this.left.filter((motion) => {
      const own = motion.advance(seconds);
      if (own >= 0) spare = Math.min(spare, own);
      return own < 0;
    });
    return this.left.length ? -1 : spare;
  }
}

const running = new Set<Motion<object>>();

/** Steps one after the other; `start` sets them going. */
export class Motion<T extends object> implements Step, Lasting {
  frames = 0;
  private readonly steps: Step[] = [];
  private at = 0;
  private rounds = 1;
  private roundsLeft = 1;
  private ended?: (complete: boolean) => void;

  constructor(
    readonly target: T,
    readonly tag?: unknown,
  ) {}

  to(seconds: number, goals: Goals<T>, easing: Easing = 'linear'): this {
    this.steps.push(new Run(this.target, goals, seconds, easing, false));
    return this;
  }

  /** Like `to`, but counted from where the target stands when its turn comes. */
  by(seconds: number, ways: Goals<T>, easing: Easing = 'linear'): this {
    this.steps.push(new Run(this.target, ways, seconds, easing, true));
    return this;
  }

  delay(seconds: number): this {
    this.steps.push(new Run(this.target, {}, seconds, 'linear', false));
    return this;
  }

  call(run: () => void): this {
    this.steps.push(new Call(run));
    return this;
  }

  /** Several motions at the same time; the longest one counts. Don't start them. */
  together(...motions: readonly Motion<object>[]): this {
    this.steps.push(new Together(motions));
    return this;
  }

  /** The whole row so many times; without a number, for ever. */
  repeat(times = Number.POSITIVE_INFINITY): this {
    this.rounds = times;
    return this;
  }

  /** What has ended meanwhile stays as it is. */
  start(): this {
    if (!this.isAlive) return this;
    this.begin();
    this.frames = 0;
    running.add(this);
    return this;
  }

  stop(): void {
    if (running.delete(this)) this.ended?.(false);
  }

  /** Fulfilled with true at the end, with false when the motion was stopped before. */
  get finished(): Promise<boolean> {
    if (!running.has(this)) return Promise.resolve(false);
    return new Promise((resolve) => {
      const before = this.ended;
      this.ended = (complete) => {
        before?.(complete);
        resolve(complete);
      };
    });
  }

  get isAlive(): boolean {
    return (this.target as Mortal).isValid !== false && (this.tag as Mortal | undefined)?.isValid !== false;
  }

  begin(): void {
    this.roundsLeft = this.rounds;
    this.turnTo(0);
  }

  advance(seconds: number): number {
    let spare = seconds;
    let atStart = spare;
    while (this.at < this.steps.length) {
      spare = this.steps[this.at]!.advance(spare);
      if (spare < 0 || !this.isAlive) return -1;
      this.turnTo(this.at + 1);
      if (this.at < this.steps.length || --this.roundsLeft <= 0) continue;
      this.turnTo(0);
      // A round without any length would never let the frame end.
      if (spare >= atStart) return -1;
      atStart = spare;
    }
    return spare;
  }

  finish(): void {
    if (running.delete(this)) this.ended?.(true);
  }

  private turnTo(step: number): void {
    this.at = step;
    this.steps[step]?.begin();
  }
}

/** A motion of any object's numbers. It ends with its target, and with its tag if that is something that can end. */
export const move = <T extends object>(target: T, tag?: unknown): Motion<T> => new Motion(target, tag);

/** Stops all motions of a target, or with a tag. */
export function stopMotions(of: unknown): void {
  for (const motion of running) if (motion.target === of || motion.tag === of) motion.stop();
}

export const motionCount = (): number => running.size;

export function advanceMotions(seconds: number): void {
  for (const motion of running) {
    if (!motion.isAlive) motion.stop();
    else if (motion.advance(countFor(motion, seconds)) >= 0) motion.finish();
  }
}
