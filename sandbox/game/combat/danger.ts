import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import type { Being } from '../world/beings/being.ts';
import type { Fighter } from './fighter.ts';

/** A place on which something is about to fall. */
export interface Danger {
  from: Being;
  /** When it falls, in milliseconds. What stays on the ground falls again and again. */
  due: number;
  /** In pixels of the map. */
  isInside(place: Point): boolean;
  /** It moves along with him: the others have to keep away, and he from them. */
  on?: Fighter;
  /** All have to stand in it. */
  isShared?: true;
  /** Of a large one: the nearest place where somebody is safe from it. */
  refugeFrom?(place: Point): Point;
}

/** Whether somebody there will suffer from it. */
export const threatens = ({ isInside, isShared }: Danger, place: Point): boolean => isInside(place) !== !!isShared;
