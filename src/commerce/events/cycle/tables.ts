import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { CountedRow } from '../../../hud/tasks/counted-tasks';
import type { Pair } from '../tables';

/** Game of the tavern event, which changes every cycle. */
export interface GameRow {
  id: number;
  name: string;
}
export const gameTable = table<GameRow>(DataFileName.lunzhiData);

/** Goal that all characters of an account reach together. */
export interface GoalRow extends CountedRow {
  awards: readonly Pair[];
}
/**
 * Goal with a command (`cmdbuluo`) that leads players of the second faction to another destination than the first one.
 */
export interface FactionGoalRow extends GoalRow {
  cmdbuluo: readonly string[];
}

export interface CycleConstantRow {
  key: string;
  value: readonly Pair[];
}
export const constantTable = table<CycleConstantRow>(DataFileName.LbConstData);
