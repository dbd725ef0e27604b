/*
 * Composes the picture of the shirt from vector shapes. The paths use coordinates around a point
 * in the middle of the torso, and shirtOn() moves them all into the picture together. Shapes are
 * listed from back to front: the stand, then either the full shirt with its ornaments or just an
 * outline.
 */
import { circle, type Drawing, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { type QualityId, qualities } from '../../ui/kit/theme';

export const DUMMY_SIZE = { width: 300, height: 400 } as const;

const INK_COLOUR = '#141A3C';
const WOOD_COLOUR = '#8A5A40';
const GOLD_COLOUR = '#F7C66A';

const SHIRT_PATH = 'M-46 -104Q0 -74 46 -104L126 -62L98 14L66 0V96Q0 114 -66 96V0L-98 14L-126 -62Z';

const TORSO_PATH = 'M-18 -106H18V-92Q60 -84 60 -50Q44 0 52 92Q0 108 -52 92Q-44 0 -60 -50Q-60 -84 -18 -92Z';

/**
 * Wood is laid over a wider ink shape, which leaves a dark rim: a line of 11 on one of 20 shows
 * 4.5 of ink on either side.
 */
const dummyStand: Drawing = [
  { d: circle(0, 164, 78, 14), fill: INK_COLOUR, alpha: 0.35 },
  { d: 'M0 90V160M-52 166Q0 138 52 166', line: INK_COLOUR, width: 20 },
  { d: 'M0 90V160M-52 166Q0 138 52 166', line: WOOD_COLOUR, width: 11 },
  { d: circle(0, -128, 25, 30), fill: INK_COLOUR },
  { d: circle(0, -128, 19, 24), fill: verticalGradient(-152, -104, '#D9A877', WOOD_COLOUR) },
  { d: TORSO_PATH, line: INK_COLOUR, width: 12 },
  { d: TORSO_PATH, fill: verticalGradient(-104, 96, '#D9A877', WOOD_COLOUR) },
];

/**
 * Ten corners, 36 degrees apart, alternate between the full radius and 0.46 of it, starting
 * straight up. For `star(-36, 22, 21)` the first corner is at -36, 1 and the second lies 9.66 from
 * the middle.
 */
const star = (x: number, y: number, r: number): string => {
  const points = Array.from({ length: 10 }, (_, i) => {
    const [angle, far] = [(i / 5 - 0.5) * Math.PI, i % 2 ? r * 0.46 : r];
    return `${(x + Math.cos(angle) * far).toFixed(1)} ${(y + Math.sin(angle) * far).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
};

/** Ornament that each quality adds to those of the previous ones. */
const ornaments: readonly Shape[] = [
  { d: 'M24 -28H52V2Q38 12 24 2Z', line: INK_COLOUR, width: 4, fill: '#FFFFFF55' },
  { d: 'M-66 72Q0 90 66 72M-100 -6L-124 -54M100 -6L124 -54', line: GOLD_COLOUR, width: 8 },
  { d: star(-36, 22, 21), fill: GOLD_COLOUR, line: INK_COLOUR, width: 4 },
  { d: 'M-60 -96Q-40 -40 0 -38Q40 -40 60 -96', line: GOLD_COLOUR, width: 7 },
  { d: `${star(38, 46, 13)}${star(-4, 60, 11)}${star(-92, -38, 11)}${star(92, -38, 11)}`, fill: '#FFF3C4' },
];

/** Draws a shirt on a tailor's dummy. Without a quality only the outline of the shirt is drawn. */
export function shirtOn(quality?: QualityId): Drawing {
  const { rimLight, rim, edge } = qualities[quality ?? 1];
  // Each quality above 1 adds one ornament: quality 2 takes the first, quality 6 all five.
  // Reordering `ornaments` therefore changes the look of every quality in between.
  const shirt: Drawing = [
    { d: SHIRT_PATH, fill: INK_COLOUR, line: INK_COLOUR, width: 12 },
    { d: SHIRT_PATH, fill: verticalGradient(-104, 106, rimLight, rim, edge) },
    { d: 'M-46 -104Q0 -74 46 -104L22 -50L0 -76L-22 -50Z', fill: '#FFF6E0', line: INK_COLOUR, width: 5 },
    { d: 'M0 -70V104', line: INK_COLOUR, width: 4, alpha: 0.5 },
    { d: [-36, 0, 36, 72].map((y) => circle(9, y, 5)).join(''), fill: '#FFF6E0', line: INK_COLOUR, width: 3 },
    ...ornaments.slice(0, (quality ?? 1) - 1),
  ];
  const pattern: Drawing = [{ d: SHIRT_PATH, line: '#FFF6E0', width: 5, alpha: 0.7 }];
  // The origin of the paths lands at 150, 190, so the middle of the head, at -128, is drawn at a
  // height of 62.
  return [{ x: DUMMY_SIZE.width / 2, y: 190, parts: [...dummyStand, ...(quality ? shirt : pattern)] }];
}
