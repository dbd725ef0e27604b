/*
 * Builds the picture of the mentors' road as plain drawing data, computed once when the module
 * loads. `roadPointAt` gives the middle of the road, and both the outline and the lanterns follow
 * it, so they stay together if the curve changes. Later entries of `mentorRoad` cover earlier
 * ones, which is why sky and hills come before the road, and lanterns and fire after it.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';

/** Size of the drawing that all seven identities share. `stretch`: height of the part that each of them shows. */
export const ROAD_SIZE = { width: 658, height: 1620, stretch: 420 } as const;
const { width, height } = ROAD_SIZE;
const ROAD_TURNS = 7;
const ROAD_FOOT_Y = 1560;
const ROAD_PEAK_Y = 290;

type Point = readonly [x: number, y: number];
/**
 * `t` runs from 0 at the foot (y 1560) to 1 at the peak (y 290). The swing to each side shrinks
 * from 210 to 210 * 0.28 = 58.8, which makes the far bends look smaller.
 */
const roadPointAt = (t: number): Point => [
  329 + (1 - t * 0.72) * 210 * Math.sin((t * ROAD_TURNS + 0.1) * Math.PI),
  ROAD_FOOT_Y - t * (ROAD_FOOT_Y - ROAD_PEAK_Y),
];

/** Outline of the road, which gets narrower towards the top. */
const roadOutline = (wide: number): string => {
  // 241 points give 240 equal steps, with both ends 0 and 1 included.
  const steps = Array.from({ length: 241 }, (_, i) => i / 240);
  // Points along one edge: `way` is -1 for the left and 1 for the right. The offset shrinks to 34%
  // at the top, so a `wide` of 39 ends at about 13.
  const side = (way: number) =>
    steps.map((t) => {
      const [x, y] = roadPointAt(t);
      return `${Math.round(x + way * wide * (1 - t * 0.66))} ${Math.round(y + way * wide * 0.5 * (1 - t * 0.66))}`;
    });
  // The second edge is reversed so that the outline goes up one side and back down the other.
  // Otherwise the shape would cross itself.
  return `M${side(-1).join('L')}L${side(1).reverse().join('L')}Z`;
};

/**
 * A fixed seed keeps the stars in the same places each time. Another call in between would move
 * the stars after it.
 */
const randomBetween = seededRandom(61);
const stars: Drawing = Array.from({ length: 90 }, () => ({
  d: circle(randomBetween(0, width), randomBetween(0, 340), randomBetween(0.9, 3)),
  fill: '#FFF3D2',
  alpha: randomBetween(0.3, 1),
}));

const pine = (x: number, foot: number, size: number): Drawing => [
  {
    x,
    y: foot,
    scale: size,
    parts: [
      { d: 'M-5 0V-16H5V0Z', fill: '#3B2A44' },
      { d: 'M-34 -12L0 -60L34 -12ZM-28 -40L0 -84L28 -40ZM-20 -66L0 -104L20 -66Z', fill: '#2F5B62' },
      { d: 'M0 -104L20 -66H0ZM0 -84L28 -40H0ZM0 -60L34 -12H0Z', fill: '#234650' },
    ],
  },
];
const pines = (
  [
    [70, 1500, 1.1],
    [590, 1470, 1],
    [120, 1380, 0.8],
    [540, 1330, 0.85],
    [66, 1270, 0.7],
    [604, 1210, 0.66],
    [150, 1130, 0.5],
    [500, 1090, 0.5],
  ] as const
).flatMap(([x, foot, size]) => pine(x, foot, size));

/** Lanterns along the road. */
const lamps = Array.from({ length: 26 }, (_, i): Drawing => {
  // The 0.4 keeps lanterns off both ends: `t` goes from about 0.015 to 0.977.
  const t = (i + 0.4) / 26;
  const [x, y] = roadPointAt(t);
  const size = 1 - t * 0.62;
  const side = i % 2 ? 1 : -1;
  return [
    {
      x: x + side * 62 * size,
      y,
      scale: size,
      parts: [
        { d: circle(0, -46, 34), fill: '#FFD98A', alpha: 0.16 },
        { d: circle(0, -46, 20), fill: '#FFD98A', alpha: 0.28 },
        { d: 'M0 0V-40', line: '#161C38', width: 8 },
        { d: circle(0, -46, 9), fill: '#FFF3C4', line: '#161C38', width: 5 },
      ],
    },
  ];
}).flat();

const fire: Drawing = [
  { d: circle(470, 1530, 130), fill: '#FFB347', alpha: 0.18 },
  { d: circle(470, 1530, 76), fill: '#FFD27A', alpha: 0.3 },
  { d: 'M440 1560Q434 1520 456 1524Q460 1490 474 1480Q484 1510 494 1512Q512 1530 502 1560Z', fill: '#F0672E' },
  { d: 'M456 1560Q456 1536 472 1526Q488 1540 488 1560Z', fill: '#FFE9A0' },
  { d: 'M428 1566L512 1554M512 1566L428 1554', line: '#161C38', width: 13 },
  { d: 'M428 1566L512 1554M512 1566L428 1554', line: '#8A5636', width: 7 },
];

/** Hills one behind the other, from the distant ones down to those near the camp fire. */
const hills = [
  '#8C92DA',
  '#747FCE',
  '#5F74C0',
  '#4F72AE',
  '#44779C',
  '#3F7D8A',
  '#3B7C76',
  '#366F62',
  '#2D5C50',
].flatMap((colour, i): Drawing => {
  const y = 300 + i * 152;
  const swing = i % 2 ? 46 : -46;
  // Each hill reaches 360 below its own height while the next starts 152 lower, so no gap shows
  // between them. The ends at -10 and 668 lie outside the picture.
  const d = `M-10 ${y + swing}Q150 ${y - 70 - swing} 330 ${y + 4}T668 ${y - swing}V${y + 360}H-10Z`;
  return [
    { x: 0, y: -5, parts: [{ d, fill: '#FFFFFF', alpha: 0.34 }] },
    { d, fill: colour },
  ];
});

/** Drawing of the mentor's road, from a camp fire up to the stars. */
export const mentorRoad: Drawing = [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, 420, '#0C1138', '#2A2F7C', '#8A6CB8') },
  ...stars,
  { d: circle(329, 110, 120), fill: '#FFF3D2', alpha: 0.1 },
  { d: circle(329, 110, 74), fill: '#FFF3D2', alpha: 0.18 },
  { d: 'M329 40L343 94L398 110L343 126L329 182L315 126L260 110L315 94Z', fill: '#FFF6DC' },
  ...hills,
  ...pines,
  { d: roadOutline(46), fill: '#161C38', alpha: 0.4 },
  { d: roadOutline(39), fill: verticalGradient(ROAD_PEAK_Y, ROAD_FOOT_Y, '#FFFDF0', '#F6DDA6', '#E0B06C') },
  ...lamps,
  ...fire,
];
