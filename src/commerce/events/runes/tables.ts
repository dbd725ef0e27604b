import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { Pair } from '../tables';

/** So many runes have to be summoned, by a class. */
export interface RuneTaskRow {
  id: string;
  vocation: number;
  /** With room for a colour and a number. */
  describe: string;
  finishConditionPars: readonly string[];
  awards: readonly Pair[];
}
export const runeTaskTable = table<RuneTaskRow>(DataFileName.FuWenFuliData);

/** What a class gets for what is left of its summons; 0 in place of a limit: there is none. */
export interface RuneGoodsRow {
  id: string;
  vocation: number;
  index: number;
  awards: readonly Pair[];
  currPrice: number;
  lifeMaxCount: number;
  WeekLimitMaxCount: number;
}
export const runeGoodsTable = table<RuneGoodsRow>(DataFileName.FuWenDuihuanData);
