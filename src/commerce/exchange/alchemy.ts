import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What an attempt brings at least. */
export interface YieldRow {
  lv: number;
  money: number;
}
/** What the next paid attempt costs, in diamonds. */
export interface CostRow {
  /** Of the day. */
  count: number;
  cost: number;
}

export const yieldTable = table<YieldRow>(DataFileName.DianjinData);
export const costTable = table<CostRow>(DataFileName.DianjinCostData);

/** How an attempt is paid. */
export const AlchemyWay = { free: 0, film: 1, paid: 2 } as const;
export type AlchemyWay = (typeof AlchemyWay)[keyof typeof AlchemyWay];

/** The film that pays for one. */
export const FILM = 'GGFL10020';

/** Of a hundred attempts so many bring so much more. */
export const CRITICAL = { chance: 10, times: 3 } as const;

/** At the highest level that he has reached. */
export const yieldAt = (rows: readonly Readonly<YieldRow>[], lv: number): number =>
  rows.findLast((row) => row.lv <= lv)?.money ?? 0;
