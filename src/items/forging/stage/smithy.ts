/*
 * Builds the background of the forge as a list of shapes, computed from the size of the area.
 * `smithy` first takes the anvil positions as shares of the width, and returns the function that
 * draws for a given width and height. The order of the shapes is from back to front: wall, beam,
 * fires, floor, anvils.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';

const STONE_COLOUR = '#2B2F63';
const JOINT_COLOUR = '#1D2250';

/** Rows of stones. Every second row is shifted by half a stone. */
function wall(width: number, height: number): Drawing {
  const courses = Array.from({ length: Math.ceil(height / 34) }, (_, i) => i);
  const joints = courses.map((row) => {
    // The extra stone makes up for the shift of odd rows. At width 460, five stones would end with
    // a joint at 322 and leave out the one at 414.
    const stones = Array.from({ length: Math.ceil(width / 92) + 1 }, (_, i) => i * 92 - (row % 2) * 46);
    return `M0 ${row * 34}H${width}${stones.map((x) => `M${x} ${row * 34}v34`).join('')}`;
  });
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#23275A', STONE_COLOUR) },
    { d: joints.join(''), line: JOINT_COLOUR, width: 3, alpha: 0.6 },
  ];
}

/**
 * Straight sides up to 0.9 `r`, then a half circle. `grow` widens the arch to both sides and
 * upwards but keeps its foot at `y`, so larger arches behind the opening form its frame.
 */
const arch = (x: number, y: number, r: number, grow = 0) =>
  `M${x - r - grow} ${y}V${y - r * 0.9}A${r + grow} ${r + grow} 0 0 1 ${x + r + grow} ${y - r * 0.9}V${y}Z`;

/**
 * `x` and `y` are the middle of the base, and the tip is `size` above it. The two sides curve
 * differently.
 */
const flame = (x: number, y: number, size: number, fill: string) => ({
  d:
    `M${x} ${y - size}Q${x + size * 0.18} ${y - size * 0.62} ${x + size * 0.36} ${y - size * 0.44}` +
    `Q${x + size * 0.5} ${y - size * 0.16} ${x + size * 0.26} ${y}H${x - size * 0.26}` +
    `Q${x - size * 0.52} ${y - size * 0.2} ${x - size * 0.28} ${y - size * 0.5}Q${x - size * 0.1} ${y - size * 0.7} ${x} ${y - size}Z`,
  fill,
});

/** Fire in a stone arch. `y` is the floor. */
const hearth = (x: number, y: number, r: number): Drawing => [
  { d: circle(x, y - r * 0.7, r * 2.5), fill: '#FF9C4A', alpha: 0.06 },
  { d: circle(x, y - r * 0.7, r * 1.95), fill: '#FF9C4A', alpha: 0.09 },
  { d: arch(x, y, r, 16), fill: '#4A4C86' },
  { d: arch(x, y, r, 8), fill: '#383B72' },
  { d: arch(x, y, r), fill: verticalGradient(y - r * 2, y, '#4E1F33', '#B4482F', '#F49A3C') },
  flame(x - r * 0.42, y, r * 0.95, '#F0843A'),
  flame(x + r * 0.44, y, r * 0.82, '#F0843A'),
  flame(x, y, r * 1.35, '#F7A845'),
  flame(x - r * 0.06, y, r * 0.82, '#FFD979'),
  flame(x, y, r * 0.42, '#FFF3CC'),
];

/**
 * The glow uses absolute coordinates, while the parts are relative to `x` and `y`. The anvil's top
 * is 6 above `y` and its foot 72 below.
 */
const anvil = (x: number, y: number): Drawing => [
  { d: circle(x, y - 64, 168), fill: '#FFC27A', alpha: 0.07 },
  { d: circle(x, y - 64, 124), fill: '#FFC27A', alpha: 0.1 },
  {
    x,
    y,
    parts: [
      { d: circle(0, 74, 124, 15), fill: '#12163A', alpha: 0.55 },
      { d: 'M-62 72L-50 46Q-24 34 -30 20H30Q24 34 50 46L62 72Z', fill: '#3A4275', line: '#12163A', width: 5 },
      { d: 'M-122 -6H100Q116 -6 116 4Q116 20 88 22H-54Q-102 20 -122 -6Z', fill: '#56619C', line: '#12163A', width: 5 },
      { d: 'M-112 -4H102Q110 -4 111 3H-104Z', fill: '#B9C4EC' },
    ],
  },
];

/** Shapes of a hammer, tongs and a horseshoe that hang on hooks. */
const hangingTools: readonly Shape[] = [
  { d: 'M0 0V70M-22 70H22V88H-22Z', width: 9, fill: '#4B5292' },
  { d: 'M-9 0L7 58Q11 76 0 90M9 0L-7 58Q-11 76 0 90', width: 7 },
  { d: 'M0 0V12M-16 52V30A16 18 0 0 1 16 30V52', width: 9 },
];

/**
 * Each tool is drawn dark and then again in a lighter colour, shifted by a few pixels, for depth.
 * The fourth hook repeats the first tool. The beam comes last to cover the upper ends at 22.
 */
const beam = (width: number): Drawing => [
  ...[-176, -122, 122, 176].map((from, i) => ({
    x: width / 2 + from,
    y: 22,
    parts: [
      { ...hangingTools[i % 3]!, line: '#171B42' },
      { x: -2, y: -3, parts: [{ ...hangingTools[i % 3]!, line: '#4B5292' }] },
    ],
  })),
  { d: rect(0, 0, width, 24), fill: '#4A3D68' },
  { d: rect(0, 0, width, 6), fill: '#6B5A8C' },
  { d: rect(0, 24, width, 5), fill: '#171B42', alpha: 0.6 },
];

/** Minimum height of the wall for the beam with its tools. */
const MIN_HEIGHT_FOR_BEAM = 370;

/** Draws the wall of a smithy with its fires, and an anvil below each piece. */
export const smithy =
  (places: readonly number[]) =>
  (width: number, height: number): Drawing => {
    // The floor takes the lowest 64. Anvils are placed 26 above its edge, so their feet stand 46
    // below that edge, on the floor.
    const floor = height - 64;
    const fire = height > MIN_HEIGHT_FOR_BEAM ? 54 : 46;
    // Fires keep clear of the anvils: one in the middle between two pieces, or one at each side of
    // a single piece. With a radius of 54 the side fires are centred 84 from the edge, which
    // leaves 14 beside the frame of 70.
    return [
      ...wall(width, height),
      ...(height > MIN_HEIGHT_FOR_BEAM ? beam(width) : []),
      ...(places.length > 1 ? [width / 2] : [fire + 30, width - fire - 30]).flatMap((at) => hearth(at, floor, fire)),
      { d: rect(0, floor, width, 64), fill: verticalGradient(floor, height, '#3B3560', '#221F48') },
      { d: `M0 ${floor}H${width}`, line: '#5D5288', width: 4 },
      ...places.flatMap((at) => anvil(width * at, floor - 26)),
    ];
  };
