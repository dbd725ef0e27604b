import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** So many chests are opened at once. */
export const MOST_AT_ONCE = 10;

/** A chest: its kind, and how good it is among those. */
export interface ChestRow {
  id: string;
  grade: number;
  index: number;
  /** Of the kind. */
  name: string;
  /** The skin of its model. */
  resId: string;
  common: string;
}

/** What there is for having opened many of a kind. */
export interface MilestoneRow {
  index: number;
  grade: number;
  score: number;
  resId: string;
  lootId: string;
}

export const milestoneTable = table<MilestoneRow>(DataFileName.baoXiangLvData);
