import { type Point, ThingUtils } from '../geometry/thing-utils';
import { MapGrid } from '../grid/map-grid';
import { isLineFree } from './free-way';

/**
 * Offsets from an NPC to the cells where the player's character can talk to him. Figures are wider than a cell, so
 * nearer ones would cover each other.
 */
const TALKING_CELL_OFFSETS = [-2, 2].flatMap((x) => [0, 1, -1].map((y) => ({ x, y })));

const cellCentre = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);

/** Nearest cell from which the character can talk to an NPC. `undefined` if there is no room. */
export function findTalkingCell(person: Point, from: Point): Point | undefined {
  const far = ({ x, y }: Point) => Math.hypot(x - from.x, y - from.y);
  return TALKING_CELL_OFFSETS.map(({ x, y }) => ({ x: person.x + x, y: person.y + y }))
    .filter((cell) => !MapGrid.current.isBlocked(cell.x, cell.y) && isLineFree(cellCentre(cell), cellCentre(person)))
    .sort((a, b) => far(a) - far(b))[0];
}
