import { coveredBy } from './covered-cells.ts';
import type { Cell, Grid } from './grid.ts';
import type { GroundPlan } from './ground-plan.ts';
import type { MoodName } from './moods.ts';
import type { Site } from './planting.ts';
import type { Thing } from './things.ts';

/**
 * Part of a cell that a thing may cover. On a cell that is covered more, a character would seem to hang in the thing.
 */
const MAX_COVERED_SHARE = 0.4;
/** Maximum number of cells in a row that players can walk behind treetops. */
const MAX_HIDDEN_CELLS = 4;
/** Minimum number of cells of cut off ground for which a path behind the trees is opened. */
const MIN_CONNECTED_CELLS = 8;

/** Ground that players can't reach after covered cells are blocked. */
interface CutOff {
  ground: Cell[];
  /** Cells that should have no plants, because a path to large ground leads over them. */
  ways: Cell[];
}

/** Whether a thing would hide one of the needed cells. */
export const hidesNeededCell = (moodName: MoodName, thing: Thing, isNeeded: GroundPlan['open']): boolean =>
  coveredBy(moodName, thing).some(({ x, y, share }) => share > MAX_COVERED_SHARE / 2 && isNeeded(x, y));

/**
 * Blocks all cells that are covered by drawings of things. The map is one flat picture, so nothing in it can be drawn
 * before a character. Cells behind a single treetop or a roof stay free: characters are half transparent there.
 */
export function blockCoveredCells({ grid, covers, moodName, plan }: Site, things: readonly Thing[]): CutOff {
  const covered = new Float32Array(grid.cells.length);
  const behind = new Float32Array(grid.cells.length);
  for (const { x, y, share, isCrown } of things.flatMap((thing) => coveredBy(moodName, thing)))
    if (grid.has(x, y)) (isCrown ? behind : covered)[grid.index(x, y)]! += share;
  for (const { x, y } of grid.all()) if (covered[grid.index(x, y)]! > MAX_COVERED_SHARE) grid.block(x, y);

  const isHidden = (x: number, y: number) => grid.isFree(x, y) && behind[grid.index(x, y)]! > MAX_COVERED_SHARE;
  const hidden = [...grid.all()].filter(({ x, y }) => isHidden(x, y));
  const passages = hidden.filter(({ x, y }) => {
    let [before, after] = [x, x];
    while (isHidden(before, y)) before--;
    while (isHidden(after, y)) after++;
    return after - before <= MAX_HIDDEN_CELLS + 1 && grid.isFree(before, y) && grid.isFree(after, y);
  });
  for (const { x, y } of hidden) grid.block(x, y);
  for (const { x, y } of passages) grid.open(x, y);
  return connectGround(grid, covers, hidden, plan.entry);
}

/** Opens paths behind treetops to ground that would be cut off, and blocks ground that stays cut off. */
function connectGround(grid: Grid, covers: Site['covers'], hidden: readonly Cell[], entry: Cell): CutOff {
  const canOpen = new Set(hidden.map(({ x, y }) => grid.index(x, y)));
  const cutOff: CutOff = { ground: [], ways: [] };
  for (;;) {
    const reached = grid.reachableFrom(entry);
    const start = [...grid.all()].find(({ x, y }) => grid.isFree(x, y) && !reached(x, y));
    if (!start) return cutOff;
    const isOwn = grid.reachableFrom(start);
    const ground = [...grid.all()].filter(({ x, y }) => isOwn(x, y));
    const isLarge = ground.length >= MIN_CONNECTED_CELLS;
    const way = isLarge ? shortestPathOut(grid, ground, (x, y) => canOpen.has(grid.index(x, y))) : [];
    for (const { x, y } of way) grid.open(x, y);
    if (way.length) continue;
    if (isLarge) cutOff.ways.push(...shortestPathOut(grid, ground, (x, y) => covers[grid.index(x, y)] !== 'ground'));
    cutOff.ground.push(...ground);
    for (const { x, y } of ground) grid.block(x, y);
  }
}

/** Returns the shortest path over blocked cells to other ground. */
function shortestPathOut(grid: Grid, ground: readonly Cell[], canOpen: (x: number, y: number) => boolean): Cell[] {
  const before = new Map<number, Cell | undefined>(ground.map(({ x, y }) => [grid.index(x, y), undefined]));
  const queue = [...ground];
  for (const cell of queue) {
    for (const next of grid.neighbours(cell)) {
      const index = grid.index(next.x, next.y);
      if (before.has(index)) continue;
      if (grid.isFree(next.x, next.y)) {
        const way: Cell[] = [];
        for (let at: Cell | undefined = cell; at; at = before.get(grid.index(at.x, at.y))) way.push(at);
        return way.slice(0, -1); // the last cell belongs to the cut off ground itself
      }
      if (!canOpen(next.x, next.y)) continue;
      before.set(index, cell);
      queue.push(next);
    }
  }
  return [];
}
