import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { Changing } from '../changes';

/** A talent at a level. */
export interface TalentRow extends Changing {
  /** Its id, "_" and the level: "110_2". */
  key: string;
  id: string;
  lv: number;
  maxLv: number;
  vocation: number;
  /** Its page, from 1 to 3. */
  ascription: number;
  /** Its row of the grid from 0 on, and its cell: the row × 4 and the column. */
  row: number;
  pos: number;
  name: string;
  desc: string;
  /** Its picture in the folder of talent icons. */
  iconId: string;
  /** The talent that it needs, and that one's level; empty and 0: none. */
  preTelent: string;
  preTelentLv: number;
  /** Points spent in the page before. */
  needPoint: number;
  /** Attributes that it adds. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

/** A skill that a page brings. */
export interface PageSkillRow {
  key: string;
  /** The skill. */
  id: number;
  vocation: number;
  ascription: number;
  /** Points in all from which on he has it, while the page is in use. */
  needPoint: number;
}

/** By vocation. */
export interface PagesRow {
  id: string;
  /** The pages in the order of their tabs, and the levels that open these; 999: never. */
  sort: readonly number[];
  openLv: readonly number[];
}

export const talentTable = table<TalentRow>(DataFileName.VocationTalentData);
export const pageSkillTable = table<PageSkillRow>(DataFileName.VocationTalentSkillData);
export const pagesTable = table<PagesRow>(DataFileName.TalentOpenData);
