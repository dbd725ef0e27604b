import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Pair, Rig } from './rig.ts';

/** Texture pixels for each game pixel: figures stay sharp on a phone's screen. */
export const DENSITY = 2;

const MAX_PART_REACH = 130; // drawing units from its pivot that no part exceeds to any side
const PART_GAP = 4;

export interface Region {
  /** Position of the region relative to the part's pivot, in texture pixels, y downward. */
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface PartRegion extends Region {
  /** Texture pixels for each game pixel. */
  density: number;
}

interface DrawnPart extends PartRegion {
  name: string;
  picture: Canvas;
}

interface Page {
  picture: Canvas;
  atlas: string;
  regions: ReadonlyMap<string, PartRegion>;
}

/** Draws every part of a rig and packs them into one picture. */
export function drawPage(file: string, rig: Rig, density = DENSITY): Page {
  const scale: Pair = [rig.scale[0] * density, rig.scale[1] * density];
  const parts = Object.entries(rig.parts).map(([name, draw]) =>
    drawPart(name, draw, rig.scale, density * (rig.coarse?.[name] ?? 1)),
  );
  const { width, height, places } = packParts(parts);
  const picture = createCanvas(width, height);
  const g = picture.getContext('2d');
  const frames = new Map(
    rig.slots.flatMap((slot) => (slot.frame ? slot.parts.map((part) => [part, slot.frame!] as const) : [])),
  );
  let atlas = `${file}.png\nsize: ${width}, ${height}\nfilter: Linear, Linear\npma: false\n`;
  for (const part of parts) {
    const [x, y] = places.get(part)!;
    g.drawImage(part.picture, x, y);
    atlas += `${part.name}\nbounds: ${x}, ${y}, ${part.width}, ${part.height}\n`;
    const frame = frames.get(part.name);
    if (frame) {
      const across = Math.round(scale[0] * frame);
      const down = Math.round(scale[1] * frame);
      const left = Math.round(across / 2 + part.x);
      const below = Math.round(down / 2 - part.y - part.height);
      atlas += `offsets: ${left}, ${below}, ${across}, ${down}\n`;
    }
  }
  return { picture, atlas, regions: new Map(parts.map((part) => [part.name, part])) };
}

function drawPart(name: string, draw: (g: SKRSContext2D) => void, scale: Pair, density: number): DrawnPart {
  const [across, down] = [scale[0] * density, scale[1] * density];
  const region = measure(draw, [across, down]);
  const picture = createCanvas(region.width, region.height);
  const g = picture.getContext('2d');
  g.setTransform(across, 0, 0, down, -region.x, -region.y);
  draw(g);
  return { name, picture, density, ...region };
}

/** Returns the box that a drawing fills. Measured on a small copy, since reading pixels back is slow. */
export function measure(draw: (g: SKRSContext2D) => void, [across, down]: Pair): Region {
  const COARSE = 4;
  const half = Math.ceil((MAX_PART_REACH * Math.max(across, down)) / COARSE);
  const size = half * 2;
  const sheet = createCanvas(size, size);
  const g = sheet.getContext('2d');
  g.setTransform(across / COARSE, 0, 0, down / COARSE, half, half);
  draw(g);
  const pixels = new Uint32Array(g.getImageData(0, 0, size, size).data.buffer);
  let [left, top, right, bottom] = [size, size, 0, 0];
  pixels.forEach((pixel, i) => {
    if (pixel >>> 24 === 0) return;
    const [x, y] = [i % size, Math.floor(i / size)];
    [left, top, right, bottom] = [Math.min(left, x), Math.min(top, y), Math.max(right, x + 1), Math.max(bottom, y + 1)];
  });
  if (!bottom) return { x: 0, y: 0, width: 1, height: 1 };
  return {
    x: (left - half) * COARSE,
    y: (top - half) * COARSE,
    width: (right - left) * COARSE,
    height: (bottom - top) * COARSE,
  };
}

/**
 * Packs the parts, the highest first, onto the smallest page whose sides are powers of two, and which isn't higher than
 * wide.
 */
function packParts(parts: readonly DrawnPart[]) {
  const order = [...parts].sort((a, b) => b.height - a.height);
  for (let width = 128; ; width *= 2) {
    for (const height of [width / 2, width]) {
      const places = arrangeParts(order, width, height);
      if (places) return { width, height, places };
    }
  }
}

const COLUMN_WIDTH = 4;

/** Puts each part as high on the page as possible. Returns `undefined` if they don't fit. */
function arrangeParts(order: readonly DrawnPart[], width: number, height: number) {
  const taken = new Array<number>(width / COLUMN_WIDTH).fill(0);
  const places = new Map<DrawnPart, [x: number, y: number]>();
  for (const part of order) {
    const columns = Math.ceil((part.width + PART_GAP) / COLUMN_WIDTH);
    let [first, top] = [0, Number.POSITIVE_INFINITY];
    for (let column = 0; column + columns <= taken.length; column++) {
      const free = Math.max(...taken.slice(column, column + columns));
      if (free < top) [first, top] = [column, free];
    }
    const bottom = top + part.height + PART_GAP;
    if (bottom > height) return undefined;
    taken.fill(bottom, first, first + columns);
    places.set(part, [first * COLUMN_WIDTH + PART_GAP / 2, top + PART_GAP / 2]);
  }
  return places;
}
