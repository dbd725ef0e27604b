import { circle, type Drawing, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';
import { PAINTING_HEIGHT, PAINTING_WIDTH } from './painting';

/** Draws a shape like cut paper, with a lighter edge above it. */
export const paperShape = (d: string, top: number, colours: readonly string[], edge: string, up = 4): Drawing => [
  { x: 0, y: -up, parts: [{ d, fill: edge }] },
  { d, fill: verticalGradient(top, PAINTING_HEIGHT, ...colours) },
];

/** Draws a light in the dark, with its glow. */
export const lamp = (x: number, y: number, r: number, light: string, core = '#FFFFFF'): Drawing => [
  { d: circle(x, y, r * 5), fill: light, alpha: 0.1 },
  { d: circle(x, y, r * 3), fill: light, alpha: 0.2 },
  { d: circle(x, y, r * 1.5), fill: light },
  { d: circle(x, y, r * 0.8), fill: core },
];

/** Draws a line that glows. */
export const glowing = (d: string, colour: string, core: string, width = 3): Drawing => [
  { d, line: colour, width: width * 5, alpha: 0.16 },
  { d, line: colour, width: width * 2, alpha: 0.6 },
  { d, line: core, width },
];

/** Draws a cloud, for high windows that show much of the sky. */
export const cloud = (x: number, y: number, scale: number, colour: string): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    {
      d: 'M-70 24A24 24 0 0 1 -66 -22A40 40 0 0 1 6 -44A36 36 0 0 1 66 -18A22 22 0 0 1 70 24Z',
      fill: colour,
      alpha: 0.18,
    },
    {
      d: 'M-52 24A18 18 0 0 1 -44 -8A28 28 0 0 1 8 -22A26 26 0 0 1 50 -6A16 16 0 0 1 52 24Z',
      fill: colour,
      alpha: 0.14,
    },
  ],
});

/** Draws small dots at random positions, such as stars or dust. */
export function specks(seed: number, count: number, colour: string, from = 0, to = PAINTING_HEIGHT * 0.55): Shape[] {
  const between = seededRandom(seed);
  return Array.from({ length: count }, () => ({
    d: circle(between(0, PAINTING_WIDTH), between(from, to), between(0.8, 2.4)),
    fill: colour,
    alpha: between(0.25, 0.9),
  }));
}

/** Returns a path that consists of `count` pieces. */
export const repeatPath = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');
