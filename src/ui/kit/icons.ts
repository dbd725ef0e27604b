import { type MaterialName, materials } from './theme';

/** Pixels left free around a shape for its outline. Shapes are 512 pixels wide. */
const SHAPE_MARGIN = 24;
const DEFAULT_OUTLINE_WIDTH = 26;
const SHADOW_OFFSET = 14;
const LIGHT_RIM_WIDTH = 9;

export interface IconLook {
  /** `flat`: white, to be tinted. */
  material: MaterialName | 'flat';
  outline?: number;
}

/**
 * Paints a shape of the set `game-icons` as a small object. `size` is its width including the margin. The canvas has to
 * be empty there.
 */
export function paintIcon(
  ctx: CanvasRenderingContext2D,
  d: string,
  size: number,
  { material, outline = DEFAULT_OUTLINE_WIDTH }: IconLook,
): void {
  const shape = new Path2D(d);
  const scale = size / (512 + SHAPE_MARGIN * 2);
  ctx.scale(scale, scale);
  ctx.translate(SHAPE_MARGIN, SHAPE_MARGIN);
  if (material === 'flat') {
    ctx.fillStyle = '#FFFFFF';
    ctx.fill(shape);
    return;
  }
  const { rim, top, bottom, outline: edge } = materials[material];
  const body = ctx.createLinearGradient(0, 0, 0, 512);
  body.addColorStop(0.05, top);
  body.addColorStop(0.95, bottom);

  if (outline) {
    ctx.fillStyle = ctx.strokeStyle = edge;
    ctx.lineWidth = outline;
    ctx.lineJoin = 'round';
    for (const down of [SHADOW_OFFSET, -SHADOW_OFFSET]) {
      ctx.translate(0, down);
      ctx.stroke(shape);
      ctx.fill(shape);
    }
    // The two shapes overlap, so they are made translucent together, not one by one.
    ctx.globalCompositeOperation = 'destination-out';
    ctx.globalAlpha = 0.25;
    ctx.fillRect(-SHAPE_MARGIN, -SHAPE_MARGIN, 512 + SHAPE_MARGIN * 2, 512 + SHAPE_MARGIN * 2);
    ctx.globalCompositeOperation = 'source-over';
    ctx.globalAlpha = 1;
  }
  ctx.fillStyle = rim;
  ctx.fill(shape);
  ctx.clip(shape);
  ctx.translate(0, LIGHT_RIM_WIDTH);
  ctx.fillStyle = body;
  ctx.fill(shape);
}
