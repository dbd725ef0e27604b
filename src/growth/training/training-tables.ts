import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What grades and classes have in common. */
export interface TrainingRow {
  /** Its picture in `images/xunlianying/`. */
  iconId: string;
  /** Attributes that it adds, and how much of each. */
  magicAttrs1: readonly string[];
  magicAttrsPars1: readonly number[];
  /** An item and how many. */
  cost: readonly string[];
  /** What it is about, as rich text. */
  describe: string;
}

export interface GradeRow extends TrainingRow {
  /** From 1 on. */
  lv: number;
  /** The row of five in which it stands, from 1 on, and its place on the ladder there. */
  showLv: number;
  row: number;
  /** The level that the bonfire must have. */
  campfireLevel: number;
  /** The class that stands beside its row. */
  showDengjiId: number | null;
}

export interface ClassRow extends TrainingRow {
  /** From 1 on. */
  rankLv: number;
  name: string;
  /** The grade that he must have reached. */
  trainingLevel: number;
  /** The row of five beside which it stands, from 1 on. */
  sIndex: number;
}

/** A quest that brings what training costs. */
export interface LessonRow {
  id: string;
  taksDec: string;
  /** An item and how many. */
  reward: readonly string[];
  /** Who gives it. */
  npcI: string;
}

export const gradeTable = table<GradeRow>(DataFileName.XunlianData1);
export const classTable = table<ClassRow>(DataFileName.XunlianData2);
export const lessonTable = table<LessonRow>(DataFileName.XunlianTaskData);
