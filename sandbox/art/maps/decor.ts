import type { ThingName } from './things.ts';

/** Furniture of a dungeon, and the ground between its rooms. */
interface Decor {
  /** Ground between the rooms. */
  between: 'rock' | 'water';
  /** A river runs along the front of each room. */
  rivers?: true;
  /** Ground of the passages between the rooms. */
  passage: ThingName;
  /** Things that lie on the floor here and there. */
  floor: readonly ThingName[];
  /** Pieces that cover the whole floor. */
  paved?: ThingName;
  /** Thing in the middle of a room for a crowd. Default: `court`. */
  middle?: ThingName;
  /** Thing in the middle of every other room. */
  court?: ThingName;
  /** Things on ground that players can't reach. */
  beyond?: readonly ThingName[];
  /** The things in `beyond` stand in rows. Each position gets the first one that fits. */
  isInRows?: true;
  /** Things along the walls, one after the other. */
  walls: readonly ThingName[];
  /** Things in the middle of the last wall, where the dungeon ends. */
  end?: readonly ThingName[];
}

/** Furniture of each dungeon. */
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
  ebbFort: {
    between: 'water',
    passage: 'wetSteps',
    floor: ['pool', 'shells', 'shells'],
    middle: 'compass',
    walls: ['rampart', 'rampart', 'netRack', 'rampart', 'gulls', 'boat', 'rampart', 'anchor', 'pots'],
    end: ['keep'],
  },
  ciderPalace: {
    between: 'rock',
    rivers: true,
    passage: 'lane',
    floor: ['windfalls', 'windfalls', 'pomace'],
    middle: 'orchardRing',
    beyond: ['tree', 'tree', 'bush', 'tree', 'kegs', 'tree'],
    walls: ['vat', 'appleTree', 'press', 'kegs', 'vat', 'appleHeap', 'appleTree'],
    end: ['palace'],
  },
  whisperingStacks: {
    between: 'rock',
    passage: 'runner',
    floor: ['pages'],
    paved: 'parquet',
    middle: 'greatRug',
    beyond: ['darkShelf', 'lowShelf'],
    isInRows: true,
    walls: ['bookcase', 'highCase', 'bookcase', 'desk', 'highCase', 'bookcase', 'globe', 'index', 'bookPile'],
    end: ['counter'],
  },
  lastStable: {
    between: 'rock',
    passage: 'palePlanks',
    floor: ['looseStraw', 'hoofprints', 'hoofprints'],
    middle: 'greatShoe',
    beyond: ['tree', 'whiteFence', 'tree', 'rock', 'tree'],
    walls: ['twoStalls', 'starLamp', 'emptyStall', 'hay', 'twoStalls', 'trough', 'whiteFence'],
    end: ['doorLight', 'litStall'],
  },
  village: {
    between: 'rock',
    passage: 'furrow',
    floor: ['furrow', 'scraps'],
    beyond: ['tree', 'rock', 'tree'],
    walls: ['shutHouse', 'lanternPole', 'shutShop', 'woodpile', 'shutHouse', 'snowman', 'shutShop', 'lanternPole'],
    end: ['passGate'],
  },
  longTable: {
    between: 'rock',
    passage: 'runner',
    floor: ['confetti', 'crumbs', 'confetti'],
    paved: 'danceFloor',
    court: 'halfMoon',
    beyond: ['tree', 'tree', 'bush', 'tree', 'tree', 'cakeStand', 'tree', 'bush'],
    walls: ['cakeTable', 'candelabra', 'bench', 'plateTable', 'cakeStand', 'bench', 'candelabra', 'presents'],
    end: ['halfCake'],
  },
  /** Gardens behind the mirrors. In each one more is missing. */
  dayGarden: {
    between: 'water',
    passage: 'slabs',
    floor: ['petals'],
    court: 'court',
    walls: ['bush'],
    end: ['hedge', 'dayMirror', 'duskMirror', 'nightMirror', 'hedge'],
  },
  duskGarden: {
    between: 'water',
    passage: 'slabs',
    floor: ['petals', 'glassShards'],
    court: 'court',
    walls: ['bush', 'stump', 'broken'],
    end: ['stump', 'brokenMirror', 'duskMirror', 'broken', 'hedge'],
  },
  nightGarden: {
    between: 'water',
    passage: 'slabs',
    floor: ['glassShards'],
    court: 'court',
    walls: ['broken', 'stump', 'rock', 'stump'],
    end: ['hedge', 'broken', 'brokenMirror'],
  },
} satisfies Record<string, Decor>;

export type DecorName = keyof typeof DECORS;
export const decorOf = (name: DecorName): Decor => DECORS[name];
