import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What a record is about, as its row says it. */
export const Feat = { Level: 1, Dungeon: 2, Heroic: 3, Raid: 4 } as const;

/** Something that one can be the first to do. */
export interface FameRow {
  /** The server's record has the same. */
  id: string;
  type1: number;
  /** 0: whoever comes first, 1 to 6: the first of that class. */
  jobLimit: number;
  /** 1: not shown. */
  ignore: number;
  dec: string;
  /** Its picture in `images/StrongerGuid/`. */
  pic?: string;
  /** An item, and how many. */
  awards: readonly [item: string, count: string];
  /** A level, or the id of a map. */
  finishConditionPars: readonly string[];
}
export const fameTable = table<FameRow>(DataFileName.mingRenTangData);
