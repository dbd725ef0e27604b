import type { DecorName } from '../../art/maps/decor.ts';
import type { MoodName } from '../../art/maps/moods.ts';
import type { Figure, Place } from './places.ts';

/** Where it stands in the list of raids. */
export interface RaidSpot {
  /** The number of its place, and how that is called. */
  place: number;
  placeName: string;
  /** The second opens when the first is cleared. */
  order: 1 | 2;
  isAbyss: boolean;
  /** The map of the one that has to be cleared before. */
  after: string;
}

/** Players in a raid: five teams, and outside the abyss a sixth one that supports them. */
export const headsIn = ({ isAbyss }: RaidSpot): number => (isAbyss ? 25 : 30);

interface RaidSketch {
  name: string;
  lv: number;
  mood: MoodName;
  /** In the abyss. */
  deepMood?: MoodName;
  decor: DecorName;
  small: readonly [Figure, Figure];
  /** The bosses of the first raid and of the second, in the order of the way. */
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

/** The first so many places have a sister in the abyss, and so many levels more are asked for there. */
const ABYSS = { places: 2, levels: 5 };
/** How many small ones wait in a room. */
const PACK = 8;

/** Where one arrives, then small ones and bosses by turns: thirty have to find room round a boss. */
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

function build(sketch: RaidSketch, index: number, order: 1 | 2, isAbyss: boolean): Place {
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
  const pack = (turn: number) => Array.from({ length: PACK }, (_, i) => smallIds[(i + turn) % smallIds.length]!);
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

/** In the order of their maps. */
export const raids: readonly Place[] = [false, true].flatMap((isAbyss) =>
  sketches
    .slice(0, isAbyss ? ABYSS.places : undefined)
    .flatMap((sketch, i) => ([1, 2] as const).map((order) => build(sketch, i, order, isAbyss))),
);

const abyssBosses = new Set(raids.flatMap(({ raid, rooms }) => (raid?.isAbyss ? rooms.map(({ boss }) => boss) : [])));
/** Those who live there can do more. */
export const isOfAbyss = ({ id }: { id: string }): boolean => abyssBosses.has(id);
