import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { table } from '../../core/tables/table';
import { DAY } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import type { RedPoint } from '../../ui/red-dots/red-point-id';
import type { Play } from '../widgets/vignette';
import { costOf, currencyOf, dotsOf, type Feast, type FeastTab } from './feast';
import { makeState, outlasts } from './tab-kinds';
import type { TabState } from './tab-state';
import type { FeastConstantRow } from './tables';
import { isWithin, nowInSeconds, type Window, windowOf } from './windows';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Something about a feast is new: its state, or that it has begun or ended. */
    FEAST_CHANGE: [name: string];
  }
}

/** Seconds for which a stall is open where each player has a time of his own. */
const LAST_DAY = DAY / 1000;
/** Seconds between two looks at the clock. */
const WATCH = 1;

/** Knows whether a feast is on, and how the player stands with each of its tabs. */
export abstract class FeastManager extends Singleton {
  abstract readonly feast: Feast;
  /** What is seen over its pages, where that isn't a picture. */
  readonly stage?: Play;
  /** When the server has to be asked again, in milliseconds of its clock. */
  readonly until?: number;
  /** As the server tells it: whether it is on, and whether its stall is open. */
  actOpenState = 0;
  exOpenState = 0;
  protected readonly states = new Map<FeastTab, TabState>();
  private timer = 0;
  private phase = '';

  override _init(): void {
    const { feast, on, states } = this;
    for (const tab of feast.tabs) states.set(tab, makeState(this, tab));
    for (const state of states.values()) state.follow(on);
    if (feast.opens)
      on.hear(feast.opens, ({ it1, it2 }) => {
        this.actOpenState = it1;
        this.exOpenState = it2;
        EventCenter.instance.emit(EventType.XINSHOU_ACTSTATE);
        this.initData();
      });
    this.timer = TimeManager.doLoop(() => this.watch(), WATCH);
  }

  override destroy(): void {
    for (const state of this.states.values()) state.destroy();
    TimeManager.clearTimer(this.timer);
  }

  /** How he stands with a tab: by its kind the caller knows what that is. */
  stateOf<State extends TabState>(tab: FeastTab): State {
    return this.states.get(tab) as State;
  }

  /** It is on. Afterwards there is only its stall. */
  get isOn(): boolean {
    return this.window ? isWithin(this.window) : !this.feast.window && this.actOpenState === 1;
  }

  get isStallOpen(): boolean {
    const { stallWindow } = this.feast;
    const window = windowOf(stallWindow);
    return window ? isWithin(window) : !stallWindow && this.exOpenState === 1;
  }

  /** In seconds of the server's clock; 0: nobody knows. */
  get end(): number {
    return this.window?.[1] ?? Math.max(0, this.ownEnd - LAST_DAY);
  }

  get stallEnd(): number {
    return windowOf(this.feast.stallWindow)?.[1] ?? this.ownEnd;
  }

  private get window(): Window | undefined {
    return windowOf(this.feast.window);
  }

  /** Where each player has a time of his own. */
  private get ownEnd(): number {
    return Math.max(...[...this.states.values()].map(({ end }) => end));
  }

  /** Asks again what may have grown old. */
  ask(): void {
    this.initData();
  }

  /** Asks how he stands everywhere. */
  initData(): void {
    const { system } = this.feast;
    if (system && !services.isOpenById(system)) return;
    for (const [tab, state] of this.states) if (this.isOn || (outlasts(tab) && this.isStallOpen)) state.ask();
  }

  /** While it is on everything but the stall can call him, and afterwards the stall alone. */
  checkRedPoint(id: RedPoint): boolean {
    const tab = this.feast.tabs.find((one) => dotsOf(one).includes(id));
    const state = tab && this.states.get(tab);
    if (!state) return false;
    const isOver = !this.isOn || nowInSeconds() >= this.end;
    const isDue = outlasts(tab) ? isOver && this.isStallOpen : !isOver;
    return state.isTold(id) ?? (isDue && state.isLit(id));
  }

  constant(key: string): string {
    return table<FeastConstantRow>(this.feast.constants).get(key)?.value ?? '';
  }

  /** What its stall takes. */
  get currency(): string {
    return currencyOf(this.feast, (key) => this.constant(key));
  }

  /** What so many draws of its game cost. */
  costOf(draws = 1): readonly [ticket: string, count: number] {
    return costOf(this.feast, (key) => this.constant(key), draws);
  }

  /** The dungeon that is there as long as the feast: its map, its end and its start, in seconds. */
  getActFuBen(): readonly [mapId: string, end: number, start: number] | undefined {
    const { dungeon } = this.feast;
    const [begin, end] = this.window ?? [];
    return dungeon && begin && end ? [this.constant(dungeon), end, begin] : undefined;
  }

  tell(): void {
    EventCenter.instance.emit(EventType.FEAST_CHANGE, this.feast.name);
  }

  /** The clock can jump, so nothing waits for a timer. */
  private watch(): void {
    const phase = `${this.isOn} ${this.isStallOpen}`;
    if (phase === this.phase) return;
    const isFirst = !this.phase;
    this.phase = phase;
    if (!isFirst) this.initData();
    this.tell();
  }
}
