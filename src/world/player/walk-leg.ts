import type { Point } from '../geometry/thing-utils';
import { shareBeforeWall } from './free-way';

/** Maximum length in pixels of a straight part of a walk, while the player steers. */
const MAX_WALK_LEG_LENGTH = 300;
/** Minimum length in pixels. The character doesn't start to walk for less. */
const MIN_WALK_LEG_LENGTH = 8;
/** Distance in pixels that the character keeps from a wall. On its very edge, he would count as inside. */
const WALL_DISTANCE = 1;
/**
 * Sideways part of the direction up to which a character in front of a wall stops instead of sliding along it. About
 * 4°, by which a resting finger trembles.
 */
const MIN_SLIDE_SHARE = 0.07;

/** A straight part of a walk. */
export interface WalkLeg {
  readonly end: Point;
  /** Whether the leg ends at a wall. */
  readonly isCut: boolean;
  /** Whether the leg leads along a wall, because the way ahead is blocked. */
  readonly isSliding: boolean;
}

/** Returns the leg in a direction, given as a vector of length 1. `undefined` if the character can't move. */
export function findWalkLeg(from: Point, { x, y }: Point): WalkLeg | undefined {
  return (
    straightWalkLeg(from, { x, y }, false) ??
    (Math.abs(x) > MIN_SLIDE_SHARE ? straightWalkLeg(from, { x: Math.sign(x), y: 0 }, true) : undefined) ??
    (Math.abs(y) > MIN_SLIDE_SHARE ? straightWalkLeg(from, { x: 0, y: Math.sign(y) }, true) : undefined)
  );
}

export const isFreeAhead = (from: Point, way: Point): boolean => straightWalkLeg(from, way, false) !== undefined;

function straightWalkLeg(from: Point, way: Point, isSliding: boolean): WalkLeg | undefined {
  const along = (length: number): Point => ({ x: from.x + way.x * length, y: from.y + way.y * length });
  const wall = shareBeforeWall(from, along(MAX_WALK_LEG_LENGTH)) * MAX_WALK_LEG_LENGTH;
  const isCut = wall <= MAX_WALK_LEG_LENGTH;
  const length = isCut ? wall - WALL_DISTANCE : MAX_WALK_LEG_LENGTH;
  return length < MIN_WALK_LEG_LENGTH ? undefined : { end: along(length), isCut, isSliding };
}
