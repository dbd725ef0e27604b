import { Rectangle, Texture } from 'pixi.js';

type Four = readonly [x: number, y: number, width: number, height: number];

/**
 * A part of a sheet, in pixels of the sheet, of which `density` make one of the stage. Sprites stand by its foot, a point
 * in pixels of the stage. The picture may be so many times smaller than the sheet.
 */
export function cut(
  sheet: Texture,
  density: number,
  frame: Four,
  foot: readonly [x: number, y: number],
  smaller = 1,
): Texture {
  const source = measured(sheet, density / smaller);
  const [x, y, width, height] = frame.map((length) => length / density) as unknown as Four;
  const defaultAnchor = { x: foot[0] / width, y: foot[1] / height };
  return new Texture({ source, frame: new Rectangle(x, y, width, height), defaultAnchor });
}

/** The same part of a sharper picture takes the place of one that was cut, for all who show it. */
export function sharpen(texture: Texture, sheet: Texture, density: number): void {
  texture.source = measured(sheet, density);
  texture.update();
}

/** So many of its pixels make one of the stage. The sheet itself has to know as well: copies are made as large as it is. */
function measured(sheet: Texture, density: number): Texture['source'] {
  const { source } = sheet;
  if (source.resolution !== density) {
    source.resolution = density;
    sheet.update();
  }
  return source;
}
