import { Rectangle, Texture } from 'pixi.js';

type FrameSides = readonly [x: number, y: number, width: number, height: number];

/**
 * Makes a texture from a part of a sheet. `frame` is in pixels of the sheet, and `density` of them make one pixel of
 * the stage. `foot` is the anchor of sprites, in pixels of the stage. `smaller`: factor by which the loaded picture is
 * smaller per side than the sheet.
 */
export function cutTexture(
  sheet: Texture,
  density: number,
  frame: FrameSides,
  foot: readonly [x: number, y: number],
  smaller = 1,
): Texture {
  const source = sourceWithDensity(sheet, density / smaller);
  const [x, y, width, height] = frame.map((length) => length / density) as unknown as FrameSides;
  const defaultAnchor = { x: foot[0] / width, y: foot[1] / height };
  return new Texture({ source, frame: new Rectangle(x, y, width, height), defaultAnchor });
}

/** Replaces the picture of a cut texture by a sharper one, for everything that shows it. */
export function sharpenTexture(texture: Texture, sheet: Texture, density: number): void {
  texture.source = sourceWithDensity(sheet, density);
  texture.update();
}

/**
 * Sets how many pixels of a sheet make one of the stage. The sheet's own texture is updated too, because copies take
 * its size.
 */
function sourceWithDensity(sheet: Texture, density: number): Texture['source'] {
  const { source } = sheet;
  if (source.resolution !== density) {
    source.resolution = density;
    sheet.update();
  }
  return source;
}
