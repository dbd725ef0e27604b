import type { Fill, Layer, Skin } from './skins';

export interface PaintBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Pixels by which a skin reaches beyond its shape. */
export const skinOverhang = (skin: Skin) =>
  Math.max(0, ...skin.layers.map((l) => ('grow' in l ? (l.grow ?? 0) : 0) + ('down' in l ? (l.down ?? 0) : 0)));

/** Returns the size of a skin's shape when it is painted, and the widths of the borders that never stretch. */
export function measureSkin(skin: Skin): { w: number; h: number; side: number; top: number; bottom: number } {
  const { radius, corner = radius, head = corner } = skin;
  const w = skin.width ?? corner * 2 + 8;
  const h = skin.height ?? head + corner + 32;
  return { w, h, side: Math.min(corner, w / 2), top: Math.min(head, h / 2), bottom: Math.min(corner, h / 2) };
}

function addShape(path: Path2D, { x, y, w, h }: PaintBox, { radius, standing, corners }: Skin, grow = 0): void {
  const fit = (r: number) => Math.min(Math.max(r + grow, 0), w / 2, h / 2);
  path.roundRect(x, y, w, h, standing ? [radius + grow, radius + grow, 0, 0] : (corners?.map(fit) ?? fit(radius)));
}

const enlargedBox = ({ x, y, w, h }: PaintBox, n: number): PaintBox => ({
  x: x - n,
  y: y - n,
  w: w + n * 2,
  h: h + n * 2,
});

/** Enlarges a box on all sides. A standing shape isn't enlarged at the bottom, where it joins what it stands on. */
const enlargedOutline = (box: PaintBox, n: number, standing?: boolean): PaintBox =>
  standing ? { ...enlargedBox(box, n), h: box.h + n } : enlargedBox(box, n);

function fillStyle(ctx: CanvasRenderingContext2D, fill: Fill, { x, y, w, h }: PaintBox): string | CanvasGradient {
  if (typeof fill === 'string') return fill;
  if ('round' in fill) {
    const [cx, cy] = [x + w * fill.at[0], y + h * fill.at[1]];
    const gradient = ctx.createRadialGradient(cx, cy, 0, cx, cy, w * fill.reach);
    for (const [i, c] of fill.round.entries()) gradient.addColorStop(i, c);
    return gradient;
  }
  const gradient = ctx.createLinearGradient(0, y, 0, y + h);
  const stops =
    'stops' in fill
      ? fill.stops.map(([at, c]) => [(at < 0 ? h + at : at) / h, c] as const)
      : fill.map((c, i) => [i, c] as const);
  for (const [at, c] of stops) gradient.addColorStop(at, c);
  return gradient;
}

/** Paints a rectangle whose corners curve inwards, with a lozenge in each corner. */
function paintWire(ctx: CanvasRenderingContext2D, box: PaintBox, layer: Extract<Layer, { kind: 'wire' }>): void {
  const { x, y, w, h } = enlargedBox(box, -layer.inset);
  const r = layer.curve;
  const path = new Path2D(
    `M${x + r} ${y}H${x + w - r}A${r} ${r} 0 0 0 ${x + w} ${y + r}V${y + h - r}A${r} ${r} 0 0 0 ${x + w - r} ${y + h}` +
      `H${x + r}A${r} ${r} 0 0 0 ${x} ${y + h - r}V${y + r}A${r} ${r} 0 0 0 ${x + r} ${y}Z`,
  );
  ctx.strokeStyle = ctx.fillStyle = layer.fill;
  ctx.lineWidth = layer.size;
  ctx.stroke(path);
  for (const cx of [x + 4, x + w - 4]) {
    for (const cy of [y + 4, y + h - 4])
      ctx.fill(new Path2D(`M${cx} ${cy - 4}L${cx + 4} ${cy}L${cx} ${cy + 4}L${cx - 4} ${cy}Z`));
  }
}

function paintLayer(ctx: CanvasRenderingContext2D, skin: Skin, layer: Layer, box: PaintBox): void {
  if (layer.kind === 'wire') {
    paintWire(ctx, box, layer);
    return;
  }
  if (layer.kind === 'path') {
    const path = new Path2D(layer.d);
    ctx.translate(box.x, box.y);
    ctx.globalAlpha = layer.alpha ?? 1;
    if (layer.fill) {
      ctx.fillStyle = layer.fill;
      ctx.fill(path);
    }
    if (layer.line) {
      ctx.strokeStyle = layer.line;
      ctx.lineWidth = layer.size ?? 1;
      ctx.lineCap = ctx.lineJoin = 'round';
      ctx.stroke(path);
    }
    return;
  }
  const path = new Path2D();
  if (layer.kind === 'shape' || layer.kind === 'ring') {
    const grow = layer.grow ?? 0;
    const at = enlargedOutline(box, grow, skin.standing);
    if (layer.kind === 'shape') at.y += layer.down ?? 0;
    addShape(path, at, skin, grow);
    if (layer.kind === 'ring') addShape(path, enlargedOutline(at, -layer.size, skin.standing), skin, grow - layer.size);
    ctx.fillStyle = fillStyle(ctx, layer.fill, at);
  } else {
    const clip = new Path2D();
    addShape(clip, box, skin);
    ctx.clip(clip);
    path.rect(box.x - 1, box.y - 1, box.w + 2, box.h + 2);
    addShape(path, { ...box, y: box.y + (layer.kind === 'top' ? layer.size : -layer.size) }, skin);
    ctx.fillStyle = fillStyle(ctx, layer.fill, box);
  }
  ctx.fill(path, 'evenodd');
}

/** Paints a skin whose shape fills `box`. */
export function paintSkin(ctx: CanvasRenderingContext2D, skin: Skin, box: PaintBox): void {
  for (const layer of skin.layers) {
    ctx.save();
    paintLayer(ctx, skin, layer, box);
    ctx.restore();
  }
}
