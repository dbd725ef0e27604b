import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { distance, isBoss, type Scene } from './scene.ts';

// Positions around bosses whom several teams fight. Everybody should see the boss, and whom the boss attacks.

/**
 * Distance to the boss in pixels, at least and at most: for the boss's guard, for melee fighters, and for ranged
 * fighters.
 */
export const DISTANCES = { guard: [125, 220], near: [120, 230], far: [250, 400] } as const;

/** Area around the boss's feet, in pixels, in which a character and the boss would cover each other. */
const COVERED_WIDTH = 125;
const COVERED_HEIGHT = 340;
const COVERED_BELOW = 115;

export const isHiddenBy = (giant: Point, { x, y }: Point): boolean =>
  Math.abs(x - giant.x) < COVERED_WIDTH && y > giant.y - COVERED_HEIGHT && y < giant.y + COVERED_BELOW;

/**
 * Pixels between two bosses, so that everybody sees whom each boss attacks; and how far ahead of a boss a guard walks
 * to lead the boss away.
 */
const BOSS_DISTANCE = 620;
const LEAD_PIXELS = 300;

/** Returns the point to which a guard leads a boss who stands too close to another boss. */
export function leadAway(target: Boss, { foes, now }: Scene): Point | undefined {
  const place = target.path.positionAt(now);
  const other = foes.find((one) => isBoss(one) && one !== target)?.path.positionAt(now);
  if (!other || distance(place, other) >= BOSS_DISTANCE) return undefined;
  const isLeft = place.x === other.x ? !target.first : place.x < other.x;
  return { x: place.x + (isLeft ? -LEAD_PIXELS : LEAD_PIXELS), y: place.y };
}
