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
  /** Where somebody stands who has come to it, and hides nothing that can be read. */
  cell: Point;
  /** Behind it, somebody may go in. */
  mode?: HuanJingType;
}

const mirror = { width: 190, above: 350, below: 64 };

/** In the order in which a touch is tried on them. */
export const targets: readonly Target[] = [
  { name: 'rankNode', foot: { x: 878, y: 1136 }, width: 170, above: 196, below: 0, cell: { x: 16, y: 18 } },
  { name: 'oneNode', foot: { x: 884, y: 840 }, ...mirror, cell: { x: 13, y: 15 }, mode: 1 },
  { name: 'threeNode', foot: { x: 1080, y: 812 }, ...mirror, cell: { x: 16, y: 15 }, mode: 3 },
  { name: 'fiveNode', foot: { x: 1276, y: 840 }, ...mirror, cell: { x: 19, y: 15 }, mode: 5 },
  { name: 'boxNode', foot: { x: 1160, y: 1050 }, width: 200, above: 130, below: 52, cell: { x: 17, y: 18 } },
];

/**
 * What the camera looks at in the garden: from there all five are seen between the plates and buttons of the main screen.
 * It goes along with whoever walks farther from it than that.
 */
export const outlook = { x: 1080, y: 951, width: 300, height: 170 };

export const touchedAt = ({ x, y }: Point): Target[] =>
  targets.filter(
    ({ foot, width, above, below }) => Math.abs(x - foot.x) <= width / 2 && y >= foot.y - above && y <= foot.y + below,
  );

/** What somebody on that cell has come to. */
export const reachedAt = ({ x, y }: Point): Target | undefined =>
  targets.find(({ cell }) => cell.x === x && cell.y === y);
