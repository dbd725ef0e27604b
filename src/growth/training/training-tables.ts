import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Columns that grades and classes share. */
export interface TrainingRow {
  /** Name of the picture in `images/xunlianying/`. */
  iconId: string;
  /** Ids of the attributes that the step gives. */
  magicAttrs1: readonly string[];
  /** Values of the attributes in `magicAttrs1`, in the same order. */
  magicAttrsPars1: readonly number[];
  /** Item that the step costs: id and count. */
  cost: readonly string[];
  /** Description of the step, as rich text. */
  describe: string;
}

export interface GradeRow extends TrainingRow {
  /** Number of the grade, from 1 on. */
  lv: number;
  /** Row of five grades in which the grade stands, from 1 on. */
  showLv: number;
  /** Position along the line of that row. */
  row: number;
  /** Level that the bonfire must have. */
  campfireLevel: number;
  /** Number of the class that stands beside the row. */
  showDengjiId: number | null;
}

export interface ClassRow extends TrainingRow {
  /** Number of the class, from 1 on. */
  rankLv: number;
  name: string;
  /** Grade that the player must have reached. */
  trainingLevel: number;
  /** Row of grades beside which the class stands, from 1 on. */
  sIndex: number;
}

/** Quest whose reward pays for training. */
export interface LessonRow {
  id: string;
  taksDec: string;
  /** Item that the quest gives: id and count. */
  reward: readonly string[];
  /** Id of the NPC who gives the quest. */
  npcI: string;
}

export const gradeTable = table<GradeRow>(DataFileName.XunlianData1);
export const classTable = table<ClassRow>(DataFileName.XunlianData2);
export const lessonTable = table<LessonRow>(DataFileName.XunlianTaskData);
