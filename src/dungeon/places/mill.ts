/*
 * Composes the picture from back to front: sky and sun, hills, the house with its lit window, the
 * wheel, and then the water with what floats or grows in it. The river is what makes the house and
 * the wheel look sunken, because it is painted over their lower parts; placed earlier in the list,
 * it would leave them standing on top of it. A second, half-transparent shape on the water serves
 * as the dark reflection of the house. The haze comes last and lies over everything near the
 * waterline.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { polygonCorners } from '../../ui/kit/art/rays';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Hub of the wheel and radius of its outer rim. The paddles reach further, to 1.17 times the
 * radius, or about 122 units.
 */
const WHEEL = { x: 462, y: 216, r: 104 } as const;
const SPOKE_COUNT = 12;
/**
 * Indices of spokes that are left out. The rim pieces that start at them and their paddles go too,
 * which leaves a gap in the wheel.
 */
const MISSING_SPOKES = [10, 11];

function wheel(): Drawing {
  const { x, y, r } = WHEEL;
  // Corners are looked up by index on three rings around the hub. With a radius of 104, the inner
  // rim lies at about 75 and the tips of the paddles at about 122.
  const rim = polygonCorners(x, y, SPOKE_COUNT, r);
  const inner = polygonCorners(x, y, SPOKE_COUNT, r * 0.72);
  const outer = polygonCorners(x, y, SPOKE_COUNT, r * 1.17);
  const whole = Array.from({ length: SPOKE_COUNT }, (_, i) => i).filter((i) => !MISSING_SPOKES.includes(i));
  const spokes = whole.map((i) => `M${x} ${y}L${rim(i)}`).join('');
  // Each piece of rim runs from its own spoke to the next index. Piece 9 therefore still ends at
  // corner 10, where no spoke stands, and looks broken off. The pieces from 10 to 11 and from 11
  // onwards are missing.
  const rims = whole.map((i) => `M${rim(i)}L${rim(i + 1)}M${inner(i)}L${inner(i + 1)}`).join('');
  const paddles = whole.map((i) => `M${inner(i)}L${outer(i)}`).join('');
  // All wood is first drawn as one wide dark path and then again in narrower colours. This leaves
  // a dark border of 6 units beside the spokes and 5 beside rims and paddles, without outlines
  // that cut through the joints.
  return [
    { d: spokes + rims + paddles, line: '#2A1A1C', width: 21 },
    { d: spokes, line: '#8A5A38', width: 9 },
    { d: rims, line: '#B57C48', width: 11 },
    { d: paddles, line: '#D9A266', width: 11 },
    { d: circle(x, y, 17), fill: '#5B3A2A', line: '#2A1A1C', width: 10 },
    { d: circle(x - 4, y - 4, 7), fill: '#D9A266' },
  ];
}

/**
 * The position is the foot of the plant, and the stems grow upwards into negative y. The thick
 * brown heads start at the tips of the first two stems, so both paths have to change together.
 */
const reeds = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: 'M0 0Q-4 -50 -18 -84M8 0Q10 -60 8 -104M16 0Q26 -44 42 -70M-8 0Q-20 -30 -38 -46', line: '#1F5A4E', width: 7 },
    { d: 'M8 -104V-78M-18 -84L-14 -64', line: '#6B3F2A', width: 13 },
  ],
});

/**
 * The light surface is an ellipse with a wedge missing at the upper right, through which the
 * darker ellipse below shows. The arc takes the long way round, clockwise from the right. For a
 * radius of 30 the ellipse is 10.2 high on each side of its middle, which makes it look flat on
 * the water.
 */
const leaf = (x: number, y: number, r: number): Drawing => [
  { d: circle(x, y + 3, r, r * 0.34), fill: '#1B5A58' },
  { d: `M${x} ${y}L${x + r} ${y - 4}A${r} ${r * 0.34} 0 1 1 ${x + r * 0.7} ${y - r * 0.24}Z`, fill: '#7DBE6B' },
];

/** Painting of a mill that stands in the river up to its windows. There is a light in one of them. */
export const mill: DungeonPainting = {
  heart: { x: 376, y: 196, side: 330 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-160, 300, '#2C7482', '#79BFAE', '#FBE8B4'),
    },
    { d: circle(112, 150, 96), fill: '#FFF6D8', alpha: 0.25 },
    { d: circle(112, 150, 68), fill: '#FFF9E4' },
    {
      d: 'M0 212Q70 170 150 204T330 190T520 206T658 184V430H0Z',
      fill: verticalGradient(170, 300, '#8CC5A6', '#5FA596'),
    },
    { d: 'M0 258Q120 216 240 250T470 246T658 236V430H0Z', fill: verticalGradient(216, 330, '#579C85', '#3A7F7A') },
    // The house leans to the side where the ground gave way.
    {
      d: 'M198 330L184 158L352 144L384 330Z',
      fill: verticalGradient(144, 330, '#FBEBCB', '#C9A77F'),
      line: '#3A2226',
      width: 9,
    },
    {
      d: 'M196 212L364 202M200 276L372 268M240 154L252 330M304 148L320 330M200 276L244 212M322 208L372 268',
      line: '#7A4A34',
      width: 9,
    },
    {
      d: 'M160 168L246 40L310 34L398 150Z',
      fill: verticalGradient(34, 168, '#DB6A55', '#8E2F3B'),
      line: '#3A2226',
      width: 9,
    },
    {
      d: 'M222 84L338 76M200 118L364 108M184 146L384 134M262 50L252 82M300 80L310 110M232 118L226 144M330 110L342 136',
      line: '#74242F',
      width: 4,
    },
    { d: 'M258 222H296V262H260Z', fill: '#FFD978', line: '#3A2226', width: 7 },
    { d: 'M277 224V260M260 242H296', line: '#7A4A34', width: 4 },
    { d: circle(277, 242, 44), fill: '#FFE9A0', alpha: 0.2 },
    ...wheel(),
    { d: 'M0 300Q160 286 329 296T658 290V430H0Z', fill: verticalGradient(290, 430, '#5FB3A6', '#1E5F6C') },
    { d: 'M206 306L222 372L356 380L380 304Z', fill: '#2E7377', alpha: 0.45 },
    {
      d: 'M20 322H96M128 342H176M408 318H560M430 336H512M590 330H640M44 372H92M520 388H610M236 318H330',
      line: '#D9F3DC',
      width: 4,
      alpha: 0.55,
    },
    // Remains of the path to the door.
    {
      d: 'M262 340L396 336L456 430H204Z',
      fill: verticalGradient(336, 430, '#B98555', '#7B4E34'),
      line: '#3A2226',
      width: 7,
    },
    {
      d: 'M252 360L410 356M236 386L428 382M218 412L444 408M318 342L306 430M352 340L372 430',
      line: '#4F2F27',
      width: 5,
    },
    { d: 'M546 352L604 342L608 354L550 364Z', fill: '#D9A266', line: '#2A1A1C', width: 5 },
    ...[leaf(70, 344, 30), leaf(168, 400, 36), leaf(520, 412, 34), leaf(628, 372, 24)].flat(),
    reeds(24, 400, 1.1),
    reeds(616, 418, 1.15),
    { d: 'M0 268Q160 250 300 266T658 256V296Q420 282 240 300T0 292Z', fill: '#FFFDF0', alpha: 0.22 },
  ],
};
