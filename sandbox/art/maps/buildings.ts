import { CAMPS } from './camps.ts';
import { type Cell, centre } from './grid.ts';
import { hidesNeededCell } from './hiding.ts';
import { coverCell, type Site } from './planting.ts';
import { type Thing, type ThingName, thingKind } from './things.ts';
import { groups } from './valley/layout.ts';

/** Cells where houses can stand, relative to the middle of a town. Houses on a road are left out. */
const HOUSE_OFFSETS = [
  [-10, -5],
  [-4, -8],
  [3, -8],
  [9, -5],
  [-11, 2],
  [10, 2],
  [-8, 8],
  [-2, 10],
  [4, 9],
  [10, 8],
] as const;

const RUIN_THINGS = [
  ['column', -3, -1],
  ['broken', -1, -2],
  ['column', 1, -2],
  ['broken', 3, -1],
  ['stump', -3, 2],
  ['column', 3, 2],
] as const;

/** Cells by which a tent moves aside if a road leads through its place. */
const TENT_SHIFTS = [0, -1, 1, -2, 2, -3, 3];

/**
 * Returns the camp, the ruins and the gates of a map. Things that would stand on or before a cell that must stay free
 * are left out.
 */
export function placeBuildings(site: Site): Thing[] {
  const { plan, moodName, ground } = site;
  const { entry, gates, places = [], rooms, town, camp = 'tents', cols, landmarks } = plan;
  const things: Thing[] = [];
  const needed = [entry, ...gates, ...places];
  const isNeeded = (x: number, y: number) => needed.some((cell) => cell.x === x && cell.y === y);
  const put = (kind: ThingName, x: number, y: number, mirrored = false) =>
    things.push({ kind, x, y, size: 1, variant: 0, mirrored });
  const stand = (kind: ThingName, at: Cell, dx: number, dy: number, width = 1, height = 1) => {
    const left = at.x + Math.round(dx - (width - 1) / 2);
    const bottom = at.y + dy;
    const inTheWay = ({ x, y }: Cell) => x >= left - 1 && x <= left + width && y > bottom - height && y <= bottom;
    const thing = { kind, x: centre(at.x + dx), y: centre(bottom) + 26, size: 1, variant: 0, mirrored: false };
    if (needed.some(inTheWay) || hidesNeededCell(moodName, thing, isNeeded)) return;
    things.push(thing);
    for (let y = 0; y < height; y++) for (let x = 0; x < width; x++) coverCell(site, left + x, bottom - y, 'built');
  };
  /** Whether a tent can stand there: no road may end at its back, and tents may not overlap. */
  const isGood = (x: number, y: number, width: number, height: number) => {
    const row = Array.from({ length: width }, (_, i) => entry.x + Math.round(x - (width - 1) / 2) + i);
    const bottom = entry.y + y;
    return row.every(
      (column) =>
        ground.road.at(centre(column), centre(bottom - height)) < 0.4 &&
        site.covers[site.grid.index(column, bottom)] !== 'built',
    );
  };
  if (town) {
    stand('well', entry, 0, -2);
    stand('crates', entry, 4, -1);
    stand('banner', entry, -4, -2);
    for (const [i, [dx, dy]] of HOUSE_OFFSETS.entries()) {
      const at = { x: entry.x + dx, y: entry.y + dy };
      const isOnRoad = [-2, -1, 0, 1, 2].some((aside) =>
        [-1, 0, 1].some((down) => ground.road.at(centre(at.x + aside), centre(at.y + down)) > 0.4),
      );
      if (!isOnRoad) stand(i % 2 ? 'hall' : 'house', at, 0, 0, 4, 2);
    }
  } else if (!rooms) {
    for (const [kind, x, y, width = 1, height = 1] of CAMPS[camp]) {
      const aside = width > 1 ? TENT_SHIFTS.find((cells) => isGood(x + cells, y, width, height)) : 0;
      stand(kind, entry, x + (aside ?? 0), y, width, height);
    }
  }
  for (const landmark of landmarks ?? []) {
    for (const [kind, x, y, width, height] of groups[landmark.group]) {
      if (thingKind(kind).isFlat) put(kind, centre(landmark.x + x), centre(landmark.y + y));
      else stand(kind, landmark, x, y, width, height);
    }
  }
  for (const sight of landmarks ? [] : ground.sights) {
    put('paving', centre(sight.x), centre(sight.y));
    for (const [kind, dx, dy] of RUIN_THINGS) stand(kind, sight, dx, dy);
  }
  for (const gate of gates) {
    put('gate', centre(gate.x), centre(gate.y) - 1);
    for (const side of [-1, 1]) {
      put('horn', centre(gate.x + side * 1.2), centre(gate.y) - 34, side > 0);
      coverCell(site, gate.x + side, gate.y - 1, 'built');
    }
    stand('sign', gate, gate.x < cols / 2 ? 2 : -2, -1);
  }
  return things;
}
