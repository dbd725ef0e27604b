import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Registry } from '../../core/registry';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { table } from '../../core/tables/table';
import { DAY } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { isWaiting } from '../../ui/offers/rungs';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { thankForPacks } from '../purchase/on-bought';
import { allDotsOf, type Feast, type Shared, tabOf } from './feast';
import type { BoxesWon } from './hunts/won-dlg';
import { offersOf } from './offer-list';
import type { ChainRow, FeastConstantRow, FeastPackRow, OfferRow } from './tables';
import { type News, OwnTalk, SharedTalk, type Talk } from './talk';
import { isWithin, nowInSeconds, type Window, windowOf } from './windows';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Something about a feast is new: its state, or that it has begun or ended. */
    FEAST_CHANGE: [name: string];
  }
}

const CLAIMABLE = 2;
/** How messages call a dot that is lit, and what is next in a chain. */
const [LIT, NEXT] = [1, 1];
/** Seconds for which a stall is open where each player has a time of his own. */
const LAST_DAY = DAY / 1000;
/** The third list of packs. */
export const TASKS = 2;
/** Seconds between two looks at the clock. */
const WATCH = 1;
/** Seconds for which open boxes are looked at. */
const SEEN = 3.5;
/** Seconds after midnight, since the server's may come later than ours. */
const SOON = { least: 1, most: 3 } as const;

/** What lights a dot that only one feast has, and what is asked for it. */
export const ownDots = new Registry<RedPoint, { isLit: () => boolean; ask: () => void }>();

/** In the order of the tabs. */
function litDots({ dots }: Shared): readonly number[] {
  const { intValue, intValue2, intValue3, intValue4 } = RedPointManager[dots];
  return [intValue, intValue2, intValue3, intValue4];
}

/** Knows how the player stands with a feast, and what waits for him there. */
export abstract class FeastManager extends Singleton {
  abstract readonly feast: Feast;
  signInfo?: Body<'QDInfo'>;
  passInfo?: Body<'FundInfo'>;
  stallInfo?: Body<'NewYearInfo'>;
  /** Of each list of packs, how often he has had them. */
  readonly packCounts: (ReadonlyMap<string, number> | undefined)[] = [];
  /** Packs that come one after the other. */
  chain: Body<'Accepttask'>['list'] = [];
  /** As the server tells it: whether it is on, and whether its stall is open. */
  actOpenState = 0;
  exOpenState = 0;
  /** Deeds that bring packs. */
  tasks: readonly Body<'Accepttask'>[] = [];
  /** Its board: each answer tells all of it. */
  boardInfo?: Body<'ZhuanPanInfo'>;
  /** How it is with its beast, and who has struck it hardest. */
  beastInfo?: Body<'NianShouInfo'>;
  rankInfo?: Body<'ArenaRankInfo'>;
  /** Until what was in boxes is listed. */
  private delayTimer = 0;
  private ownTalk?: Talk;
  private timers: number[] = [];
  private phase = '';

