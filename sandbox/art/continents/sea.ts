import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { SHEET, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { fade, type Hex } from '../draw/colour.ts';
import { oval, type Part } from '../draw/outline.ts';
import { fill, line, paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { ringPath } from './outline.ts';
import { DENSITY } from './zone.ts';

/** The client goes on with it where the screen is larger than the sheet. */
export const SEA: Hex = '#6cafbe';
const SHALLOWS: readonly (readonly [width: number, colour: Hex])[] = [
  [74, '#76b8c4'],
  [48, '#86c5cb'],
  [24, '#a3d8d3'],
];
const WAVES = 120;

/** The sea round a continent, with all that swims in it. */
export function drawSea(shapes: readonly ZoneShape[], beasts: readonly Beast[]): Canvas {
  const picture = createCanvas(SHEET.width * DENSITY, SHEET.height * DENSITY);
  const g = picture.getContext('2d');
  g.scale(DENSITY, DENSITY);
  fill(g, SEA, `M0 0H${SHEET.width}V${SHEET.height}H0Z`);
  const coast = shapes.map(({ outline }) => ringPath(outline)).join('');
  for (const [width, colour] of SHALLOWS) line(g, colour, width, coast);
  drawWaves(g, new Path2D(coast));
  // Between the zones.
  line(g, '#4a4258', 5, coast);
  fill(g, '#4a4258', coast);
  for (const { part, x, y, size } of beasts) {
    g.save();
    g.translate(x, y);
    g.scale(size, Math.abs(size));
    paint(g, part, {});
    g.restore();
  }
  return picture;
}

function drawWaves(g: SKRSContext2D, land: Path2D): void {
  const random = new Random('waves');
  for (let i = 0; i < WAVES; i++) {
    const [x, y, length] = [random.between(0, SHEET.width), random.between(0, SHEET.height), random.between(7, 13)];
    if (g.isPointInPath(land, x * DENSITY, y * DENSITY)) continue;
    const crest = `M${x - length} ${y}q${length / 2} ${-length / 2} ${length} 0q${length / 2} ${length / 2} ${length} 0`;
    line(g, fade('#eafaf2', 0.5), 2, crest);
  }
}

interface Beast {
  part: Part<never>;
  x: number;
  y: number;
  /** Below 0 it swims to the left. */
  size: number;
}

/** A whale that carries the horn. */
export const narwhal: Part<never> = [
  ['horn', 50, -2, 46, 4.5, 74],
  ['form', '#7d8fc0', 'M-62 -2Q-80 -22 -92 -18Q-86 -8 -78 0Q-88 8 -90 18Q-74 16 -60 6Z'],
  [
    'form',
    '#7d8fc0',
    'M-66 2Q-30 -30 20 -24Q52 -20 56 2Q50 14 20 16H-30Q-50 14 -66 2Z',
    { on: [['fill', '#dfe6f2', 'M-40 12Q10 2 58 6V24H-40Z']] },
  ],
  ['eye', 36, -3, 0.8, 'calm'],
  ['fill', '#a3d8d3', oval(-6, 20, 74, 8)],
  ['line', '#eafaf2', 2.4, 'M-70 14q12 -6 24 0M20 15q12 -6 24 0'],
];
