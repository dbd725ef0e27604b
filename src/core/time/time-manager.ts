import { MyLog } from '../my-log';
import { Singleton, SingletonManager } from '../start/singleton';
import { LinkList } from './link-list';

interface Timer {
  readonly id: number;
  readonly interval: number;
  readonly run: (param: never) => void;
  readonly param: unknown;
  /** Seconds until it fires. */
  left: number;
  loops: number;
}

/** Fires what is due, once a frame. Seconds are those of the frames. */
export class TimeManager extends Singleton {
  /** Goes on when the managers are made anew, so that an old id never ends a new timer. */
  private static nextId = 1;
  private readonly timers = new LinkList<Timer>();

  /** Calls once after so many seconds, with the parameter or else with the frame's seconds. Gives the timer's id. */
  static doOnce(run: (seconds: number) => void, seconds: number, param?: null): number;
  static doOnce<P>(run: (param: P) => void, seconds: number, param: P): number;
  static doOnce(run: Timer['run'], seconds: number, param?: unknown): number {
    return TimeManager.getInstance().add(run, seconds, param, 1);
  }

  /** Calls every so many seconds, at most once a frame; without a number of loops until it is cleared. */
  static doLoop(run: (seconds: number) => void, seconds: number, param?: null, loops?: number): number;
  static doLoop<P>(run: (param: P) => void, seconds: number, param: P, loops?: number): number;
  static doLoop(run: Timer['run'], seconds: number, param?: unknown, loops = Number.POSITIVE_INFINITY): number {
    return TimeManager.getInstance().add(run, seconds, param, loops);
  }

  /** No timer has the id 0 or −1, and one that has ended may be cleared again. */
  static clearTimer(id: number): void {
    SingletonManager.find(TimeManager)?.timers.forEachAndDel((timer) => timer.id !== id, 1);
  }

  get size(): number {
    return this.timers.size();
  }

  onFrame(seconds: number): void {
    const firstNew = TimeManager.nextId;
    this.timers.forEachAndDel((timer) => timer.id >= firstNew || this.advance(timer, seconds));
  }

  private add(run: Timer['run'], interval: number, param: unknown, loops: number): number {
    const id = TimeManager.nextId++;
    this.timers.push({ id, interval, run, param, left: interval, loops });
    return id;
  }

  /** Whether the timer goes on. */
  private advance(timer: Timer, seconds: number): boolean {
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
