import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { compareByStatus } from '../../hud/tasks/counted-tasks';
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

type TaskRecord = Pick<Body<'Accepttask'>, 'id' | 'status' | 'list'>;
/** Row of the task table, with the state of the player's task. */
export type MentorTask = MentorTaskRow & { status: number };

const { TASK_STATE_ACCEPTED, TASK_STATE_PASSED } = TASK_STATUS;

/** Number of activated identities that unlock the last one. */
const REQUIRED_IDENTITIES = 6;

/** Keeps the player's progress as a mentor of newcomers. */
export class DaoShiManager extends Singleton {
  readonly rewardGroup = rewardGroup;
  /** State of each task as the server has sent it, by task id. */
  daoshiInfo = new Map<string, TaskRecord>();
  /** Tasks by identity, claimable ones first. */
  daoshiMapData: ReadonlyMap<string, readonly MentorTask[]> = new Map();
  /** Index of the identity that was shown last. */
  curMapIdx = 0;
  /** Points that the player has earned as a mentor this week, and their maximum. */
  yqMoneyNum = 0;
  yqMoneyNumMax = 1;
  isShowRedPoint = false;

  static sortByStatus(rows: MentorTask[]): void {
    rows.sort(compareByStatus);
  }

  initData(records: readonly TaskRecord[]): void {
    this.daoshiInfo = new Map(records.map((record) => [record.id, record]));
    this.updateTasks();
    NetClient.sendMsg(MsgId.C2S_1063);
    this.emitUpdate();
  }

  /** Updates a task. Unknown tasks are ignored. */
  handleTask(task: TaskRecord): void {
    if (!this.daoshiInfo.has(task.id)) return;
    this.daoshiInfo.set(task.id, task);
    this.updateTasks();
    this.emitUpdate();
  }

  handlePoints({ it1, it2 }: Body<'Int2Msg'>): void {
    this.yqMoneyNum = it1;
    this.yqMoneyNumMax = it2;
    this.emitUpdate();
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

  /** How often the player has done what a task asks for. */
  taskProgress(id: string): number {
    return this.daoshiInfo.get(id)?.list[0]?.it2 ?? 0;
  }

  isRedPoint(rows: readonly MentorTask[]): boolean {
    return hasClaimable(rows);
  }

  /** Number of identities that the player's level unlocks. */
  typelv(): number {
    return identityTable.all().filter(({ tabUnlock }) => GlobalData.playerData.level >= tabUnlock).length;
  }

  /** Whether the last identity is unlocked. */
  getFubenTypeOpen(): boolean {
    const last = identityTable.all()[REQUIRED_IDENTITIES];
    return (
      !!last && GlobalData.playerData.level >= last.tabUnlock && this.activeIdentities.length >= REQUIRED_IDENTITIES
    );
  }

  /** Whether the player has activated an identity. */
  get isMentor(): boolean {
    return this.activeIdentities.length > 0;
  }

  private get activeIdentities(): readonly string[] {
    return this.mapId.filter((id) =>
      this.getMapGroupData(this.tasksOf(id), rewardGroup.areaAward).some(({ status }) => status === TASK_STATE_PASSED),
    );
  }

  onUpdateRed(): void {
    const open = this.mapId.slice(0, this.getFubenTypeOpen() ? undefined : REQUIRED_IDENTITIES).slice(0, this.typelv());
    this.isShowRedPoint = open.some((id) => this.isRedPoint(this.tasksOf(id)));
  }

  private updateTasks(): void {
    const rows = mentorTaskTable.all().toSorted((a, b) => (a.id < b.id ? -1 : 1));
    const tasks = rows.map((row) => ({ ...row, status: this.daoshiInfo.get(row.id)?.status ?? TASK_STATE_ACCEPTED }));
    DaoShiManager.sortByStatus(tasks);
    this.daoshiMapData = new Map(
      this.mapId.map((id) => [id, tasks.filter(({ affiliation }) => affiliation === id)] as const),
    );
  }

  private emitUpdate(): void {
    this.onUpdateRed();
    EventCenter.instance.emit(EventType.DAOSHIINFO_UP);
  }
}
