import type { Random } from '../draw/random.ts';
import { coveredBy } from './covered-cells.ts';
import { decorOf } from './decor.ts';
import { Field } from './field.ts';
import { CELL, type Cell, centre, type Grid, ROCK_FACE_HEIGHT } from './grid.ts';
import type { GroundPlan } from './ground-plan.ts';
import { hidesNeededCell } from './hiding.ts';
import type { MapPlan } from './map-plan.ts';
import { type MoodName, moodOf } from './moods.ts';
import { type Thing, type ThingName, thingKind } from './things.ts';

/** Reason why a cell is blocked, which decides what stands there. */
export type Cover = 'wood' | 'single' | 'ground' | 'built';

/** Map under construction. */
export interface Site {
  plan: MapPlan;
  moodName: MoodName;
  ground: GroundPlan;
  grid: Grid;
  covers: (Cover | undefined)[];
  random: Random;
}

export function coverCell({ grid, covers }: Site, x: number, y: number, kind: Cover): void {
  if (!grid.has(x, y)) return;
  grid.block(x, y);
  covers[grid.index(x, y)] = kind;
}

/** Blocks cells for woods: a thick edge, groves, single plants, and all ground that can't be reached. */
export function plantWoods(site: Site): void {
  const { plan, grid, ground, random } = site;
  const { id, cols, rows, rooms } = plan;
  const mood = moodOf(site.moodName);
  const groves = Field.noise(cols, rows, `${id} groves`, [
    [35, 1],
    [13, 0.5],
  ]);
  for (const { x, y } of grid.all()) {
    const single = random.chance(0.035);
    if (!grid.isFree(x, y)) continue;
    const grove = groves.values[grid.index(x, y)]!;
    const edge = Math.min(x, y, cols - 1 - x, rows - 1 - y);
    if (edge < 1) coverCell(site, x, y, 'wood');
    else if (ground.open(x, y)) continue;
    else if (!rooms && (edge < 2.6 + grove * 1.4 || grove > mood.grove)) coverCell(site, x, y, 'wood');
    else if (single && !plan.decor) coverCell(site, x, y, 'single');
  }
  const reached = grid.reachableFrom(plan.entry);
  for (const { x, y } of grid.all()) if (grid.isFree(x, y) && !reached(x, y)) coverCell(site, x, y, 'wood');
}

/** Returns the plants and rocks on the blocked cells. */
export function placePlants({ plan, moodName, ground, grid, covers, random }: Site): Thing[] {
  const { open, water, high } = ground;
  const mood = moodOf(moodName);
  const { beyond = ['tree', 'tree', 'bush', 'rock'], isInRows } = plan.decor ? decorOf(plan.decor) : {};
  const things: Thing[] = [];
  const solid = (x: number, y: number) => !grid.isFree(x, y);
  const grow = (kind: ThingName, x: number, y: number, size = 1): Thing => {
    const variants = thingKind(kind).variants ?? 1;
    return { kind, x, y, size, variant: random.below(variants), mirrored: variants < 9 && random.chance(0.5) };
  };
  const put = (...thing: Parameters<typeof grow>) => things.push(grow(...thing));
  /** Places a plant lower if free ground lies behind it, so that no character there seems to stand on it. */
  const putLow = (kind: ThingName, cell: Cell, px: number, py: number, size = 1) =>
    put(kind, px, solid(cell.x, cell.y - 1) ? py : centre(cell.y) + 26, size);

  // Rooms are narrow: no treetop on the rock may cover their floor, or the river in front of it.
  const isRiver = (x: number, y: number) => !!plan.decor && water.at(centre(x), centre(y)) > 0.5;
  const isAside = (thing: Thing) =>
    !coveredBy(moodName, thing).some(({ x, y }) => open(x, y) || (thing.kind === 'tree' && isRiver(x, y)));

  /** Places a thing on every second cell, as wide as two cells. */
  const putInRow = (x: number, y: number) => {
    const row = y % 2 || x % 2 ? [] : beyond;
    const one = row.map((kind) => grow(kind, (x + 1) * CELL, (y + 1) * CELL)).find(isAside);
    if (one) things.push(one);
  };

  const wood = (x: number, y: number, px: number, py: number, size: number) => {
    const between = (x + y) % 2 === 1 && random.chance(0.9); // a tree on every cell would look like an orchard
    if (between) {
      const isEdge = !solid(x - 1, y) || !solid(x + 1, y) || !solid(x, y + 1) || !solid(x, y - 1);
      if (isEdge) putLow('bush', { x, y }, px, py, size);
      return;
    }
    const deep = [
      [-1, 0],
      [1, 0],
      [0, 1],
      [0, -1],
      [0, 2],
      [-1, 1],
      [1, 1],
    ].every(([dx, dy]) => solid(x + dx!, y + dy!));
    const tree = grow(deep ? 'deepTree' : 'tree', px, py, size);
    if (hidesNeededCell(moodName, tree, open)) putLow(random.chance(0.75) ? 'bush' : 'rock', { x, y }, px, py);
    else things.push(tree);
  };

  const waterOrRock = (x: number, y: number, px: number, py: number, size: number) => {
    const onTop = high.at(px, py) > 0.74 && high.at(px - 44, py) > 0.6 && high.at(px + 44, py) > 0.6 && !open(x, y - 2);
    const atFoot = !plan.decor && high.at(px, py) < 0.4 && high.at(px, py - ROCK_FACE_HEIGHT) > 0.5 && !solid(x, y + 1);
    const depth = water.at(px, py);
    const nearShore = depth > 0.5 && depth < 0.8 && water.at(px, py - 50) > 0.55 && water.at(px, py + 46) < 0.5;
    if (onTop && isInRows) putInRow(x, y);
    else if (onTop && random.chance(0.5)) put(random.pick(beyond), px, py, size);
    else if (atFoot && random.chance(0.45)) put(random.pick(['rock', 'bush']), px, (y + 1) * CELL - 4, size * 0.8);
    else if (mood.reeds && nearShore && random.chance(0.6)) put('reeds', px, py);
  };

  /** The wood goes on below the map, or its lower edge would be a row of bare trunks. */
  const below = (plan.decor ? [] : [0, 1]).flatMap((row) =>
    Array.from({ length: grid.cols }, (_, x) => ({ x, y: grid.rows + row })),
  );
  for (const { x, y } of [...grid.all(), ...below]) {
    const [px, py] = [centre(x) + random.between(-10, 10), centre(y) + 14 + random.between(-8, 8)];
    const size = random.between(0.86, 1.12);
    const why = grid.has(x, y) ? covers[grid.index(x, y)] : 'wood';
    if (why === 'wood') wood(x, y, px, py, size);
    else if (why === 'ground') waterOrRock(x, y, px, py, size);
    else if (why === 'single') putLow(random.pick(['rock', 'bush']), { x, y }, px, py);
  }
  return plan.rooms ? things.filter(isAside) : things;
}

/** Fills ground that other things have cut off with bushes and rocks. */
export const fillPockets = (pockets: readonly Cell[], random: Random): Thing[] =>
  pockets.map(({ x, y }) => ({
    kind: random.chance(0.8) ? 'bush' : 'rock',
    x: centre(x) + random.between(-8, 8),
    y: centre(y) + 24,
    size: random.between(0.9, 1.1),
    variant: random.below(4),
    mirrored: random.chance(0.5),
  }));
