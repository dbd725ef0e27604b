import { MyLog } from '../my-log';
import type { SystemOpenRow } from '../tables/rows';
import type { UserConfig } from '../user-config-const';
import type { EventType } from './event-type';

/** The name of an event, or the number of a message from the server. */
export type EventKey = EventType | number;

/**
 * What an event brings along. The room that emits it says so:
 * `declare module '../core/events/event-center' { interface EventArgs { TASK_ADD: [task: Task] } }`
 * Events that nobody described take anything.
 */
export interface EventArgs {
  /** On coming back also how the host opened the game again. */
  GAME_ENTER_BG_CHANGE: [isInBackground: boolean, launchOptions?: object];
  /** 0, 90, 180 or 270 degrees. */
  ORIENTATION_CHANGE: [degrees: number];
  /** The map that is about to be entered. */
  MAP_WILL_CHANGE: [mapId: string];
  SET_CHANGE: [key: UserConfig, value: unknown];
  /** A function of the game opens, or closes again. */
  SYSTEM_OPEN: [row: Pick<SystemOpenRow, 'id'>];
  SYSTEM_CLOSE: [row: Pick<SystemOpenRow, 'id'>];
  /** Opens a tab of the main screen on one of its pages. With a `type`, `cb` runs first. */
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

/** Carries what happened to all who want to know it, at once and in the order in which they subscribed. */
export class EventCenter {
  static readonly instance = new EventCenter();
  /** Lists are replaced, never changed: an emit that runs goes on with the one it began with. */
  private readonly listeners = new Map<EventKey, readonly Listener[]>();

  /** How many listen, to whatever. */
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

  /** The function that comes back ends it. */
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
