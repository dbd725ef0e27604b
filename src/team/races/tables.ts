import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** An item, and how many. */
export type Prize = readonly [item: string, count: string];

/** In the order of their tabs. */
export const RaceKind = { DUNGEON: 0, ELITE: 1 } as const;

/** Something that only one party can be the first to do while the races last. */
export interface RaceRow {
  id: string;
  kind: number;
  mapId: string;
  /** The rare boss whom it is about; mostly none. */
  boss?: string;
  /** For those who did it, and for everybody. */
  own: readonly Prize[];
  all: readonly Prize[];
}

export const raceTable = table<RaceRow>(DataFileName.ShouTongJingZhu);
