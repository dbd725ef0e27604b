import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { TASK_STATUS } from '../../../core/record/quests';
import { Singleton } from '../../../core/start/singleton';
import type { Table } from '../../../core/tables/table';
import { byStatus } from '../../../hud/tasks/counted-tasks';
import type { Body } from '../../../net/bodies';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { thankForPacks } from '../../purchase/on-bought';
import { type Offer, offersOf } from '../offer-list';
import type { FeastPackRow, Pair } from '../tables';
import { dotOf } from './pages';
import {
  constantTable,
  deedTable,
  findTable,
  type GameRow,
  type GoalRow,
  gameTable,
  mentorTable,
  packTable,
  paidTable,
  spentTable,
  supplyTable,
} from './tables';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    LZ_HUODONG_UPDATE: [];
  }
}

export const SYSTEM = 'so_xunhuan';

const { lzbuji, lztehui, lzmubiao1, lzmubiao2, lzleijixiaofei, lzleijizanzhu, lzlaodaixin } = RedPointId;

/** By their dots: what can be reached, and what can be had. */
export const goalLists = new Map<RedPoint, Table<GoalRow>>([
  [lzmubiao1, deedTable],
  [lzmubiao2, findTable],
  [lzleijixiaofei, spentTable],
  [lzleijizanzhu, paidTable],
]);
export const offerLists = new Map<RedPoint, Table<FeastPackRow>>([
  [lzbuji, supplyTable],
  [lztehui, packTable],
  [lzlaodaixin, mentorTable],
]);

const FREE = 2;

/** A row, and how far the account is with it: by `TASK_STATUS`. */
export interface Standing {
  row: Readonly<GoalRow>;
  status: number;
  count: number;
}

/** Knows how the player's account stands with this week of the tavern. */
export class XunHuanManager extends Singleton {
  endTime = 0;
  private running = 0;
  /** Which of the games somebody is in the middle of: it can be finished when its week is over. */
  private played = 0;
  /** Those that can be played without paying. */
  private readonly free = new Set<number>();
  private readonly tasks = new Map<string, Body<'Accepttask'>>();
  private readonly bought = new Map<string, number>();

  override _init(): void {
    const packs = packTable.all().flatMap(({ giftId }) => (giftId ? [`${giftId}`] : []));
    thankForPacks(this, packs);
  }

  /** What the best of a game win, and the like. */
  getLunXunConstVal(key: string): readonly Pair[] {
    return constantTable.get(key)?.value ?? [];
  }

  // What the server says

  hear({ endTime, game, tasks, bought }: Body<'LunZhiHuoDongInfo'>): void {
    this.endTime = endTime;
    this.running = game;
    for (const task of tasks) this.tasks.set(task.id, task);
    for (const { strValue, intValue } of bought) this.bought.set(strValue, intValue);
    this.tell();
  }

  hearTask(task: Body<'Accepttask'>): void {
    this.tasks.set(task.id, task);
    this.tell();
  }

  hearCount({ strValue, intValue }: Body<'IntStrMsg'>): void {
    this.bought.set(strValue, intValue);
    this.tell();
  }

  hearFree({ it1: game, it2: isFree }: Body<'Int2Msg'>): void {
    if (isFree) this.free.add(game);
    else this.free.delete(game);
    this.tell();
  }

  // How the player stands

  /** The game of this week, or the last one until it is finished. */
  get game(): Readonly<GameRow> | undefined {
    return gameTable.get(this.played || this.running);
  }

  get isPlaying(): boolean {
    return this.played > 0;
  }

  /** Each game says when it begins, and when its end has been seen. */
  play(game: number, isPlaying: boolean): void {
    const played = isPlaying ? game : this.played === game ? 0 : this.played;
    if (played === this.played) return;
    this.played = played;
    this.tell();
  }

  /** What can be claimed comes first, what is claimed last. */
  standingsOf(list: Table<GoalRow>): Standing[] {
    return list
      .all()
      .map((row) => {
        const { status = TASK_STATUS.TASK_STATE_ACCEPTED, list: [one] = [] } = this.tasks.get(row.id) ?? {};
        return { row, status, count: one?.it2 ?? 0 };
      })
      .sort(byStatus);
  }

  offersOf(list: Table<FeastPackRow>): Offer<FeastPackRow>[] {
    return offersOf(list.all(), this.bought);
  }

  checkRedPoint(id: RedPoint): boolean {
    const goals = goalLists.get(id);
    if (goals) return this.standingsOf(goals).some(({ status }) => status === TASK_STATUS.TASK_STATE_COMPLETE);
    const offers = offerLists.get(id);
    if (offers) return this.offersOf(offers).some(({ status }) => status === FREE);
    return dotOf(this.running) === id && this.free.has(this.running);
  }

  private tell(): void {
    EventCenter.instance.emit(EventType.LZ_HUODONG_UPDATE);
  }
}
