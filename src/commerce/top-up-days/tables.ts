import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RewardEntry } from '../../ui/rewards/reward-entry';

/** Series of days on which the player has to top up at least the same amount. */
export interface TopUpStairRow {
  type: number;
  /** Amount for each day, in whole currency units. */
  money: number;
  /** Items in the great chest at the end. */
  box: readonly RewardEntry[];
}
export const stairTable = table<TopUpStairRow>(DataFileName.LeiChongCfgData);

export interface TopUpDayRow {
  id: string;
  type: number;
  /** Number of the day, from 1. */
  day: number;
  awards: readonly RewardEntry[];
}
export const topUpDayTable = table<TopUpDayRow>(DataFileName.LeiChongData);
