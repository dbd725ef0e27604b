/*
 * Builds the shapes of a night scene with an open crate for a picture of any given size.
 * `drawOpenCrate` lists them from back to front: sky, rays, glow, sparks, ground, lid and crate.
 * The lid and the crate have coordinates of their own, and are moved and scaled to fit the middle
 * of the picture and its ground line.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { seededRandom } from '../../ui/kit/random';

/** Distance in pixels from the lower edge of the picture to the crate. */
export const CRATE_BOTTOM = 64;

const ink = '#161C38';
const drawPlank = (x: number, y: number, w: number, h: number, colours: readonly [string, string]): Shape[] => [
  { d: rect(x, y, w, h), line: ink, width: 7, fill: verticalGradient(y, y + h, ...colours) },
  { d: rect(x, y, w, 5), fill: '#FFFFFF', alpha: 0.3 },
];

/**
 * The origin is the middle of the crate's bottom. The rows of planks start at -112, -74 and -36,
 * and each is 38 high, so they join without gaps. Their widths of 280, 272 and 264 make the crate
 * narrower towards the ground. The upright planks and the ribbon come last because they cover the
 * rows.
 */
const drawCrate = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 4, 200, 26), fill: '#1A1236', alpha: 0.4 },
    { d: 'M-134 -112L134 -112L116 -150H-116Z', line: ink, width: 8, fill: '#4A2418' },
    { d: 'M-122 -116L122 -116L108 -144H-108Z', fill: verticalGradient(-146, -112, '#FFF8D8', '#FFC65C') },
    ...drawPlank(-140, -112, 280, 38, ['#D99A5E', '#A9683A']),
    ...drawPlank(-136, -74, 272, 38, ['#C98A50', '#98592F']),
    ...drawPlank(-132, -36, 264, 38, ['#B97A44', '#874C28']),
    ...drawPlank(-128, -116, 30, 118, ['#E9B070', '#A9683A']),
    ...drawPlank(98, -116, 30, 118, ['#E9B070', '#A9683A']),
    { d: 'M-24 -112H24V2H-24Z', line: ink, width: 7, fill: verticalGradient(-112, 2, '#F0806F', '#A93147') },
    { d: 'M-8 -112H6V2H-8Z', fill: '#FFFFFF', alpha: 0.22 },
  ],
});

/** Lid of the crate, which lies beside it, with a ribbon. */
const lidParts: Drawing = [
  { d: 'M-146 0L120 -56L128 -22L-138 34Z', line: ink, width: 8, fill: verticalGradient(-56, 34, '#E9B070', '#A9683A') },
  { d: 'M-34 -24L14 -34L22 0L-26 10Z', line: ink, width: 6, fill: '#D9505C' },
  { d: 'M-8 -30Q-62 -84 -70 -44Q-66 -20 -8 -30Q36 -92 56 -62Q58 -36 -8 -30Z', line: ink, width: 7, fill: '#F0806F' },
  { d: circle(-8, -31, 13), line: ink, width: 6, fill: '#FFB7A2' },
];

/** Draws an open crate at night, with light coming out of the crate. */
export const drawOpenCrate = (width: number, height: number): Drawing => {
  // A picture 430 high has its ground line at 366.
  const [middle, ground] = [width / 2, height - CRATE_BOTTOM];
  // The fixed seed keeps the sparks in place when the scene is drawn again at the same size. An
  // additional call would shift the sparks after it.
  const between = seededRandom(31);
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1E1B4C', '#4B2F78', '#A2567E') },
    { d: raysPath(middle, ground - 150, 22, height * 1.2), fill: '#FFE9B0', alpha: 0.17 },
    ...[300, 210, 130].map((r): Shape => ({ d: circle(middle, ground - 190, r), fill: '#FFE2A0', alpha: 0.16 })),
    ...Array.from(
      { length: 34 },
      (): Shape => ({
        d: circle(between(10, width - 10), between(10, ground - 120), between(1.5, 4.5)),
        fill: '#FFEFC0',
        alpha: between(0.4, 0.95),
      }),
    ),
    {
      d: `M0 ${ground - 22}Q${middle} ${ground - 66} ${width} ${ground - 22}V${height}H0Z`,
      fill: verticalGradient(ground - 50, height, '#5C3568', '#33204E'),
    },
    { x: middle + 226, y: ground + 18, scale: 0.72, parts: lidParts },
    drawCrate(middle - 20, ground + 8, 1.2),
  ];
};
