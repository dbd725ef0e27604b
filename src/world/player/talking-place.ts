import { type Point, ThingUtils } from '../geometry/thing-utils';
import { MapGrid } from '../grid/map-grid';
import { isWayFree } from './free-way';

/** Figures are wider than a cell: from here neither covers the other. */
const PLACES = [-2, 2].flatMap((x) => [0, 1, -1].map((y) => ({ x, y })));

const middleOf = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);

/** The nearest cell from which he can talk to whoever stands there; none where it is too narrow. */
export function talkingPlace(person: Point, from: Point): Point | undefined {
  const far = ({ x, y }: Point) => Math.hypot(x - from.x, y - from.y);
  return PLACES.map(({ x, y }) => ({ x: person.x + x, y: person.y + y }))
    .filter((cell) => !MapGrid.current.isBlocked(cell.x, cell.y) && isWayFree(middleOf(cell), middleOf(person)))
    .sort((a, b) => far(a) - far(b))[0];
}
