import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { Changing } from '../changes';

/** A rune. It is an item as well, with the same id. */
export interface RuneRow extends Changing {
  id: string;
  name: string;
  /** The skill that it is for. */
  skill: number;
  /** Ten times that and 1 or 2: runes of the same kind take each other's place. */
  type: number;
  /** From 1 to 4. */
  quality: number;
  /** 1: it isn't out yet. */
  isLaunch: number;
  desc: string;
  /** What the skill looks like with it. */
  skillImg: string;
  /** Attributes that it adds. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

/** What a level, or a rank, costs: by quality, "_" and the level. */
export interface RuneLevelRow {
  key: string;
  /** An item and how many. */
  cost: readonly string[];
}

/** Ranks take other runes of the same kind: only their number stands in the cost. */
export interface RuneRankRow extends RuneLevelRow {
  /** The highest level of that rank, and how strong its runes are. */
  upper: number;
  rate: number;
}

export const runeTable = table<RuneRow>(DataFileName.FuWenData);
export const runeLevelTable = table<RuneLevelRow>(DataFileName.FuWenUpgradeData);
export const runeRankTable = table<RuneRankRow>(DataFileName.FuWenRankUpData);
