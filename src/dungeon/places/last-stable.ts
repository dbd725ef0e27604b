/*
 * Builds a night scene from back to front: sky with stars, hills, stable, snowy ground, light,
 * tracks, then fences, bales and a trough. The lit stall is the third of four and starts at x 446.
 * The glowing line at 473, its middle, and the two patches of light that begin near y 210 are
 * placed by hand to match, so they must move together. The lines of the constellation and its
 * eight stars also repeat the same points.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { glowing, paperShape, repeatPath, specks } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Dark outline of the buildings and the things in front. Lines are often drawn twice, first wide
 * in this colour and then narrower in a light one, which leaves a dark rim.
 */
const INK_COLOR = '#131B40';

/**
 * `y` is the ground and `tall` the height of the posts. Spacing and line widths follow `tall`, so
 * a lower fence is also finer.
 */
const fence = (from: number, to: number, y: number, tall: number): Drawing => {
  // Number of gaps, not of posts. A length of 116 with posts of 62 gives 116 / 38.4, rounded to 3.
  // The fence must be long enough for at least one gap, because the next step divides by this
  // number.
  const posts = Math.round((to - from) / (tall * 0.62));
  // One post more than gaps, so that both ends get one. For 0 to 116 they stand at 0, 38.7, 77.3
  // and 116.
  const d = repeatPath(posts + 1, (n) => `M${from + (n * (to - from)) / posts} ${y}v${-tall}`);
  // The rails extend 10 beyond the outer posts. They are kept apart from the posts because they
  // get a colour and width of their own.
  const rails = `M${from - 10} ${y - tall * 0.3}H${to + 10}M${from - 10} ${y - tall * 0.72}H${to + 10}`;
  // Posts and rails share one dark layer below both light ones, so that no outline cuts through a
  // crossing. The posts come last and pass in front of the rails.
  return [
    { d: d + rails, line: INK_COLOR, width: tall * 0.26 },
    { d: rails, line: '#AFC0DC', width: tall * 0.1 },
    { d, line: '#EDF3FA', width: tall * 0.14 },
  ];
};

/**
 * The point (x, y) is the middle of the lower edge, and the size is fixed at 88 by 42. The bale at
 * (100, 378) is listed after the two others and overlaps their tops, so it seems to lie on them.
 */
const bale = (x: number, y: number): Drawing => [
  {
    d: rect(x - 44, y - 42, 88, 42),
    fill: verticalGradient(y - 42, y, '#F2DFA4', '#B9985C'),
    line: INK_COLOR,
    width: 6,
  },
  {
    d: `M${x - 34} ${y - 30}h26M${x + 2} ${y - 22}h28M${x - 30} ${y - 12}h22M${x + 8} ${y - 34}h20`,
    line: '#9C7C48',
    width: 3,
  },
  { d: `M${x - 18} ${y - 42}v42M${x + 18} ${y - 42}v42`, line: '#7A6CB0', width: 5 },
];

/**
 * Path with four tips at a distance of `size` and four notches at a fifth of it. Returning a
 * string lets many stars share one shape, as in the constellation and the trough.
 */
const star = (x: number, y: number, size: number): string =>
  `M${x} ${y - size}L${x + size * 0.2} ${y - size * 0.2}L${x + size} ${y}L${x + size * 0.2} ${y + size * 0.2}L${x} ${y + size}L${x - size * 0.2} ${y + size * 0.2}L${x - size} ${y}L${x - size * 0.2} ${y - size * 0.2}Z`;

