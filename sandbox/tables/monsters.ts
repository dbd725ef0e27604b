import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MonsterRow } from '../../src/core/tables/rows.ts';
import type { CreatureRow } from '../../src/world/things/tables.ts';
import { Random } from '../art/draw/random.ts';
import type { Cell } from '../art/maps/grid.ts';
import { dummies, noDummy } from './dummies.ts';
import { guildLairs } from './dungeons/lairs.ts';
import { called, natureOf } from './dungeons/natures.ts';
import { places } from './dungeons/places.ts';
import { gearLevelAt } from './gear.ts';
import { goods } from './items.ts';
import { addRows, tables } from './tables.ts';
import { gates, type Zone, zones } from './zones.ts';

export interface WildRow extends MonsterRow, CreatureRow {
  lv: number;
  /** Its picture in `images/monsterhead/`. */
  monsteHead: string;
  /** How strong it is: 10001 is common, 10004 a boss. */
  mainType: number;
  /** Levels of the gear that it leaves behind. */
  dongtaiLevel: readonly number[];
}

export const COMMON = 10001;
export const HARD = 10002;
export const LORD = 10004;
/** It fights beside whoever calls it. */
export const WOLF = 'P100003';

export const BARROW_KING = '20006';

/** Where a kind of monster lives. */
export interface GroundRow extends Cell {
  /** The monster. */
  id: string;
  mapId: string;
}

/** Three kinds to a map: the name, the model and, when it isn't 1, the size. */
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

/** What they leave behind, by turns. */
const finds = ['I0030001', 'I0030002', 'I0030003', 'I0030005'];
/** From this level on also what the smith needs. */
const STONES = 8;
/** Gear is good for so many levels. */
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
  rewards: [[finds[lv % finds.length]!, '1'], ...(lv >= STONES ? [[goods.refineStone, '1']] : [])],
  ...noDummy,
});

/**
 * Cells that a group needs between itself and others, the camp where players arrive, and gates. Who rests in the camp
 * must see no monster, or he begins to hunt; only beginners have theirs before the door.
 */
const ROOM = { group: 11, firstCamp: 14, camp: 19, gate: 9, edge: 7 };

const HOPPERS = { x: 34, y: 18 };

/** By chance, but apart from all that is there already. */
function findGrounds({ id, lv, cols, rows, entry }: Zone, count: number): Cell[] {
  const random = new Random(`${id} grounds`);
  const doors = gates.filter(({ mapId }) => mapId === id).map(({ currX, currY }) => ({ x: currX, y: currY }));
  const grounds = id === 'm1001' ? [HOPPERS] : [];
  /** 0 is enough. */
  const roomAt = (at: Cell) =>
    Math.min(
      0,
      distance(at, entry) - (lv > 1 ? ROOM.camp : ROOM.firstCamp),
      ...doors.map((other) => distance(at, other) - ROOM.gate),
      ...grounds.map((other) => distance(at, other) - ROOM.group),
    );
  while (grounds.length < count) {
    const places = Array.from({ length: 60 }, () => ({
      x: ROOM.edge + random.below(cols - 2 * ROOM.edge),
      y: ROOM.edge + random.below(rows - 2 * ROOM.edge),
    }));
    grounds.push(places.reduce((best, place) => (roomAt(place) > roomAt(best) ? place : best)));
  }
  return grounds;
}

const distance = (a: Cell, b: Cell) => Math.hypot(a.x - b.x, a.y - b.y);

/** Monsters are numbered in the order of the maps, for each half of the world. */
const numbers = { m1: 100_000, m2: 200_000 };

const lairs = zones.flatMap((zone) => {
  const own = kinds[zone.id] ?? [];
  const grounds = findGrounds(zone, own.length);
  return own.map(([name, model, scale], i) => {
    const id = `M${++numbers[zone.id.slice(0, 2) as keyof typeof numbers]}`;
    // The last one of each map is harder.
    const mainType = i === own.length - 1 ? HARD : COMMON;
    return {
      row: { ...rowOf(id, zone.lv + i, name, model, scale), mainType },
      ground: { id, mapId: zone.id, ...grounds[i]! },
    };
  });
});

/** Who lives in dungeons. */
const inmates = [...places.values()].flatMap(({ lv, figures, rooms, feastCoins }) =>
  Array.from(figures, ([id, figure]) => {
    const isLord = rooms.some(({ boss }) => boss === id);
    const rush = natureOf({ name: figure[0] }).moves.find(({ rushes }) => rushes);
    const rushTip = rush?.skill.name ?? '';
    const row = rowOf(id, lv, ...figure);
    const rewards = isLord && feastCoins ? [feastCoins, ...row.rewards] : row.rewards;
    return { ...row, rewards, mainType: isLord ? LORD : COMMON, rushTip, dongtaiLevel: [] };
  }),
);

/** The bosses of guilds leave nothing where they stand. */
const quarry = [...guildLairs.values()].flatMap(({ lv, figures }) =>
  Array.from(figures, ([id, figure]) => ({
    ...rowOf(id, lv, ...figure),
    mainType: LORD,
    rewards: [],
    dongtaiLevel: [],
  })),
);

export const monsters: readonly WildRow[] = [
  ...lairs.map(({ row }) => row),
  ...inmates.filter(({ id }) => id !== BARROW_KING),
  ...quarry,
  {
    ...rowOf(BARROW_KING, 15, 'The Barrow King', 'boss_barrow'),
    mainType: LORD,
    rushTip: 'The king is about to charge!',
    rewards: [
      ['I0030004', '3'],
      ['I0020005', '2'],
    ],
  },
  ...called.map(({ id, figure, tip = '', isLord }) => ({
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

/** Also of those whom other features have added. */
export const monsterRow = (id: string): WildRow =>
  (tables.get(DataFileName.MonsterData) as readonly WildRow[]).find((row) => row.id === id)!;

/** Where herds live. */
export const grounds: readonly GroundRow[] = lairs.map(({ ground }) => ground);

// Both factions find the same monsters.
const common = { index: 0, openLv: 0, monConfig: '', ignore: 0 };
for (const name of [DataFileName.MonsterPointData, DataFileName.MonsterPointDataBuLuo])
  addRows<GroundRow>(
    name,
    grounds.map((ground) => ({ ...ground, ...common })),
  );
