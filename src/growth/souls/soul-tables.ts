import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { UpgradeStepRow } from '../steps';

export interface SoulRow {
  id: string;
  name: string;
  /** Battleground points needed to unlock the soul. */
  finishConditionPars: number;
}

/** Level or star of a soul. The key consists of the soul's id and the number of the level or star. */
export interface SoulStepRow extends UpgradeStepRow {
  key: string;
}

/** Level of the badge. */
export interface BadgeRow extends UpgradeStepRow {
  lv: number;
  /** Average level that the souls must have. */
  average: number;
}

/** Reward for the total number of levels, or stars, of all souls. */
export interface MilestoneRow {
  id: string;
  type: number;
  name: string;
  rewards: readonly (readonly string[])[];
  count: number;
}

export const soulTable = table<SoulRow>(DataFileName.shengZhuAllType);
export const soulLevelTable = table<SoulStepRow>(DataFileName.shengZhuUpLv);
export const soulStarTable = table<SoulStepRow>(DataFileName.shengZhuUpStar);
export const badgeTable = table<BadgeRow>(DataFileName.shengZhuSQUpLv);
export const milestoneTable = table<MilestoneRow>(DataFileName.shengZhuJiNian);
