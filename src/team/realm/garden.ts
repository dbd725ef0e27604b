import type { Point } from '../../world/geometry/thing-utils';
import type { HuanJingType } from './huanjing-manager';

/** Map ids of the garden that leads to the illusion realm, one for each half of the world. */
export const gardenMapIds: readonly string[] = ['m1101', 'm2101'];
export const isGarden = (mapId: string): boolean => gardenMapIds.includes(mapId);

export type GardenObjectName = 'rankNode' | 'oneNode' | 'threeNode' | 'fiveNode' | 'boxNode';

export interface GardenObject {
  name: GardenObjectName;
  /** Middle of the target's lower edge, in map pixels. */
  foot: Point;
  /** Area that can be touched: its width, and its height above and below the foot. */
  width: number;
  above: number;
  below: number;
  /** Cell on which the player stands in front of the target without hiding any text. */
  cell: Point;
  /** Mode of the illusion realm to which the target leads. */
  mode?: HuanJingType;
}

const mirrorArea = { width: 190, above: 350, below: 64 };

/** Things in the garden that the player can touch, in the order in which a touch is tested. */
export const gardenObjects: readonly GardenObject[] = [
  { name: 'rankNode', foot: { x: 878, y: 1136 }, width: 170, above: 196, below: 0, cell: { x: 16, y: 18 } },
  { name: 'oneNode', foot: { x: 884, y: 840 }, ...mirrorArea, cell: { x: 13, y: 15 }, mode: 1 },
  { name: 'threeNode', foot: { x: 1080, y: 812 }, ...mirrorArea, cell: { x: 16, y: 15 }, mode: 3 },
  { name: 'fiveNode', foot: { x: 1276, y: 840 }, ...mirrorArea, cell: { x: 19, y: 15 }, mode: 5 },
  { name: 'boxNode', foot: { x: 1160, y: 1050 }, width: 200, above: 130, below: 52, cell: { x: 17, y: 18 } },
];

/**
 * Area of the garden that the camera shows, so that all five targets are visible between the panels of the main screen.
 * The camera follows the player only when he leaves this area.
 */
export const cameraArea = { x: 1080, y: 951, width: 300, height: 170 };

export const objectsAtPoint = ({ x, y }: Point): GardenObject[] =>
  gardenObjects.filter(
    ({ foot, width, above, below }) => Math.abs(x - foot.x) <= width / 2 && y >= foot.y - above && y <= foot.y + below,
  );

/** Returns the target in front of which a player on that cell stands. */
export const objectAtCell = ({ x, y }: Point): GardenObject | undefined =>
  gardenObjects.find(({ cell }) => cell.x === x && cell.y === y);
