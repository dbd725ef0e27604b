import { type ICanvas, ImageSource, type TextureSourceOptions } from 'pixi.js';

type CanvasSourceOptions = Omit<TextureSourceOptions<HTMLCanvasElement>, 'resource'>;

/**
 * Makes a canvas the source of textures. Destroying the source frees the canvas's memory too, which some browsers would
 * keep for a long time.
 */
export function createCanvasSource(canvas: ICanvas, options: CanvasSourceOptions): ImageSource {
  const source = new ImageSource({ resource: canvas as HTMLCanvasElement, ...options });
  source.once('destroy', () => Object.assign(canvas, { width: 0, height: 0 }));
  return source;
}
