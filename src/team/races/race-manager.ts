import { RewardState } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import type { Body } from '../../net/bodies';
import { type RaceRow, raceTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Somebody was the first, or the player has claimed something. */
    SHOU_TONG_STATUS_CHANGE: [];
    /** The races have begun, or are over. */
    SHOU_TONG_ACTIVE_CHANGE: [];
  }
}

export type Victory = Body<'ShoutongRes'>['list'][number];

/** Something to be the first in, and who was; nobody yet, when there is no victory. */
export interface Race {
  row: RaceRow;
  victory?: Victory;
}

export const isDue = ({ victory }: Race): boolean =>
  victory?.own === RewardState.CLAIMABLE || victory?.all === RewardState.CLAIMABLE;

/** What waits comes first, then what nobody has done, then the rest. */
const rankOf = (race: Race): number => (isDue(race) ? 0 : race.victory ? 2 : 1);

/** The races for the first victory. */
export class RaceManager extends Singleton {
  /** In milliseconds of the server's clock. */
  endTime = 0;
  private victories: ReadonlyMap<string, Victory> = new Map();
  private timer = 0;

  get isOver(): boolean {
    return SvrTimeUtils.svrCurTime >= this.endTime;
  }

  /** Of one tab, as its board shows them. */
  racesOf(kind: number): Race[] {
    return raceTable
      .all()
      .filter((row) => row.kind === kind)
      .map((row) => ({ row, victory: this.victories.get(row.id) }))
      .sort((a, b) => rankOf(a) - rankOf(b));
  }

  hasDue(kind: number): boolean {
    return this.racesOf(kind).some(isDue);
  }

  hear({ endTime, list }: Body<'ShoutongRes'>): void {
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
