import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { FIELD_STEP } from './field.ts';
import { encodeMapFile, TILE_SIZE } from './file.ts';
import { CELL } from './grid.ts';
import { Ground } from './ground.ts';
import { scatterGrowth } from './growth.ts';
import { AREA_IDS, type Land, makeLand } from './land.ts';
import type { MapPlan } from './map-plan.ts';
import { drawRing } from './ring.ts';
import { drawThing, thingKind } from './things.ts';

const JPEG_QUALITY = 82;
const MAX_THING_HEIGHT = 260; // pixels by which the tallest thing rises above its foot

export interface MapArt {
  /** Cells of the map, one byte each. Bit 0: blocked; bit 1: translucent; the bits above hold the area. */
  grid: Uint8Array;
  /** Content of `config/<resId>.bin`. */
  file: Buffer;
  /** Returns the whole map as JPEG. `scale`: the picture's size as a part of the map's. */
  picture: (scale: number, blur?: number) => Buffer;
  /** Returns one tile of 512 × 512 pixels as JPEG. Tiles at the end are cropped. */
  tile: (row: number, col: number) => Buffer;
}

/** Lays out a map at once, and paints it on request. Throws an error if a cell that players must reach is blocked. */
export function drawMap(plan: MapPlan): MapArt {
  if (plan.camp === 'ring') return drawRing(plan);
  const land = makeLand(plan);
  const [width, height] = [plan.cols * CELL, plan.rows * CELL];
  let painter: ReturnType<typeof landPainter> | undefined;
  const paint = (x: number, y: number, w: number, h: number, scale: number) => {
    painter ??= landPainter(land);
    return painter(x, y, w, h, scale);
  };
  const tiles = new Map<string, Buffer>();
  return {
    grid: land.grid.cells,
    file: encodeMapFile(
      land.grid,
      [
        { id: AREA_IDS.camp, pvp: false },
        { id: AREA_IDS.wilds, pvp: plan.pvp ?? false },
      ],
      plan.version ?? 5,
    ),
    picture(scale, blur = 0) {
      const [w, h] = [Math.round(width * scale), Math.round(height * scale)];
      const fine = Math.min(1, scale * 2); // painted larger than needed, so that the edges are smooth
      const picture = createCanvas(w, h);
      const g = picture.getContext('2d');
      const painted = paint(0, 0, width, height, fine);
      g.drawImage(painted, 0, 0, w, h);
      if (blur) {
        g.filter = `blur(${blur}px)`; // drawn over the sharp picture, or the edges would be dark
        g.drawImage(painted, 0, 0, w, h);
      }
      return picture.toBuffer('image/jpeg', JPEG_QUALITY);
    },
    tile(row, col) {
      const key = `${row}_${col}`;
      const [x, y] = [col * TILE_SIZE, row * TILE_SIZE];
      const made =
        tiles.get(key) ??
        paint(x, y, Math.min(TILE_SIZE, width - x), Math.min(TILE_SIZE, height - y), 1).toBuffer(
          'image/jpeg',
          JPEG_QUALITY,
        );
      tiles.set(key, made);
      return made;
    },
  };
}

/**
 * Returns a function that paints any part of a map. Parts fit together without a seam, as nothing depends on where a
 * part begins.
 */
function landPainter(land: Land): (x: number, y: number, width: number, height: number, scale: number) => Canvas {
  const ground = new Ground(land);
  const growth = scatterGrowth(land);
  const shadows = drawShadows(land);
  return (left, top, width, height, scale) => {
    const [w, h] = [Math.ceil(width * scale), Math.ceil(height * scale)];
    const picture = createCanvas(w, h);
    const g = picture.getContext('2d');
    const image = g.createImageData(w, h);
    ground.paint(new Uint32Array(image.data.buffer), { x: left, y: top, width: w, height: h, step: 1 / scale });
    g.putImageData(image, 0, 0);
    g.scale(scale, scale);
    g.translate(-left, -top);
    layShadows(g, land, shadows);
    const inView =
      (reach: number) =>
      ({ x, y }: { x: number; y: number }) =>
        x > left - reach && x < left + width + reach && y > top - reach && y < top + height + reach;
    for (const { x, y, draw } of growth.filter(inView(30))) {
      g.save();
      g.translate(x, y);
      draw(g);
      g.restore();
    }
    for (const thing of land.things.filter(inView(MAX_THING_HEIGHT))) drawThing(g, land.moodName, thing);
    tintPicture(g, land, picture);
    return picture;
  };
}

/** Tints the picture in one colour, and darkens it. Light and shade stay. */
function tintPicture(g: SKRSContext2D, { mood: { veil } }: Land, picture: Canvas): void {
  if (!veil) return;
  const [colour, alpha] = veil;
  g.resetTransform();
  g.fillStyle = colour;
  for (const [mode, strength] of [
    ['color', alpha],
    ['multiply', alpha * 0.75],
  ] as const) {
    g.globalCompositeOperation = mode;
    g.globalAlpha = strength;
    g.fillRect(0, 0, picture.width, picture.height);
  }
}

/** Draws all shadows in one layer, so that overlapping shadows don't get darker. */
function drawShadows({ things, mood, ground: { road } }: Land): Canvas {
  const sharp = createCanvas(road.width, road.height);
  const g = sharp.getContext('2d');
  g.scale(1 / FIELD_STEP, 1 / FIELD_STEP);
  g.fillStyle = mood.shadow;
  for (const { kind, x, y, size } of things) {
    const { shadow, size: scale } = thingKind(kind);
    if (!shadow) continue;
    const [halfWidth, halfHeight, dx, dy] = shadow.map((value) => value * scale * size) as [
      number,
      number,
      number,
      number,
    ];
    g.beginPath();
    g.ellipse(x + dx, y + dy, halfWidth, halfHeight, -0.12, 0, 2 * Math.PI);
    g.fill();
  }
  const soft = createCanvas(road.width, road.height);
  const blurred = soft.getContext('2d');
  blurred.filter = 'blur(1.6px)';
  blurred.drawImage(sharp, 0, 0);
  return soft;
}

function layShadows(g: SKRSContext2D, { mood, ground: { road } }: Land, shadows: Canvas): void {
  g.save();
  g.globalAlpha = mood.shadowAlpha;
  g.globalCompositeOperation = 'multiply';
  g.drawImage(shadows, 0, 0, road.width * FIELD_STEP, road.height * FIELD_STEP);
  g.restore();
}
