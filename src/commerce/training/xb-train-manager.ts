import { EventType } from '../../core/events/event-type';
import { TASK_STATUS } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { PackList } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { stateOf } from '../../ui/rewards/gift-state';
import { thankForPacks } from '../purchase/on-bought';
import { costTable, type DeedRow, goalTable, type SumRow, topUpTable, trailTable, trainingPackTable } from './tables';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;

/** All that can be claimed, by its list. */
const lists = { goals: goalTable, trail: trailTable, cost: costTable, topUp: topUpTable } as const;
export type TrainingList = keyof typeof lists;
export const supplies = ['trail', 'cost', 'topUp'] as const satisfies readonly TrainingList[];

/** After these something else may wait. */
export const trainingNews = [
  MsgId.S2C_591,
  MsgId.S2C_592,
  MsgId.S2C_593,
  MsgId.S2C_594,
  MsgId.S2C_595,
  MsgId.S2C_597,
] as const;

/** A row, and how far the player is with it, or the server: by `TASK_STATUS`. */
export interface Standing {
  row: Readonly<DeedRow | SumRow>;
  status: number;
  count: number;
}

/** Five days in which somebody new learns what there is to do. */
export default class XbTrainManager extends Singleton {
  /** From 1. */
  day = 0;
  endTime = 0;
  private readonly deeds = new Map<string, Body<'Accepttask'>>();
  private readonly sums = { cost: 0, topUp: 0 };
  private readonly claimed = new Set<string>();
  /** How often each pack was had. */
  private bought: ReadonlyMap<string, number> = new Map();

  override _init(): void {
    const packs = trainingPackTable.all().map(({ giftId }) => giftId);
    thankForPacks(this, packs);
    this.on.addEvent(EventType.RECHARGE_SUCCESS, () => this.askPacks());
  }

  get isOn(): boolean {
    return this.endTime > SvrTimeUtils.svrCurTime;
  }

  // What the server says

  hear({ day, endTime, goals, trail, cost, topUp, claimed }: Body<'XinBingInfo'>): void {
    Object.assign(this, { day, endTime });
    Object.assign(this.sums, { cost, topUp });
    this.deeds.clear();
    for (const deed of [...goals, ...trail]) this.hearDeed(deed);
    this.claimed.clear();
    for (const id of claimed) this.claimed.add(id);
  }

  hearDeed(deed: Body<'Accepttask'>): void {
    this.deeds.set(deed.id, deed);
  }

  hearSum(sum: keyof XbTrainManager['sums'], amount: number): void {
    this.sums[sum] = amount;
  }

  hearClaim(id: string): void {
    this.claimed.add(id);
  }

  askPacks(): void {
    if (!this.isOn) return;
    look(this, MsgId.C2S_493, { it: PackList.TRAINING }, ({ list }) => {
      this.bought = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
    });
  }

  // How the player stands

  countOf(giftId: string): number {
    return this.bought.get(giftId) ?? 0;
  }

  standingsOf(list: TrainingList, day: number): Standing[] {
    const rows: readonly Readonly<DeedRow | SumRow>[] = lists[list].all();
    return rows.filter((row) => row.day === day).map((row) => this.standingOf(list, row));
  }

  /** Something can be claimed there. */
  isWaiting(list: TrainingList, day: number): boolean {
    return this.isOn && day <= this.day && this.standingsOf(list, day).some(isDue);
  }

  /** The same, in whichever list. */
  isWaitingOn(day: number): boolean {
    return (['goals', ...supplies] as const).some((list) => this.isWaiting(list, day));
  }

  private standingOf(list: TrainingList, row: Readonly<DeedRow | SumRow>): Standing {
    const deed = this.deeds.get(row.id);
    const count = list === 'cost' || list === 'topUp' ? this.sums[list] : (deed?.list[0]?.it2 ?? 0);
    const isDone = 'need' in row ? count >= row.need : deed?.status === TASK_STATE_COMPLETE;
    const status = isDone ? TASK_STATE_COMPLETE : TASK_STATE_ACCEPTED;
    return { row, count, status: this.claimed.has(row.id) ? TASK_STATE_PASSED : status };
  }
}

const isDue = ({ status }: Standing): boolean => stateOf(status) === 'claimable';
