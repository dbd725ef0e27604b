import { type Point, ThingUtils } from '../geometry/thing-utils';

/** Sizes of skills count in these. */
const UNIT = 10;

type Shape = (point: Point) => boolean;

/** All round a point. */
export const circle =
  (centre: Point, radius: number): Shape =>
  ({ x, y }) =>
    Math.hypot(x - centre.x, y - centre.y) <= radius * UNIT;

/** A rectangle that begins at a point and reaches so far in a direction, half as wide to either side. */
export const rectangle = (start: Point, length: number, width: number, dir: number): Shape => {
  const way = wayOf(dir);
  return ({ x, y }) => {
    const [dx, dy] = [x - start.x, y - start.y];
    const ahead = dx * way.x + dy * way.y;
    const aside = Math.abs(dx * way.y - dy * way.x);
    return ahead >= 0 && ahead <= length * UNIT && aside <= (width * UNIT) / 2;
  };
};

/** A piece of a circle that opens in a direction, by so many degrees. */
export const sector = (centre: Point, radius: number, angle: number, dir: number): Shape => {
  const isNear = circle(centre, radius);
  const way = wayOf(dir);
  const least = Math.cos((Math.min(angle, 360) / 2) * (Math.PI / 180));
  return (point) => {
    const [dx, dy] = [point.x - centre.x, point.y - centre.y];
    return isNear(point) && dx * way.x + dy * way.y >= least * Math.hypot(dx, dy) - 1e-6;
  };
};

function wayOf(dir: number): Point {
  const angle = ThingUtils.getAngleByDir(dir) * (Math.PI / 180);
  return { x: Math.cos(angle), y: Math.sin(angle) };
}
