import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import type { Being } from '../world/beings/being.ts';
import type { Fighter } from './fighter.ts';

/** Area that an attack is about to hit, so that simulated players can avoid the area. */
export interface Danger {
  from: Being;
  /** Time in milliseconds at which the attack hits. Pools hit again and again. */
  due: number;
  /** Whether a point is in the area, in pixels of the map. */
  isInside(place: Point): boolean;
  /** Fighter with whom the area moves. Other fighters have to keep away from this one. */
  on?: Fighter;
  /** Set if players should stand inside, as the damage is shared. */
  isShared?: true;
  /** Returns the nearest safe point, for large areas. */
  refugeFrom?(place: Point): Point;
}

/** Whether the attack is bad for a fighter at this point. */
export const threatens = ({ isInside, isShared }: Danger, place: Point): boolean => isInside(place) !== !!isShared;
