import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { byStatus } from '../../hud/tasks/counted-tasks';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { hasClaimable } from '../../ui/rewards/gift-state';
import { identityTable, type MentorTaskRow, mentorTaskTable, rewardGroup } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    DAOSHIINFO_UP: [];
  }
}

type Told = Pick<Body<'Accepttask'>, 'id' | 'status' | 'list'>;
/** A row of the table with how far he is. */
export type MentorTask = MentorTaskRow & { status: number };

const { TASK_STATE_ACCEPTED, TASK_STATE_PASSED } = TASK_STATUS;

/** With so many identities the last one can be had. */
const ROAD = 6;

/** How far the player has come among those who lead newcomers. */
export class DaoShiManager extends Singleton {
  readonly rewardGroup = rewardGroup;
  /** What the server has told, by task. */
  daoshiInfo = new Map<string, Told>();
  /** By identity: its tasks, those that can be claimed first. */
  daoshiMapData: ReadonlyMap<string, readonly MentorTask[]> = new Map();
  /** The place of the identity that was looked at last. */
  curMapIdx = 0;
  /** What he has earned by it this week, and the most that he can. */
  yqMoneyNum = 0;
  yqMoneyNumMax = 1;
  isShowRedPoint = false;

  static sortByStatus(rows: MentorTask[]): void {
    rows.sort(byStatus);
  }

  initData(records: readonly Told[]): void {
    this.daoshiInfo = new Map(records.map((record) => [record.id, record]));
    this.rebuild();
    NetClient.sendMsg(MsgId.C2S_1063);
    this.tell();
  }

  /** Tasks of which nobody has told before mean nothing. */
  hearTask(task: Told): void {
    if (!this.daoshiInfo.has(task.id)) return;
    this.daoshiInfo.set(task.id, task);
    this.rebuild();
    this.tell();
  }

  hearPoints({ it1, it2 }: Body<'Int2Msg'>): void {
    this.yqMoneyNum = it1;
    this.yqMoneyNumMax = it2;
    this.tell();
  }

  get mapId(): readonly string[] {
    return identityTable.all().map(({ id }) => id);
  }

  get daoshiConfigData(): readonly MentorTaskRow[] {
    return mentorTaskTable.all();
  }

  getConfig(id: string): MentorTaskRow | undefined {
    return mentorTaskTable.get(id);
  }

  tasksOf(identity: string): readonly MentorTask[] {
    return this.daoshiMapData.get(identity) ?? [];
  }

  getMapGroupData(rows: readonly MentorTask[], group: number): MentorTask[] {
    return rows.filter((row) => row.group === group);
  }

  /** How often he has done what a task asks for. */
  countOf(id: string): number {
    return this.daoshiInfo.get(id)?.list[0]?.it2 ?? 0;
  }

  isRedPoint(rows: readonly MentorTask[]): boolean {
    return hasClaimable(rows);
  }

  /** So many identities are open to his level. */
  typelv(): number {
    return identityTable.all().filter(({ tabUnlock }) => GlobalData.playerData.level >= tabUnlock).length;
  }

  /** Whether the last one can be had. */
  getFubenTypeOpen(): boolean {
    const last = identityTable.all()[ROAD];
    const isActive = (id: string) =>
      this.getMapGroupData(this.tasksOf(id), rewardGroup.areaAward).some(({ status }) => status === TASK_STATE_PASSED);
    return !!last && GlobalData.playerData.level >= last.tabUnlock && this.mapId.filter(isActive).length >= ROAD;
  }

  onUpdateRed(): void {
    const open = this.mapId.slice(0, this.getFubenTypeOpen() ? undefined : ROAD).slice(0, this.typelv());
    this.isShowRedPoint = open.some((id) => this.isRedPoint(this.tasksOf(id)));
  }

  private rebuild(): void {
    const rows = mentorTaskTable.all().toSorted((a, b) => (a.id < b.id ? -1 : 1));
    const tasks = rows.map((row) => ({ ...row, status: this.daoshiInfo.get(row.id)?.status ?? TASK_STATE_ACCEPTED }));
    DaoShiManager.sortByStatus(tasks);
    this.daoshiMapData = new Map(
      this.mapId.map((id) => [id, tasks.filter(({ affiliation }) => affiliation === id)] as const),
    );
  }

  private tell(): void {
    this.onUpdateRed();
    EventCenter.instance.emit(EventType.DAOSHIINFO_UP);
  }
}
