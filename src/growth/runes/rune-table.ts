import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { SkillChangingRow } from '../changes';

/** Rune. There is an item with the same id. */
export interface RuneRow extends SkillChangingRow {
  id: string;
  name: string;
  /** Id of the skill that the rune changes. */
  skill: number;
  /** Ten times the skill id, plus 1 or 2. Runes of the same type replace each other. */
  type: number;
  /** Quality of the rune, from 1 to 4. */
  quality: number;
  /** 1: the rune isn't released yet. */
  isLaunch: number;
  desc: string;
  /** Icon of the skill while the rune is enabled. */
  skillImg: string;
  /** Ids of the attributes that the rune gives. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

/** Price of a level or a rank. The key consists of the quality, "_" and the level. */
export interface RuneLevelRow {
  key: string;
  /** Item that the level costs: id and count. */
  cost: readonly string[];
}

/** Rank of a rune. It costs other runes of the same type, so that `cost` contains only their number. */
export interface RuneRankRow extends RuneLevelRow {
  /** Highest level at this rank. */
  upper: number;
  /** Strength of the runes at this rank. */
  rate: number;
}

export const runeTable = table<RuneRow>(DataFileName.FuWenData);
export const runeLevelTable = table<RuneLevelRow>(DataFileName.FuWenUpgradeData);
export const runeRankTable = table<RuneRankRow>(DataFileName.FuWenRankUpData);
