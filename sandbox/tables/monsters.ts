import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MonsterRow } from '../../src/core/tables/rows.ts';
import type { CreatureRow } from '../../src/world/things/tables.ts';
import { Random } from '../art/draw/random.ts';
import type { Cell } from '../art/maps/grid.ts';
import { dummies, emptyDummyColumns } from './dummies.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { behaviourOf, companions } from './dungeons/behaviours.ts';
import { guildLairs } from './dungeons/lairs.ts';
import { gearLevelAt } from './gear.ts';
import { goods } from './items.ts';
import { addRows, tables } from './tables.ts';
import { gates, type Zone, zones } from './zones.ts';

/** Row of a monster. */
export interface WildRow extends MonsterRow, CreatureRow {
  lv: number;
  /** Icon in `images/monsterhead/`. */
  monsteHead: string;
  /** Strength of the monster: 10001 is common, 10004 a boss. */
  mainType: number;
  /** Levels of the gear that the monster drops. */
  dongtaiLevel: readonly number[];
}

export const COMMON = 10001;
export const HARD = 10002;
export const LORD = 10004;
/** Id of the wolf that fights beside the player who has summoned it. */
export const WOLF = 'P100003';

export const BARROW_KING = '20006';

/** Hunting ground of a kind of monster. */
export interface GroundRow extends Cell {
  /** Id of the monster. */
  id: string;
  mapId: string;
}

/** Three kinds of monsters for each map: name, model, and scale if that isn't 1. */
// biome-ignore format: a table, one map to a line or two
const kinds: Readonly<Record<string, readonly (readonly [name: string, model: string, scale?: number])[]>> = {
  m1001: [['Marsh hopper', 'sprout_marsh'], ['Pebble imp', 'shard_pebble_nodie', 0.9], ['Brook boar', 'boar_brook']],
  m1002: [['Cog moth', 'moth_cog'], ['Meadow wolf', 'wolf_meadow'], ['Rust imp', 'imp_rust']],
  m1003: [['Oak stag', 'stag_oak'], ['Thorn sprout', 'sprout_thorn'], ['Hollow bat', 'bat_hollow']],
  m1004: [['Salt gull', 'bird_salt'], ['Dune hopper', 'hopper_dune'], ['Wharf bat', 'bat_wharf']],
  m1005: [['Amber boar', 'boar_amber'], ['Orchard moth', 'moth_orchard'], ['Harvest ogre', 'ogre_harvest']],
  m1006: [['Moor wolf', 'wolf_moor'], ['Thorn ogre', 'ogre_thorn'], ['Dusk moth', 'moth_dusk']],
  m1007: [['Glass imp', 'shard_glass'], ['Silver wolf', 'wolf_silver', 1.1], ['Peak guard', 'guard_peak']],
  m1008: [['Dust crawler', 'crawler_dust', 0.9], ['Sand boar', 'boar_sand'], ['Sun bird', 'bird_sun']],
  m1009: [['Mire hopper', 'hopper_mire', 1.2], ['Fen bat', 'bat_fen'], ['Bog brute', 'ogre_bog']],
  m1010: [['Ash hound', 'wolf_ash'], ['Cinder imp', 'imp_cinder'], ['Slag brute', 'horned_slag', 1.1]],
  m1011: [['Rime stag', 'stag_rime', 1.1], ['Frost guard', 'guard_frost'], ['Ice shard', 'shard_ice']],
  m1012: [['Star moth', 'moth_star', 1.2], ['Comet hound', 'wolf_comet', 1.2], ['Rim warden', 'horned_rim', 1.2]],
  m2001: [['Mesa hopper', 'imp_mesa'], ['Dust boar', 'boar_dust'], ['Red bird', 'bird_red']],
  m2002: [['Grass wolf', 'wolf_grass'], ['Wind moth', 'moth_wind'], ['Steppe stag', 'stag_steppe']],
  m2003: [['Drum ogre', 'ogre_drum'], ['Gorge bat', 'bat_gorge'], ['Rock imp', 'shard_rock']],
  m2004: [['Kelp hopper', 'sprout_kelp'], ['Shore bird', 'bird_shore'], ['Tide brute', 'horned_tide']],
  m2005: [['Spire bird', 'bird_spire'], ['Scorch imp', 'imp_scorch'], ['Dune crawler', 'crawler_dune', 0.9]],
  m2006: [['Glow moth', 'moth_glow'], ['Deep shard', 'shard_deep'], ['Cave guard', 'guard_cave']],
};

/** Materials that monsters drop, by turns. */
const droppedMaterials = ['I0030001', 'I0030002', 'I0030003', 'I0030005'];
/** Level from which monsters also drop materials for the smith. */
const MIN_STONE_LEVEL = 8;
/** Levels from one level of gear to the next. */
const GEAR_STEP = 10;

export const rowOf = (id: string, lv: number, name: string, model: string, scale = 1): WildRow => ({
  id,
  name,
  lv,
  resId: model,
  monsteHead: model,
  monsterVoice: `${model}.mp3`,
  rushTip: '',
  mainType: COMMON,
  isDeadAct: model.endsWith('_nodie') ? 0 : 1,
  scale,
  dongtaiLevel: [gearLevelAt(lv), gearLevelAt(lv) + GEAR_STEP - 1],
  rewards: [
    [droppedMaterials[lv % droppedMaterials.length]!, '1'],
    ...(lv >= MIN_STONE_LEVEL ? [[goods.refineStone, '1']] : []),
  ],
  ...emptyDummyColumns,
});

