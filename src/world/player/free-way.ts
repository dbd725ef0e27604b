import { CELL, type Point, ThingUtils } from '../geometry/thing-utils';
import { MapGrid } from '../grid/map-grid';

/** Parts of a way that differ by less are the same: roundings must not decide who gets round a corner. */
const SAME = 1e-9;

/**
 * Where a straight way meets the first blocked cell, as a part of it; infinity when it is free. Both points are pixels
 * of the map. The cell where it begins doesn't count, so that whoever got into a wall gets out again.
 */
export function wallAt(from: Point, to: Point, grid = MapGrid.current): number {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const [side, down] = [Math.sign(width), Math.sign(height)];
  const end = ThingUtils.pixesPos2LogicPos(to.x, to.y);
  const { x: column, y: row } = ThingUtils.pixesPos2LogicPos(from.x, from.y);
  for (let x = column, y = row; x !== end.x || y !== end.y; ) {
    const nextColumn = x === end.x ? Number.POSITIVE_INFINITY : ((side > 0 ? x + 1 : x) * CELL - from.x) / width;
    const nextRow = y === end.y ? Number.POSITIVE_INFINITY : ((down > 0 ? y + 1 : y) * CELL - from.y) / height;
    const isCorner = Math.abs(nextColumn - nextRow) < SAME;
    if (isCorner && (grid.isBlocked(x + side, y) || grid.isBlocked(x, y + down))) return nextColumn;
    if (isCorner || nextColumn < nextRow) x += side;
    if (isCorner || nextRow < nextColumn) y += down;
    if (grid.isBlocked(x, y)) return Math.min(nextColumn, nextRow);
  }
  return Number.POSITIVE_INFINITY;
}

/** Whether one can walk from one pixel of the map straight to another. The server asks the same of every leg. */
export const isWayFree = (from: Point, to: Point, grid = MapGrid.current): boolean =>
  wallAt(from, to, grid) === Number.POSITIVE_INFINITY;
