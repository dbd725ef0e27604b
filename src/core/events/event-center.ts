import { MyLog } from '../my-log';
import type { SystemOpenRow } from '../tables/rows';
import type { UserConfig } from '../user-config-const';
import type { EventType } from './event-type';

/** Name of an event, or id of a message from the server. */
export type EventKey = EventType | number;

/**
 * Arguments of each event. The module that emits an event declares them:
 * `declare module '../core/events/event-center' { interface EventArgs { TASK_ADD: [task: Task] } }`
 * Events that aren't declared accept any arguments.
 */
export interface EventArgs {
  /** `launchOptions`: how the host app has opened the game again, when the game returns to the foreground. */
  GAME_ENTER_BG_CHANGE: [isInBackground: boolean, launchOptions?: object];
  /** Orientation of the device: 0, 90, 180 or 270 degrees. */
  ORIENTATION_CHANGE: [degrees: number];
  /** The player is about to enter this map. */
  MAP_WILL_CHANGE: [mapId: string];
  SET_CHANGE: [key: UserConfig, value: unknown];
  /** A feature of the game is unlocked, or locked again. */
  SYSTEM_OPEN: [row: Pick<SystemOpenRow, 'id'>];
  SYSTEM_CLOSE: [row: Pick<SystemOpenRow, 'id'>];
  /** Opens the tab `index` of the main screen, on its page `parIndex`. With a `type`, `cb` is called before. */
  SWITCH_MAIN_VIEW: [
    view: { index: number; parIndex?: number; btnClick?: string; type?: number | string; cb?: () => void },
  ];
}

type ArgsOf<K> = K extends keyof EventArgs ? EventArgs[K] : unknown[];
export type Handler<K> = (...args: K extends keyof EventArgs ? EventArgs[K] : never[]) => void;

interface Listener {
  run: (...args: never[]) => void;
  target: unknown;
  isGone: boolean;
}

/** Passes events to all listeners, immediately and in the order in which they subscribed. */
export class EventCenter {
  static readonly instance = new EventCenter();
  /** Listeners of each event. A list is replaced and never changed, so that an `emit` in progress isn't disturbed. */
  private readonly listeners = new Map<EventKey, readonly Listener[]>();

  /** Number of listeners of all events. */
  get size(): number {
    return [...this.listeners.values()].reduce((sum, { length }) => sum + length, 0);
  }

  emit<K extends EventKey>(key: K, ...args: ArgsOf<K>): void {
    for (const { run, target, isGone } of this.listeners.get(key) ?? []) {
      if (isGone) continue;
      try {
        run.apply(target, args as never);
      } catch (error) {
        MyLog.error(`listener of ${key}:`, error);
      }
    }
  }

  /** Subscribes to an event. Returns a function that ends the subscription. */
  on<K extends EventKey>(key: K, run: Handler<K>, target?: unknown): () => void {
    const listener: Listener = { run: run as Listener['run'], target, isGone: false };
    this.listeners.set(key, [...(this.listeners.get(key) ?? []), listener]);
    return () => this.remove(key, listener);
  }

  off<K extends EventKey>(key: K, run: Handler<K>, target?: unknown): void {
    const listener = this.listeners.get(key)?.find((one) => one.run === run && one.target === target);
    if (listener) this.remove(key, listener);
  }

  private remove(key: EventKey, listener: Listener): void {
    listener.isGone = true;
    const others = this.listeners.get(key)?.filter((one) => one !== listener) ?? [];
    if (others.length) this.listeners.set(key, others);
    else this.listeners.delete(key);
  }
}
