import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import type { Point } from '../geometry/thing-utils';

interface Size {
  width: number;
  height: number;
}

/** Area in which the camera stands still: its centre, and how far the followed character may go from there. */
export type RestArea = Readonly<Point & Size>;

const MIN_ZOOM = 0.01;
const MAX_ZOOM = 10;

/** Moves the world so that the camera's target is in the middle of the view, as far as the map reaches. */
export class Camera {
  /** Pixels of the stage for one pixel of the map. */
  zoom = 1;
  /** Pixels that plates and bars cover on each side of the view. The camera goes as far beyond the map. */
  readonly covered = { left: 0, top: 0, right: 0, bottom: 0 };
  /** Area in which the camera doesn't follow the character. `undefined`: none. */
  restArea?: RestArea;
  /** Pixels of the stage by which the camera looks above its target. */
  lift = 0;
  /** Visible part of the map, in pixels of the map. */
  readonly view = { x: 0, y: 0, width: 0, height: 0 };
  private point: Point = { x: 0, y: 0 };
  private followed?: Node;

  constructor(private readonly world: Node) {}

  /**
   * Pixels by which tiles overlap, if their edges don't match the pixels of the screen. Otherwise gaps would flicker.
   */
  get tileOverlap(): number {
    const pixels = this.zoom * screen.resolution;
    return Number.isInteger(pixels) ? 0 : 1 / pixels;
  }

  /** Follows a node on one of the world's layers. Without a node, the camera stops following. */
  follow(node?: Node): void {
    this.drawFollowedNodeAt(0, 0);
    this.followed = node;
  }

  /** Looks at a point, unless the camera follows a node. */
  lookAt({ x, y }: Point): void {
    this.point = { x, y };
  }

  /** Positions the world for this frame. `scale`: scale of the parent node, around its centre. */
  update({ width, height }: Size, map: Size | undefined, scale: number): void {
    if (this.followed?.isValid) this.lookAt(this.followed);
    const zoom = Math.min(Math.max(this.zoom, MIN_ZOOM), MAX_ZOOM);
    const { world, view, point, covered, restArea: outlook, lift } = this;
    const middle = outlook ? limitToRestArea(outlook, point) : point;
    view.width = width / zoom;
    view.height = height / zoom;
    // Aligned to whole pixels of the screen. Otherwise the ground would blur, and walking characters would tremble.
    const left =
      roundToDevicePixel(width / 2) -
      roundToDevicePixel(
        limitToMap(middle.x, view.width, map?.width, covered.left / zoom, covered.right / zoom) * zoom,
      );
    const top =
      roundToDevicePixel(height / 2) -
      roundToDevicePixel(
        limitToMap(middle.y - lift / zoom, view.height, map?.height, covered.top / zoom, covered.bottom / zoom) * zoom,
      );
    view.x = 0 - left / zoom;
    view.y = 0 - top / zoom;
    world.scale.set(zoom / scale);
    world.position.set((left - width / 2) / scale + width / 2, (top - height / 2) / scale + height / 2);
    this.drawFollowedNodeAt(
      roundToDevicePixel(point.x * zoom) / zoom - point.x,
      roundToDevicePixel(point.y * zoom) / zoom - point.y,
    );
  }

  /** Draws the followed node slightly beside its position, which other code controls. */
  private drawFollowedNodeAt(x: number, y: number): void {
    const { followed } = this;
    if (followed?.isValid) followed.onPlaced(x, y, followed.width, followed.height);
  }
}

const roundToDevicePixel = (length: number): number => Math.round(length * screen.resolution) / screen.resolution;

const limitToRestArea = ({ x, y, width, height }: RestArea, point: Point): Point => ({
  x: x + excess(point.x - x, width),
  y: y + excess(point.y - y, height),
});

/** Returns the part of a length that is above a limit, with the sign of the length. */
const excess = (length: number, most: number): number => Math.sign(length) * Math.max(0, Math.abs(length) - most);

/**
 * Middle of the view along one axis, limited so that its uncovered part shows nothing beyond the map. A map smaller
 * than the view is centred.
 */
function limitToMap(middle: number, view: number, map: number | undefined, before: number, after: number): number {
  if (map === undefined) return middle;
  const [first, last] = [view / 2 - before, map - view / 2 + after];
  return first > last ? (first + last) / 2 : Math.min(Math.max(middle, first), last);
}
