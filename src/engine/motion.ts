import { type Easing, easings } from './easing';
import { limitStartSeconds, type TimedProcess } from './limit-start-seconds';
import { guard } from './report';

interface Point {
  x: number;
  y: number;
}
/** Target values of a motion. A point, such as `scale`, takes a point or one number for both axes. */
type MotionGoals<T> = {
  [K in keyof T as T[K] extends number | Point ? K : never]?: T[K] extends number ? number : number | Partial<Point>;
};

/** Something that can become invalid, such as a node or a component. Its motions end then. */
interface Destroyable {
  readonly isValid?: boolean;
}

/** Part of a motion. `advance` returns the seconds that it didn't need, or −1 while it still runs. */
interface MotionStep {
  begin(): void;
  advance(seconds: number): number;
}

/** A number that a motion changes: the field `key` of the object `on`, from `from` by `way`. */
interface AnimatedNumber {
  on: Record<string, number>;
  key: string;
  from: number;
  way: number;
}

class TweenStep implements MotionStep {
  private channels: AnimatedNumber[] = [];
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
    this.channels = Object.entries(this.goals).flatMap(([key, goal]) => this.animatedNumbersOf(key, goal));
  }

  advance(seconds: number): number {
    this.passed += seconds;
    const part = this.passed >= this.seconds ? 1 : easings[this.easing](this.passed / this.seconds);
    for (const { on, key, from, way } of this.channels) on[key] = from + way * part;
    return this.passed >= this.seconds ? this.passed - this.seconds : -1;
  }

  private animatedNumbersOf(key: string, goal: number | Partial<Point>): AnimatedNumber[] {
    const now = (this.target as Record<string, number | Point>)[key]!;
    if (typeof now === 'number') return [this.createAnimatedNumber(this.target, key, goal as number)];
    const point = typeof goal === 'number' ? { x: goal, y: goal } : goal;
    return Object.entries(point).map(([side, value]) => this.createAnimatedNumber(now, side, value));
  }

  private createAnimatedNumber(target: object, key: string, goal: number): AnimatedNumber {
    const on = target as Record<string, number>;
    const from = on[key]!;
    return { on, key, from, way: this.relative ? goal : goal - from };
  }
}

class CallStep implements MotionStep {
  constructor(private readonly run: () => void) {}
  begin(): void {}
  advance(seconds: number): number {
    guard('motion', this.run);
    return seconds;
  }
}

class ParallelStep implements MotionStep {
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

const runningMotions = new Set<Motion<object>>();

/** Animates the numbers of an object in steps, one after the other. `start` runs it. */
export class Motion<T extends object> implements MotionStep, TimedProcess {
  frames = 0;
  private readonly steps: MotionStep[] = [];
  private at = 0;
  private rounds = 1;
  private roundsLeft = 1;
  private ended?: (complete: boolean) => void;

  constructor(
    readonly target: T,
    readonly tag?: unknown,
  ) {}

  to(seconds: number, goals: MotionGoals<T>, easing: Easing = 'linear'): this {
    this.steps.push(new TweenStep(this.target, goals, seconds, easing, false));
    return this;
  }

  /** Like `to`, but adds to the values that the target has when the step begins. */
  by(seconds: number, ways: MotionGoals<T>, easing: Easing = 'linear'): this {
    this.steps.push(new TweenStep(this.target, ways, seconds, easing, true));
    return this;
  }

  delay(seconds: number): this {
    this.steps.push(new TweenStep(this.target, {}, seconds, 'linear', false));
    return this;
  }

  call(run: () => void): this {
    this.steps.push(new CallStep(run));
    return this;
  }

  /** Runs several motions at the same time, until the longest one is over. Don't call their `start`. */
  together(...motions: readonly Motion<object>[]): this {
    this.steps.push(new ParallelStep(motions));
    return this;
  }

  /** Repeats all steps a number of times, or for ever if no number is given. */
  repeat(times = Number.POSITIVE_INFINITY): this {
    this.rounds = times;
    return this;
  }

  /** Does nothing if the target or the tag is invalid already. */
  start(): this {
    if (!this.isAlive) return this;
    this.begin();
    this.frames = 0;
    runningMotions.add(this);
    return this;
  }

  stop(): void {
    if (runningMotions.delete(this)) this.ended?.(false);
  }

  /** Resolves to true at the end of the motion, or to false if it is stopped before. */
  get finished(): Promise<boolean> {
    if (!runningMotions.has(this)) return Promise.resolve(false);
    return new Promise((resolve) => {
      const before = this.ended;
      this.ended = (complete) => {
        before?.(complete);
        resolve(complete);
      };
    });
  }

  get isAlive(): boolean {
    return (this.target as Destroyable).isValid !== false && (this.tag as Destroyable | undefined)?.isValid !== false;
  }

  begin(): void {
    this.roundsLeft = this.rounds;
    this.beginStep(0);
  }

  advance(seconds: number): number {
    let spare = seconds;
    let atStart = spare;
    while (this.at < this.steps.length) {
      spare = this.steps[this.at]!.advance(spare);
      if (spare < 0 || !this.isAlive) return -1;
      this.beginStep(this.at + 1);
      if (this.at < this.steps.length || --this.roundsLeft <= 0) continue;
      this.beginStep(0);
      // A round without any duration would repeat within this frame for ever.
      if (spare >= atStart) return -1;
      atStart = spare;
    }
    return spare;
  }

  finish(): void {
    if (runningMotions.delete(this)) this.ended?.(true);
  }

  private beginStep(step: number): void {
    this.at = step;
    this.steps[step]?.begin();
  }
}

/**
 * Creates a motion of any object's numbers. It ends when its target becomes invalid, or its tag if that is a node or a
 * component.
 */
export const animate = <T extends object>(target: T, tag?: unknown): Motion<T> => new Motion(target, tag);

/** Stops all motions of a target, or with a tag. */
export function stopMotions(of: unknown): void {
  for (const motion of runningMotions) if (motion.target === of || motion.tag === of) motion.stop();
}

export const motionCount = (): number => runningMotions.size;

export function advanceMotions(seconds: number): void {
  for (const motion of runningMotions) {
    if (!motion.isAlive) motion.stop();
    else if (motion.advance(limitStartSeconds(motion, seconds)) >= 0) motion.finish();
  }
}
