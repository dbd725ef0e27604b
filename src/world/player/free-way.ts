import { CELL_SIZE, type Point, ThingUtils } from '../geometry/thing-utils';
import { MapGrid } from '../grid/map-grid';

/**
 * Difference up to which two parts of a line count as equal. Without it, rounding errors would decide whether a
 * character gets around a corner.
 */
const ROUNDING_ERROR = 1e-9;

/**
 * Part of a straight line up to the first blocked cell, or infinity if the line is free. Both points are in pixels of
 * the map. The cell where the line begins doesn't count, so that a character inside a wall can get out.
 */
export function shareBeforeWall(from: Point, to: Point, grid = MapGrid.current): number {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const [side, down] = [Math.sign(width), Math.sign(height)];
  const end = ThingUtils.pixesPos2LogicPos(to.x, to.y);
  const { x: column, y: row } = ThingUtils.pixesPos2LogicPos(from.x, from.y);
  for (let x = column, y = row; x !== end.x || y !== end.y; ) {
    const nextColumn = x === end.x ? Number.POSITIVE_INFINITY : ((side > 0 ? x + 1 : x) * CELL_SIZE - from.x) / width;
    const nextRow = y === end.y ? Number.POSITIVE_INFINITY : ((down > 0 ? y + 1 : y) * CELL_SIZE - from.y) / height;
    const isCorner = Math.abs(nextColumn - nextRow) < ROUNDING_ERROR;
    if (isCorner && (grid.isBlocked(x + side, y) || grid.isBlocked(x, y + down))) return nextColumn;
    if (isCorner || nextColumn < nextRow) x += side;
    if (isCorner || nextRow < nextColumn) y += down;
    if (grid.isBlocked(x, y)) return Math.min(nextColumn, nextRow);
  }
  return Number.POSITIVE_INFINITY;
}

/**
 * Whether a character can walk straight from one point to another. The server checks the same for each part of a walk.
 */
export const isLineFree = (from: Point, to: Point, grid = MapGrid.current): boolean =>
  shareBeforeWall(from, to, grid) === Number.POSITIVE_INFINITY;
