import type { Point } from '../../world/geometry/thing-utils';
import type { HuanJingType } from './huanjing-manager';

/** Where the garden is, for each half of the world. */
export const gardens: readonly string[] = ['m1101', 'm2101'];
export const isGarden = (mapId: string): boolean => gardens.includes(mapId);

export type TargetName = 'rankNode' | 'oneNode' | 'threeNode' | 'fiveNode' | 'boxNode';

export interface Target {
  name: TargetName;
  /** The middle of its foot, in pixels of the map. */
  foot: Point;
  /** What can be touched of it, from the foot. */
  width: number;
  above: number;
  below: number;
  /** Behind it, somebody may go in. */
  mode?: HuanJingType;
}

const mirror = { width: 190, above: 350, below: 70 };

/** In the order in which a touch is tried on them. */
export const targets: readonly Target[] = [
  { name: 'rankNode', foot: { x: 688, y: 1020 }, width: 170, above: 196, below: 0 },
  { name: 'oneNode', foot: { x: 704, y: 660 }, mode: 1, ...mirror },
  { name: 'threeNode', foot: { x: 900, y: 632 }, mode: 3, ...mirror },
  { name: 'fiveNode', foot: { x: 1096, y: 660 }, mode: 5, ...mirror },
  { name: 'boxNode', foot: { x: 1050, y: 1020 }, width: 180, above: 160, below: 46 },
];

/** How far before a thing somebody stands who has come to it. */
const BEFORE = 180;

const isInside = ({ foot, width }: Target, { x, y }: Point, above: number, below: number): boolean =>
  Math.abs(x - foot.x) <= width / 2 && y >= foot.y - above && y <= foot.y + below;

export const touchedAt = (place: Point): Target[] =>
  targets.filter((target) => isInside(target, place, target.above, target.below));

/** What he stands before. */
export const reachedAt = (place: Point): Target | undefined =>
  targets.find((target) => isInside({ ...target, width: target.width + 60 }, place, target.above, BEFORE));
