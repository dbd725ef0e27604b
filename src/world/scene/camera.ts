import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import type { Point } from '../geometry/thing-utils';

interface Size {
  width: number;
  height: number;
}

/** A point, and how far from it, to the sides and up or down, somebody may go before the camera follows him. */
export type Outlook = Readonly<Point & Size>;

const FARTHEST = 0.01;
const NEAREST = 10;

/** Moves the world so that what it looks at stands in the middle of the view, as far as the map reaches. */
export class Camera {
  /** Pixels of the stage to one of the map. */
  zoom = 1;
  /** So much of the view plates and bars cover on each side: the camera goes as far beyond the map. */
  readonly covered = { left: 0, top: 0, right: 0, bottom: 0 };
  /** Where it rests, as long as what it looks at is near. */
  outlook?: Outlook;
  /** By so many pixels of the stage it looks above whoever stands in the middle otherwise. */
  lift = 0;
  /** What is seen of the map, in its own pixels. */
  readonly view = { x: 0, y: 0, width: 0, height: 0 };
  private point: Point = { x: 0, y: 0 };
  private followed?: Node;

  constructor(private readonly world: Node) {}

  /** Tiles cover each other by so much where their edges don't meet the pixels of the screen: gaps would flicker. */
  get overlap(): number {
    const pixels = this.zoom * screen.resolution;
    return Number.isInteger(pixels) ? 0 : 1 / pixels;
  }

  /** Goes along with a node that stands on one of the world's layers. */
  follow(node?: Node): void {
    this.shift(0, 0);
    this.followed = node;
  }

  /** Stays there, unless it follows somebody. */
  lookAt({ x, y }: Point): void {
    this.point = { x, y };
  }

  /** The world stands in something as large as the view that has been scaled round its middle. */
  update({ width, height }: Size, map: Size | undefined, scale: number): void {
    if (this.followed?.isValid) this.lookAt(this.followed);
    const zoom = Math.min(Math.max(this.zoom, FARTHEST), NEAREST);
    const { world, view, point, covered, outlook, lift } = this;
    const middle = outlook ? restAt(outlook, point) : point;
    view.width = width / zoom;
    view.height = height / zoom;
    // Between two pixels of the screen the ground would blur, and whoever walks on it would tremble.
    const left =
      toPixel(width / 2) -
      toPixel(limit(middle.x, view.width, map?.width, covered.left / zoom, covered.right / zoom) * zoom);
    const top =
      toPixel(height / 2) -
      toPixel(
        limit(middle.y - lift / zoom, view.height, map?.height, covered.top / zoom, covered.bottom / zoom) * zoom,
      );
    view.x = 0 - left / zoom;
    view.y = 0 - top / zoom;
    world.scale.set(zoom / scale);
    world.position.set((left - width / 2) / scale + width / 2, (top - height / 2) / scale + height / 2);
    this.shift(toPixel(point.x * zoom) / zoom - point.x, toPixel(point.y * zoom) / zoom - point.y);
  }

  /** Draws the followed node a little beside its place, which belongs to those who move it. */
  private shift(x: number, y: number): void {
    const { followed } = this;
    if (followed?.isValid) followed.onPlaced(x, y, followed.width, followed.height);
  }
}

const toPixel = (length: number): number => Math.round(length * screen.resolution) / screen.resolution;

const restAt = ({ x, y, width, height }: Outlook, point: Point): Point => ({
  x: x + beyond(point.x - x, width),
  y: y + beyond(point.y - y, height),
});

/** By how much a length is too long, in its own direction. */
const beyond = (length: number, most: number): number => Math.sign(length) * Math.max(0, Math.abs(length) - most);

/** The middle of the view, so that what isn't covered of it shows nothing beyond the map. A small map stands in the middle. */
function limit(middle: number, view: number, map: number | undefined, before: number, after: number): number {
  if (map === undefined) return middle;
  const [first, last] = [view / 2 - before, map - view / 2 + after];
  return first > last ? (first + last) / 2 : Math.min(Math.max(middle, first), last);
}
