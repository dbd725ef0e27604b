import { type Canvas, createCanvas, Path2D } from '@napi-rs/canvas';

Object.assign(globalThis, { Path2D });

/** Draws a picture with the painters of the game's interface, which are written for browsers. */
export function paintKit(width: number, height: number, paint: (ctx: CanvasRenderingContext2D) => void): Canvas {
  const picture = createCanvas(width, height);
  paint(picture.getContext('2d') as unknown as CanvasRenderingContext2D);
  return picture;
}