  override _init(): void {
    const { feast } = this;
    const [sign, pass, stall] = [tabOf(feast, 'sign'), tabOf(feast, 'pass'), tabOf(feast, 'stall')];
    const [board, beast, chain] = [tabOf(feast, 'board'), tabOf(feast, 'beast'), tabOf(feast, 'chain')];
    if (sign?.state) this.on.hear(sign.state, (info) => this.hear({ signInfo: info }));
    if (pass) {
      for (const answer of [pass.state, pass.points]) this.on.hear(answer, (info) => this.hear({ passInfo: info }));
      // Its points are those of the daily tasks.
      this.on.addEvent(MsgId.S2C_424, () => this.isOn && NetClient.sendMsg(pass.state));
    }
    if (stall?.state) this.on.hear(stall.state, (info) => this.hear({ stallInfo: info }));
    if (chain) this.on.hear(chain.state, (info) => info?.list.length && this.hear({ chain: info.list }));
    if (feast.opens)
      this.on.hear(feast.opens, (states) => {
        Object.assign(this, { actOpenState: states.it1, exOpenState: states.it2 });
        EventCenter.instance.emit(EventType.XINSHOU_ACTSTATE);
        this.initData();
      });
    if (board) this.on.hear(board.state, (info) => this.hear({ boardInfo: info }));
    if (beast) {
      // Whoever goes there has one visit less.
      this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => mapId === beast.map && NetClient.sendMsg(beast.state));
      this.on.hear(beast.state, (info) => this.hear({ beastInfo: info }));
      this.on.hear(beast.ranking, (info) => this.hear({ rankInfo: info }));
    }
    this.on.addEvent(
      EventType.APRILFOOLS_XUNBAO_AWARD,
      (won, name) => name === feast.name && this.showAprilFoolReward(won),
    );
    const shelves = tabOf(feast, 'packs')?.shelves ?? [];
    const packs = shelves.slice(0, TASKS).flatMap((shelf) => table<FeastPackRow>(shelf!.table).all());
    thankForPacks(
      this,
      packs.flatMap(({ giftId }) => giftId || []),
    );
    const tasks = shelves[TASKS];
    if (tasks) {
      this.on.hear(tasks.list, (info) => this.hear({ tasks: info.robotTask }));
      this.on.hear(tasks.change, (task) =>
        this.hear({ tasks: this.tasks.map((one) => (one.id === task.id ? task : one)) }),
      );
    }
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => id === feast.system && this.initData());
    this.on.addEvent(EventType.DAY_UPDATE, () => {
      const delay = SOON.least + Math.random() * (SOON.most - SOON.least);
      this.timers.push(TimeManager.doOnce(() => this.initData(), delay));
    });
    this.timers.push(TimeManager.doLoop(() => this.watch(), WATCH));
  }

  override destroy(): void {
    for (const timer of [this.delayTimer, ...this.timers]) TimeManager.clearTimer(timer);
  }

  get rankListData(): Body<'ArenaRankInfo'>['arenaRankPlayer'] {
    return this.rankInfo?.arenaRankPlayer ?? [];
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

  /** Where each player has a time of his own, his stall knows its end. */
  private get ownEnd(): number {
    return (this.stallInfo?.hdEndTime ?? 0) / 1000;
  }

  /** How its tabs speak with the server. */
  get talk(): Talk {
    const { feast } = this;
    const hear = ({ packs, ...news }: News) => {
      if (packs) this.packCounts[packs.list] = packs.counts;
      this.hear(news);
    };
    this.ownTalk ??= feast.shared ? new SharedTalk(feast, feast.shared, hear) : new OwnTalk(feast, hear);
    return this.ownTalk;
  }

  /** Asks how he stands everywhere. */
  initData(): void {
    const { feast, isOn } = this;
    if ((feast.system && !services.isOpenById(feast.system)) || !(isOn || this.isStallOpen)) return;
    this.talk.askStall();
    if (!isOn) return;
    this.talk.askSign();
    for (const tab of [tabOf(feast, 'pass'), tabOf(feast, 'chain')]) if (tab) NetClient.sendMsg(tab.state);
    for (const i of tabOf(feast, 'packs')?.shelves.keys() ?? []) this.askPacks(i);
    for (const dot of allDotsOf(feast)) ownDots.get(dot)?.ask();
  }

  /** One of the lists of packs. */
  askPacks(shelf: number): void {
    const tasks = tabOf(this.feast, 'packs')?.shelves[TASKS];
    if (tasks && shelf === TASKS) NetClient.sendMsg(tasks.list);
    else this.talk.askPacks(shelf);
  }

  /** While it is on everything but the stall can call him, and afterwards the stall alone. */
  checkRedPoint(id: RedPoint): boolean {
    const { shared } = this.feast;
    if (shared) return litDots(shared)[allDotsOf(this.feast).indexOf(id)] === LIT;
    const stall = tabOf(this.feast, 'stall');
    const isOver = !this.isOn || nowInSeconds() >= this.end;
    if (stall && id === RedPointId[stall.dot])
      return isOver && this.isStallOpen && (this.stallInfo?.ydAllcount ?? 0) > 0;
    return !isOver && this.isLit(id);
  }

  constant(key: string): string {
    return table<FeastConstantRow>(this.feast.constants).get(key)?.value ?? '';
  }

  /** Lists what was in the boxes: after a while, as long as he looks at them. */
  showAprilFoolReward(won?: BoxesWon): void {
    const boxes = tabOf(this.feast, 'boxes');
    if (!won || !boxes) return;
    TimeManager.clearTimer(this.delayTimer);
    const show = () => {
      LayerManager.instance?.closeDlg(boxes.stage);
      LayerManager.showDlgById(boxes.won, won);
    };
    this.delayTimer = TimeManager.doOnce(show, LayerManager.instance?.isOpened(boxes.stage) ? SEEN : 0);
  }

  /** The dungeon that is there as long as the feast: its map, its end and its start, in seconds. */
  getActFuBen(): readonly [mapId: string, end: number, start: number] | undefined {
    const { dungeon } = this.feast;
    const [begin, end] = this.window ?? [];
    return dungeon && begin && end ? [this.constant(dungeon), end, begin] : undefined;
  }

  /** The round of its board; 0: nobody has looked yet. */
  get prizeLun(): number {
    return this.boardInfo?.curLun ?? 0;
  }

  hear(
    news: Partial<
      Pick<
        FeastManager,
        'signInfo' | 'passInfo' | 'stallInfo' | 'tasks' | 'chain' | 'boardInfo' | 'beastInfo' | 'rankInfo'
      >
    >,
  ): void {
    Object.assign(this, news);
    this.tell();
  }

  tell(): void {
    EventCenter.instance.emit(EventType.FEAST_CHANGE, this.feast.name);
  }

  private isLit(id: RedPoint): boolean {
    const own = ownDots.get(id);
    if (own) return own.isLit();
    for (const tab of this.feast.tabs) {
      if (tab.kind === 'packs') {
        const shelf = tab.shelves.findIndex((one) => one && RedPointId[one.dot] === id);
        if (shelf === TASKS) return this.tasks.some(({ status }) => status === CLAIMABLE);
        if (shelf >= 0) return this.hasFreePack(tab.shelves[shelf]!.table, shelf);
      } else if ('dot' in tab && tab.dot && RedPointId[tab.dot] === id) {
        if (tab.kind === 'sign') return this.canSign;
        if (tab.kind === 'pass') return !!this.passInfo && isWaiting(this.passInfo);
        if (tab.kind === 'chain') return this.hasFreeLink(tab.table);
        return services.getAllItemCountById(this.feast.ticket) > 0;
      }
    }
    return false;
  }

  private get canSign(): boolean {
    const { awards = [], leiJiAwards = [] } = this.signInfo ?? {};
    return [...awards, ...leiJiAwards].some(({ state }) => state === CLAIMABLE);
  }

  private hasFreePack(name: Feast['constants'], shelf: number): boolean {
    const counts = this.packCounts[shelf];
    return !!counts && offersOf(table<OfferRow>(name).all(), counts).some(({ status }) => status === CLAIMABLE);
  }

  /** What comes next in the chain, and costs nothing. */
  private hasFreeLink(name: Feast['constants']): boolean {
    const rows = table<ChainRow>(name).all();
    return this.chain.some(({ it1, it2 }) => it2 === NEXT && Number(rows[it1 - 1]?.currPrice) === 0);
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
