import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { SpotRow } from '../../src/world/travel/zone-map/map-tables.ts';
import type { GroundRow } from './monsters.ts';
import './monsters.ts';
import { addRows, tables } from './tables.ts';

/** Where it is worth staying to hunt, in both halves of the world: a monster, and whether it takes a group. */
const spots: readonly (readonly [number: string, isHard?: number, isSHard?: number])[] = [
  ['00002', 1],
  ['00003'],
  ['00004', 1],
  ['00005'],
  ['00008'],
  ['00009', 0, 1],
];

const groundOf = (monsterID: string): GroundRow =>
  (tables.get(DataFileName.MonsterPointData) as readonly GroundRow[]).find(({ id }) => id === monsterID)!;

/** The row's key. */
export const spotOf = (monsterID: string): string => `${groundOf(monsterID).mapId}_${monsterID}`;

addRows<SpotRow>(
  DataFileName.TuiJianGuaJiData,
  ['M1', 'M2'].flatMap((half) =>
    spots.map(([number, isHard = 0, isSHard = 0]) => {
      const monsterID = half + number;
      const { mapId, x, y } = groundOf(monsterID);
      return { id: spotOf(monsterID), zuobiao: [mapId, `${x}`, `${y}`], monsterID, isHard, isSHard };
    }),
  ),
);
