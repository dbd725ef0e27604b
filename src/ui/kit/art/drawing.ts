/** Vertical gradient between two heights, in the drawing's own coordinates. */
export interface VerticalGradient {
  y: readonly [from: number, to: number];
  colours: readonly string[];
}

/** Radial gradient around a point. */
export interface RadialGradient {
  center: readonly [x: number, y: number];
  reach: number;
  colours: readonly string[];
}

export interface Shape {
  d: string;
  fill?: string | VerticalGradient | RadialGradient;
  line?: string;
  width?: number;
  alpha?: number;
}

/** Shapes that are moved and scaled together. */
export interface ShapeGroup {
  x: number;
  y: number;
  scale?: number;
  parts: Drawing;
}
export type Drawing = readonly (Shape | ShapeGroup)[];

export const verticalGradient = (from: number, to: number, ...colours: string[]): VerticalGradient => ({
  y: [from, to],
  colours,
});
export const circle = (x: number, y: number, r: number, ry = r) =>
  `M${x - r} ${y}a${r} ${ry} 0 1 0 ${r * 2} 0a${r} ${ry} 0 1 0 ${-r * 2} 0Z`;
/** Path of a crescent moon that is open to the upper right. */
export const crescent = (x: number, y: number, r: number) =>
  `M${x} ${y - r}A${r} ${r} 0 1 0 ${x + r * 0.84} ${y + r * 0.54}A${r * 0.88} ${r * 0.88} 0 0 1 ${x} ${y - r}Z`;
export const rect = (x: number, y: number, w: number, h: number) => `M${x} ${y}h${w}v${h}h${-w}Z`;

function fillStyleOf(
  ctx: CanvasRenderingContext2D,
  fill: string | VerticalGradient | RadialGradient,
): string | CanvasGradient {
  if (typeof fill === 'string') return fill;
  const gradient =
    'y' in fill
      ? ctx.createLinearGradient(0, fill.y[0], 0, fill.y[1])
      : ctx.createRadialGradient(...fill.center, 0, ...fill.center, fill.reach);
  const last = fill.colours.length - 1;
  for (const [i, colour] of fill.colours.entries()) gradient.addColorStop(i / last, colour);
  return gradient;
}

export function paintDrawing(ctx: CanvasRenderingContext2D, drawing: Drawing): void {
  for (const part of drawing) {
    ctx.save();
    if ('parts' in part) {
      ctx.translate(part.x, part.y);
      ctx.scale(part.scale ?? 1, part.scale ?? 1);
      paintDrawing(ctx, part.parts);
    } else {
      const path = new Path2D(part.d);
      ctx.globalAlpha = part.alpha ?? 1;
      if (part.line) {
        ctx.strokeStyle = part.line;
        ctx.lineWidth = part.width ?? 1;
        ctx.lineJoin = ctx.lineCap = 'round';
        ctx.stroke(path);
      }
      if (part.fill) {
        ctx.fillStyle = fillStyleOf(ctx, part.fill);
        ctx.fill(path);
      }
    }
    ctx.restore();
  }
}
