import type { DecorName } from '../../art/maps/decor.ts';
import type { MoodName } from '../../art/maps/moods.ts';
import type { Dungeon, Figure } from './all-dungeons.ts';

/** Position of a raid in the list of raids. */
export interface RaidSpot {
  /** Number and name of the raid's location. Each location has two raids. */
  place: number;
  placeName: string;
  /** Number of the raid at its location. The second one unlocks when the first is cleared. */
  order: 1 | 2;
  isAbyss: boolean;
  /** Map id of the raid that players must have cleared before. Empty for the first one. */
  after: string;
}

/** Number of players in a raid: five teams, and outside the abyss a sixth one that supports them. */
export const raidSize = ({ isAbyss }: RaidSpot): number => (isAbyss ? 25 : 30);

interface RaidSketch {
  name: string;
  lv: number;
  mood: MoodName;
  /** Landscape of the raid in the abyss. */
  deepMood?: MoodName;
  decor: DecorName;
  small: readonly [Figure, Figure];
  /** Bosses of the first and of the second raid, in the order in which players meet them. */
  raids: readonly [readonly Figure[], readonly Figure[]];
}

const sketches: readonly RaidSketch[] = [
  {
    name: 'The Ebb Fort',
    lv: 25,
    mood: 'ebb',
    deepMood: 'ebbAbyss',
    decor: 'ebbFort',
    small: [
      ['Tide crab', 'crab_tide'],
      ['Fort gull', 'gull_fort'],
    ],
    raids: [
      [
        ['Ebb and Flow', 'great_ogre_ebb'],
        ['The Net Mother', 'great_moth_net', 1.3],
      ],
      [['Admiral Verdigris', 'great_guard_verdigris']],
    ],
  },
  {
    name: 'The Cider Palace',
    lv: 35,
    mood: 'orchard',
    deepMood: 'orchardAbyss',
    decor: 'ciderPalace',
    small: [
      ['Press hand', 'press_hand'],
      ['Cider wasp', 'wasp_cider'],
    ],
    raids: [
      [
        ['Windfall', 'tree_windfall'],
        ['The Two Gardeners', 'great_ogre_gardener'],
      ],
      [['Queen Pippin', 'boss_pippin', 1.45]],
    ],
  },
  {
    name: 'The Whispering Stacks',
    lv: 45,
    mood: 'stacks',
    decor: 'whisperingStacks',
    small: [
      ['Footnote', 'footnote'],
      ['Loose leaf', 'page_leaf'],
    ],
    raids: [
      [
        ['The Bookworm', 'great_crawler_bookworm'],
        ['Overdue', 'great_horned_overdue'],
      ],
      [['The Last Librarian', 'boss_librarian', 1.45]],
    ],
  },
  {
    name: 'The Last Stable',
    lv: 60,
    mood: 'stable',
    decor: 'lastStable',
    small: [
      ['Cold spark', 'shard_spark'],
      ['Stable bat', 'bat_stable'],
    ],
    raids: [
      [
        ['The Farrier', 'great_ogre_farrier'],
        ['The Night Mare', 'great_horse_mare', 1.1],
      ],
      [['The Hornless', 'great_horse_hornless', 1.35]],
    ],
  },
];

/** Number of locations that also have raids in the abyss, and how many levels more players need there. */
const ABYSS = { places: 2, levels: 5 };
/** Small monsters in a room. */
const PACK_SIZE = 8;

/**
 * Entrance hall, then rooms with small monsters and rooms with bosses by turns. Thirty players must fit round a boss.
 */
const COLS = 46;
const ways = {
  1: {
    rows: 131,
    floors: [
      [23, 114, 20, 12],
      [23, 94, 22, 12],
      [23, 70, 34, 20],
      [23, 46, 22, 12],
      [23, 22, 34, 20],
    ],
  },
  2: {
    rows: 83,
    floors: [
      [23, 66, 20, 12],
      [23, 46, 22, 12],
      [23, 22, 34, 20],
    ],
  },
} as const;

function buildRaid(sketch: RaidSketch, index: number, order: 1 | 2, isAbyss: boolean): Dungeon {
  const { name, lv, deepMood, decor, small, raids } = sketch;
  const mood = (isAbyss && deepMood) || sketch.mood;
  const place = index + 1;
  const id = `f${isAbyss ? 5 : 4}${place}0${order}`;
  const bosses = raids[order - 1]!;
  const ids = bosses.map((_, i) => `B${id.slice(1)}0${i + 1}`);
  const smallIds = small.map((_, i) => `M${id.slice(1)}0${i + 1}`);
  const { rows, floors: sizes } = ways[order];
  const floors = sizes.map(([x, y, width, height]) => ({ x, y, width, height }));
  const [hall, ...others] = floors;
  const pack = (turn: number) => Array.from({ length: PACK_SIZE }, (_, i) => smallIds[(i + turn) % smallIds.length]!);
  const spot = { place, placeName: name, order, isAbyss, after: order === 2 ? `${id.slice(0, -1)}1` : '' };
  return {
    id,
    resId: id,
    mood,
    decor,
    cols: COLS,
    rows,
    floors,
    isHeroic: true,
    isRealm: false,
    name: bosses.at(-1)![0],
    lv: lv + (order - 1) * 2 * Number(lv < 60) + (isAbyss ? ABYSS.levels : 0),
    raid: isAbyss ? { ...spot, after: spot.after || `f4${place}02` } : spot,
    entry: { x: hall!.x, y: hall!.y + hall!.height / 2 - 3 },
    rooms: others.map((floor, i) => ({
      ...floor,
      ...(i % 2 ? { boss: ids[(i - 1) / 2]! } : { pack: pack(i / 2) }),
    })),
    figures: new Map([
      ...ids.map((boss, i) => [boss, bosses[i]!] as const),
      ...smallIds.map((one, i) => [one, small[i]!] as const),
    ]),
  };
}

/** All raids in the order of their maps. */
export const raids: readonly Dungeon[] = [false, true].flatMap((isAbyss) =>
  sketches
    .slice(0, isAbyss ? ABYSS.places : undefined)
    .flatMap((sketch, i) => ([1, 2] as const).map((order) => buildRaid(sketch, i, order, isAbyss))),
);

const abyssBosses = new Set(raids.flatMap(({ raid, rooms }) => (raid?.isAbyss ? rooms.map(({ boss }) => boss) : [])));
/** Whether a boss lives in the abyss, where bosses have more moves. */
export const isAbyssBoss = ({ id }: { id: string }): boolean => abyssBosses.has(id);
