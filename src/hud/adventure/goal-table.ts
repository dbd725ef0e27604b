import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

export type Awards = readonly (readonly [tempId: string, count: string | number])[];

/** What there is to do in a zone, or to have for all of it. */
export interface GoalRow {
  id: string;
  /** The number in the id of the map. */
  mapId: number;
  /** One of `rewardGroup`. */
  group: number;
  desc: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Leads to where it is done. */
  cmd: readonly string[];
  awards: Awards;
  /** The large rewards: for the character, and for the zone. */
  specialAward: Awards;
  normalAward: Awards;
}

/** The goals of a zone's list, and its two large rewards. */
export const rewardGroup = { areaAward: 1, roleAward: 2, listAward: 3 } as const;

export const goalTable = table<GoalRow>(DataFileName.maoXianData);
