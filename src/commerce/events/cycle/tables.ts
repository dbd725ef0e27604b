import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { CountedRow } from '../../../hud/tasks/counted-tasks';
import type { Pair } from '../tables';

/** A game that the tavern plays every other cycle. */
export interface GameRow {
  id: number;
  name: string;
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

export interface CycleConstantRow {
  key: string;
  value: readonly Pair[];
}
export const constantTable = table<CycleConstantRow>(DataFileName.LbConstData);
