import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** How good a character should be from a level on. */
export interface ScoreRow {
  lv: number;
  /** Gear for adventures and for dungeons, levels of the places, and the grade in the training camp. */
  equip3: number;
  equip2: number;
  qianghua: number;
  xunlianying: number;
}

/** The lowest level first. */
export const scoreTable = table<ScoreRow>(DataFileName.ZhanDouPinFenData);
