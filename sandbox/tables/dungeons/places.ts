import type { Cell } from '../../art/maps/grid.ts';
import type { Floor } from '../../art/maps/map-plan.ts';
import type { MoodName } from '../../art/maps/moods.ts';

export interface Room extends Floor {
  /** Ids of the monsters that wait there together, or of the boss. */
  pack?: readonly string[];
  boss?: string;
}

/** How somebody there is called, his model, and his size when it isn't 1. */
export type Figure = readonly [name: string, model: string, scale?: number];

/** A dungeon as it is entered: each place is there twice, for one alone and for five. */
export interface Place {
  /** Of its map. */
  id: string;
  name: string;
  /** Whose pictures it has. */
  resId: string;
  lv: number;
  isHeroic: boolean;
  mood: MoodName;
  cols: number;
  rows: number;
  /** Where one arrives. */
  entry: Cell;
  /** In the order of the way. */
  rooms: readonly Room[];
  figures: ReadonlyMap<string, Figure>;
}

interface Sketch {
  id: string;
  name: string;
  lv: number;
  heroicLv: number;
  mood: MoodName;
  bosses: readonly Figure[];
  /** Two kinds live there. */
  small: readonly [Figure, Figure];
}

const sketches: readonly Sketch[] = [
  {
    id: '1002',
    name: 'Drowned Mill',
    lv: 10,
    heroicLv: 20,
    mood: 'marsh',
    bosses: [
      ['Old Sieve', 'great_sprout_toad'],
      ["The Miller's Dog", 'great_wolf_miller'],
      ['Wet Hob', 'great_imp_hob'],
    ],
    small: [
      ['Mill rat', 'crawler_mill', 0.8],
      ['Sack hopper', 'hopper_sack'],
    ],
  },
  {
    id: '1001',
    name: 'Silent Barrow',
    lv: 15,
    heroicLv: 30,
    mood: 'glimmer',
    bosses: [
      ['The Hollow Guard', 'great_guard_hollow'],
      ['The Dusk Mother', 'great_moth_dusk'],
      ['The Barrow King', 'boss_barrow'],
    ],
    small: [
      ['Barrow guard', 'guard_barrow'],
      ['Grave moth', 'moth_grave'],
    ],
  },
  {
    id: '1003',
    name: 'Glass Stair',
    lv: 28,
    heroicLv: 40,
    mood: 'snow',
    bosses: [
      ['The Doorman', 'great_horned_glass'],
      ['Mirror Stag', 'great_stag_mirror'],
      ['The Long Winter', 'great_shard_winter'],
    ],
    small: [
      ['Splinter', 'shard_splinter'],
      ['Stair bat', 'bat_glass'],
    ],
  },
  {
    id: '1004',
    name: 'Slag Kitchens',
    lv: 42,
    heroicLv: 50,
    mood: 'ash',
    bosses: [
      ['Mother Ladle', 'great_ogre_ladle'],
      ['Salt and Pepper', 'great_imp_salt'],
      ['The Oven', 'great_horned_oven'],
    ],
    small: [
      ['Scullion', 'imp_scullion'],
      ['Live coal', 'shard_coal_nodie', 0.9],
    ],
  },
  {
    id: '1005',
    name: 'Starwell',
    lv: 55,
    heroicLv: 60,
    mood: 'starlight',
    bosses: [
      ['The Lamplighter', 'great_bird_lamp'],
      ['Nobody', 'great_bat_nobody'],
      ['The Pale Rider', 'rider_pale'],
    ],
    small: [
      ['Well crawler', 'crawler_star'],
      ['Lantern moth', 'moth_lantern'],
    ],
  },
];

const COLS = 46;
const FOR_BOSS = { width: 26, height: 14 };
const FOR_PACK = { width: 18, height: 10 };
/** Cells of rock between two rooms, round all, and aside from the middle by turns. */
const WALL = 6;
const ASIDE = 4;
/** How many wait in a room, alone and for five. */
const PACK = { alone: 3, party: 5 };

/** Ids of a place's monsters: in heroic ones they are others. */
export const bossId = (place: string, number: number, isHeroic = false): string =>
  place === '1001' && number === 3 && !isHeroic ? '20006' : `B${isHeroic ? 2 : 1}${place.slice(1)}0${number}`;

/** Small ones and bosses take turns, from below to the top. */
function build({ id, name, lv, heroicLv, mood, bosses, small }: Sketch, isHeroic: boolean): Place {
  const smallIds = small.map((_, i) => `M${isHeroic ? 4 : 3}${id.slice(1)}0${i + 1}`);
  const ids = bosses.map((_, i) => bossId(id, i + 1, isHeroic));
  const size = isHeroic ? PACK.party : PACK.alone;
  const pack = (turn: number) => Array.from({ length: size }, (_, i) => smallIds[(i + turn) % smallIds.length]!);
  const halls = ids.flatMap((boss, i) => [
    { ...FOR_PACK, pack: pack(i) },
    { ...FOR_BOSS, boss },
  ]);
  const rows = halls.reduce((sum, { height }) => sum + height + WALL, WALL);
  let floor = rows - WALL;
  const rooms = halls.map((hall, i) => {
    const y = floor - hall.height / 2;
    floor -= hall.height + WALL;
    return { ...hall, x: COLS / 2 + (i % 2 ? ASIDE : -ASIDE), y };
  });
  const { x, y, height } = rooms[0]!;
  return {
    ...{ id: `f${isHeroic ? 2 : 1}${id.slice(1)}`, resId: `f${id}`, mood, isHeroic, cols: COLS, rows, rooms },
    name: `${isHeroic ? 'Heroic' : 'The'} ${name}`,
    lv: isHeroic ? heroicLv : lv,
    entry: { x, y: y + height / 2 - 1 },
    figures: new Map([
      ...ids.map((boss, i) => [boss, bosses[i]!] as const),
      ...smallIds.map((one, i) => [one, small[i]!] as const),
    ]),
  };
}

/** All dungeons, by the ids of their maps. */
export const places: ReadonlyMap<string, Place> = new Map(
  [false, true]
    .flatMap((isHeroic) => sketches.map((sketch) => build(sketch, isHeroic)))
    .map((place) => [place.id, place]),
);
