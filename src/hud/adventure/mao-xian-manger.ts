import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { type Answers, MsgId } from '../../net/message-proto';
import { type GoalRow, goalTable, rewardGroup } from './goal-table';

/** Progress of the player with a goal. */
type GoalState = Pick<Answers[612], 'status' | 'list'>;

/** Goals and rewards of a zone. */
export type ZoneData = readonly Readonly<GoalRow>[];

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Sort order by status: first goals that can be claimed, last those that are over. */
const statusOrder: Readonly<Record<number, number>> = { [TASK_STATE_COMPLETE]: 0, [TASK_STATE_PASSED]: 2 };
const sortRankOf = (id: string) => statusOrder[MaoXianManger.getInstance().statusOf(id)] ?? 1;

/** Progress of the player through the zones of the adventure guide. */
export class MaoXianManger extends Singleton {
  /** Zones of the Clans. */
  static readonly buluoMapId: readonly number[] = [2001, 2002, 2003, 2004, 2005, 2006];
  readonly rewardGroup = rewardGroup;
  /** Progress by the ids of the goals. */
  readonly maoxianInfo = new Map<string, GoalState>();
  /** Index of the last zone that is open to the player. */
  curMapIdx = 0;
  isShowRedPoint = false;

  static sortByStatus(entries: Pick<GoalRow, 'id'>[]): void {
    entries.sort((a, b) => sortRankOf(a.id) - sortRankOf(b.id));
  }

  override _init(): void {
    this.on.handleMessage(MsgId.S2C_612, (goal) => this.storeGoal(goal.id, goal));
    this.on.handleMessage(MsgId.S2C_611, (body) => {
      this.storeGoal(body.str, { list: this.maoxianInfo.get(body.str)?.list ?? [], status: TASK_STATE_PASSED });
    });
  }

  /** Numbers of the zones, in the order in which they open. */
  get mapId(): readonly number[] {
    return [...this.maoxianMapData.keys()];
  }

  /** Goals and rewards by the numbers of their zones. */
  get maoxianMapData(): ReadonlyMap<number, ZoneData> {
    const zones = new Map<number, Readonly<GoalRow>[]>();
    for (const row of goalTable.all()) zones.set(row.mapId, [...(zones.get(row.mapId) ?? []), row]);
    return zones;
  }

  getConfig(id: string): Readonly<GoalRow> | undefined {
    return goalTable.get(id);
  }

  getMapGroupData(zone: ZoneData, group: number): ZoneData {
    return zone.filter((row) => row.group === group);
  }

  statusOf(id: string): number {
    return this.maoxianInfo.get(id)?.status ?? TASK_STATE_ACCEPTED;
  }

  /** Updates `curMapIdx`. A zone opens when all rewards of the zones before it are claimed. */
  isCheckMapStatus(): void {
    const zones = [...this.maoxianMapData.values()];
    const open = zones.findIndex((zone) => zone.some(({ id }) => this.statusOf(id) !== TASK_STATE_PASSED));
    this.curMapIdx = open < 0 ? Math.max(0, zones.length - 1) : open;
  }

  isRedPoint(zone: ZoneData): boolean {
    return zone.some(({ id }) => this.statusOf(id) === TASK_STATE_COMPLETE);
  }

  /** Whether the main screen has a button for the guide: until the player has claimed all rewards. */
  isShowMainUIBtn(): boolean {
    return goalTable.all().some(({ id }) => this.statusOf(id) !== TASK_STATE_PASSED);
  }

  onUpdateRed(): void {
    this.isShowRedPoint = this.isRedPoint(goalTable.all());
  }

  private storeGoal(id: string, { status, list }: GoalState): void {
    this.maoxianInfo.set(id, { status, list });
    EventCenter.instance.emit(EventType.MAOXIANINFO_UP);
  }
}
