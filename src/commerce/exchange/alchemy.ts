import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Minimum gold of an alchemy attempt at a character level. */
export interface YieldRow {
  lv: number;
  money: number;
}
/** Price in diamonds of a paid alchemy attempt. */
export interface CostRow {
  /** Number of the paid attempt within the day, from 1. */
  count: number;
  cost: number;
}

export const yieldTable = table<YieldRow>(DataFileName.DianjinData);
export const costTable = table<CostRow>(DataFileName.DianjinCostData);

/** Ways to pay for an alchemy attempt. */
export const AlchemyPayment = { free: 0, videoAd: 1, paid: 2 } as const;
export type AlchemyPayment = (typeof AlchemyPayment)[keyof typeof AlchemyPayment];

/** Id of the video ad that pays for an alchemy attempt. */
export const ALCHEMY_AD_ID = 'GGFL10020';

/** Chance in percent of a critical attempt, and the factor by which it multiplies the gold. */
export const CRITICAL_ATTEMPT = { chance: 10, times: 3 } as const;

/** Minimum gold of an attempt for a player at this level. */
export const minimumGold = (rows: readonly Readonly<YieldRow>[], lv: number): number =>
  rows.findLast((row) => row.lv <= lv)?.money ?? 0;
