/*
 * Paints the backgrounds that stand behind the ranking's podium, one for each class. The table of
 * landscapes holds only colours and extra shapes; `paintLand` combines them with the sky, the
 * light and three hills that all landscapes share. Small helpers build the extras from a position
 * and a size, with y growing downwards. Everything is computed once, when the module is loaded.
 */
import { banner } from '../../ui/kit/art/banner';
import { castle } from '../../ui/kit/art/castle';
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { pine } from '../../ui/kit/art/pine';
import { PODIUM_SIZE } from '../../ui/kit/art/podium';
import { raysPath } from '../../ui/kit/art/rays';
import { seededRandom } from '../../ui/kit/random';

const { width, height } = PODIUM_SIZE;
const CENTER_X = width / 2;

interface Landscape {
  /**
   * Gradient colours from the top of the sky down to the horizon.
   */
  sky: readonly string[];
  /** Colour of the sun or the moon. */
  light: string;
  /** Colours of the hills, from far away to near. */
  hills: readonly [string, string, string];
  /**
   * Shapes in the sky, painted over the sun or moon but behind the hills and everything on them.
   */
  above?: Drawing;
  /** Shapes on the farthest hill. */
  far?: Drawing;
  /**
   * Shapes in the foreground, painted last and therefore over all three hills.
   */
  near?: Drawing;
}

/**
 * From far to near, as later shapes cover earlier ones. Each path runs along the ridge and closes
 * at the bottom edge. `T` mirrors the previous control point, so moving the one after `Q` bends
 * the whole ridge: in the first path, (90, 176) mirrored at (190, 228) gives (290, 280). `top` is
 * where the hill's gradient starts and should follow the ridge.
 */
const hillShapes = [
  { d: `M0 236Q90 176 190 228T370 216T540 202T${width} 230V${height}H0Z`, top: 190 },
  { d: `M0 300Q120 246 240 292T450 280T${width} 292V${height}H0Z`, top: 258 },
  { d: `M0 360Q160 318 330 336T${width} 356V${height}H0Z`, top: 324 },
];

function stars(count: number): Shape[] {
  // A new generator with a fixed seed gives the same sky on every call. The order of the draws
  // matters too: x, y, radius, then opacity for each star, so an additional draw would move the
  // stars after it.
  const between = seededRandom(9);
  return Array.from({ length: count }, () => ({
    d: circle(between(10, width - 10), between(8, 180), between(1, 2.8)),
    fill: '#FFF3D2',
    alpha: between(0.4, 1),
  }));
}

/**
 * `foot` is the y of the base and `tall` the height without the roof. For `spire(226, 240, 86)`
 * the roof starts at 240 - 86 = 154 and its tip is at 154 - 44 = 110.
 */
const spire = (x: number, foot: number, tall: number): Drawing => [
  { d: `M${x - 11} ${foot}L${x - 7} ${foot - tall}H${x + 7}L${x + 11} ${foot}Z`, fill: '#55437F' },
  { d: `M${x - 15} ${foot - tall}L${x} ${foot - tall - 44}L${x + 15} ${foot - tall}Z`, fill: '#8E5FD0' },
  { d: circle(x, foot - tall + 16, 4, 6), fill: '#FFE9A8' },
];

/**
 * `x` is the left edge here, not the middle. The wall goes 40 below `foot`, where the hill painted
 * afterwards hides it, so no gap shows on a sloping ridge. For `house(4, 230, 40, 56)` the wall
 * starts at 174 and the roof's peak is at 174 - 22 = 152.
 */
const house = (x: number, foot: number, wide: number, tall: number): Drawing => [
  { d: rect(x, foot - tall, wide, tall + 40), fill: '#232C55' },
  {
    d: `M${x - 7} ${foot - tall}L${x + wide / 2} ${foot - tall - wide * 0.55}L${x + wide + 7} ${foot - tall}Z`,
    fill: '#171E40',
  },
  { d: rect(x + wide / 2 - 5, foot - tall + 14, 10, 13), fill: '#FFD978' },
];

/**
 * The parts are drawn around the middle of the tent's base as the origin, so `x` and `y` say where
 * it stands, whatever its scale.
 */
const tent = (x: number, y: number, scale: number) => ({
  x,
  y,
  scale,
  parts: [
    { d: 'M-46 0L0 -62L46 0Z', fill: '#F0D9B0' },
    { d: 'M0 -62L46 0H14Z', fill: '#C79A68' },
    { d: 'M-9 0L0 -30L9 0Z', fill: '#5A2B2B' },
    { d: 'M0 -62V-84L20 -77L0 -70', fill: '#E5584F', line: '#7A2B2F', width: 2 },
  ],
});

