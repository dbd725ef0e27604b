import type { Cell, Grid } from './grid.ts';
import type { GroundPlan } from './ground-plan.ts';
import type { MoodName } from './moods.ts';
import { coveredBy } from './outline.ts';
import type { Site } from './planting.ts';
import type { Thing } from './things.ts';

/** Somebody who stands on so much of a thing seems to hang in it. */
const MOST_COVERED = 0.4;
/** So many cells in a row somebody may pass behind crowns, and comes out again on the other side. */
const LONGEST_WALK = 4;
/** Ground of so many cells is worth a way behind the trees. */
const WORTH_A_WAY = 8;

/** What can't be reached once nobody walks over things. */
interface CutOff {
  ground: Cell[];
  /** Where nothing should have grown, since a way to large ground leads there. */
  ways: Cell[];
}

/** Whether a thing would hide one of these cells. */
export const hides = (moodName: MoodName, thing: Thing, isNeeded: GroundPlan['open']): boolean =>
  coveredBy(moodName, thing).some(({ x, y, share }) => share > MOST_COVERED / 2 && isNeeded(x, y));

/**
 * The map is one flat picture: nothing in it can stand before anybody. So nobody comes to where a thing is drawn, but
 * behind a lone crown or a roof he is half transparent.
 */
export function followOutlines({ grid, covers, moodName, plan }: Site, things: readonly Thing[]): CutOff {
  const covered = new Float32Array(grid.cells.length);
  const behind = new Float32Array(grid.cells.length);
  for (const { x, y, share, isCrown } of things.flatMap((thing) => coveredBy(moodName, thing)))
    if (grid.has(x, y)) (isCrown ? behind : covered)[grid.index(x, y)]! += share;
  for (const { x, y } of grid.all()) if (covered[grid.index(x, y)]! > MOST_COVERED) grid.block(x, y);

  const isHidden = (x: number, y: number) => grid.isFree(x, y) && behind[grid.index(x, y)]! > MOST_COVERED;
  const hidden = [...grid.all()].filter(({ x, y }) => isHidden(x, y));
  const passages = hidden.filter(({ x, y }) => {
    let [before, after] = [x, x];
    while (isHidden(before, y)) before--;
    while (isHidden(after, y)) after++;
    return after - before <= LONGEST_WALK + 1 && grid.isFree(before, y) && grid.isFree(after, y);
  });
  for (const { x, y } of hidden) grid.block(x, y);
  for (const { x, y } of passages) grid.open(x, y);
  return joinGround(grid, covers, hidden, plan.entry);
}

/** Opens ways behind the crowns to ground that would be cut off, and closes what stays so. */
function joinGround(grid: Grid, covers: Site['covers'], hidden: readonly Cell[], entry: Cell): CutOff {
  const canOpen = new Set(hidden.map(({ x, y }) => grid.index(x, y)));
  const cutOff: CutOff = { ground: [], ways: [] };
  for (;;) {
    const reached = grid.reachableFrom(entry);
    const start = [...grid.all()].find(({ x, y }) => grid.isFree(x, y) && !reached(x, y));
    if (!start) return cutOff;
    const isOwn = grid.reachableFrom(start);
    const ground = [...grid.all()].filter(({ x, y }) => isOwn(x, y));
    const isLarge = ground.length >= WORTH_A_WAY;
    const way = isLarge ? wayOut(grid, ground, (x, y) => canOpen.has(grid.index(x, y))) : [];
    for (const { x, y } of way) grid.open(x, y);
    if (way.length) continue;
    if (isLarge) cutOff.ways.push(...wayOut(grid, ground, (x, y) => covers[grid.index(x, y)] !== 'ground'));
    cutOff.ground.push(...ground);
    for (const { x, y } of ground) grid.block(x, y);
  }
}

/** The shortest way over blocked cells to other ground. */
function wayOut(grid: Grid, ground: readonly Cell[], canOpen: (x: number, y: number) => boolean): Cell[] {
  const before = new Map<number, Cell | undefined>(ground.map(({ x, y }) => [grid.index(x, y), undefined]));
  const queue = [...ground];
  for (const cell of queue) {
    for (const next of grid.beside(cell)) {
      const index = grid.index(next.x, next.y);
      if (before.has(index)) continue;
      if (grid.isFree(next.x, next.y)) {
        const way: Cell[] = [];
        for (let at: Cell | undefined = cell; at; at = before.get(grid.index(at.x, at.y))) way.push(at);
        return way.slice(0, -1); // its last cell belongs to the ground itself
      }
      if (!canOpen(next.x, next.y)) continue;
      before.set(index, cell);
      queue.push(next);
    }
  }
  return [];
}
