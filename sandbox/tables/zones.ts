import { isDungeon } from '../../src/core/constants/maps.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { gardenMapIds } from '../../src/team/realm/garden.ts';
import type { TransferRow, ZoneRow } from '../../src/world/maps/map-tables.ts';
import { Random } from '../art/draw/random.ts';
import type { CampName } from '../art/maps/camps.ts';
import type { DecorName } from '../art/maps/decor.ts';
import type { Cell } from '../art/maps/grid.ts';
import type { Floor } from '../art/maps/map-plan.ts';
import type { MoodName } from '../art/maps/moods.ts';
import type { Landmark } from '../art/maps/valley/layout.ts';
import { landmarks } from './battlegrounds.ts';
import { YARD } from './dummies.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { guildLairs } from './dungeons/lairs.ts';
import { sweepingOf } from './dungeons/sweeping.ts';
import { village } from './feasts/village.ts';
import { realmGrounds } from './illusion-grounds.ts';
import { addRows } from './tables.ts';

/** Values of the column `special`, by kind of zone. */
const HEROIC = 1;
const REALM = 8;
const GUILD_BOSS = 5;
const EVENT_BOSS = 7;
const GARDEN = 9;

interface ZoneOptions {
  cols?: number;
  rows?: number;
  /** Cell where players arrive. */
  entry?: Cell;
  /** Kind of camp round the entry. Neighbouring zones have different ones. */
  camp?: CampName;
  /** Rooms of a dungeon, between walls of rock. */
  rooms?: readonly Floor[];
  /** Furniture of the rooms. */
  decor?: DecorName;
  /** Map whose pictures the zone uses. Default: its own. */
  resId?: string;
  /** Cell of the zone's only gate. */
  door?: Cell;
  /** The zone has houses, and no monsters. */
  town?: true;
  landmarks?: readonly Landmark[];
  /** Players may fight each other outside the camp. */
  pvp?: true;
  isAuto?: number;
  /** Kind of the zone: one of the values above. */
  special?: number;
  /** Version of the map file. */
  version?: number;
}

/** Builds a zone. Missing options follow from the id. */
function buildZone(id: string, name: string, lv: number, mood: MoodName, options: ZoneOptions = {}) {
  const random = new Random(`${id} size`);
  const { cols = 52 + random.below(33), rows = 42 + random.below(23) } = options;
  const entry = {
    x: Math.round(cols * random.between(0.4, 0.6)),
    y: Math.round(rows * random.between(0.4, 0.6)),
  };
  return { id, name, lv, mood, entry, isAuto: 0, special: 0, ...options, cols, rows };
}
export type Zone = ReturnType<typeof buildZone>;

/** Options of the garden, where the mirrors of the realm stand. */
const garden = {
  cols: 36,
  rows: 31,
  entry: { x: 16, y: 18 },
  door: { x: 17, y: 25 },
  camp: 'garden',
  isAuto: -1,
} as const;

const firstZone = { cols: 50, rows: 40, entry: { x: 18, y: 17 } };

/** All zones that have a map. The ids of zones where players are among themselves begin with "f". */
export const zones: readonly Zone[] = [
  buildZone('m1001', 'Marshbrook', 1, 'meadow', firstZone),
  buildZone('m1002', 'Cogwell', 8, 'meadow', { camp: 'market', cols: 60, rows: 50 }),
  buildZone('m1003', 'Oakhollow', 20, 'autumn', { camp: 'wagons' }),
  buildZone('m1004', 'Saltquay', 12, 'coast', { town: true, isAuto: -1 }),
  buildZone('m1005', 'Amberfield', 16, 'autumn', { camp: 'pavilion' }),
  buildZone('m1006', 'Thornmoor', 25, 'moor', { camp: 'tower' }),
  buildZone('m1007', 'Glasspeak', 30, 'snow', { camp: 'yurts' }),
  buildZone('m1008', 'Dustreach', 35, 'desert', { camp: 'pavilion' }),
  buildZone('m1009', 'Mirefen', 40, 'marsh', { camp: 'tower' }),
  buildZone('m1010', 'Ashen Steps', 45, 'ash', { camp: 'tents' }),
  buildZone('m1011', 'Frostmere', 50, 'snow', { camp: 'market', pvp: true }),
  buildZone('m1012', 'Starfall Rim', 55, 'starlight', { camp: 'pavilion', cols: 120, rows: 90, pvp: true }),
  buildZone('m2001', 'Redmesa', 1, 'mesa', { ...firstZone, camp: 'yurts' }),
  buildZone('m2002', 'Windgrass', 8, 'steppe', { camp: 'wagons' }),
  buildZone('m2003', 'Drumrock', 14, 'mesa', { camp: 'tower' }),
  buildZone('m2004', 'Kelpshore', 20, 'coast', { camp: 'market' }),
  buildZone('m2005', 'Sunspire', 26, 'desert', { camp: 'wagons' }),
  buildZone('m2006', 'Hollowdeep', 32, 'glimmer', { camp: 'tents' }),
  ...gardenMapIds.map((id) => buildZone(id, 'The Garden', 18, 'meadow', garden)),
  ...Array.from(allDungeons.values(), (place) => {
    const { id, name, lv, mood, decor, isHeroic, isRealm, resId, cols, rows, entry, floors } = place;
    const special = isRealm ? REALM : isHeroic ? HEROIC : 0;
    return buildZone(id, name, lv, mood, { resId, cols, rows, entry, rooms: floors, decor, isAuto: 1, special });
  }),
  ...Array.from(guildLairs.values(), ({ id, name, lv, mood, decor, cols, rows, entry, floors }) =>
    buildZone(id, name, lv, mood, { cols, rows, entry, rooms: floors, decor, isAuto: 1, special: GUILD_BOSS }),
  ),
  buildZone(village.id, village.name, village.lv, village.mood, {
    cols: village.cols,
    rows: village.rows,
    entry: village.entry,
    rooms: village.floors,
    decor: village.decor,
    isAuto: 1,
    special: EVENT_BOSS,
  }),
  buildZone(YARD.id, 'The Yard', 1, 'meadow', { ...YARD, camp: 'yard' }),
  ...[...realmGrounds.values()].map(({ id, name, mood, decor, cols, rows, entry, floors }) =>
    buildZone(id, name, 18, mood, { cols, rows, entry, rooms: floors, decor, isAuto: 1, special: GARDEN }),
  ),
  buildZone('fpk1001', 'The Ring', 20, 'desert', {
    camp: 'ring',
    cols: 14,
    rows: 27,
    entry: { x: 7, y: 13 },
    isAuto: -1,
  }),
  buildZone('fmxzc1001', 'Zeriva Valley', 40, 'meadow', {
    camp: 'valley',
    cols: 60,
    rows: 50,
    entry: { x: 30, y: 28 },
    landmarks,
    special: 14,
  }),
];

