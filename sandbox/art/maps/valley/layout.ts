import type { Cell } from '../grid.ts';
import type { ThingName } from '../things.ts';

type Group = readonly (readonly [kind: ThingName, x: number, y: number, width?: number, height?: number])[];

/** Farm with a barn. `fields`: offset in cells of the fields, which lie where no road leads to the farm. */
const farm = (fields: number): Group => [
  ['barn', -4, -4, 4, 2],
  ['wheat', 3, fields],
  ['wheat', 8, fields],
  ['wheat', 5, fields + 3],
  ['fence', -8, 2],
  ['hay', -7, -1, 2, 1],
];
const camp = (side: 'red' | 'blue'): Group => [
  [`${side}Tent`, -3, -4, 4, 2],
  [`${side}Tent`, 3, -4, 4, 2],
  [`${side}Standard`, 0, -4],
  ['fire', 0, -2],
  ['crates', 5, -2],
];

/** Things round each landmark of the valley, at offsets in cells. */
export const groups = {
  blueFarm: farm(-4),
  redFarm: farm(3),
  logging: [
    ['sawmill', 0, -4, 5, 2],
    ['log', -5, -2],
    ['log', 5, -3],
    ['planks', -4, 1],
  ],
  smithy: [
    ['forge', 0, -4, 4, 2],
    ['barrels', 4, -3],
    ['crates', -4, -3],
  ],
  mine: [
    ['mineMouth', 0, -4, 5, 2],
    ['crates', 5, -3],
    ['rock', -5, -3],
  ],
  redCamp: camp('red'),
  blueCamp: camp('blue'),
  clearing: [],
} satisfies Record<string, Group>;

/** Landmark on a map, and the things round it. */
export interface Landmark extends Cell {
  group: keyof typeof groups;
}
