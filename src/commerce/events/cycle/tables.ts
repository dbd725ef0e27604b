import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { CountedRow } from '../../../hud/tasks/counted-tasks';
import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { FeastPackRow, Pair } from '../tables';

/** A game that the tavern plays every other cycle. */
export interface GameRow {
  id: number;
  name: string;
  view: DialogName;
}
export const gameTable = table<GameRow>(DataFileName.lunzhiData);

/** A deed, or a sum, that all characters of an account reach together. */
export interface GoalRow extends CountedRow {
  awards: readonly Pair[];
}
/** The second camp gathers elsewhere. */
export interface FindRow extends GoalRow {
  cmdbuluo: readonly string[];
}
export const deedTable = table<GoalRow>(DataFileName.LbMbZeroData);
export const findTable = table<GoalRow>(DataFileName.LbMbSecondData);
export const spentTable = table<GoalRow>(DataFileName.LbXiaoFeiData);
export const paidTable = table<GoalRow>(DataFileName.LbLeijiData);

export const supplyTable = table<FeastPackRow>(DataFileName.LbBuJiData);
export const packTable = table<FeastPackRow>(DataFileName.LbTeHuiData);
export const mentorTable = table<FeastPackRow>(DataFileName.LbLaoDaiXinData);

export interface CycleConstantRow {
  key: string;
  value: readonly Pair[];
}
export const constantTable = table<CycleConstantRow>(DataFileName.LbConstData);
