import type { Point } from '../geometry/thing-utils';
import { wallAt } from './free-way';

/** How far a leg reaches while the character is steered by hand, in pixels of the map. */
const REACH = 300;
/** He doesn't set out for less. */
const SHORTEST = 8;
/** What he keeps from a wall: on its very edge he would stand in it. */
const GAP = 1;
/** Whoever runs straight against a wall, by 4° or less, stops there: a resting finger trembles by as much. */
const SLIP = 0.07;

export interface Leg {
  readonly end: Point;
  /** A wall ends it. */
  readonly isCut: boolean;
  /** It leads along a wall, since the way ahead is blocked. */
  readonly isSliding: boolean;
}

/** The way that a character takes who is sent in a direction, which has the length 1: nothing when he can't move. */
export function legAlong(from: Point, { x, y }: Point): Leg | undefined {
  return (
    straight(from, { x, y }, false) ??
    (Math.abs(x) > SLIP ? straight(from, { x: Math.sign(x), y: 0 }, true) : undefined) ??
    (Math.abs(y) > SLIP ? straight(from, { x: 0, y: Math.sign(y) }, true) : undefined)
  );
}

export const isFreeAhead = (from: Point, way: Point): boolean => straight(from, way, false) !== undefined;

function straight(from: Point, way: Point, isSliding: boolean): Leg | undefined {
  const along = (length: number): Point => ({ x: from.x + way.x * length, y: from.y + way.y * length });
  const wall = wallAt(from, along(REACH)) * REACH;
  const isCut = wall <= REACH;
  const length = isCut ? wall - GAP : REACH;
  return length < SHORTEST ? undefined : { end: along(length), isCut, isSliding };
}
