import { halfYear } from '../../../src/commerce/events/feasts/half-year.ts';
import type { DecorName } from '../../art/maps/decor.ts';
import type { Cell } from '../../art/maps/grid.ts';
import type { Floor } from '../../art/maps/map-plan.ts';
import type { MoodName } from '../../art/maps/moods.ts';
import { type RaidSpot, raids } from './raids.ts';

export interface Room extends Floor {
  /** Ids of the monsters that wait in the room together, or of the boss. */
  pack?: readonly string[];
  boss?: string;
}

/** Name of a monster, its model, and its scale if that isn't 1. */
export type Figure = readonly [name: string, model: string, scale?: number];

/**
 * Kinds of dungeons. Most dungeons exist three times: for a single player, for a team of five, and for a team of five
 * that climbs from floor to floor.
 */
const Kind = { NORMAL: 1, HEROIC: 2, REALM: 3 } as const;
type Kind = (typeof Kind)[keyof typeof Kind];

/** Dungeon as players enter it. */
export interface Dungeon {
  /** Id of the dungeon's map. */
  id: string;
  name: string;
  /** Map whose pictures the dungeon uses. */
  resId: string;
  lv: number;
  /** The dungeon is made for a team: heroic dungeons, the great realm and raids. */
  isHeroic: boolean;
  /** Each floor is harder than the one before. */
  isRealm: boolean;
  /** Position in the list of raids. `undefined` if the dungeon isn't a raid. */
  raid?: RaidSpot;
  /** Coins of a seasonal event that each boss drops. The dungeon is only open during that event. */
  feastCoins?: FeastCoins;
  mood: MoodName;
  decor: DecorName;
  cols: number;
  rows: number;
  /** Cell where players arrive: a hall without monsters. */
  entry: Cell;
  /** Rooms in the order in which players reach them. */
  rooms: readonly Room[];
  /** The same rooms, and the entrance hall before them. */
  floors: readonly Floor[];
  figures: ReadonlyMap<string, Figure>;
}

type FeastCoins = readonly [tempId: string, count: string];

/** Middle of a room, and the size of its free floor, in cells. */
type RoomArea = readonly [x: number, y: number, width: number, height: number];

interface DungeonSketch {
  id: string;
  name: string;
  lv: number;
  /** Level of the heroic dungeon. `undefined`: there is only the one for a single player. */
  heroicLv?: number;
  feastCoins?: FeastCoins;
  mood: MoodName;
  decor: DecorName;
  size: readonly [cols: number, rows: number];
  /**
   * Areas of the entrance hall and of all rooms up to the last boss. Rooms with small monsters and rooms with bosses
   * take turns; each is connected to the next.
   */
  floors: readonly [hall: RoomArea, ...rooms: RoomArea[]];
  bosses: readonly Figure[];
  /** The two kinds of small monsters. */
  small: readonly [Figure, Figure];
}

