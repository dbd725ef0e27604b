import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { SkillChangingRow } from '../changes';

/** Talent at a level. */
export interface TalentRow extends SkillChangingRow {
  /** Id of the talent, "_" and the level: "110_2". */
  key: string;
  id: string;
  lv: number;
  maxLv: number;
  vocation: number;
  /** Number of the talent page, from 1 to 3. */
  ascription: number;
  /** Row of the grid, from 0 on. */
  row: number;
  /** Cell of the grid: row × 4 + column. */
  pos: number;
  name: string;
  desc: string;
  /** Name of the icon in the folder of talent icons. */
  iconId: string;
  /** Id of the talent that must be learned before; empty: none. */
  preTelent: string;
  /** Level that this talent must have. */
  preTelentLv: number;
  /** Points that must be spent on the page before. */
  needPoint: number;
  /** Ids of the attributes that the talent gives. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

/** Skill that a talent page brings. */
export interface PageSkillRow {
  key: string;
  /** Id of the skill. */
  id: number;
  vocation: number;
  ascription: number;
  /** Total number of talent points needed for the skill, while the page is in use. */
  needPoint: number;
}

/** Talent pages of a class. */
export interface PagesRow {
  id: string;
  /** Numbers of the pages, in the order of their tabs. */
  sort: readonly number[];
  /** Levels that open the pages, in the same order; 999: never. */
  openLv: readonly number[];
}

export const talentTable = table<TalentRow>(DataFileName.VocationTalentData);
export const pageSkillTable = table<PageSkillRow>(DataFileName.VocationTalentSkillData);
export const pagesTable = table<PagesRow>(DataFileName.TalentOpenData);
