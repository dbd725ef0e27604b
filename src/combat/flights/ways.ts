import type { Point } from '../../world/geometry/thing-utils';

/** Where something is after so many seconds, always in the same object; nothing once it has arrived. */
export type Way = (passed: number) => Point | undefined;

/** Seconds after which a hunter has his prey, however it runs. */
const LONGEST_CHASE = 1;
/** How hard it turns: at 1 it would just get there. */
const AGILITY = 4;

/** With constant speed. In its middle it is so far aside of the straight line. */
export function arc(from: Point, to: Point, speed: number, aside = 0): Way {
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

/** Sets out at so many degrees from the straight line, and turns to where its goal is by now. */
export function chase(from: Point, goal: () => Point, speed: number, degrees: number): Way {
  const at = { ...from };
  const start = goal();
  let heading = Math.atan2(start.y - at.y, start.x - at.x) + (degrees * Math.PI) / 180;
  let before = 0;
  return (passed) => {
    const seconds = passed - before;
    before = passed;
    const { x, y } = goal();
    const left = Math.min(LONGEST_CHASE - passed, Math.hypot(x - at.x, y - at.y) / speed);
    if (left <= seconds) return undefined;
    const turn = Math.atan2(y - at.y, x - at.x) - heading;
    heading += Math.atan2(Math.sin(turn), Math.cos(turn)) * Math.min(1, (seconds / left) * AGILITY);
    const step = Math.max(speed, Math.hypot(x - at.x, y - at.y) / left) * seconds;
    at.x += Math.cos(heading) * step;
    at.y += Math.sin(heading) * step;
    return at;
  };
}
