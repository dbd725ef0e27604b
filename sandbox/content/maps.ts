import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { readMapFile } from '../../src/world/grid/map-file.ts';
import type { MapGrid } from '../../src/world/grid/map-grid.ts';
import type { ZoneRow } from '../../src/world/maps/map-tables.ts';
import { exhibition } from '../art/maps/exhibits.ts';
import { TILE } from '../art/maps/file.ts';
import { CELL, centre } from '../art/maps/grid.ts';
import { drawMap, type MapArt } from '../art/maps/map.ts';
import type { MapPlan } from '../art/maps/map-plan.ts';
import { moodNames } from '../art/maps/moods.ts';
import { viewpoints } from '../art/maps/realm/layout.ts';
import { loadFolder } from '../load-folder.ts';
import { tables } from '../tables/tables.ts';
import { gates, zones } from '../tables/zones.ts';
import type { Files } from './artists.ts';

/** Width of the small picture. */
const SMALL = 256;
const BLURRED = { scale: 1 / 8, blur: 2 };
/** What a player sees of a map at once. */
const SCREEN = { width: 750, height: 1334 };
/** Laid out maps are large: a thread keeps only the last ones. */
const KEPT = 2;

/** What a thread needs to know to draw a part of a map. */
interface Brief {
  plan: MapPlan;
  part: 'file' | 'small' | 'blurred' | readonly [row: number, col: number];
}

/** Any row that names a cell of a map, whatever its table is about. */
interface Placed {
  name?: string;
  id?: string;
  mapId?: string;
  initX?: number;
  initY?: number;
  /** The map and the cell in one. */
  zuobiao?: readonly [mapId: string, x: string | number, y: string | number];
}

/** Where players arrive who come through a gate: two cells in front of the one that leads back. */
export const frontOf = ({ currX, currY }: { currX: number; currY: number }) => ({ x: currX, y: currY + 2 });

