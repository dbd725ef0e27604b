import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { table } from '../../core/tables/table';
import { DAY } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import type { RedPoint } from '../../ui/red-dots/red-point-id';
import type { SceneOptions } from '../widgets/animated-scene';
import { costOf, currencyOf, dotsOf, type Feast, type FeastTab } from './feast';
import { makeState, outlastsEvent } from './tab-kinds';
import type { TabState } from './tab-state';
import type { FeastConstantRow } from './tables';
import { isWithin, nowInSeconds, type TimeWindow, windowOf } from './time-windows';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the state of an event has changed, or when the event has begun or ended. */
    FEAST_CHANGE: [name: string];
  }
}

/** Seconds for which the stall stays open after an event whose dates differ from player to player. */
const STALL_SECONDS = DAY / 1000;
/** Seconds between two checks whether the event has begun or ended. */
const PHASE_CHECK_SECONDS = 1;

/** Manager of a seasonal event: whether the event is on, and the player's state in each of its tabs. */
export abstract class FeastManager extends Singleton {
  abstract readonly feast: Feast;
  /** Scene above the event's pages, if that isn't a picture. */
  readonly stage?: SceneOptions;
  /** Time at which the state has to be requested again, in milliseconds of the server's clock. */
  readonly until?: number;
  /** Whether the event is on and whether its stall is open, as the server has sent it. 1: yes. */
  actOpenState = 0;
  exOpenState = 0;
  protected readonly states = new Map<FeastTab, TabState>();
  private timer = 0;
  private phase = '';

  override _init(): void {
    const { feast, on, states } = this;
    for (const tab of feast.tabs) states.set(tab, makeState(this, tab));
    for (const state of states.values()) state.subscribe(on);
    if (feast.opens)
      on.handleMessage(feast.opens, ({ it1, it2 }) => {
        this.actOpenState = it1;
        this.exOpenState = it2;
        EventCenter.instance.emit(EventType.XINSHOU_ACTSTATE);
        this.initData();
      });
    this.timer = TimeManager.doLoop(() => this.checkPhase(), PHASE_CHECK_SECONDS);
  }

  override destroy(): void {
    for (const state of this.states.values()) state.destroy();
    TimeManager.clearTimer(this.timer);
  }

  /** Returns the player's state in a tab. The caller knows the type from the kind of the tab. */
  stateOf<State extends TabState>(tab: FeastTab): State {
    return this.states.get(tab) as State;
  }

  /** Whether the event is on. Afterwards only its stall is left. */
  get isOn(): boolean {
    return this.eventWindow ? isWithin(this.eventWindow) : !this.feast.window && this.actOpenState === 1;
  }

  get isStallOpen(): boolean {
    const { stallWindow } = this.feast;
    const window = windowOf(stallWindow);
    return window ? isWithin(window) : !stallWindow && this.exOpenState === 1;
  }

  /** End of the event in seconds of the server's clock; 0: unknown. */
  get end(): number {
    return this.eventWindow?.[1] ?? Math.max(0, this.personalStallEnd - STALL_SECONDS);
  }

  get stallEnd(): number {
    return windowOf(this.feast.stallWindow)?.[1] ?? this.personalStallEnd;
  }

  private get eventWindow(): TimeWindow | undefined {
    return windowOf(this.feast.window);
  }

  /** End of the stall, if the dates of the event differ from player to player. */
  private get personalStallEnd(): number {
    return Math.max(...[...this.states.values()].map(({ end }) => end));
  }

  /** Requests the state again, as it may be outdated. */
  requestUpdate(): void {
    this.initData();
  }

  /** Requests the player's state in all tabs. */
  initData(): void {
    const { system } = this.feast;
    if (system && !services.isOpenById(system)) return;
    for (const [tab, state] of this.states)
      if (this.isOn || (outlastsEvent(tab) && this.isStallOpen)) state.requestState();
  }

  /** Whether a red dot is lit. During the event all tabs but the stall can have one, and afterwards only the stall. */
  checkRedPoint(id: RedPoint): boolean {
    const tab = this.feast.tabs.find((one) => dotsOf(one).includes(id));
    const state = tab && this.states.get(tab);
    if (!state) return false;
    const isOver = !this.isOn || nowInSeconds() >= this.end;
    const isDue = outlastsEvent(tab) ? isOver && this.isStallOpen : !isOver;
    return state.litByServer(id) ?? (isDue && state.isLit(id));
  }

  constant(key: string): string {
    return table<FeastConstantRow>(this.feast.constants).get(key)?.value ?? '';
  }

  /** Id of the item that the event's stall takes. */
  get currency(): string {
    return currencyOf(this.feast, (key) => this.constant(key));
  }

  /** Returns the price of the given number of draws. */
  costOf(draws = 1): readonly [ticket: string, count: number] {
    return costOf(this.feast, (key) => this.constant(key), draws);
  }

  /**
   * Returns the dungeon that is open during the event: the id of the map, and end and start of the event in seconds.
   */
  getActFuBen(): readonly [mapId: string, end: number, start: number] | undefined {
    const { dungeon } = this.feast;
    const [begin, end] = this.eventWindow ?? [];
    return dungeon && begin && end ? [this.constant(dungeon), end, begin] : undefined;
  }

  emitChange(): void {
    EventCenter.instance.emit(EventType.FEAST_CHANGE, this.feast.name);
  }

  /**
   * Handles the beginning and end of the event. Checks the clock regularly, as it can jump, which a timer wouldn't
   * notice.
   */
  private checkPhase(): void {
    const phase = `${this.isOn} ${this.isStallOpen}`;
    if (phase === this.phase) return;
    const isFirst = !this.phase;
    this.phase = phase;
    if (!isFirst) this.initData();
    this.emitChange();
  }
}