const trees = (...places: readonly (readonly [x: number, y: number, scale: number])[]): Drawing =>
  places.map(([x, y, scale]) => ({ x, y, scale, parts: pine }));

const cloud = (x: number, y: number, scale: number) => ({
  x,
  y,
  scale,
  parts: [{ d: 'M-70 14Q-78 -8 -48 -10Q-36 -34 -6 -24Q22 -40 38 -14Q72 -18 72 14Z', fill: '#FFFFFF', alpha: 0.75 }],
});

/** Homeland of each class, in the order of the classes. */
const landscapes: readonly Landscape[] = [
  {
    sky: ['#6B2F4C', '#D8674E', '#FFD08A'],
    light: '#FFE7B0',
    hills: ['#A85652', '#7E3F47', '#54303F'],
    far: [tent(226, 232, 0.8), tent(436, 220, 0.8)],
    near: [banner('ruby', 30, 96, 0.5), banner('ruby', width - 30, 96, 0.5)],
  },
  {
    sky: ['#1E1A4C', '#5B3FA0', '#D9A6E8'],
    light: '#F3DEFF',
    hills: ['#6D55A8', '#4C3F86', '#322C62'],
    above: stars(44),
    far: [...spire(226, 240, 86), ...spire(252, 240, 54), ...spire(430, 226, 70), ...spire(28, 236, 96)],
  },
  {
    sky: ['#E9A94E', '#FBDD94', '#FFF6DC'],
    light: '#FFFFFF',
    hills: ['#D9BE78', '#A9A565', '#6F8455'],
    above: [{ d: raysPath(CENTER_X, 150, 16, 460), fill: '#FFFFFF', alpha: 0.34 }],
    far: [cloud(60, 210, 0.9), cloud(232, 190, 0.6), cloud(440, 176, 0.7), cloud(620, 206, 0.9)],
  },
  {
    sky: ['#0F1530', '#283566', '#56669C'],
    light: '#E8ECFF',
    hills: ['#2F3B6B', '#222B56', '#171E40'],
    above: stars(26),
    far: [
      ...house(4, 230, 40, 56),
      ...house(204, 236, 36, 40),
      ...house(236, 240, 30, 66),
      ...house(412, 226, 34, 58),
      ...house(446, 222, 30, 34),
      ...house(618, 230, 38, 62),
    ],
  },
  {
    sky: ['#4E8F8A', '#A9D8B0', '#FBEFC0'],
    light: '#FFF9DC',
    hills: ['#6DA37A', '#3F7D62', '#28574C'],
    far: trees([222, 240, 0.6], [252, 236, 0.45], [408, 230, 0.5], [436, 226, 0.65]),
    near: trees([8, 330, 1.3], [60, 318, 0.9], [width - 8, 330, 1.3], [width - 62, 316, 0.85]),
  },
  {
    sky: ['#3C7CCB', '#9CCBF0', '#FFF1CF'],
    light: '#FFF9DC',
    hills: ['#7FB3A6', '#4E8F7E', '#2F6660'],
    above: [cloud(90, 84, 0.8), cloud(560, 70, 0.9)],
    far: [{ x: 232, y: 226, scale: 0.66, parts: castle }],
    near: [banner('azure', 30, 96, 0.5), banner('azure', width - 30, 96, 0.5)],
  },
];

function paintLand({ sky, light, hills, above = [], far = [], near = [] }: Landscape): Drawing {
  // Each hill becomes two shapes: a pale copy raised by 4, of which a thin rim stays visible, and
  // the hill itself, which fades into the colour of the next nearer one. The nearest has no
  // successor, so `Math.min` keeps index 2 and its colour stays even.
  const [first, ...others] = hillShapes.map(
    ({ d, top }, i): Drawing => [
      { x: 0, y: -4, parts: [{ d, fill: '#FFFFFF', alpha: 0.28 }] },
      { d, fill: verticalGradient(top, height, hills[i]!, hills[Math.min(i + 1, 2)]!) },
    ],
  );
  // The order is the depth. `far` comes before the first hill, so that the ridge covers the feet
  // of its shapes. The sky's gradient can end at 260 because the farthest hill covers what lies
  // below.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, 260, ...sky) },
    { d: circle(CENTER_X, 150, 128), fill: light, alpha: 0.22 },
    { d: circle(CENTER_X, 150, 98), fill: light, alpha: 0.5 },
    ...above,
    ...far,
    ...first!,
    ...others.flat(),
    ...near,
  ];
}

/**
 * Index 0 belongs to class 1, so readers subtract 1 from the class number.
 */
export const homelands = landscapes.map(paintLand);
