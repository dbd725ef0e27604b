/*
 * Builds a room around a large oven, from back to front: wall, glow, chimney, oven with eyes and
 * mouth, fire, teeth, floor, soup, tables and pots. The fire follows the mouth and precedes the
 * teeth, so that the teeth stay visible in front of it. The soup follows the floor, because it
 * flows from the mouth across it. Repeated things come from helpers, some of which return only a
 * path so that many pieces fit into one shape.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Used for `heart` and the two circles of glow. The paths of the oven contain 329 as a plain
 * number, so changing this constant alone would pull the glow away from the oven.
 */
const MIDDLE_X = 329;

/** Wall of bricks, in rows that are shifted by half a brick. */
const bricks = (): Shape => {
  // Enough rows of 34 to reach from y 330 up to the top of the sky. Rounding up matters: an array
  // length drops its fraction, which would leave a strip without bricks at the top.
  const rows = Math.ceil((SKY_HEIGHT + 330) / 34);
  const d = Array.from({ length: rows }, (_, row) => {
    // Lower edge of the row. Rows are stacked upwards from the floor: 330, 296, 262 and so on.
    const y = 330 - row * 34;
    // Even rows have joints at 0, 82, 164 up to 656, odd rows at 41, 123 up to 697. The nine
    // joints are a fixed number, so a wider painting would need more of them.
    const joints = Array.from({ length: 9 }, (_, i) => `M${i * 82 + (row % 2) * 41} ${y}v-34`);
    return `M0 ${y}H${PAINTING_WIDTH}${joints.join('')}`;
  });
  // One path for the whole wall keeps the half-transparent lines even. As separate shapes they
  // would look darker where joints meet the rows.
  return { d: d.join(''), line: '#3A101C', width: 4, alpha: 0.55 };
};

/** Pot that hangs from a chain. */
const pot = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: 'M0 -40V-700', line: '#1D0A14', width: 7 },
    { d: 'M-34 0Q-34 -42 0 -42T34 0', line: '#1D0A14', width: 8 },
    {
      d: 'M-44 -4H44Q46 54 0 56T-44 -4Z',
      fill: verticalGradient(-4, 56, '#8D6A72', '#3C222F'),
      line: '#1D0A14',
      width: 7,
    },
    { d: 'M-50 -4H50', line: '#C4935F', width: 12 },
    { d: 'M-26 12Q-24 34 -8 42', line: '#E8B98A', width: 6, alpha: 0.7 },
  ],
});

/**
 * Path of one tongue of fire with its foot centred on (x, y), where `w` is half of its width. The
 * main tip leans to the left, and a second tip on the right reaches 72% of the height. With x 332,
 * y 318, w 32 and h 96, the foot spans 300 to 364 and the tips lie at about (326, 222) and (346,
 * 249).
 */
const flame = (x: number, y: number, w: number, h: number) =>
  `M${x - w} ${y}Q${x - w} ${y - h * 0.5} ${x - w * 0.2} ${y - h}Q${x} ${y - h * 0.6} ${x + w * 0.45} ${y - h * 0.72}Q${x + w} ${y - h * 0.3} ${x + w} ${y}Z`;

/**
 * Five overlapping tongues in one shape. A row holds x, half width and share of `height`, so the
 * assertions below hold as long as rows keep three numbers. The feet stand at y 318, just above
 * the lower edge of the mouth. Layers differ only in height and colour, so they must be added from
 * tallest to lowest, or the tallest would hide the others.
 */
const flames = (height: number, fill: string): Shape => ({
  d: [
    [252, 24, 0.7],
    [290, 28, 1],
    [332, 32, 1.2],
    [374, 28, 0.95],
    [408, 24, 0.72],
  ]
    .map(([x, w, part]) => flame(x!, 318, w!, height * part!))
    .join(''),
  fill,
});

/**
 * `x` is the edge of the painting at which the table starts, and `side` the direction in which it
 * extends: 1 to the right, -1 to the left. From 0 the top reaches 168 at the back and 196 at the
 * front. The dish and the cup at the end of the painting are placed separately to stand on these
 * tops.
 */
