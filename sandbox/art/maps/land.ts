import { Random } from '../draw/random.ts';
import { Field } from './field.ts';
import { CELL, type Cell, centre, Grid } from './grid.ts';
import { FACE, type GroundPlan, planGround } from './ground-plan.ts';
import type { MapPlan } from './map-plan.ts';
import { MOODS, type Mood, type MoodName, moodOf } from './moods.ts';
import { kindOf, type Thing, type ThingName } from './things.ts';

const CAMP_RADIUS = 10;
export const AREA = { camp: 0, wilds: 1 };

export interface Land {
  plan: MapPlan;
  moodName: MoodName;
  mood: Mood;
  ground: GroundPlan;
  grid: Grid;
  /** From back to front. */
  things: readonly Thing[];
}

/** Why a cell is blocked decides what stands on it. */
type Cover = 'wood' | 'single' | 'ground' | 'built';
type Covers = (Cover | undefined)[];

/** Grid and scenery from the same shapes, so that what looks solid is solid. */
export function makeLand(plan: MapPlan): Land {
  const random = new Random(plan.id);
  const moodName = plan.mood ?? random.pick(Object.keys(MOODS) as MoodName[]);
  const mood = moodOf(moodName);
  const ground = planGround(plan, mood);
  const grid = new Grid(plan.cols, plan.rows);
  const covers: Covers = [];
  const cover = (x: number, y: number, kind: Cover) => {
    if (!grid.has(x, y)) return;
    grid.block(x, y);
    covers[grid.index(x, y)] = kind;
  };
  blockGround(grid, ground, cover);
  plantWoods(plan, mood, grid, ground, random, cover);
  const things = [...plants(grid, covers, ground, mood, random, plan), ...buildings(plan, ground, cover)].sort(
    (a, b) => a.y - b.y,
  );
  hideBehind(things, grid, covers, ground);
  for (const { x, y } of grid.all()) {
    const inCamp = Math.hypot(x - plan.entry.x, y - plan.entry.y) < CAMP_RADIUS;
    grid.setArea(x, y, inCamp ? AREA.camp : AREA.wilds);
  }
  check(plan, grid);
  return { plan, moodName, mood, ground, grid, things };
}

type CoverCell = (x: number, y: number, kind: Cover) => void;

/** Water, raised ground and its face: a cell is solid when two of five points in it are. */
function blockGround(grid: Grid, { water, high }: GroundPlan, cover: CoverCell): void {
  for (const { x, y } of grid.all()) {
    const solid = [
      [0, 0],
      [-18, -16],
      [18, -16],
      [-18, 16],
      [18, 16],
    ].filter(([dx, dy]) => {
      const [px, py] = [centre(x) + dx!, centre(y) + dy!];
      return water.at(px, py) > 0.5 || high.at(px, py) > 0.5 || high.at(px, py - FACE) > 0.5;
    });
    if (solid.length >= 2) cover(x, y, 'ground');
  }
}

/** A thick edge, groves, single plants; and whatever can't be reached. */
function plantWoods(
  { id, cols, rows, entry, rooms }: MapPlan,
  mood: Mood,
  grid: Grid,
  { open }: GroundPlan,
  random: Random,
  cover: CoverCell,
): void {
  const groves = Field.noise(cols, rows, `${id} groves`, [
    [35, 1],
    [13, 0.5],
  ]);
  for (const { x, y } of grid.all()) {
    const single = random.chance(0.035);
    if (!grid.isFree(x, y)) continue;
    const grove = groves.values[grid.index(x, y)]!;
    const edge = Math.min(x, y, cols - 1 - x, rows - 1 - y);
    if (edge < 1) cover(x, y, 'wood');
    else if (open(x, y)) continue;
    else if (!rooms && (edge < 2.6 + grove * 1.4 || grove > mood.grove)) cover(x, y, 'wood');
    else if (single) cover(x, y, 'single');
  }
  const reached = grid.reachableFrom(entry);
  for (const { x, y } of grid.all()) if (grid.isFree(x, y) && !reached(x, y)) cover(x, y, 'wood');
}

/** What stands on the blocked cells. */
function plants(
  grid: Grid,
  covers: Covers,
  { open, water, high }: GroundPlan,
  mood: Mood,
  random: Random,
  { entry, gates }: MapPlan,
): Thing[] {
  const things: Thing[] = [];
  const put = (kind: ThingName, x: number, y: number, size = 1) => {
    const variants = kindOf(kind).variants ?? 1;
    things.push({ kind, x, y, size, variant: random.below(variants), mirrored: variants < 9 && random.chance(0.5) });
  };
  const solid = (x: number, y: number) => !grid.isFree(x, y);
  const inSight = [...gates.map((gate) => ({ ...gate, radius: 4 })), { ...entry, radius: 6 }];
  const wouldHide = (x: number, y: number) =>
    [0, 1, 2, 3].some((up) => inSight.some((sight) => Math.hypot(x - sight.x, y - up - sight.y) < sight.radius));

  const wood = (x: number, y: number, px: number, py: number, size: number) => {
    const between = (x + y) % 2 === 1 && random.chance(0.9); // a tree on every cell would look like an orchard
    if (between) {
      if (!solid(x - 1, y) || !solid(x + 1, y) || !solid(x, y + 1)) put('bush', px, py, size);
    } else if (wouldHide(x, y)) put(random.chance(0.75) ? 'bush' : 'rock', px, py);
    else {
      const deep = [
        [-1, 0],
        [1, 0],
        [0, 1],
        [0, -1],
        [0, 2],
        [-1, 1],
        [1, 1],
      ].every(([dx, dy]) => solid(x + dx!, y + dy!));
      put(deep ? 'deepTree' : 'tree', px, py, size);
    }
  };

  const waterOrRock = (x: number, y: number, px: number, py: number, size: number) => {
    const onTop = high.at(px, py) > 0.74 && high.at(px - 44, py) > 0.6 && high.at(px + 44, py) > 0.6 && !open(x, y - 2);
    const atFoot = high.at(px, py) < 0.4 && high.at(px, py - FACE) > 0.5 && !solid(x, y + 1);
    const depth = water.at(px, py);
    const nearShore = depth > 0.5 && depth < 0.8 && water.at(px, py - 50) > 0.55 && water.at(px, py + 46) < 0.5;
    if (onTop && random.chance(0.5)) put(random.pick(['tree', 'tree', 'bush', 'rock']), px, py, size);
    else if (atFoot && random.chance(0.45)) put(random.pick(['rock', 'bush']), px, (y + 1) * CELL - 4, size * 0.8);
    else if (mood.reeds && nearShore && random.chance(0.6)) put('reeds', px, py);
  };

  for (const { x, y } of grid.all()) {
    const [px, py] = [centre(x) + random.between(-10, 10), centre(y) + 14 + random.between(-8, 8)];
    const size = random.between(0.86, 1.12);
    const cover = covers[grid.index(x, y)];
    if (cover === 'wood') wood(x, y, px, py, size);
    else if (cover === 'ground') waterOrRock(x, y, px, py, size);
    else if (cover === 'single') put(random.pick(['rock', 'bush']), px, py);
  }
  return things;
}

