/*
 * Builds the vector shapes of the camp, the hearth and the flames. `campfire` computes its scene
 * from the given size, while the hearth and the flames are constants with fixed sizes, shifted
 * from an origin of their own into their boxes. Lists run from back to front, so their order
 * decides what covers what.
 */
import { circle, crescent, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import { pine } from '../../../ui/kit/art/pine';
import { seededRandom } from '../../../ui/kit/random';

/** Height of the fire above the lower edge. */
export const FIRE_BOTTOM = 74;

const INK_COLOUR = '#141A3C';

function stars(width: number, height: number): Shape[] {
  // The fixed seed repeats the same series at each drawing, so the stars aren't dealt anew when
  // the size changes. The order of the calls to `between` is part of the result.
  const between = seededRandom(17);
  return Array.from({ length: 44 }, () => {
    const [x, y] = [between(0, width), between(0, height * 0.62)];
    return { d: circle(x, y, between(0.9, 2.6)), fill: '#FFF3D2', alpha: between(0.3, 0.9) };
  });
}

/**
 * `lean` lowers the left end and raises the right one; a negative value does the reverse. The same
 * line drawn 34 wide and then 26 wide leaves an outline of 4 on both sides.
 */
const log = (x: number, y: number, lean: number): Drawing => [
  { d: circle(x, y + 13, 58, 9), fill: INK_COLOUR, alpha: 0.4 },
  { d: `M${x - 44} ${y + lean}L${x + 44} ${y - lean}`, line: INK_COLOUR, width: 34 },
  { d: `M${x - 44} ${y + lean}L${x + 44} ${y - lean}`, line: '#7A4B38', width: 26 },
  { d: `M${x - 42} ${y + lean - 6}L${x + 42} ${y - lean - 6}`, line: '#B5774F', width: 6 },
];

/**
 * `side` is 1 for an orange panel on the right and -1 for one on the left. The scene passes the
 * value that turns it towards the fire.
 */
const tent = (x: number, y: number, side: number): Drawing => [
  { d: `M${x - 74} ${y}L${x} ${y - 92}L${x + 74} ${y}Z`, fill: INK_COLOUR, line: INK_COLOUR, width: 8 },
  { d: `M${x - 74} ${y}L${x} ${y - 92}L${x + 74} ${y}Z`, fill: verticalGradient(y - 92, y, '#7C6AA8', '#4A3D78') },
  { d: `M${x} ${y - 92}L${x + side * 74} ${y}H${x + side * 22}Z`, fill: '#E08A52', alpha: 0.55 },
  { d: `M${x} ${y - 70}L${x + 22} ${y}H${x - 22}Z`, fill: '#231D48' },
];

/** Draws a clearing at night, with space for a fire in the middle. */
export function campfire(width: number, height: number): Drawing {
  const [middle, ground] = [width / 2, height - FIRE_BOTTOM];
  // Each entry gives a pair of trees mirrored about the middle. With a width of 1000, the part
  // 0.47 puts them at 30 and 970. Trees nearer the middle are smaller.
  const trees = [-1, 1].flatMap((side) =>
    [
      [0.47, -6, 1.25],
      [0.39, -16, 0.95],
      [0.32, -12, 0.7],
    ].map(([part = 0, up = 0, scale = 1]) => ({
      x: middle + side * part * width,
      y: ground + up,
      scale,
      parts: pine,
    })),
  );
  // The ground comes after the trees and covers what reaches below its edge. The three glows
  // shrink and grow stronger towards the fire.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, ground, '#151B45', '#3B3F85', '#8B5F92') },
    ...stars(width, height),
    { d: crescent(width * 0.83, height * 0.2, 27), fill: '#FFF1CC' },
    {
      d: `M0 ${ground - 46}Q${width * 0.2} ${ground - 96} ${width * 0.42} ${ground - 52}T${width} ${ground - 62}V${height}H0Z`,
      fill: '#454690',
    },
    ...trees,
    { d: `M0 ${ground - 14}Q${middle} ${ground - 40} ${width} ${ground - 14}V${height}H0Z`, fill: '#2B3C66' },
    ...tent(middle - width * 0.27, ground - 8, 1),
    ...tent(middle + width * 0.27, ground - 8, -1),
    { d: circle(middle, ground + 16, width * 0.36, 46), fill: '#F08A45', alpha: 0.16 },
    { d: circle(middle, ground + 14, width * 0.25, 34), fill: '#F9A653', alpha: 0.24 },
    { d: circle(middle, ground + 12, width * 0.16, 23), fill: '#FFC878', alpha: 0.34 },
    ...log(middle - 168, ground + 26, -5),
    ...log(middle + 168, ground + 26, 5),
  ];
}

