import { type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import type { MapGrid } from '../../../src/world/grid/map-grid.ts';

/** Area in cells in which a monster or a simulated character walks about. */
export interface RoamingArea {
  readonly centre: Point;
  readonly radius: number;
  /** Longest pause between two walks, in milliseconds. */
  readonly rest: number;
}

/**
 * Returns the turning points of a walk to a random cell in the area; undefined if no path inside the area leads there.
 */
export function findStroll(from: Point, { centre, radius }: RoamingArea, grid: MapGrid): Point[] | undefined {
  const [turn, far] = [Math.random() * 2 * Math.PI, Math.sqrt(Math.random()) * radius];
  const goal = { x: Math.trunc(centre.x + Math.cos(turn) * far), y: Math.trunc(centre.y + Math.sin(turn) * far) };
  if (grid.isBlocked(goal.x, goal.y)) return undefined;
  const turns = AStarPath.find(from, goal, grid);
  const isInside = ({ x, y }: Point) => Math.hypot(x - centre.x, y - centre.y) <= radius;
  return turns?.length && turns.every(isInside) ? turns : undefined;
}

const MAX_TRIES = 20;

/** Same as `findStroll`, but tries several cells until `suits` accepts one. */
export function findStrollWhere(
  suits: (goal: Point) => boolean,
  ...[from, ground, grid]: Parameters<typeof findStroll>
): Point[] | undefined {
  for (let tries = 0; tries < MAX_TRIES; tries++) {
    const turns = findStroll(from, ground, grid);
    if (turns && suits(turns.at(-1)!)) return turns;
  }
  return undefined;
}

/** Returns a random cell of the area that can be reached. */
export const randomCellIn = (
  ground: RoamingArea,
  grid: MapGrid,
  suits: (place: Point) => boolean = () => true,
): Point => findStrollWhere(suits, ground.centre, ground, grid)?.at(-1) ?? ground.centre;

export const cellToPixels = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
