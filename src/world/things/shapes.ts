import { type Point, ThingUtils } from '../geometry/thing-utils';

/** Pixels in a unit in which skills count sizes. */
const PIXELS_PER_UNIT = 10;

type AreaTest = (point: Point) => boolean;

/** Circular area around a point. */
export const circleArea =
  (centre: Point, radius: number): AreaTest =>
  ({ x, y }) =>
    Math.hypot(x - centre.x, y - centre.y) <= radius * PIXELS_PER_UNIT;

/** Rectangle that begins at a point and extends in a direction. */
export const rectangleArea = (start: Point, length: number, width: number, dir: number): AreaTest => {
  const way = directionVector(dir);
  return ({ x, y }) => {
    const [dx, dy] = [x - start.x, y - start.y];
    const ahead = dx * way.x + dy * way.y;
    const aside = Math.abs(dx * way.y - dy * way.x);
    return ahead >= 0 && ahead <= length * PIXELS_PER_UNIT && aside <= (width * PIXELS_PER_UNIT) / 2;
  };
};

/** Sector of a circle that opens in a direction, with an angle in degrees. */
export const sectorArea = (centre: Point, radius: number, angle: number, dir: number): AreaTest => {
  const isNear = circleArea(centre, radius);
  const way = directionVector(dir);
  const least = Math.cos((Math.min(angle, 360) / 2) * (Math.PI / 180));
  return (point) => {
    const [dx, dy] = [point.x - centre.x, point.y - centre.y];
    return isNear(point) && dx * way.x + dy * way.y >= least * Math.hypot(dx, dy) - 1e-6;
  };
};

function directionVector(dir: number): Point {
  const angle = ThingUtils.getAngleByDir(dir) * (Math.PI / 180);
  return { x: Math.cos(angle), y: Math.sin(angle) };
}
