import { createCanvas } from '@napi-rs/canvas';
import { paintRing } from '../../../src/pvp/fights/ring-art.ts';
import { draw } from '../../../src/ui/kit/art/drawing.ts';
import { paintKit } from '../kit.ts';
import { mapFile, TILE } from './file.ts';
import { CELL, centre, Grid } from './grid.ts';
import type { MapArt } from './map.ts';
import type { MapPlan } from './map-plan.ts';

const QUALITY = 86;
/** Half of the cells that can be walked on: eight wide, and seven high. */
const FLOOR = { x: 250, y: 195 };
/** It is painted as it is looked at: so much nearer than other maps. */
const NEARER = 1.35;
/** Half of all the sand, as it is painted. */
const SAND = { wide: 430, high: 308 };

/** Sand with people round it, in place of a land: only its middle can be walked on. */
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
    const sand = { x: x * NEARER, y: y * NEARER, ...SAND };
    const parts = paintRing(width * NEARER, height * NEARER, sand);
    painted ??= paintKit(width, height, (ctx) => draw(ctx, [{ x: 0, y: 0, scale: 1 / NEARER, parts }]));
    return painted;
  };
  return {
    grid: grid.cells,
    file: mapFile(grid, [{ id: 0, pvp: true }], version),
    picture(scale, blur = 0) {
      const small = paint(0, 0, Math.round(width * scale), Math.round(height * scale), scale);
      if (!blur) return small.toBuffer('image/jpeg', QUALITY);
      const g = small.getContext('2d');
      g.filter = `blur(${blur}px)`;
      g.drawImage(small, 0, 0);
      return small.toBuffer('image/jpeg', QUALITY);
    },
    tile(row, col) {
      const [left, top] = [col * TILE, row * TILE];
      const [wide, high] = [Math.min(TILE, width - left), Math.min(TILE, height - top)];
      return paint(left, top, wide, high).toBuffer('image/jpeg', QUALITY);
    },
  };
}