/** Painting of a stable of white wood in starlight. One of its empty stalls is lit. */
export const lastStable: DungeonPainting = {
  heart: { x: 450, y: 140, side: 230 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-260, 230, '#070B26', '#0F1740', '#2C4A86', '#86A8C8'),
    },
    ...specks(5, 60, '#FFFFFF', 0, 130),
    ...specks(6, 90, '#FFFFFF', -SKY_HEIGHT, 0),
    // Constellation of a unicorn without its horn.
    {
      d: 'M120 -60L176 -96L250 -84L292 -128L330 -112M176 -96L168 -40M250 -84L262 -30M292 -128L284 -146',
      line: '#BFD8FF',
      width: 2.4,
      alpha: 0.5,
    },
    {
      d: [
        [120, -60, 7],
        [176, -96, 10],
        [250, -84, 8],
        [292, -128, 11],
        [330, -112, 8],
        [168, -40, 6],
        [262, -30, 7],
        [284, -146, 5],
      ]
        .map(([x, y, size]) => star(x!, y!, size!))
        .join(''),
      fill: '#FFFFFF',
    },
    ...paperShape('M0 168Q160 132 330 160T658 150V430H0Z', 140, ['#3E5C8C', '#27406C'], '#7FA0C8'),
    {
      d: 'M286 214V142L440 92L594 142V214Z',
      fill: verticalGradient(92, 214, '#EDF1F8', '#9FB0CC'),
      line: INK_COLOR,
      width: 6,
    },
    { d: 'M268 152L440 92L612 152', line: INK_COLOR, width: 18 },
    { d: 'M268 152L440 92L612 152', line: '#C8D4E6', width: 9 },
    ...[306, 376, 446, 516].map((x, i) => ({
      d: `M${x} 214V172q27 -26 54 0V214Z`,
      fill: i === 2 ? verticalGradient(130, 214, '#FFF3C4', '#F0B45C') : '#1A2450',
      line: INK_COLOR,
      width: 4,
    })),
    ...glowing('M473 214V172', '#FFD98A', '#FFFBEA', 2),
    { d: 'M428 100l12 -32l12 32', line: INK_COLOR, width: 11 },
    { d: 'M428 100l12 -32l12 32', line: '#F3CB6D', width: 5 },
    { d: repeatPath(12, (n) => `M${-6 + n * 24} 214v-34`), line: '#C8D4E6', width: 7 },
    { d: 'M0 190H272', line: '#C8D4E6', width: 6 },
    ...paperShape('M0 210Q170 200 340 208T658 204V430H0Z', 200, ['#A9BEDA', '#5F78A6'], '#DCE8F4'),
    // Light from the stall, which reaches as far as the figures in front.
    {
      d: 'M452 210H494L520 430H120Q260 300 452 210Z',
      fill: verticalGradient(210, 430, '#FFE6A4', '#E8D8B8'),
      alpha: 0.34,
    },
    {
      d: 'M462 210H486L450 430H210Q330 300 462 210Z',
      fill: verticalGradient(210, 430, '#FFF0C0', '#F0E4C8'),
      alpha: 0.4,
    },
    {
      d: repeatPath(7, (n) => {
        // Tracks that come from the stall towards the viewer. Odd ones are shifted 18 to the
        // right, so that they alternate like steps. They go from (452, 232) with a size of 5 over
        // (446, 257) to (308, 382) with 14, growing as they come nearer.
        const [x, y, size] = [452 - n * 24 + (n % 2) * 18, 232 + n * 25, 5 + n * 1.5];
        return `M${x - size} ${y + size * 0.5}Q${x - size * 1.2} ${y - size * 0.6} ${x} ${y - size * 0.6}T${x + size} ${y + size * 0.5}`;
      }),
      line: '#6F84B0',
      width: 5,
    },
    ...fence(0, 116, 330, 62),
    ...fence(560, 670, 322, 58),
    ...bale(52, 410),
    ...bale(146, 420),
    ...bale(100, 378),
    { d: 'M188 416l26 6M200 404l20 10M176 424l18 5', line: '#F2DFA4', width: 4 },
    {
      d: 'M560 376H650L640 418H570Z',
      fill: verticalGradient(376, 418, '#8FA4CC', '#566C9C'),
      line: INK_COLOR,
      width: 6,
    },
    { d: circle(605, 376, 46, 11), fill: '#1A2450', line: '#EDF3FA', width: 6 },
    { d: star(586, 376, 5) + star(610, 374, 7) + star(630, 378, 4), fill: '#FFFFFF' },
    { d: 'M0 430Q60 412 130 424T300 430ZM420 430Q520 414 658 422V430Z', fill: '#E8F0F8' },
  ],
};
