import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { Pair } from '../tables';

/** Row of a task: a class has to summon a number of runes. */
export interface RuneTaskRow {
  id: string;
  vocation: number;
  /** Text with placeholders for a colour and a number. */
  describe: string;
  finishConditionPars: readonly string[];
  awards: readonly Pair[];
}
export const runeTaskTable = table<RuneTaskRow>(DataFileName.FuWenFuliData);

/** Row of an article in the rune shop, for one class. A limit of 0 means that there is none. */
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