/**
 * Cells between a group of monsters and other groups, the camp, gates, and the edge of the map. Characters who rest in
 * a camp must see no monster, or they begin to hunt. Only the first camp has monsters nearby, for beginners.
 */
const FREE_CELLS = { group: 11, firstCamp: 14, camp: 19, gate: 9, edge: 7 };

const HOPPERS = { x: 34, y: 18 };

/** Finds random hunting grounds that keep their distance from everything on the map. */
function findGrounds({ id, lv, cols, rows, entry }: Zone, count: number): Cell[] {
  const random = new Random(`${id} grounds`);
  const doors = gates.filter(({ mapId }) => mapId === id).map(({ currX, currY }) => ({ x: currX, y: currY }));
  const grounds = id === 'm1001' ? [HOPPERS] : [];
  /** Returns 0 if there is enough room round a cell, and less if there isn't. */
  const roomAt = (at: Cell) =>
    Math.min(
      0,
      distance(at, entry) - (lv > 1 ? FREE_CELLS.camp : FREE_CELLS.firstCamp),
      ...doors.map((other) => distance(at, other) - FREE_CELLS.gate),
      ...grounds.map((other) => distance(at, other) - FREE_CELLS.group),
    );
  while (grounds.length < count) {
    const places = Array.from({ length: 60 }, () => ({
      x: FREE_CELLS.edge + random.below(cols - 2 * FREE_CELLS.edge),
      y: FREE_CELLS.edge + random.below(rows - 2 * FREE_CELLS.edge),
    }));
    grounds.push(places.reduce((best, place) => (roomAt(place) > roomAt(best) ? place : best)));
  }
  return grounds;
}

const distance = (a: Cell, b: Cell) => Math.hypot(a.x - b.x, a.y - b.y);

/** First number of the monsters in each half of the world. They are numbered in the order of the maps. */
const numbers = { m1: 100_000, m2: 200_000 };

const lairs = zones.flatMap((zone) => {
  const own = kinds[zone.id] ?? [];
  const grounds = findGrounds(zone, own.length);
  return own.map(([name, model, scale], i) => {
    const id = `M${++numbers[zone.id.slice(0, 2) as keyof typeof numbers]}`;
    // The last kind of monster on each map is harder.
    const mainType = i === own.length - 1 ? HARD : COMMON;
    return {
      row: { ...rowOf(id, zone.lv + i, name, model, scale), mainType },
      ground: { id, mapId: zone.id, ...grounds[i]! },
    };
  });
});

/** Monsters of the dungeons. */
const dungeonMonsters = [...allDungeons.values()].flatMap(({ lv, figures, rooms, feastCoins }) =>
  Array.from(figures, ([id, figure]) => {
    const isLord = rooms.some(({ boss }) => boss === id);
    const rush = behaviourOf({ name: figure[0] }).moves.find(({ rushes }) => rushes);
    const rushTip = rush?.skill.name ?? '';
    const row = rowOf(id, lv, ...figure);
    const rewards = isLord && feastCoins ? [feastCoins, ...row.rewards] : row.rewards;
    return { ...row, rewards, mainType: isLord ? LORD : COMMON, rushTip, dongtaiLevel: [] };
  }),
);

/** Bosses of guilds. They drop nothing when they die. */
const guildBosses = [...guildLairs.values()].flatMap(({ lv, figures }) =>
  Array.from(figures, ([id, figure]) => ({
    ...rowOf(id, lv, ...figure),
    mainType: LORD,
    rewards: [],
    dongtaiLevel: [],
  })),
);

export const monsters: readonly WildRow[] = [
  ...lairs.map(({ row }) => row),
  ...dungeonMonsters.filter(({ id }) => id !== BARROW_KING),
  ...guildBosses,
  {
    ...rowOf(BARROW_KING, 15, 'The Barrow King', 'boss_barrow'),
    mainType: LORD,
    rushTip: 'The king is about to charge!',
    rewards: [
      ['I0030004', '3'],
      ['I0020005', '2'],
    ],
  },
  ...companions.map(({ id, figure, tip = '', isLord }) => ({
    ...rowOf(id, 1, ...figure),
    mainType: isLord ? LORD : COMMON,
    rushTip: tip,
    rewards: [],
  })),
  ...dummies.map(({ model, ...dummy }) => ({ ...rowOf(dummy.id, 1, dummy.name, model), ...dummy, rewards: [] })),
  // Pets
  rowOf('P100001', 1, 'Tiger cub', 'wolf_tiger', 0.6),
  rowOf(WOLF, 1, 'Grey wolf', 'wolf_grey', 0.9),
  rowOf('P100002', 1, 'Guardian owl', 'bird_owl', 0.7),
];
addRows<WildRow>(DataFileName.MonsterData, monsters);

/** Returns the row of a monster, also of one that another feature has added. */
export const monsterRow = (id: string): WildRow =>
  (tables.get(DataFileName.MonsterData) as readonly WildRow[]).find((row) => row.id === id)!;

/** Hunting grounds of all monsters. */
export const grounds: readonly GroundRow[] = lairs.map(({ ground }) => ground);

// Both factions find the same monsters.
const common = { index: 0, openLv: 0, monConfig: '', ignore: 0 };
for (const name of [DataFileName.MonsterPointData, DataFileName.MonsterPointDataBuLuo])
  addRows<GroundRow>(
    name,
    grounds.map((ground) => ({ ...ground, ...common })),
  );
