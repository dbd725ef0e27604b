import { createCanvas } from '@napi-rs/canvas';
import { paintRing } from '../../../src/pvp/fights/ring-art.ts';
import { paintDrawing } from '../../../src/ui/kit/art/drawing.ts';
import { paintKit } from '../kit.ts';
import { encodeMapFile, TILE_SIZE } from './file.ts';
import { CELL, centre, Grid } from './grid.ts';
import type { MapArt } from './map.ts';
import type { MapPlan } from './map-plan.ts';

const JPEG_QUALITY = 86;
/** Half the size in pixels of the floor on which players can walk: eight cells wide, and seven high. */
const FLOOR = { x: 250, y: 195 };
/** Scale of the ring compared with other maps, as it is seen from nearer. */
const RING_SCALE = 1.35;
/** Half the size in pixels of the sand. */
const SAND = { wide: 430, high: 308 };

/** Draws the ring, an arena with spectators round its sand. Only the middle can be walked on. */
export function drawRing({ cols, rows, version = 5 }: MapPlan): MapArt {
  const [width, height] = [cols * CELL, rows * CELL];
  const [x, y] = [width / 2, height / 2];
  const grid = new Grid(cols, rows);
  for (const cell of grid.all()) {
    const away = Math.hypot((centre(cell.x) - x) / FLOOR.x, (centre(cell.y) - y) / FLOOR.y);
    if (away > 1) grid.block(cell.x, cell.y);
  }
  const paint = (left: number, top: number, wide: number, high: number, scale = 1) => {
    const picture = createCanvas(wide, high);
    picture.getContext('2d').drawImage(whole(), left, top, wide / scale, high / scale, 0, 0, wide, high);
    return picture;
  };
  let painted: ReturnType<typeof paintKit> | undefined;
  const whole = () => {
    const sand = { x: x * RING_SCALE, y: y * RING_SCALE, ...SAND };
    const parts = paintRing(width * RING_SCALE, height * RING_SCALE, sand);
    painted ??= paintKit(width, height, (ctx) => paintDrawing(ctx, [{ x: 0, y: 0, scale: 1 / RING_SCALE, parts }]));
    return painted;
  };
  return {
    grid: grid.cells,
    file: encodeMapFile(grid, [{ id: 0, pvp: true }], version),
    picture(scale, blur = 0) {
      const small = paint(0, 0, Math.round(width * scale), Math.round(height * scale), scale);
      if (!blur) return small.toBuffer('image/jpeg', JPEG_QUALITY);
      const g = small.getContext('2d');
      g.filter = `blur(${blur}px)`;
      g.drawImage(small, 0, 0);
      return small.toBuffer('image/jpeg', JPEG_QUALITY);
    },
    tile(row, col) {
      const [left, top] = [col * TILE_SIZE, row * TILE_SIZE];
      const [wide, high] = [Math.min(TILE_SIZE, width - left), Math.min(TILE_SIZE, height - top)];
      return paint(left, top, wide, high).toBuffer('image/jpeg', JPEG_QUALITY);
    },
  };
}
