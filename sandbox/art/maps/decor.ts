import type { ThingName } from './things.ts';

interface Decor {
  /** What lies between the rooms. */
  between: 'rock' | 'water';
  /** A river runs along the front of each room. */
  rivers?: true;
  /** What one walks on from room to room. */
  passage: ThingName;
  /** What lies on the floor here and there. */
  floor: readonly ThingName[];
  /** What grows or lies where nobody comes. */
  beyond?: readonly ThingName[];
  /** What stands along the walls, one after the other. */
  walls: readonly ThingName[];
}

/** Each place is known by what is in it. */
export const DECORS = {
  mill: {
    between: 'water',
    passage: 'planks',
    floor: ['planks', 'puddle', 'puddle'],
    walls: ['wheel', 'sacks', 'barrels', 'fence', 'sacks', 'crates', 'fence', 'barrels'],
  },
  barrow: {
    between: 'rock',
    passage: 'slabs',
    floor: ['slabs', 'slabs', 'bones'],
    beyond: ['tree', 'rock', 'cross', 'grave', 'bush'],
    walls: ['grave', 'coldLamp', 'roots', 'cross', 'grave', 'roots', 'tomb', 'coldLamp', 'cross'],
  },
  stair: {
    between: 'rock',
    passage: 'steps',
    floor: ['ice'],
    beyond: ['tree', 'icicles', 'rock'],
    walls: ['mirror', 'icicles', 'iceColumn', 'icicles', 'mirror', 'iceColumn'],
  },
  kitchens: {
    between: 'rock',
    rivers: true,
    passage: 'tiles',
    floor: ['tiles'],
    beyond: ['rock', 'rock', 'rock', 'rock', 'rock', 'barrels'],
    walls: ['oven', 'table', 'cauldron', 'table', 'shelf', 'oven', 'cauldron'],
  },
  starwell: {
    between: 'water',
    passage: 'mosaic',
    floor: ['mosaic'],
    walls: ['lantern', 'crystals', 'lantern', 'dial'],
  },
} satisfies Record<string, Decor>;

export type DecorName = keyof typeof DECORS;
export const decorOf = (name: DecorName): Decor => DECORS[name];