const table = (x: number, side: 1 | -1): Drawing => [
  {
    d: `M${x} 344H${x + side * 168}L${x + side * 196} 372H${x}Z`,
    fill: verticalGradient(344, 372, '#C98A5A', '#8A4E38'),
    line: '#2A0E18',
    width: 6,
  },
  { d: `M${x + side * 44} 374V414M${x + side * 160} 374V414`, line: '#2A0E18', width: 14 },
];

/**
 * Starts at y 322, level with the lower edge of the mouth, and widens from 134 to 370 at y 430.
 * The highlights and lumps drawn on it have their own coordinates and must be moved along with it.
 */
const SOUP_PATH = 'M262 322H396Q388 350 430 370T520 430H150Q170 392 222 372T262 322Z';

/** Painting of the kitchens, with an oven that looks like a face. */
export const kitchens: DungeonPainting = {
  heart: { x: MIDDLE_X, y: 186, side: 310 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-260, 330, '#2A0C1C', '#5A1A2A', '#A83E36'),
    },
    bricks(),
    { d: circle(MIDDLE_X, 230, 300), fill: '#FF8A3D', alpha: 0.12 },
    { d: circle(MIDDLE_X, 230, 214), fill: '#FFA64C', alpha: 0.16 },
    {
      d: `M252 90L276 -${SKY_HEIGHT}H382L406 90Z`,
      fill: verticalGradient(-200, 90, '#3C1626', '#7C3440'),
      line: '#1D0A14',
      width: 8,
    },
    {
      d: 'M170 332V196Q170 62 329 62T488 196V332Z',
      fill: verticalGradient(62, 332, '#B0525A', '#5C2232'),
      line: '#1D0A14',
      width: 10,
    },
    {
      d: 'M204 128L232 152M258 84L272 116M400 84L386 116M454 128L426 152M174 206H208M450 206H484M172 270H208M450 270H486',
      line: '#3A101C',
      width: 6,
    },
    // The openings of the oven look like eyes.
    {
      d: 'M232 150Q262 116 300 152Q268 178 232 150ZM426 150Q396 116 358 152Q390 178 426 150Z',
      fill: '#FFD24A',
      line: '#1D0A14',
      width: 7,
    },
    { d: circle(274, 148, 10, 13) + circle(384, 148, 10, 13), fill: '#8C1F1A' },
    { d: 'M224 128L300 138M434 128L358 138', line: '#1D0A14', width: 12 },
    {
      d: 'M212 322V252Q212 194 329 194T446 252V322Z',
      fill: verticalGradient(194, 322, '#3A0A12', '#B32A1C'),
      line: '#1D0A14',
      width: 9,
    },
    flames(112, '#F0642C'),
    flames(80, '#FFB03A'),
    flames(46, '#FFF0A0'),
    {
      d: 'M240 206L252 232L266 200M300 196L312 224L326 195M360 196L372 224L384 200M406 208L414 230L424 216',
      fill: '#E9D3C0',
      line: '#1D0A14',
      width: 5,
    },
    { d: 'M0 326H658V430H0Z', fill: verticalGradient(326, 430, '#6A2A34', '#260C1A') },
    {
      d: 'M0 352H658M0 386H658M90 326L40 430M568 326L618 430M196 326L172 430M462 326L486 430',
      line: '#3A101C',
      width: 4,
    },
    { d: SOUP_PATH, fill: verticalGradient(322, 430, '#FFC04A', '#E0702A'), line: '#3A101C', width: 7 },
    {
      d: 'M284 340Q312 350 350 342M232 388Q300 402 372 386M206 416Q320 424 446 412',
      line: '#FFE9A8',
      width: 6,
      alpha: 0.8,
    },
    { d: circle(408, 398, 15, 8) + circle(244, 408, 13, 7), fill: '#F4803A', line: '#A8401E', width: 4 },
    { d: 'M402 392l6 -12M412 390l10 -9', line: '#6FAE48', width: 5 },
    ...table(0, 1),
    ...table(PAINTING_WIDTH, -1),
    pot(70, 134, 0.95),
    pot(588, 118, 1.05),
    pot(150, 62, 0.6),
    pot(506, 52, 0.62),
    { d: circle(46, 338, 20, 8), fill: '#FFF0D8', line: '#2A0E18', width: 5 },
    { d: 'M590 342V318Q590 304 604 304T618 318V342Z', fill: '#7DBE9B', line: '#2A0E18', width: 5 },
  ],
};
