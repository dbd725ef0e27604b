import {
  circle,
  type Drawing,
  rect,
  type Shape,
  type ShapeGroup,
  type VerticalGradient,
  verticalGradient,
} from '../../../src/ui/kit/art/drawing.ts';
import { darker, type Hex, lighter } from '../draw/colour.ts';
import type { Random } from '../draw/random.ts';

export { circle, type Drawing, rect, type Shape, verticalGradient as fade };

/** Picture of a race's home. `far`: the background. */
export interface Home {
  far: (random: Random) => Drawing;
  /** Ground on which the character stands, with the things there. */
  near: (random: Random) => Drawing;
}

export const SIZE = { width: 1000, height: 1500 };

/** Point in the picture at which the character stands. */
export const FEET = { x: 500, y: 960 };

export const placeAt = (x: number, y: number, parts: Drawing, scale = 1): ShapeGroup => ({ x, y, scale, parts });
export const filledShape = (d: string, fill: string | VerticalGradient, alpha?: number): Shape => ({ d, fill, alpha });
export const strokedShape = (d: string, line: string, width: number, alpha?: number): Shape => ({
  d,
  line,
  width,
  alpha,
});

export const sky = (...colours: Hex[]): Shape =>
  filledShape(rect(0, 0, SIZE.width, 1000), verticalGradient(0, 1000, ...colours));

/** Height of the land at each x: waves laid over each other. */
export type HeightLine = (x: number) => number;
export const waves =
  (y: number, ...list: readonly (readonly [height: number, length: number, start?: number])[]): HeightLine =>
  (x) =>
    list.reduce((sum, [height, length, start = 0]) => sum - height * Math.sin(((x - start) / length) * Math.PI * 2), y);

const LINE_STEP = 20;

/** Draws land from a height line to the lower edge of the picture, with light on its rim. */
export function land(line: HeightLine, top: Hex, bottom: Hex, depth = 500, rim = lighter(top, 0.3)): Drawing {
  const points = Array.from(
    { length: SIZE.width / LINE_STEP + 1 },
    (_, i) => [i * LINE_STEP, line(i * LINE_STEP)] as const,
  );
  const highest = Math.min(...points.map(([, y]) => y));
  const d = `M${points.map((point) => point.join(' ')).join('L')}V${SIZE.height}H0Z`;
  return [
    placeAt(0, -5, [filledShape(d, rim)]),
    filledShape(d, verticalGradient(highest, highest + depth, top, bottom)),
  ];
}

/** Draws a mountain with its dark side to the right, and with a snow cap if `snow` is given. */
export function peak(x: number, y: number, width: number, height: number, colour: Hex, snow?: Hex): Drawing {
  const half = width / 2;
  const cap = (side: 1 | -1) =>
    `M0 ${-height}L${side * half * 0.36} ${-height * 0.64}L${side * half * 0.2} ${-height * 0.7}L${side * half * 0.1} ${-height * 0.58}L0 ${-height * 0.68}Z`;
  return [
    placeAt(x, y, [
      filledShape(`M${-half} 0L0 ${-height}L${half} 0Z`, colour),
      filledShape(`M0 ${-height}L${half} 0H${half * 0.18}L${half * 0.1} ${-height * 0.4}Z`, darker(colour, 0.22)),
      ...(snow ? [filledShape(cap(-1), snow), filledShape(cap(1), darker(snow, 0.18))] : []),
    ]),
  ];
}

/** Draws a cloud or the crown of a tree: discs that are lit from above. */
export function puff(random: Random, width: number, height: number, colour: Hex): Drawing {
  const discs = Array.from({ length: 9 }, (_, i) => {
    const part = (i / 8) * 2 - 1;
    const r = height * random.between(0.32, 0.5) * (1.15 - Math.abs(part) * 0.5);
    return [part * width * 0.4, -height * 0.3 * (1 - part * part) * random.between(0.8, 1.3), r] as const;
  });
  const layer = (fill: Hex, shift: number, part: number) =>
    filledShape(discs.map(([x, y, r]) => circle(x - shift, y - shift * 1.4, r * part)).join(''), fill);
  return [layer(darker(colour, 0.25), 0, 1), layer(colour, 3, 0.93), layer(lighter(colour, 0.3), height * 0.1, 0.62)];
}

/** Ray of light that falls in from above. */
export const beam = (x: number, width: number, lean: number, height: number, colour: Hex): Shape =>
  filledShape(
    `M${x} 0h${width}l${lean + width * 0.6} ${height}h${-width * 2.2}Z`,
    verticalGradient(0, height, `${colour}66`, `${colour}00`),
  );

export const glow = (x: number, y: number, r: number, colour: Hex): Drawing =>
  [1, 0.66, 0.36].map((part) => filledShape(circle(x, y, r * part), colour, 0.18));

/** Lamp, window or ember with its glow. */
export const lamp = (x: number, y: number, r: number, colour: Hex = '#ffd98a'): Drawing => [
  ...glow(x, y, r * 4, colour),
  filledShape(circle(x, y, r), lighter(colour, 0.55)),
];

/** Blades of grass, reeds or ferns along a height line. */
export const tufts = (random: Random, count: number, line: HeightLine, colour: Hex, height: number): Drawing =>
  Array.from({ length: count }, () => {
    const x = random.between(0, SIZE.width);
    const tall = height * random.between(0.6, 1.2);
    const blades = [-1, -0.3, 0.5, 1].map((lean) => `M0 0Q${lean * 4} ${-tall * 0.6} ${lean * tall * 0.45} ${-tall}`);
    return placeAt(x, line(x) + random.between(4, 60), [strokedShape(blades.join(''), colour, 4)]);
  });

/** Round platform on which the character stands. */
export const platform = (stone: Hex, line: Hex): Drawing => [
  filledShape(circle(FEET.x, FEET.y + 16, 208, 50), darker(stone, 0.55)),
  filledShape(circle(FEET.x, FEET.y + 2, 208, 50), stone),
  strokedShape(circle(FEET.x, FEET.y + 2, 182, 41), line, 4),
];

const VANISHING_Y = 560;

/** Floor of stones or planks, in rows that grow towards the viewer. */
export function paving(top: number, colour: Hex, columns: number): Drawing {
  const rows = Array.from({ length: 9 }, (_, i) => top + 14 * i * (1 + i * 0.42));
  return rows.flatMap((y, row) => {
    const below = rows[row + 1] ?? SIZE.height;
    const joints = Array.from({ length: columns + 1 }, (_, i) => {
      const x = (i - columns / 2 + (row % 2) / 2) * (2400 / columns);
      const along = (at: number) => 500 + (x * (at - VANISHING_Y)) / (SIZE.height - VANISHING_Y);
      return `M${along(y)} ${y}L${along(below)} ${below}`;
    });
    return [strokedShape(`M0 ${y}H${SIZE.width}${joints.join('')}`, colour, 2 + row * 0.7, 0.55)];
  });
}
