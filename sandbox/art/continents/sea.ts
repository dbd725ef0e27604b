import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { CONTINENT_SIZE, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { type Hex, withAlpha } from '../draw/colour.ts';
import { fill, line, paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { offshore } from './offshore.ts';
import { ringPath } from './outline.ts';
import { PIXELS_PER_UNIT } from './zone.ts';

const SHALLOW_WATER_BANDS: readonly (readonly [width: number, colour: Hex])[] = [
  [60, '#76b8c4'],
  [42, '#86c5cb'],
  [22, '#a3d8d3'],
];
const WAVE_COUNT = 120;
/** Colour of the land below the pictures of the zones. */
const BLANK_LAND: Hex = '#e9dbbb';

/** Draws the coast of a continent and the sea round it. The client shows the sea's own colour behind the picture. */
export function drawSea(side: keyof typeof offshore, shapes: readonly ZoneShape[]): Canvas {
  const picture = createCanvas(CONTINENT_SIZE.width * PIXELS_PER_UNIT, CONTINENT_SIZE.height * PIXELS_PER_UNIT);
  const g = picture.getContext('2d');
  g.scale(PIXELS_PER_UNIT, PIXELS_PER_UNIT);
  const coast = shapes.map(({ outline }) => ringPath(outline)).join('');
  for (const [width, colour] of SHALLOW_WATER_BANDS) line(g, colour, width, coast);
  drawWaves(g, new Path2D(coast));
  for (const { part, x, y, size, mirrored } of offshore[side]) {
    g.save();
    g.translate(x, y);
    g.scale(mirrored ? -size : size, size);
    paint(g, part, {});
    g.restore();
  }
  line(g, '#4a4258', 5, coast);
  fill(g, BLANK_LAND, coast);
  return picture;
}

function drawWaves(g: SKRSContext2D, land: Path2D): void {
  const random = new Random('waves');
  for (let i = 0; i < WAVE_COUNT; i++) {
    const [x, y, length] = [
      random.between(16, CONTINENT_SIZE.width - 16),
      random.between(8, CONTINENT_SIZE.height - 8),
      random.between(7, 13),
    ];
    if (g.isPointInPath(land, x * PIXELS_PER_UNIT, y * PIXELS_PER_UNIT)) continue;
    const crest = `M${x - length} ${y}q${length / 2} ${-length / 2} ${length} 0q${length / 2} ${length / 2} ${length} 0`;
    line(g, withAlpha('#eafaf2', 0.5), 2, crest);
  }
}