/** Where houses may stand, from the middle of a town. Those on a road are left out. */
const HOUSES = [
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

/** Camp, ruin and gates, at offsets in cells. What would stand on a place that must stay free is left out. */
function buildings(
  { entry, gates, places = [], rooms, town, cols }: MapPlan,
  { sights, road }: GroundPlan,
  cover: CoverCell,
): Thing[] {
  const things: Thing[] = [];
  const needed = [entry, ...gates, ...places];
  const put = (kind: ThingName, x: number, y: number, mirrored = false) =>
    things.push({ kind, x, y, size: 1, variant: 0, mirrored });
  const stand = (kind: ThingName, at: Cell, dx: number, dy: number, width = 1, height = 1) => {
    const left = at.x + Math.round(dx - (width - 1) / 2);
    const bottom = at.y + dy;
    const inTheWay = ({ x, y }: Cell) => x >= left - 1 && x <= left + width && y > bottom - height && y <= bottom;
    if (needed.some(inTheWay)) return;
    put(kind, centre(at.x + dx), centre(bottom) + 26);
    for (let y = 0; y < height; y++) for (let x = 0; x < width; x++) cover(left + x, bottom - y, 'built');
  };
  if (town) {
    stand('well', entry, 0, -2);
    stand('crates', entry, 4, -1);
    stand('banner', entry, -4, -2);
    for (const [i, [dx, dy]] of HOUSES.entries()) {
      const at = { x: entry.x + dx, y: entry.y + dy };
      const isOnRoad = [-2, -1, 0, 1, 2].some((aside) =>
        [-1, 0, 1].some((down) => road.at(centre(at.x + aside), centre(at.y + down)) > 0.4),
      );
      if (!isOnRoad) stand(i % 2 ? 'hall' : 'house', at, 0, 0, 4, 2);
    }
  } else if (!rooms) {
    const camp = { x: entry.x, y: entry.y - 2 };
    stand('tent', camp, -3, -3, 4, 2);
    stand('paleTent', camp, 2, -3, 4, 2);
    stand('fire', camp, 2, 0);
    stand('crates', camp, 5, -1);
    stand('banner', camp, -5, -1);
    stand('log', camp, -2, 0);
  }
  for (const sight of sights) {
    put('paving', centre(sight.x), centre(sight.y));
    for (const [kind, dx, dy] of [
      ['column', -3, -1],
      ['broken', -1, -2],
      ['column', 1, -2],
      ['broken', 3, -1],
      ['stump', -3, 2],
      ['column', 3, 2],
    ] as const)
      stand(kind, sight, dx, dy);
  }
  for (const gate of gates) {
    put('gate', centre(gate.x), centre(gate.y) - 1);
    for (const side of [-1, 1]) {
      put('horn', centre(gate.x + side * 1.2), centre(gate.y) - 34, side > 0);
      cover(gate.x + side, gate.y - 1, 'built');
    }
    stand('sign', gate, gate.x < cols / 2 ? 2 : -2, -1);
  }
  return things;
}

/** Translucent are the free cells behind trees, buildings and walls of rock. */
function hideBehind(things: readonly Thing[], grid: Grid, covers: Covers, { high }: GroundPlan): void {
  for (const { kind, x, y } of things) {
    const { tall = 0 } = kindOf(kind);
    const column = Math.floor(x / CELL);
    const row = Math.floor((y - 14) / CELL);
    for (let up = 1; up <= tall; up++) {
      const crown = tall === 3 && up > 1 ? [-1, 0, 1] : [0];
      for (const aside of crown) grid.cover(column + aside, row - up);
    }
  }
  for (const { x, y } of grid.all()) {
    if (covers[grid.index(x, y)] === 'ground' && high.at(centre(x), centre(y)) > 0.5) grid.cover(x, y - 1);
  }
}

function check({ id, entry, gates, places = [] }: MapPlan, grid: Grid): void {
  const reached = grid.reachableFrom(entry);
  const needed = [
    { name: 'the entry', ...entry },
    ...gates.map((gate) => ({ name: 'a transfer point', ...gate })),
    ...places,
  ];
  for (const { name, x, y } of needed) {
    if (!reached(x, y)) throw new Error(`map ${id}: ${name} at cell (${x}, ${y}) is blocked or cut off from the entry`);
  }
}
