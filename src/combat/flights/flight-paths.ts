import type { Point } from '../../world/geometry/thing-utils';

/**
 * Returns the position after a number of seconds, always in the same object. `undefined`: the projectile has arrived.
 */
export type FlightPath = (passed: number) => Point | undefined;

/** Seconds after which a projectile reaches its target, however the target runs. */
const MAX_CHASE_SECONDS = 1;
/** How hard the projectile turns. At 1 it would only just reach its target. */
const CHASE_TURN_RATE = 4;

/** Path with constant speed. `aside`: distance from the straight line in the middle of the path. */
export function arcPath(from: Point, to: Point, speed: number, aside = 0): FlightPath {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const length = Math.hypot(dx, dy) || 1;
  const at = { ...from };
  return (passed) => {
    const part = (passed * speed) / length;
    if (part >= 1) return undefined;
    const bend = (Math.sin(part * Math.PI) * aside) / length;
    at.x = from.x + dx * part - dy * bend;
    at.y = from.y + dy * part + dx * bend;
    return at;
  };
}

/** Path that starts at an angle to the straight line and turns towards the present position of the target. */
export function chasePath(from: Point, goal: () => Point, speed: number, degrees: number): FlightPath {
  const at = { ...from };
  const start = goal();
  let heading = Math.atan2(start.y - at.y, start.x - at.x) + (degrees * Math.PI) / 180;
  let before = 0;
  return (passed) => {
    const seconds = passed - before;
    before = passed;
    const { x, y } = goal();
    const left = Math.min(MAX_CHASE_SECONDS - passed, Math.hypot(x - at.x, y - at.y) / speed);
    if (left <= seconds) return undefined;
    const turn = Math.atan2(y - at.y, x - at.x) - heading;
    heading += Math.atan2(Math.sin(turn), Math.cos(turn)) * Math.min(1, (seconds / left) * CHASE_TURN_RATE);
    const step = Math.max(speed, Math.hypot(x - at.x, y - at.y) / left) * seconds;
    at.x += Math.cos(heading) * step;
    at.y += Math.sin(heading) * step;
    return at;
  };
}
