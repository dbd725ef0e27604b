import { RewardState } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import type { Body } from '../../net/bodies';
import { type FirstKillRaceRow, raceTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when a race was won, or when the player has claimed a prize. */
    SHOU_TONG_STATUS_CHANGE: [];
    /** Sent when the races have begun or are over. */
    SHOU_TONG_ACTIVE_CHANGE: [];
  }
}

export type Victory = Body<'ShoutongRes'>['list'][number];

/** Race for a first victory on the server. Without a `victory`, nobody has won it yet. */
export interface FirstKillRace {
  row: FirstKillRaceRow;
  victory?: Victory;
}

export const hasClaimablePrize = ({ victory }: FirstKillRace): boolean =>
  victory?.own === RewardState.CLAIMABLE || victory?.all === RewardState.CLAIMABLE;

/** Sort rank: first races with a prize to claim, then those that nobody has won, then the rest. */
const raceSortRank = (race: FirstKillRace): number => (hasClaimablePrize(race) ? 0 : race.victory ? 2 : 1);

/** Keeps the races for first victories on the server. */
export class RaceManager extends Singleton {
  /** End of the races, in milliseconds of the server's clock. */
  endTime = 0;
  private victories: ReadonlyMap<string, Victory> = new Map();
  private timer = 0;

  get isOver(): boolean {
    return SvrTimeUtils.svrCurTime >= this.endTime;
  }

  /** Returns the races of one tab in the order of the list. */
  racesOf(kind: number): FirstKillRace[] {
    return raceTable
      .all()
      .filter((row) => row.kind === kind)
      .map((row) => ({ row, victory: this.victories.get(row.id) }))
      .sort((a, b) => raceSortRank(a) - raceSortRank(b));
  }

  hasClaimableRace(kind: number): boolean {
    return this.racesOf(kind).some(hasClaimablePrize);
  }

  handleRaces({ endTime, list }: Body<'ShoutongRes'>): void {
    this.victories = new Map(list.map((victory) => [victory.id, victory]));
    const { instance: events } = EventCenter;
    if (endTime !== this.endTime) {
      this.endTime = endTime;
      TimeManager.clearTimer(this.timer);
      const left = endTime - SvrTimeUtils.svrCurTime;
      if (left > 0) this.timer = TimeManager.doOnce(() => events.emit(EventType.SHOU_TONG_ACTIVE_CHANGE), left / 1000);
      events.emit(EventType.SHOU_TONG_ACTIVE_CHANGE);
    }
    events.emit(EventType.SHOU_TONG_STATUS_CHANGE);
  }
}
