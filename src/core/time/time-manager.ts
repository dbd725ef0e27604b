import { MyLog } from '../my-log';
import { Singleton, SingletonManager } from '../start/singleton';
import { LinkList } from './link-list';

interface Timer {
  readonly id: number;
  readonly interval: number;
  readonly run: (param: never) => void;
  readonly param: unknown;
  /** Seconds until the timer fires. */
  left: number;
  loops: number;
}

/** Runs the timers of the game. They advance with the frames, and each fires once a frame at most. */
export class TimeManager extends Singleton {
  /** Id of the next timer. Not reset with the manager, so that an old id never stops a new timer. */
  private static nextId = 1;
  private readonly timers = new LinkList<Timer>();

  /**
   * Calls `run` once after a number of seconds, with `param`, or with the seconds of the frame if there is none.
   * Returns the timer's id.
   */
  static doOnce(run: (seconds: number) => void, seconds: number, param?: null): number;
  static doOnce<P>(run: (param: P) => void, seconds: number, param: P): number;
  static doOnce(run: Timer['run'], seconds: number, param?: unknown): number {
    return TimeManager.getInstance().add(run, seconds, param, 1);
  }

  /**
   * Calls `run` repeatedly, at most once a frame. Without `loops`, the timer runs until it is cleared. Returns its id.
   */
  static doLoop(run: (seconds: number) => void, seconds: number, param?: null, loops?: number): number;
  static doLoop<P>(run: (param: P) => void, seconds: number, param: P, loops?: number): number;
  static doLoop(run: Timer['run'], seconds: number, param?: unknown, loops = Number.POSITIVE_INFINITY): number {
    return TimeManager.getInstance().add(run, seconds, param, loops);
  }

  /** Stops a timer. Does nothing for 0, -1, and timers that have ended. */
  static clearTimer(id: number): void {
    SingletonManager.find(TimeManager)?.timers.forEachAndDel((timer) => timer.id !== id, 1);
  }

  get size(): number {
    return this.timers.size();
  }

  onFrame(seconds: number): void {
    const firstNew = TimeManager.nextId;
    this.timers.forEachAndDel((timer) => timer.id >= firstNew || this.advanceTimer(timer, seconds));
  }

  private add(run: Timer['run'], interval: number, param: unknown, loops: number): number {
    const id = TimeManager.nextId++;
    this.timers.push({ id, interval, run, param, left: interval, loops });
    return id;
  }

  /** Advances a timer, and returns whether it is still needed. */
  private advanceTimer(timer: Timer, seconds: number): boolean {
    timer.left -= seconds;
    if (timer.left >= 0) return true;
    timer.left = timer.interval;
    timer.loops--;
    try {
      timer.run((timer.param ?? seconds) as never);
    } catch (error) {
      MyLog.error('timer:', error);
      return false;
    }
    return timer.loops > 0;
  }
}