const sketches: readonly DungeonSketch[] = [
  {
    id: '1002',
    name: 'Drowned Mill',
    lv: 10,
    heroicLv: 20,
    mood: 'marsh',
    decor: 'mill',
    size: [69, 78],
    floors: [
      [18, 68, 14, 8],
      [50, 68, 18, 10],
      [50, 51, 24, 12],
      [18, 51, 18, 12],
      [18, 33, 24, 12],
      [50, 33, 18, 10],
      [50, 14, 26, 14],
    ],
    bosses: [
      ['Old Sieve', 'great_sprout_toad'],
      ["The Miller's Dog", 'great_wolf_miller'],
      ['Wet Hob', 'great_imp_hob'],
    ],
    small: [
      ['Mill rat', 'rat_mill'],
      ['Sack hopper', 'hopper_sack'],
    ],
  },
  {
    id: '1001',
    name: 'Silent Barrow',
    lv: 15,
    heroicLv: 30,
    mood: 'barrow',
    decor: 'barrow',
    size: [40, 126],
    floors: [
      [20, 117, 12, 8],
      [20, 102, 18, 10],
      [20, 85, 24, 12],
      [20, 67, 14, 12],
      [20, 49, 24, 12],
      [20, 32, 18, 10],
      [20, 14, 28, 14],
    ],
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
    decor: 'stair',
    size: [42, 124],
    floors: [
      [21, 115, 12, 8],
      [14, 100, 16, 10],
      [24, 83, 24, 12],
      [28, 66, 16, 10],
      [18, 49, 24, 12],
      [14, 32, 16, 10],
      [21, 14, 26, 14],
    ],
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
    mood: 'slag',
    decor: 'kitchens',
    size: [84, 68],
    floors: [
      [12, 55, 12, 10],
      [36, 55, 16, 10],
      [66, 55, 24, 12],
      [66, 35, 18, 12],
      [34, 35, 26, 12],
      [21, 14, 18, 10],
      [54, 14, 28, 14],
    ],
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
    mood: 'starwell',
    decor: 'starwell',
    size: [90, 60],
    floors: [
      [13, 50, 14, 8],
      [13, 32, 14, 12],
      [26, 13, 24, 12],
      [59, 13, 18, 10],
      [72, 32, 24, 12],
      [55, 50, 18, 10],
      [40, 32, 26, 14],
    ],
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
  {
    id: '1006',
    name: 'Long Table',
    lv: 12,
    feastCoins: [halfYear.currency, '15'],
    mood: 'banquet',
    decor: 'longTable',
    size: [40, 92],
    floors: [
      [20, 83, 12, 8],
      [20, 68, 18, 10],
      [20, 50, 26, 12],
      [20, 32, 18, 10],
      [20, 14, 28, 14],
    ],
    bosses: [
      ['The Toastmaster', 'great_ogre_toast'],
      ['The Other Half', 'great_hopper_cake', 1.2],
    ],
    small: [
      ['Uninvited guest', 'imp_guest'],
      ['Wax moth', 'moth_candle'],
    ],
  },
];

/** Small monsters in a room, for a single player and for a team. */
const PACK_SIZES = { alone: 3, party: 5 };
/** Level of all realm dungeons on their first floor. */
export const REALM_LV = 60;

/** Id of a boss. Each kind of dungeon has monsters of its own. */
export const bossId = (place: string, number: number, kind: Kind = Kind.NORMAL): string =>
  place === '1001' && number === 3 && kind === Kind.NORMAL ? '20006' : `B${kind}${place.slice(1)}0${number}`;

function buildDungeon(sketch: DungeonSketch, kind: Kind): Dungeon {
  const { id, name, lv, heroicLv = lv, feastCoins, mood, decor, size, bosses, small } = sketch;
  const isHeroic = kind !== Kind.NORMAL;
  const smallIds = small.map((_, i) => `M${2 + kind}${id.slice(1)}0${i + 1}`);
  const ids = bosses.map((_, i) => bossId(id, i + 1, kind));
  const count = isHeroic ? PACK_SIZES.party : PACK_SIZES.alone;
  const pack = (turn: number) => Array.from({ length: count }, (_, i) => smallIds[(i + turn) % smallIds.length]!);
  const floors = sketch.floors.map(([x, y, width, height]) => ({ x, y, width, height }));
  const [hall, ...others] = floors;
  const rooms = others.map((floor, i) => ({
    ...floor,
    ...(i % 2 ? { boss: ids[(i - 1) / 2] } : { pack: pack(i / 2) }),
  }));
  const [cols, rows] = size;
  return {
    id: `f${kind}${id.slice(1)}`,
    resId: `f${id}`,
    mood,
    decor,
    cols,
    rows,
    floors,
    rooms,
    isHeroic,
    isRealm: kind === Kind.REALM,
    feastCoins,
    name: `${kind === Kind.HEROIC ? 'Heroic' : 'The'} ${name}`,
    lv: { [Kind.NORMAL]: lv, [Kind.HEROIC]: heroicLv, [Kind.REALM]: REALM_LV }[kind],
    entry: { x: hall!.x, y: hall!.y + hall!.height / 2 - 2 },
    figures: new Map([
      ...ids.map((boss, i) => [boss, bosses[i]!] as const),
      ...smallIds.map((one, i) => [one, small[i]!] as const),
    ]),
  };
}

const dungeons = Object.values(Kind).flatMap((kind) =>
  sketches.filter(({ heroicLv }) => heroicLv || kind === Kind.NORMAL).map((sketch) => buildDungeon(sketch, kind)),
);

/** All dungeons by the ids of their maps. */
export const allDungeons: ReadonlyMap<string, Dungeon> = new Map(
  [...dungeons, ...raids].map((place) => [place.id, place]),
);
