import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import type { Being } from '../world/beings/being.ts';
import type { Fighter } from './fighter.ts';

/** Area that an attack is about to hit. Simulated players avoid it. */
export interface Danger {
  from: Being;
  /** Time in milliseconds at which it hits. Pools hit again and again. */
  due: number;
  /** Whether a point is in the area, in pixels of the map. */
  isInside(place: Point): boolean;
  /** Fighter with whom the area moves. Others have to keep away from him, and he from them. */
  on?: Fighter;
  /** Set if players should stand inside, as the damage is shared. */
  isShared?: true;
  /** Returns the nearest safe point, for large areas. */
  refugeFrom?(place: Point): Point;
}

/** Whether the attack is bad for a fighter at this point. */
export const threatens = ({ isInside, isShared }: Danger, place: Point): boolean => isInside(place) !== !!isShared;
