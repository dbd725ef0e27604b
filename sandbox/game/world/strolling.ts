import { type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import type { MapGrid } from '../../../src/world/grid/map-grid.ts';

/** The cells that somebody doesn't leave. */
export interface Ground {
  readonly centre: Point;
  readonly radius: number;
  /** Milliseconds that he stands at most between two walks. */
  readonly rest: number;
}

/** The cells where a walk to some place by chance turns; nothing when no good way leads there. */
export function stroll(from: Point, { centre, radius }: Ground, grid: MapGrid): Point[] | undefined {
  const [turn, far] = [Math.random() * 2 * Math.PI, Math.sqrt(Math.random()) * radius];
  const goal = { x: Math.trunc(centre.x + Math.cos(turn) * far), y: Math.trunc(centre.y + Math.sin(turn) * far) };
  if (grid.isBlocked(goal.x, goal.y)) return undefined;
  const turns = AStarPath.find(from, goal, grid);
  const isInside = ({ x, y }: Point) => Math.hypot(x - centre.x, y - centre.y) <= radius;
  return turns?.length && turns.every(isInside) ? turns : undefined;
}

/** Where somebody is who has been strolling there for long. */
export function anyPlace(ground: Ground, grid: MapGrid): Point {
  for (let tries = 0; tries < 20; tries++) {
    const place = stroll(ground.centre, ground, grid)?.at(-1);
    if (place) return place;
  }
  return ground.centre;
}

export const inPixels = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
