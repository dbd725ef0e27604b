import { targets } from '../../../../src/team/realm/garden.ts';
import { CELL, type Cell } from '../grid.ts';
import { cover, type Site } from '../planting.ts';
import type { Thing } from '../things.ts';

/** Cells: the hedge ends above the first of them. */
const HEDGE = 12;
/** Pixels from the left to the middle of all. */
const MIDDLE = 18 * CELL;

/** Cells that the mirrors, the stone and the chest stand on. Players' clients put them there, for they show who comes. */
const taken: readonly (Cell & { width: number; height: number })[] = [
  { x: 13, y: HEDGE, width: 10, height: 3 },
  { x: 13, y: 17, width: 3, height: 2 },
  { x: 18, y: 17, width: 3, height: 1 },
];

/** The cell before each of them. */
export const viewpoints: readonly (Cell & { name: string })[] = targets.map(({ name, cell }) => ({ name, ...cell }));

/** Before anything grows there. */
export function enclose(site: Site): void {
  for (const { x, y } of site.grid.all()) {
    const isTaken = taken.some((one) => x >= one.x && x < one.x + one.width && y >= one.y && y < one.y + one.height);
    if (isTaken || y === HEDGE - 1 || y === HEDGE - 2) cover(site, x, y, 'built');
  }
}

export function layGarden(): Thing[] {
  const stand = (kind: Thing['kind'], y: number): Thing => ({
    kind,
    x: MIDDLE,
    y,
    size: 1,
    variant: 0,
    mirrored: false,
  });
  return [stand('court', 17 * CELL), stand('longHedge', HEDGE * CELL - 4)];
}
