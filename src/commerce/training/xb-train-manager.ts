import { EventType } from '../../core/events/event-type';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { PackList } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { stateOf } from '../../ui/rewards/gift-state';
import { showBoughtPacks } from '../purchase/on-bought';
import {
  costTable,
  goalTable,
  type ServerSumRow,
  type TaskRewardRow,
  topUpTable,
  trailTable,
  trainingPackTable,
} from './tables';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** Design tables of all rewards, by the list in which they appear. */
const rewardTables = { goals: goalTable, trail: trailTable, cost: costTable, topUp: topUpTable } as const;
export type TrainingList = keyof typeof rewardTables;
export const supplyLists = ['trail', 'cost', 'topUp'] as const satisfies readonly TrainingList[];

/** Messages after which a reward may have become claimable. */
export const trainingMessages = [
  MsgId.S2C_591,
  MsgId.S2C_592,
  MsgId.S2C_593,
  MsgId.S2C_594,
  MsgId.S2C_595,
  MsgId.S2C_597,
] as const;

/** Reward with the progress of the player or the server towards it. `status` is a `TASK_STATUS`. */
export interface RewardProgress {
  row: Readonly<TaskRewardRow | ServerSumRow>;
  status: number;
  count: number;
}

/** Manages the training for new players, which lasts five days. */
export default class XbTrainManager extends Singleton {
  /** Current day, from 1. 0: not known yet. */
  day = 0;
  endTime = 0;
  private readonly deeds = new Map<string, Body<'Accepttask'>>();
  private readonly sums = { cost: 0, topUp: 0 };
  private readonly claimed = new Set<string>();
  /** Number of purchases of each pack, by its id. */
  private bought: ReadonlyMap<string, number> = new Map();

  override _init(): void {
    const packs = trainingPackTable.all().map(({ giftId }) => giftId);
    showBoughtPacks(this, packs);
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => this.requestPacks());
  }

  get isOn(): boolean {
    return this.endTime > SvrTimeUtils.svrCurTime;
  }

  // Messages from the server

  handleInfo({ day, endTime, goals, trail, cost, topUp, claimed }: Body<'XinBingInfo'>): void {
    Object.assign(this, { day, endTime });
    Object.assign(this.sums, { cost, topUp });
    this.deeds.clear();
    for (const deed of [...goals, ...trail]) this.updateTask(deed);
    this.claimed.clear();
    for (const id of claimed) this.claimed.add(id);
  }

  updateTask(deed: Body<'Accepttask'>): void {
    this.deeds.set(deed.id, deed);
  }

  updateSum(sum: keyof XbTrainManager['sums'], amount: number): void {
    this.sums[sum] = amount;
  }

  markRewardClaimed(id: string): void {
    this.claimed.add(id);
  }

  requestPacks(): void {
    if (!this.isOn) return;
    queryServer(this, MsgId.C2S_493, { it: PackList.TRAINING }, ({ list }) => {
      this.bought = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
    });
  }

  // Progress of the player

  purchaseCount(giftId: string): number {
    return this.bought.get(giftId) ?? 0;
  }

  progressOfDay(list: TrainingList, day: number): RewardProgress[] {
    const rows: readonly Readonly<TaskRewardRow | ServerSumRow>[] = rewardTables[list].all();
    return rows.filter((row) => row.day === day).map((row) => this.progressOf(list, row));
  }

  /** Whether a reward can be claimed in one list of a day. */
  canClaimInList(list: TrainingList, day: number): boolean {
    return this.isOn && day <= this.day && this.progressOfDay(list, day).some(isClaimable);
  }

  /** Whether a reward can be claimed in any list of a day. */
  canClaimOnDay(day: number): boolean {
    return (['goals', ...supplyLists] as const).some((list) => this.canClaimInList(list, day));
  }

  private progressOf(list: TrainingList, row: Readonly<TaskRewardRow | ServerSumRow>): RewardProgress {
    const deed = this.deeds.get(row.id);
    const count = list === 'cost' || list === 'topUp' ? this.sums[list] : (deed?.list[0]?.it2 ?? 0);
    const isDone = 'need' in row ? count >= row.need : deed?.status === TASK_STATE_COMPLETE;
    const status = isDone ? TASK_STATE_COMPLETE : TASK_STATE_ACCEPTED;
    return { row, count, status: this.claimed.has(row.id) ? TASK_STATE_PASSED : status };
  }
}

const isClaimable = ({ status }: RewardProgress): boolean => stateOf(status) === 'claimable';
