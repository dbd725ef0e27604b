import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { distance, isBoss, type Scene } from './scene.ts';

// Where several teams stand round a giant: all shall see him, and where he strikes.

/** Pixels from him: for whoever holds him, for those who strike him, and from afar. */
export const REACH = { guard: [125, 220], near: [120, 230], far: [250, 400] } as const;

/** Pixels from his feet: whoever stands there covers him, or is covered by him. */
const WIDTH = 125;
const HEIGHT = 340;
const BELOW = 115;

export const isHiddenBy = (giant: Point, { x, y }: Point): boolean =>
  Math.abs(x - giant.x) < WIDTH && y > giant.y - HEIGHT && y < giant.y + BELOW;

/** Pixels between two of them, or nobody would know at whom he strikes; and by how much a guard goes ahead of his. */
const APART = 620;
const LEAD = 300;

/** Where a guard leads one of two, as long as they stand together. */
export function leadAway(target: Boss, { foes, now }: Scene): Point | undefined {
  const place = target.way.placeAt(now);
  const other = foes.find((one) => isBoss(one) && one !== target)?.way.placeAt(now);
  if (!other || distance(place, other) >= APART) return undefined;
  const isLeft = place.x === other.x ? !target.first : place.x < other.x;
  return { x: place.x + (isLeft ? -LEAD : LEAD), y: place.y };
}
