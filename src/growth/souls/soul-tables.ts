import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { StepRow } from '../steps';

export interface SoulRow {
  id: string;
  name: string;
  /** The battleground points that open it. */
  finishConditionPars: number;
}

/** A level or a star of a soul, by `stepKey`. */
export interface SoulStepRow extends StepRow {
  key: string;
}

/** A level of the badge. */
export interface BadgeRow extends StepRow {
  lv: number;
  /** The level that all souls must have on average. */
  average: number;
}

/** For so many levels, or stars, of all souls together. */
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
