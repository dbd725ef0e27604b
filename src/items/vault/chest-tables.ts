import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Maximum number of chests that are opened at once. */
export const MAX_CHESTS_AT_ONCE = 10;

/** One type of chest. `grade`: wood, bronze or steel. `index`: quality. */
export interface ChestRow {
  id: string;
  grade: number;
  index: number;
  /** Name of the kind of chest. */
  name: string;
  /** Skin of the chest's model. */
  resId: string;
  common: string;
}

/** Reward for reaching a score by opening chests of a kind. */
export interface MilestoneRow {
  index: number;
  grade: number;
  score: number;
  resId: string;
  lootId: string;
}

export const milestoneTable = table<MilestoneRow>(DataFileName.baoXiangLvData);
