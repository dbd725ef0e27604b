import { gardenObjects } from '../../../../src/team/realm/garden.ts';
import { CELL, type Cell } from '../grid.ts';
import { coverCell, type Site } from '../planting.ts';
import type { Thing } from '../things.ts';

/** First row of cells below the hedge. */
const FIRST_ROW = 12;
/** Map pixels from the left edge to the middle of the garden. */
const MIDDLE_X = 18 * CELL;

/**
 * Cells on which the mirrors, the stone and the chest stand. Clients draw these themselves, as the mirrors show the
 * player.
 */
const takenCells: readonly (Cell & { width: number; height: number })[] = [
  { x: 13, y: FIRST_ROW, width: 10, height: 3 },
  { x: 13, y: 17, width: 3, height: 2 },
  { x: 18, y: 17, width: 3, height: 1 },
];

/** Cells in front of the mirrors, the stone and the chest. */
export const viewpoints: readonly (Cell & { name: string })[] = gardenObjects.map(({ name, cell }) => ({
  name,
  ...cell,
}));

/**
 * Marks the cells of the hedge, the mirrors, the stone and the chest as blocked, so that no plants are placed there.
 */
export function blockGardenCells(site: Site): void {
  for (const { x, y } of site.grid.all()) {
    const isTaken = takenCells.some(
      (one) => x >= one.x && x < one.x + one.width && y >= one.y && y < one.y + one.height,
    );
    if (isTaken || y === FIRST_ROW - 1 || y === FIRST_ROW - 2) coverCell(site, x, y, 'built');
  }
}

export function layGarden(): Thing[] {
  const stand = (kind: Thing['kind'], y: number): Thing => ({
    kind,
    x: MIDDLE_X,
    y,
    size: 1,
    variant: 0,
    mirrored: false,
  });
  return [stand('court', 17 * CELL), stand('longHedge', FIRST_ROW * CELL - 4)];
}
