import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Kinds of achievements, as `type1` holds them. */
export const AchievementKind = { Level: 1, Dungeon: 2, Heroic: 3, Raid: 4 } as const;

/** Achievement for the first player of the server who reaches its goal. */
export interface FameRow {
  /** Id of the achievement, and of the server's record for it. */
  id: string;
  type1: number;
  /** Class that can reach the goal, 1 to 6; 0 for all classes. */
  jobLimit: number;
  /** 1: the achievement is hidden. */
  ignore: number;
  dec: string;
  /** Name of the picture in `images/StrongerGuid/`. */
  pic?: string;
  /** Item for the player, and its count. */
  awards: readonly [item: string, count: string];
  /** Goal: a level, or the id of a map. */
  finishConditionPars: readonly string[];
}
export const fameTable = table<FameRow>(DataFileName.mingRenTangData);
