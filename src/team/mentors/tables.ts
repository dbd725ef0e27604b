import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

/** Mentor identity, and the character level that unlocks it. */
export interface IdentityRow {
  id: string;
  name: string;
  tabUnlock: number;
}
export const identityTable = table<IdentityRow>(DataFileName.DaoShiLeiXingData);

/** Values of `group`: the identity itself, its title, and the tasks that lead to both. */
export const rewardGroup = { areaAward: 1, roleAward: 2, listAward: 3 } as const;

export interface MentorTaskRow extends CountedRow {
  /** Id of the identity to which the task belongs. */
  affiliation: string;
  group: number;
  awards: readonly (readonly [item: string, count: string])[];
}
export const mentorTaskTable = table<MentorTaskRow>(DataFileName.DaoShiRenWuData);

export const mentorTextTable = table<{ id: string; value: readonly string[] }>(DataFileName.DaoShiData);
