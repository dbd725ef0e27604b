import { CELL, type Cell } from '../grid.ts';
import { cover, type Site } from '../planting.ts';
import type { Thing } from '../things.ts';

/** Cells: the hedge ends above the first of them. */
const HEDGE = 9;
/** Pixels from the left to the middle of all. */
const MIDDLE = 15 * CELL;

/** Cells that the mirrors, the stone and the chest stand on. Players' clients put them there, for they show who comes. */
const taken: readonly (Cell & { width: number; height: number })[] = [
  { x: 10, y: HEDGE, width: 10, height: 3 },
  { x: 10, y: 14, width: 3, height: 3 },
  { x: 16, y: 15, width: 3, height: 2 },
];

/** Two free cells lie before each of them: this is the second. */
export const viewpoints: readonly (Cell & { name: string })[] = [
  { name: 'the first mirror', x: 11, y: 13 },
  { name: 'the second mirror', x: 14, y: 13 },
  { name: 'the third mirror', x: 18, y: 13 },
  { name: 'the stone', x: 11, y: 18 },
  { name: 'the chest', x: 17, y: 18 },
];

/** Before anything grows there. */
export function enclose(site: Site): void {
  for (const { x, y } of site.grid.all()) {
    const isTaken = taken.some((one) => x >= one.x && x < one.x + one.width && y >= one.y && y < one.y + one.height);
    if (isTaken || y === HEDGE - 1 || y === HEDGE - 2) cover(site, x, y, 'built');
  }
}

export function layGarden(): Thing[] {
  const stand = (kind: Thing['kind'], y: number): Thing => ({
    ...{ kind, x: MIDDLE, y, size: 1, variant: 0, mirrored: false },
  });
  return [stand('court', 14 * CELL), stand('longHedge', HEDGE * CELL - 4)];
}
