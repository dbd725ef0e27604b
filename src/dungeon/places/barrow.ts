/*
 * Describes a night scene as one list of shapes, ordered from back to front: sky, stars, moon, far
 * hills, trees, the hill with its gate, then the ground with lamps and stones. A later entry
 * covers an earlier one, so the order is part of the picture. Builders that return several shapes
 * are spread into the list, while `horn` and `stone` return one group with its own position and
 * scale. The same root lines are drawn three times, from wide and faint to thin and bright, which
 * makes them glow. The list is built once, when the module loads.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Shared by the two wider strokes of the roots and the lowest colour in the gate's gradient, so a
 * change here tints both. The thin core of the roots and the lamps have colours of their own.
 */
const GLOW_COLOR = '#7FF3DC';

/**
 * The lowest stars may lie at y 190, behind the moon and the hills. The stars come right after the
 * sky in the drawing, so the shapes that follow hide them there.
 */
const stars = (): Shape[] => {
  // The fixed seed gives the same sky at each load. Another seed moves the whole set of stars.
  const between = seededRandom(15);
  // Each star takes four numbers in a fixed order: x, y, radius, alpha. A value added or swapped
  // here changes the stars after it too, while a larger count keeps the first 90 as they are.
  return Array.from({ length: 90 }, () => ({
    d: circle(between(0, PAINTING_WIDTH), between(-SKY_HEIGHT, 190), between(0.8, 2.4)),
    fill: '#FFF3D2',
    alpha: between(0.3, 0.9),
  }));
};

/** Bare tree that is bent towards the hill. */
const tree: Drawing = [
  {
    d: 'M0 0Q6 -70 -8 -118Q-14 -150 -44 -176M-6 -104Q14 -142 40 -158M-10 -128Q-4 -168 -18 -204M22 -148Q24 -170 18 -188M-30 -164Q-48 -164 -62 -152',
    line: '#2C2A5C',
    width: 15,
  },
];

/**
 * The point (x, y) is the middle of the stone's foot, and the parts are drawn upwards from there.
 * With a scale of 0.66 at y 356, the top lies 58 * 0.66 = 38 higher, at about 318. The gradient
 * runs from -58 to 0 in the same local units, so it fits the stone at any scale. The two smaller
 * stones also stand higher in the picture, which makes them look farther away.
 */
const stone = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 2, 32, 7), fill: '#101A35', alpha: 0.5 },
    {
      d: 'M-20 0V-40Q-20 -58 0 -58T20 -40V0Z',
      fill: verticalGradient(-58, 0, '#9AA3CF', '#4F5A8C'),
      line: '#20264F',
      width: 5,
    },
    { d: 'M0 -46V-22M-9 -37H9', line: '#39427A', width: 5 },
  ],
});

/** Lantern on a pole, with cold light. */
const lamp = (x: number, y: number): Drawing => [
  { d: circle(x, y - 44, 40), fill: '#8FEFFF', alpha: 0.16 },
  { d: circle(x, y - 44, 24), fill: '#8FEFFF', alpha: 0.3 },
  { d: `M${x} ${y}V${y - 36}`, line: '#1C2450', width: 8 },
  { d: circle(x, y - 44, 11), fill: '#E8FFFF', line: '#51C7E8', width: 6 },
];

/** Glowing roots that hold the hill together. */
const roots =
  'M224 330Q196 300 214 262T176 196M250 214Q226 196 228 168M434 330Q462 300 444 262T482 196M408 214Q432 196 430 168M176 332Q150 318 140 282M482 332Q508 318 518 282';

/** Horn on a corner of the gate. Above the middle it would seem to grow out of the head of a figure in front. */
const horn = (x: number): Drawing[number] => ({
  x,
  y: 184,
  scale: 0.8,
  parts: [
    { d: 'M-11 0L0 -64L11 0Z', fill: verticalGradient(-64, 0, '#FFFDF2', '#F0C36A'), line: '#4A3413', width: 4 },
    { d: 'M-7 -16L8 -22M-5 -32L6 -37M-3 -47L4 -50', line: '#B98431', width: 3 },
  ],
});

/** Painting of the hill in which a king sleeps, with horns on its gate and the moon behind. */
export const barrow: DungeonPainting = {
  heart: { x: 329, y: 212, side: 290 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-80, 330, '#1C2056', '#4A469A', '#9A83C9'),
    },
    ...stars(),
    { d: circle(329, 168, 150), fill: '#FFF6DC', alpha: 0.08 },
    { d: circle(329, 168, 122), fill: '#FFF6DC', alpha: 0.12 },
    { d: circle(329, 168, 98), fill: verticalGradient(70, 266, '#FFFDF0', '#E9DDC9') },
    { d: circle(284, 128, 15) + circle(386, 118, 11) + circle(360, 92, 8), fill: '#CFC3CF', alpha: 0.7 },
    {
      d: 'M0 262Q70 206 150 244T330 232T520 238T658 214V430H0Z',
      fill: verticalGradient(206, 430, '#7C6DB4', '#3F3F7E'),
    },
    { x: 82, y: 330, parts: tree },
    { x: 584, y: 330, scale: 0.94, parts: tree },
    { d: 'M96 346Q150 146 329 138T562 346Z', fill: '#7FD0B4' },
    { d: 'M96 350Q152 154 329 146T562 350Z', fill: verticalGradient(146, 350, '#3F8F84', '#1F4F5E') },
    { d: roots, line: GLOW_COLOR, width: 13, alpha: 0.22 },
    { d: roots, line: GLOW_COLOR, width: 5 },
    { d: roots, line: '#E9FFF8', width: 1.6 },
    { d: 'M252 348V206Q252 176 282 176H376Q406 176 406 206V348Z', fill: '#C5C9E8', line: '#1D2354', width: 9 },
    {
      d: 'M256 230H286M256 284H286M372 230H402M372 284H402M296 180V204M329 180V204M362 180V204',
      line: '#7A82B8',
      width: 4,
    },
    {
      d: 'M286 348V244Q286 208 329 208T372 244V348Z',
      fill: verticalGradient(208, 348, '#0D1233', '#14595F', GLOW_COLOR),
    },
    horn(274),
    horn(384),
    { d: 'M0 344Q160 318 329 336T658 340V430H0Z', fill: verticalGradient(322, 430, '#344A7E', '#161F45') },
    { d: 'M290 346H368L452 430H206Z', fill: verticalGradient(346, 430, '#5FA9A6', '#2C4A70'), alpha: 0.8 },
    ...[lamp(170, 362), lamp(488, 362)].flat(),
    stone(52, 376, 0.95),
    stone(206, 356, 0.66),
    stone(452, 356, 0.66),
    stone(606, 378, 1),
    { d: 'M0 416Q90 392 190 412T420 418T658 402V430H0Z', fill: '#10183A', alpha: 0.65 },
  ],
};
