import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Chest for points that the player gathers in a day or a week. */
export interface ChestRow {
  id: number;
  /** 1: daily chest, 2: weekly chest. */
  type: number;
  /** Points that the chest requires. */
  need: number;
  awards: readonly (readonly [tempId: string, count: string])[];
}

export const chestTable = table<ChestRow>(DataFileName.HuoYueDuData);
