import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RewardEntry } from '../../ui/rewards/reward-entry';

/** A stair of days on which somebody tops up by the same sum at least. */
export interface TopUpStairRow {
  type: number;
  /** A day, in whole units. */
  money: number;
  /** What lies in the great chest at its end. */
  box: readonly RewardEntry[];
}
export const stairTable = table<TopUpStairRow>(DataFileName.LeiChongCfgData);

export interface TopUpDayRow {
  id: string;
  type: number;
  /** From 1. */
  day: number;
  awards: readonly RewardEntry[];
}
export const topUpDayTable = table<TopUpDayRow>(DataFileName.LeiChongData);
