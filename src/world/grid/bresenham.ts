import type { Point } from '../geometry/thing-utils';
import { MapGrid } from './map-grid';

/** Straight lines between the centres of two cells. */
export class Bresenham {
  /** Whether the line of sight between two cells is free. The two cells themselves may be blocked. */
  static checkPass(from: Point, to: Point, grid = MapGrid.current): boolean {
    // Always calculated from the same end, so that the result is the same in both directions.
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

  /**
   * Whether an entity can walk in a straight line: all cells that the line touches are free, except for the first one.
   */
  static checkWalk(from: Point, to: Point, grid = MapGrid.current): boolean {
    const [width, height] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    const [side, down] = [Math.sign(to.x - from.x), Math.sign(to.y - from.y)];
    let { x, y } = from;
    for (let column = 0, row = 0; column < width || row < height; ) {
      // Which border of the cell the line reaches first. 0: the corner between both.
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
