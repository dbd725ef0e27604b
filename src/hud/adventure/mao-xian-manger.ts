import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { type Answers, MsgId } from '../../net/message-proto';
import { type GoalRow, goalTable, rewardGroup } from './goal-table';

/** How far the player is with a goal. */
type GoalState = Pick<Answers[612], 'status' | 'list'>;

/** What can be reached in a zone. */
export type ZoneData = readonly Readonly<GoalRow>[];

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** First what can be claimed, last what is over. */
const order: Readonly<Record<number, number>> = { [TASK_STATE_COMPLETE]: 0, [TASK_STATE_PASSED]: 2 };
const placeOf = (id: string) => order[MaoXianManger.getInstance().statusOf(id)] ?? 1;

/** How far the player has come through the zones of the adventure guide. */
export class MaoXianManger extends Singleton {
  /** Zones of the Clans. */
  static readonly buluoMapId: readonly number[] = [2001, 2002, 2003, 2004, 2005, 2006];
  readonly rewardGroup = rewardGroup;
  /** By the ids of the goals. */
  readonly maoxianInfo = new Map<string, GoalState>();
  /** The place of the last zone that he may look at. */
  curMapIdx = 0;
  isShowRedPoint = false;

  static sortByStatus(entries: Pick<GoalRow, 'id'>[]): void {
    entries.sort((a, b) => placeOf(a.id) - placeOf(b.id));
  }

  override _init(): void {
    this.on.hear(MsgId.S2C_612, (goal) => this.keep(goal.id, goal));
    this.on.hear(MsgId.S2C_611, (body) => {
      this.keep(body.str, { list: this.maoxianInfo.get(body.str)?.list ?? [], status: TASK_STATE_PASSED });
    });
  }

  /** Numbers of the zones, in the order of the way. */
  get mapId(): readonly number[] {
    return [...this.maoxianMapData.keys()];
  }

  /** By these numbers. */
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

  /** A zone opens when all rewards of those before it are claimed. */
  isCheckMapStatus(): void {
    const zones = [...this.maoxianMapData.values()];
    const open = zones.findIndex((zone) => zone.some(({ id }) => this.statusOf(id) !== TASK_STATE_PASSED));
    this.curMapIdx = open < 0 ? Math.max(0, zones.length - 1) : open;
  }

  isRedPoint(zone: ZoneData): boolean {
    return zone.some(({ id }) => this.statusOf(id) === TASK_STATE_COMPLETE);
  }

  /** Until he has all that there is. */
  isShowMainUIBtn(): boolean {
    return goalTable.all().some(({ id }) => this.statusOf(id) !== TASK_STATE_PASSED);
  }

  onUpdateRed(): void {
    this.isShowRedPoint = this.isRedPoint(goalTable.all());
  }

  private keep(id: string, { status, list }: GoalState): void {
    this.maoxianInfo.set(id, { status, list });
    EventCenter.instance.emit(EventType.MAOXIANINFO_UP);
  }
}
