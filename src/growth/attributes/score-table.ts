import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Scores that are recommended for characters from a level on. */
export interface ScoreRow {
  lv: number;
  /** Power of the adventure gear. */
  equip3: number;
  /** Power of the dungeon gear. */
  equip2: number;
  /** Sum of the enhancement levels of all slots. */
  qianghua: number;
  /** Grade in the training camp. */
  xunlianying: number;
}

/** Sorted by level, the lowest first. */
export const scoreTable = table<ScoreRow>(DataFileName.ZhanDouPinFenData);
