import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { SHEET, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { fade, type Hex } from '../draw/colour.ts';
import { fill, line, paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { offshore } from './offshore.ts';
import { ringPath } from './outline.ts';
import { DENSITY } from './zone.ts';

const SHALLOWS: readonly (readonly [width: number, colour: Hex])[] = [
  [60, '#76b8c4'],
  [42, '#86c5cb'],
  [22, '#a3d8d3'],
];
const WAVES = 120;
/** Land of which nothing is drawn. */
const BLANK: Hex = '#e9dbbb';

/** What the sea shows round a continent. Its own colour goes on behind the picture. */
export function drawSea(side: keyof typeof offshore, shapes: readonly ZoneShape[]): Canvas {
  const picture = createCanvas(SHEET.width * DENSITY, SHEET.height * DENSITY);
  const g = picture.getContext('2d');
  g.scale(DENSITY, DENSITY);
  const coast = shapes.map(({ outline }) => ringPath(outline)).join('');
  for (const [width, colour] of SHALLOWS) line(g, colour, width, coast);
  drawWaves(g, new Path2D(coast));
  for (const { part, x, y, size, mirrored } of offshore[side]) {
    g.save();
    g.translate(x, y);
    g.scale(mirrored ? -size : size, size);
    paint(g, part, {});
    g.restore();
  }
  line(g, '#4a4258', 5, coast);
  fill(g, BLANK, coast);
  return picture;
}

function drawWaves(g: SKRSContext2D, land: Path2D): void {
  const random = new Random('waves');
  for (let i = 0; i < WAVES; i++) {
    const [x, y, length] = [
      random.between(16, SHEET.width - 16),
      random.between(8, SHEET.height - 8),
      random.between(7, 13),
    ];
    if (g.isPointInPath(land, x * DENSITY, y * DENSITY)) continue;
    const crest = `M${x - length} ${y}q${length / 2} ${-length / 2} ${length} 0q${length / 2} ${length / 2} ${length} 0`;
    line(g, fade('#eafaf2', 0.5), 2, crest);
  }
}