/** Stone of the ring around the fire. Half of the stones are in front of the fire. */
const stone = (i: number): Drawing => {
  // Since y grows downwards, stones 0 to 5 lie on the front half of the ring and 6 to 11 on the
  // back half. Stone 3, at a quarter turn, is the foremost with y = 19.
  const angle = (i / 12) * 2 * Math.PI;
  const [x, y] = [Math.cos(angle) * 64, Math.sin(angle) * 19];
  return [
    { d: circle(x, y, 18, 14), fill: INK_COLOUR },
    { d: circle(x, y, 15, 11), fill: i % 2 ? '#8C86A8' : '#A9A2BE' },
    { d: circle(x - 2, y - 4, 9, 5), fill: '#E8C9B4', alpha: 0.6 },
  ];
};
/**
 * `to` is exclusive.
 */
const stones = (from: number, to: number): Drawing =>
  Array.from({ length: to - from }, (_, i) => stone(from + i)).flat();

export const HEARTH_SIZE = { width: 180, height: 70 } as const;
/**
 * Moves the origin to the middle of the hearth. The ring reaches 64 + 18 = 82 sideways and 19 + 14
 * = 33 up and down, which fits the halves of 90 and 35.
 */
const centredInHearth = (parts: Drawing): Drawing => [{ x: HEARTH_SIZE.width / 2, y: HEARTH_SIZE.height / 2, parts }];
/**
 * The ring is split in two so that flames drawn between the parts stand inside it.
 */
export const stonesBehindFire = centredInHearth([
  ...stones(6, 12),
  { d: circle(0, 2, 50, 14), fill: '#3A2030' },
  { d: 'M-46 6L34 -16M46 6L-34 -16', line: INK_COLOUR, width: 22 },
  { d: 'M-46 6L34 -16M46 6L-34 -16', line: '#8A5A40', width: 15 },
]);
export const stonesBeforeFire = centredInHearth(stones(0, 6));

/** Size of the drawing of a flame. */
export const FLAME_SIZE = { width: 120, height: 150 } as const;
/**
 * The paths have their foot near y = 0 and rise to negative values. The outermost tip at -80 lands
 * at 142 - 80 * 1.7 = 6, just inside the upper edge; a taller path or a larger scale would leave
 * the box.
 */
const flameShape = (d: string, fill: string): Drawing => [
  { x: FLAME_SIZE.width / 2, y: FLAME_SIZE.height - 8, scale: 1.7, parts: [{ d, fill }] },
];
/** Flames from the outermost one to the core. They stand on the lower edge. */
export const flames: readonly Drawing[] = [
  flameShape(
    'M-4 -80C4 -58 16 -64 16 -78C28 -60 36 -42 31 -18Q20 3 0 3Q-22 3 -31 -16C-36 -42 -12 -50 -4 -80Z',
    '#E2502F',
  ),
  flameShape(
    'M-3 -60C4 -44 14 -46 17 -58C26 -46 29 -32 24 -16Q14 1 0 1Q-18 1 -24 -15C-27 -34 -8 -38 -3 -60Z',
    '#F58A35',
  ),
  flameShape('M-2 -44C4 -33 18 -34 16 -15Q10 -1 0 -1Q-13 -1 -15 -14C-16 -27 -5 -29 -2 -44Z', '#FCC74A'),
  flameShape('M0 -27Q9 -14 7 -7Q4 -2 0 -2Q-6 -2 -7 -8Q-7 -15 0 -27Z', '#FFF3C0'),
];
