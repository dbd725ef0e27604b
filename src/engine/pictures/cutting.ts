import { Rectangle, Texture } from 'pixi.js';

type Four = readonly [x: number, y: number, width: number, height: number];

/**
 * A part of a sheet, in pixels of the sheet, of which `density` make one of the stage. Sprites stand by its foot, a point
 * in pixels of the stage.
 */
export function cut({ source }: Texture, density: number, frame: Four, foot: readonly [x: number, y: number]): Texture {
  source.resolution = density;
  const [x, y, width, height] = frame.map((length) => length / density) as unknown as Four;
  const defaultAnchor = { x: foot[0] / width, y: foot[1] / height };
  return new Texture({ source, frame: new Rectangle(x, y, width, height), defaultAnchor });
}
