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

const TRIES = 20;

/** The same; of some places he takes the first that suits him. */
export function strollWhere(
  suits: (goal: Point) => boolean,
  ...[from, ground, grid]: Parameters<typeof stroll>
): Point[] | undefined {
  for (let tries = 0; tries < TRIES; tries++) {
    const turns = stroll(from, ground, grid);
    if (turns && suits(turns.at(-1)!)) return turns;
  }
  return undefined;
}

/** Where somebody is who has been strolling there for long. */
export const anyPlace = (ground: Ground, grid: MapGrid, suits: (place: Point) => boolean = () => true): Point =>
  strollWhere(suits, ground.centre, ground, grid)?.at(-1) ?? ground.centre;

export const inPixels = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
