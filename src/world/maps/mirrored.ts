import type { Picture } from '../../core/content/texture-cache';
import { Sprite } from '../../engine/pictures/sprite';

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A picture on the map, and after it those that the map's edges mirror, as far as so many pixels beyond them. */
export function mirrored(
  texture: Picture,
  { x, y, width, height }: Area,
  map: Pick<Area, 'width' | 'height'>,
  beyond: number,
): Sprite[] {
  return along(y, height, map.height, beyond).flatMap((down) =>
    along(x, width, map.width, beyond).map((across) => {
      const sprite = new Sprite({ texture, x: across.start, y: down.start });
      sprite.scale.set(across.side, down.side);
      return sprite;
    }),
  );
}

function along(start: number, length: number, whole: number, beyond: number) {
  const places = [{ start, side: 1 }];
  if (start < beyond) places.push({ start: -start, side: -1 });
  if (start + length > whole - beyond) places.push({ start: 2 * whole - start, side: -1 });
  return places;
}