/** A map as the tables describe it, with all that must be reached on it. */
export function planOf(mapId: string): MapPlan | undefined {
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
      ...own.map((gate) => ({ name: `the arrival from ${gate.targetId}`, ...frontOf(gate) })),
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

/** What the rows of a table put somewhere: one map after the other asks for it. Rows that are added make a new list. */
const known = new WeakMap<readonly object[], readonly Place[]>();

function placesIn(table: readonly Placed[]): readonly Place[] {
  const places =
    known.get(table) ??
    table.flatMap(({ name, id, mapId, initX, initY, zuobiao }) => {
      const [on, x, y] = zuobiao ?? [mapId, initX, initY];
      const isPlace = on !== undefined && x !== undefined && y !== undefined;
      return isPlace ? { on, name: name ?? id ?? 'a place', x: +x, y: +y } : [];
    });
  known.set(table, places);
  return places;
}

const placesOn = (map: string) =>
  [...tables.values()]
    .flatMap((table) => placesIn(table as readonly Placed[]))
    .flatMap(({ on, ...place }) => (on === map ? place : []));

const zoneRows = () => (tables.get(DataFileName.MapConfig) ?? []) as readonly ZoneRow[];

/** Finds out what a file of a map shows, such as `1001_m.jpg` or `1001/3_4.jpg`. Nothing when there is no such map or tile. */
export function briefMap(name: string, file: string): string | undefined {
  const [, resId, blurred, row, col] = /^(\w+?)(?:(_m)|\/(\d+)_(\d+))?$/.exec(name) ?? [];
  const mood = moodNames.find((one) => resId === `exhibits_${one}`);
  const plan = mood ? exhibition(mood) : planOf(zoneRows().find((zone) => zone.resId === resId)?.id ?? '');
  if (!plan || Number(row) * TILE >= plan.rows * CELL || Number(col) * TILE >= plan.cols * CELL) return undefined;
  let part: Brief['part'] = file === 'bin' ? 'file' : 'small';
  if (blurred) part = 'blurred';
  if (row) part = [Number(row), Number(col)];
  return JSON.stringify({ plan, part } satisfies Brief);
}

/** The cells of the maps, as far as they are drawn. */
export const grids = new Map<string, MapGrid>();

const keepCells = (mapId: string, file: Uint8Array): unknown =>
  grids.set(mapId, readMapFile(Uint8Array.from(file).buffer).grid);

/** Somebody can't wait until it is their turn. Those of a small map take a moment. */
export function layCells(mapId: string): void {
  const plan = planOf(mapId);
  if (plan && !grids.has(mapId)) keepCells(mapId, layOut(plan).file);
}

type DrawFile = (path: string) => Promise<Files>;

/** Draws the cells and the blurred picture of each map, one after the other, before somebody waits for them. */
export async function drawMapsAhead(draw: DrawFile): Promise<void> {
  for (const { id, resId } of await drawnZones())
    try {
      await layMap(id, draw(cellsOf(resId)));
      await draw(`remote_res/images/maps/${resId}_m.jpg`);
    } catch (error) {
      console.error((error as Error).message);
    }
}

/** Draws the cells of all maps at the same time, where nobody will see a picture. */
export async function drawAllCells(draw: DrawFile): Promise<void> {
  const files = (await drawnZones()).map(({ id, resId }) => ({ id, file: draw(cellsOf(resId)) }));
  // In their order, whichever comes first.
  for (const { id, file } of files) await layMap(id, file);
}

const cellsOf = (resId: string) => `remote_res/config/${resId}.bin`;

const layMap = async (id: string, file: Promise<Files>) => keepCells(id, (await file).bin as Uint8Array);

async function drawnZones(): Promise<readonly ZoneRow[]> {
  // The features say what stands on the maps.
  for (const folder of ['tables', 'game']) await loadFolder(folder);
  return zoneRows().filter(({ id }) => planOf(id));
}

/** Draws what a player sees sharply as soon as he arrives, beginning with the maps of the lowest levels. */
export async function drawEntriesAhead(draw: DrawFile): Promise<void> {
  for (const { id, resId } of zoneRows().toSorted((a, b) => a.lv - b.lv))
    for (const tile of tilesRound(planOf(id))) await draw(`remote_res/images/maps/${resId}/${tile}.jpg`);
}

/** Those that the client asks for round the entry of a map: in view, and one more on each side. */
function tilesRound(plan?: MapPlan): string[] {
  if (!plan) return [];
  const span = (cell: number, view: number, cells: number) => {
    const first = Math.max(0, Math.floor((centre(cell) - view / 2) / TILE) - 1);
    const last = Math.min(Math.ceil((cells * CELL) / TILE) - 1, Math.floor((centre(cell) + view / 2) / TILE) + 1);
    return Array.from({ length: last - first + 1 }, (_, i) => first + i);
  };
  const columns = span(plan.entry.x, SCREEN.width, plan.cols);
  return span(plan.entry.y, SCREEN.height, plan.rows).flatMap((row) => columns.map((column) => `${row}_${column}`));
}

const laidOut = new Map<string, MapArt>();

export function drawMapPart(brief: string): Files {
  const { plan, part }: Brief = JSON.parse(brief);
  const map = layOut(plan);
  if (part === 'file') return { bin: map.file };
  if (part === 'small') return { jpg: map.picture(SMALL / (plan.cols * CELL)) };
  if (part === 'blurred') return { jpg: map.picture(BLURRED.scale, BLURRED.blur) };
  return { jpg: map.tile(...part) };
}

function layOut(plan: MapPlan): MapArt {
  const key = JSON.stringify(plan);
  const map = laidOut.get(key) ?? drawMap(plan);
  laidOut.delete(key);
  laidOut.set(key, map);
  if (laidOut.size > KEPT) laidOut.delete(laidOut.keys().next().value!);
  return map;
}
