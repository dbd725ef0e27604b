import type { Picture } from '../../core/content/texture-cache';
import { Sprite } from '../../engine/pictures/sprite';

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Creates the sprites for a picture on a map: the picture itself, and mirrored copies for a border of `beyond` pixels
 * around the map.
 */
export function createMirroredSprites(
  texture: Picture,
  { x, y, width, height }: Area,
  map: Pick<Area, 'width' | 'height'>,
  beyond: number,
): Sprite[] {
  return mirrorOnAxis(y, height, map.height, beyond).flatMap((down) =>
    mirrorOnAxis(x, width, map.width, beyond).map((across) => {
      const sprite = new Sprite({ texture, x: across.start, y: down.start });
      sprite.scale.set(across.side, down.side);
      return sprite;
    }),
  );
}

function mirrorOnAxis(start: number, length: number, whole: number, beyond: number) {
  const places = [{ start, side: 1 }];
  if (start < beyond) places.push({ start: -start, side: -1 });
  if (start + length > whole - beyond) places.push({ start: 2 * whole - start, side: -1 });
  return places;
}
