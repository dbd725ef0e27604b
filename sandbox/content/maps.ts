import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { readMapFile } from '../../src/world/grid/map-file.ts';
import type { MapGrid } from '../../src/world/grid/map-grid.ts';
import type { ZoneRow } from '../../src/world/maps/map-tables.ts';
import { exhibitMap } from '../art/maps/exhibits.ts';
import { TILE_SIZE } from '../art/maps/file.ts';
import { CELL, centre } from '../art/maps/grid.ts';
import { drawMap, type MapArt } from '../art/maps/map.ts';
import type { MapPlan } from '../art/maps/map-plan.ts';
import { moodNames } from '../art/maps/moods.ts';
import { viewpoints } from '../art/maps/realm/layout.ts';
import { loadFolder } from '../load-folder.ts';
import { tables } from '../tables/tables.ts';
import { gates, zones } from '../tables/zones.ts';
import type { DrawnFiles } from './artists.ts';

/** Width of a map's small picture in pixels. */
const SMALL_MAP_WIDTH = 256;
const BLURRED_MAP = { scale: 1 / 8, blur: 2 };
/** Pixels of a map that a player sees at once. */
const SCREEN_SIZE = { width: 750, height: 1334 };
/** Number of laid out maps that a drawing process keeps in memory. They are large. */
const MAX_KEPT_MAPS = 2;

/** Data with which a drawing process draws a part of a map. */
interface Brief {
  plan: MapPlan;
  part: 'file' | 'small' | 'blurred' | readonly [row: number, col: number];
}

/** Row of any table that names a cell of a map. */
interface RowWithCell {
  name?: string;
  id?: string;
  mapId?: string;
  initX?: number;
  initY?: number;
  /** Map and cell in one column. */
  zuobiao?: readonly [mapId: string, x: string | number, y: string | number];
}

/** Cell where players arrive who come through a gate: two cells in front of the gate that leads back. */
export const arrivalCell = ({ currX, currY }: { currX: number; currY: number }) => ({ x: currX, y: currY + 2 });

/** Plan from which a map is drawn: its row in the tables, and all cells that players must be able to reach. */
export function mapPlan(mapId: string): MapPlan | undefined {
  const zone = zones.find(({ id }) => id === mapId);
  if (!zone) return undefined;
  const { id, cols, rows, entry, mood, rooms, decor, town, camp, pvp, version, landmarks } = zone;
  const own = gates.filter((gate) => gate.mapId === mapId);
  return {
    id,
    cols,
    rows,
    entry,
    mood,
    rooms,
    decor,
    town,
    camp,
    pvp,
    version,
    landmarks,
    gates: own.map(({ currX, currY }) => ({ x: currX, y: currY })),
    places: [
      ...own.map((gate) => ({ name: `the arrival from ${gate.targetId}`, ...arrivalCell(gate) })),
      ...placesOn(mapId),
      ...(camp === 'garden' ? viewpoints : []),
      ...(landmarks?.map(({ group, x, y }) => ({ name: group, x, y })) ?? []),
    ],
  };
}

interface Place {
  on: string;
  name: string;
  x: number;
  y: number;
}

/** Cells named in each table, cached because every map needs them. A table that gets new rows is a new array. */
const placesByTable = new WeakMap<readonly object[], readonly Place[]>();

function placesIn(table: readonly RowWithCell[]): readonly Place[] {
  const places =
    placesByTable.get(table) ??
    table.flatMap(({ name, id, mapId, initX, initY, zuobiao }) => {
      const [on, x, y] = zuobiao ?? [mapId, initX, initY];
      const isPlace = on !== undefined && x !== undefined && y !== undefined;
      return isPlace ? { on, name: name ?? id ?? 'a place', x: +x, y: +y } : [];
    });
  placesByTable.set(table, places);
  return places;
}

const placesOn = (map: string) =>
  [...tables.values()]
    .flatMap((table) => placesIn(table as readonly RowWithCell[]))
    .flatMap(({ on, ...place }) => (on === map ? place : []));

const zoneRows = () => (tables.get(DataFileName.MapConfig) ?? []) as readonly ZoneRow[];

/**
 * Data for drawing a file of a map, such as `1001_m.jpg` or `1001/3_4.jpg`. `undefined` if there is no such map or
 * tile.
 */
