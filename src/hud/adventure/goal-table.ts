import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export type GoalRewards = readonly (readonly [tempId: string, count: string | number])[];

/** Goal of a zone in the adventure guide, or the reward for reaching its goals. */
export interface GoalRow {
  id: string;
  /** Number in the id of the map. */
  mapId: number;
  /** One of `rewardGroup`. */
  group: number;
  desc: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Command that leads to where the goal is reached. */
  cmd: readonly string[];
  awards: GoalRewards;
  /** Large rewards: for the character, and for the zone. */
  specialAward: GoalRewards;
  normalAward: GoalRewards;
}

/** Groups of a zone's rows: its two large rewards, and its list of goals. */
export const rewardGroup = { areaAward: 1, roleAward: 2, listAward: 3 } as const;

export const goalTable = table<GoalRow>(DataFileName.maoXianData);
