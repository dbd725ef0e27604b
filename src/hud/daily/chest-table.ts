import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A chest on the way through the day, or through the week. */
export interface ChestRow {
  id: number;
  /** 1: of the day, 2: of the week. */
  type: number;
  /** It opens at so many points. */
  need: number;
  awards: readonly (readonly [tempId: string, count: string])[];
}

export const chestTable = table<ChestRow>(DataFileName.HuoYueDuData);
