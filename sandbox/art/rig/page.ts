import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Pair, Rig } from './rig.ts';

/** Texture pixels to a game pixel: figures stay sharp on a phone's screen. */
export const DENSITY = 2;

const REACH = 130; // no part is larger, in drawing units, to any side of its pivot
const GAP = 4;

export interface Region {
  /** Against the part's pivot, in texture pixels, y downward. */
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Cut extends Region {
  name: string;
  picture: Canvas;
}

interface Page {
  picture: Canvas;
  atlas: string;
  regions: ReadonlyMap<string, Region>;
}

/** Draws every part of a rig and packs them into one picture. */
export function drawPage(file: string, rig: Rig, density = DENSITY): Page {
  const scale: Pair = [rig.scale[0] * density, rig.scale[1] * density];
  const parts = Object.entries(rig.parts).map(([name, draw]) => cut(name, draw, scale));
  const { width, height, places } = pack(parts);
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

function cut(name: string, draw: (g: SKRSContext2D) => void, [across, down]: Pair): Cut {
  const region = measure(draw, [across, down]);
  const picture = createCanvas(region.width, region.height);
  const g = picture.getContext('2d');
  g.setTransform(across, 0, 0, down, -region.x, -region.y);
  draw(g);
  return { name, picture, ...region };
}

/** The box that a drawing fills. Found on a small copy, since reading pixels back is slow. */
export function measure(draw: (g: SKRSContext2D) => void, [across, down]: Pair): Region {
  const COARSE = 4;
  const half = Math.ceil((REACH * Math.max(across, down)) / COARSE);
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

/** In rows, highest first, on the smallest page that is a power of two and not higher than wide. */
function pack(parts: readonly Cut[]) {
  const order = [...parts].sort((a, b) => b.height - a.height);
  for (let width = 128; ; width *= 2) {
    const places = new Map<Cut, [x: number, y: number]>();
    let [x, y, row] = [GAP / 2, GAP / 2, 0];
    for (const part of order) {
      if (x + part.width + GAP / 2 > width) [x, y, row] = [GAP / 2, y + row + GAP, 0];
      places.set(part, [x, y]);
      x += part.width + GAP;
      row = Math.max(row, part.height);
    }
    const height = 2 ** Math.ceil(Math.log2(y + row + GAP / 2));
    if (height <= width && order.every((part) => part.width + GAP <= width)) return { width, height, places };
  }
}
