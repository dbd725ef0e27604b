import type { Point } from '../geometry/thing-utils';
import { MapGrid } from './map-grid';

/** Straight lines from the middle of one cell to that of another. */
export class Bresenham {
  /** Whether one sees from one cell to the other. What stands on the two themselves doesn't matter. */
  static checkPass(from: Point, to: Point, grid = MapGrid.current): boolean {
    // Always from the same end: either both see each other or neither does.
    const isTurned = from.y > to.y || (from.y === to.y && from.x > to.x);
    const [start, end] = isTurned ? [to, from] : [from, to];
    const [width, height] = [Math.abs(end.x - start.x), end.y - start.y];
    const side = end.x > start.x ? 1 : -1;
    let { x, y } = start;
    let error = width - height;
    while (x !== end.x || y !== end.y) {
      const [goesAside, goesDown] = [error * 2 > -height, error * 2 < width];
      if (goesAside && goesDown && grid.isBlocked(x + side, y) && grid.isBlocked(x, y + 1)) return false;
      if (goesAside) {
        x += side;
        error -= height;
      }
      if (goesDown) {
        y++;
        error += width;
      }
      if (grid.isBlocked(x, y) && (x !== end.x || y !== end.y)) return false;
    }
    return true;
  }

  /** Whether one can walk the line: all cells that it touches are free, except for the one where it begins. */
  static checkWalk(from: Point, to: Point, grid = MapGrid.current): boolean {
    const [width, height] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    const [side, down] = [Math.sign(to.x - from.x), Math.sign(to.y - from.y)];
    let { x, y } = from;
    for (let column = 0, row = 0; column < width || row < height; ) {
      // Which border the line reaches first; at 0 it is the corner between both.
      const order = (1 + 2 * column) * height - (1 + 2 * row) * width;
      if (order === 0 && (grid.isBlocked(x + side, y) || grid.isBlocked(x, y + down))) return false;
      if (order <= 0) {
        x += side;
        column++;
      }
      if (order >= 0) {
        y += down;
        row++;
      }
      if (grid.isBlocked(x, y)) return false;
    }
    return true;
  }
}
