import type { Path2D, SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { drawLaurel } from '../effects/celebration.ts';

/** Size in pixels of badges and crests. */
export const SIZE = 256;
export const MIDDLE = SIZE / 2;
const INK = '#161c38';

export type Metal = readonly [light: Hex, dark: Hex];

export function scaleRoundMiddle(g: SKRSContext2D, scale: number): void {
  g.translate(MIDDLE, MIDDLE + 6);
  g.scale(scale, scale);
  g.translate(-MIDDLE, -MIDDLE);
}

export function drawWreath(g: SKRSContext2D): void {
  g.save();
  g.translate(MIDDLE, MIDDLE);
  for (const side of [1, -1] as const) drawLaurel(g, side); // the second is mirrored
  g.restore();
}

export function paintShield(g: SKRSContext2D, shape: Path2D, metal: Metal, enamel: Metal): void {
  drawStroke(g, shape, 36, INK);
  drawStroke(g, shape, 27, metalGradient(g, metal));
  drawStroke(g, shape, 5, INK);
  g.fillStyle = metalGradient(g, enamel);
  g.fill(shape);
  g.save();
  g.clip(shape);
  g.fillStyle = '#ffffff2e';
  g.fillRect(0, 0, MIDDLE, SIZE);
  g.restore();
}

export function drawStroke(g: SKRSContext2D, path: Path2D, width: number, colour?: string | CanvasGradient): void {
  if (colour) g.strokeStyle = colour as string;
  g.lineWidth = width;
  g.stroke(path);
}

function metalGradient(g: SKRSContext2D, [light, dark]: Metal): CanvasGradient {
  const colours = g.createLinearGradient(0, 46, 0, 218);
  colours.addColorStop(0, light);
  colours.addColorStop(1, dark);
  return colours as unknown as CanvasGradient;
}