const OPPOSITE = { north: 'south', east: 'west', south: 'north', west: 'east' } as const;
type Side = keyof typeof OPPOSITE;

/**
 * Roads between the zones. They form no ring, as the search for a path takes the first road that leads to the target,
 * not the shortest.
 */
const roads: readonly (readonly [from: string, side: Side, to: string])[] = [
  ['m1001', 'east', 'm1002'],
  ['m1001', 'south', 'm1004'],
  ['m1002', 'north', 'm1003'],
  ['m1004', 'east', 'm1005'],
  ['m1003', 'east', 'm1006'],
  ['m1006', 'east', 'm1007'],
  ['m1007', 'north', 'm1008'],
  ['m1008', 'east', 'm1009'],
  ['m1009', 'north', 'm1010'],
  ['m1010', 'west', 'm1011'],
  ['m1011', 'north', 'm1012'],
  ['m2001', 'east', 'm2002'],
  ['m2002', 'south', 'm2003'],
  ['m2003', 'east', 'm2004'],
  ['m2004', 'north', 'm2005'],
  ['m2005', 'east', 'm2006'],
  ['m2006', 'east', 'm1008'],
  ['m1002', 'east', 'm1101'],
  ['m2002', 'east', 'm2101'],
];

/** Cells between a gate and the edge of the map, so that players who arrive have room in front of the gate. */
const GATE_MARGIN = 4;

function buildGate(mapId: string, side: Side, targetId: string): TransferRow {
  const { cols, rows, door } = zones.find(({ id }) => id === mapId)!;
  const random = new Random(`${mapId} ${side}`);
  const along = (cells: number) => Math.round(cells * random.between(0.32, 0.68));
  const { x, y } =
    door ??
    {
      north: { x: along(cols), y: GATE_MARGIN },
      east: { x: cols - 1 - GATE_MARGIN, y: along(rows) },
      south: { x: along(cols), y: rows - 1 - GATE_MARGIN },
      west: { x: GATE_MARGIN, y: along(rows) },
    }[side];
  return { id: `${mapId}_${targetId}`, mapId, currX: x, currY: y, targetId, ignore: 0 };
}

export const gates: readonly TransferRow[] = roads.flatMap(([from, side, to]) => [
  buildGate(from, side, to),
  buildGate(to, OPPOSITE[side], from),
]);

addRows<ZoneRow>(DataFileName.MapConfig, [
  ...zones.map(({ id, name, lv, isAuto, special, pvp, entry, resId = id.replace('m', '') }) => ({
    id,
    name,
    resId,
    bgsound: `music_${name.toLowerCase().replaceAll(' ', '_')}.mp3`,
    lv,
    ignore: 0,
    isAuto,
    special,
    pvp: Number(pvp ?? false),
    zhuanZhongZu: Number(!isDungeon(id)),
    inPoints: [entry.x, entry.y],
    ...sweepingOf(id),
  })),
  // Zone without map files.
  {
    id: 'f1009',
    name: 'Nowhere',
    resId: 'missing_map',
    bgsound: '',
    lv: 1,
    ignore: 1,
    isAuto: 0,
    special: 0,
    pvp: 0,
    zhuanZhongZu: 0,
    inPoints: [10, 10],
    ...sweepingOf('f1009'),
  },
]);
addRows<TransferRow>(DataFileName.MapTransferData, gates);
