import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Id of an item, and its count. */
export type Prize = readonly [item: string, count: string];

/** Kinds of races, in the order of their tabs. */
export const FirstKillRaceKind = { DUNGEON: 0, ELITE: 1 } as const;

/** Race for a first victory, which only one team on the server can win. */
export interface FirstKillRaceRow {
  id: string;
  kind: number;
  mapId: string;
  /** Id of the rare boss to defeat; `undefined` if the race is about a dungeon. */
  boss?: string;
  /** Prizes for the winners, and for everybody. */
  own: readonly Prize[];
  all: readonly Prize[];
}

export const raceTable = table<FirstKillRaceRow>(DataFileName.ShouTongJingZhu);
