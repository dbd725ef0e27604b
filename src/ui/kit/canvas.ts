import { DOMAdapter, type WRAP_MODE } from 'pixi.js';
import { createCanvasSource } from '../../engine/pictures/canvas';

export type Paint = (ctx: CanvasRenderingContext2D) => void;

/** Creates a canvas and a texture source for it. Sizes are in design pixels. */
export function canvasSource(
  width: number,
  height: number,
  resolution: number,
  addressMode: WRAP_MODE = 'clamp-to-edge',
) {
  const canvas = DOMAdapter.get().createCanvas(width * resolution, height * resolution);
  // `willReadFrequently` keeps the canvas out of GPU memory until it is finished: reading it back from there takes far
  // longer.
  const ctx = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  ctx.scale(resolution, resolution);
  const source = createCanvasSource(canvas, { resolution, addressMode, alphaMode: 'premultiply-alpha-on-upload' });
  return { ctx, source };
}

export function clipRound(ctx: CanvasRenderingContext2D, width: number, height: number, radius: number): void {
  const frame = new Path2D();
  frame.roundRect(0, 0, width, height, radius);
  ctx.clip(frame);
}
