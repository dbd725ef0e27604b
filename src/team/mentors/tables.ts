import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';

/** An identity of those who lead newcomers, and from which level on somebody can have it. */
export interface IdentityRow {
  id: string;
  name: string;
  tabUnlock: number;
}
export const identityTable = table<IdentityRow>(DataFileName.DaoShiLeiXingData);

/** What `group` says: the identity itself, its title, and what leads to both. */
export const rewardGroup = { areaAward: 1, roleAward: 2, listAward: 3 } as const;

export interface MentorTaskRow extends CountedRow {
  /** The identity that it belongs to. */
  affiliation: string;
  group: number;
  awards: readonly (readonly [item: string, count: string])[];
}
export const mentorTaskTable = table<MentorTaskRow>(DataFileName.DaoShiRenWuData);

/** What is explained about mentors. */
export const mentorTextTable = table<{ id: string; value: readonly string[] }>(DataFileName.DaoShiData);