export function briefMap(name: string, file: string): string | undefined {
  const [, resId, blurred, row, col] = /^(\w+?)(?:(_m)|\/(\d+)_(\d+))?$/.exec(name) ?? [];
  const mood = moodNames.find((one) => resId === `exhibits_${one}`);
  const plan = mood ? exhibitMap(mood) : mapPlan(zoneRows().find((zone) => zone.resId === resId)?.id ?? '');
  if (!plan || Number(row) * TILE_SIZE >= plan.rows * CELL || Number(col) * TILE_SIZE >= plan.cols * CELL)
    return undefined;
  let part: Brief['part'] = file === 'bin' ? 'file' : 'small';
  if (blurred) part = 'blurred';
  if (row) part = [Number(row), Number(col)];
  return JSON.stringify({ plan, part } satisfies Brief);
}

/** Cells of the maps that are drawn so far, by map id. */
export const grids = new Map<string, MapGrid>();

const storeGrid = (mapId: string, file: Uint8Array): unknown =>
  grids.set(mapId, readMapFile(Uint8Array.from(file).buffer).grid);

/** Lays out the cells of a map at once, if they aren't drawn yet. Takes a moment for a small map. */
export function ensureGrid(mapId: string): void {
  const plan = mapPlan(mapId);
  if (plan && !grids.has(mapId)) storeGrid(mapId, layOut(plan).file);
}

type DrawFile = (path: string) => Promise<DrawnFiles>;

/** Draws the cells and the blurred picture of every map in advance, one after the other. */
export async function drawMapsAhead(draw: DrawFile): Promise<void> {
  for (const { id, resId } of await drawnZones())
    try {
      await storeDrawnGrid(id, draw(cellsPath(resId)));
      await draw(`remote_res/images/maps/${resId}_m.jpg`);
    } catch (error) {
      console.error((error as Error).message);
    }
}

/** Draws the cells of all maps in parallel, for a server without a client. */
export async function drawAllCells(draw: DrawFile): Promise<void> {
  const files = (await drawnZones()).map(({ id, resId }) => ({ id, file: draw(cellsPath(resId)) }));
  // Stored in the order of the zones, whichever is drawn first.
  for (const { id, file } of files) await storeDrawnGrid(id, file);
}

const cellsPath = (resId: string) => `remote_res/config/${resId}.bin`;

const storeDrawnGrid = async (id: string, file: Promise<DrawnFiles>) => storeGrid(id, (await file).bin as Uint8Array);

async function drawnZones(): Promise<readonly ZoneRow[]> {
  // The features' files add what stands on the maps to the tables.
  for (const folder of ['tables', 'game']) await loadFolder(folder);
  return zoneRows().filter(({ id }) => mapPlan(id));
}

/** Draws the sharp tiles round the entry of every map in advance, beginning with the maps of the lowest levels. */
export async function drawEntryTilesAhead(draw: DrawFile): Promise<void> {
  for (const { id, resId } of zoneRows().toSorted((a, b) => a.lv - b.lv))
    for (const tile of entryTiles(mapPlan(id))) await draw(`remote_res/images/maps/${resId}/${tile}.jpg`);
}

/** Tiles that the client requests round the entry of a map: those in view, and one more on each side. */
function entryTiles(plan?: MapPlan): string[] {
  if (!plan) return [];
  const span = (cell: number, view: number, cells: number) => {
    const first = Math.max(0, Math.floor((centre(cell) - view / 2) / TILE_SIZE) - 1);
    const last = Math.min(
      Math.ceil((cells * CELL) / TILE_SIZE) - 1,
      Math.floor((centre(cell) + view / 2) / TILE_SIZE) + 1,
    );
    return Array.from({ length: last - first + 1 }, (_, i) => first + i);
  };
  const columns = span(plan.entry.x, SCREEN_SIZE.width, plan.cols);
  return span(plan.entry.y, SCREEN_SIZE.height, plan.rows).flatMap((row) =>
    columns.map((column) => `${row}_${column}`),
  );
}

const mapCache = new Map<string, MapArt>();

export function drawMapPart(brief: string): DrawnFiles {
  const { plan, part }: Brief = JSON.parse(brief);
  const map = layOut(plan);
  if (part === 'file') return { bin: map.file };
  if (part === 'small') return { jpg: map.picture(SMALL_MAP_WIDTH / (plan.cols * CELL)) };
  if (part === 'blurred') return { jpg: map.picture(BLURRED_MAP.scale, BLURRED_MAP.blur) };
  return { jpg: map.tile(...part) };
}

function layOut(plan: MapPlan): MapArt {
  const key = JSON.stringify(plan);
  const map = mapCache.get(key) ?? drawMap(plan);
  mapCache.delete(key);
  mapCache.set(key, map);
  if (mapCache.size > MAX_KEPT_MAPS) mapCache.delete(mapCache.keys().next().value!);
  return map;
}
