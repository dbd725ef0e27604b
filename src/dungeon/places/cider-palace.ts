/*
 * Builds an autumn scene from back to front: sky, hills, trees, barrels, ground, path, press and
 * tubs. The helpers place their shapes directly in the painting's coordinates and return lists,
 * which are spread into the drawing. Some parts fit together only by their numbers: the two ends
 * of the path start at y 206 below the barrel doors, around x 420 and 522, so a barrel can't be
 * moved without its path.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { cloud, paperShape } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Beams of the press are outlined by drawing the same line twice, first wide in this colour and
 * then narrower in wood. Widths of 25 and 15 leave a rim of 5 on both sides. Apples and tree
 * crowns use their own outline colours.
 */
const OUTLINE_COLOR = '#3B2016';

/**
 * Returns two shapes for the whole group, one with the apples and one with their highlights, so
 * that the highlights lie above the apples even where these overlap. Sizes follow `r`: with 12,
 * the outline is 6 wide, and a highlight has a radius of about 3.1 and sits 4.2 up and to the left
 * of the middle.
 */
const apples = (spots: readonly (readonly [x: number, y: number])[], r: number): Shape[] => [
  { d: spots.map(([x, y]) => circle(x, y, r)).join(''), fill: '#D2402F', line: '#6E1F1E', width: r * 0.5 },
  { d: spots.map(([x, y]) => circle(x - r * 0.35, y - r * 0.35, r * 0.26)).join(''), fill: '#FFD0BC' },
];

/**
 * The point (x, y) is the middle of the crown, not the foot. The trunk comes first, so that the
 * crown hides its upper end, and it is 90 long for any `r`. For the tree at y 120 with a radius of
 * 62 it runs from 151 to 241, and the ground drawn later covers its foot. The fruits have fixed
 * offsets that don't shrink with the crown, so a radius well below the 42 used here would let them
 * stick out.
 */
const tree = (x: number, y: number, r: number): Drawing => [
  { d: rect(x - 7, y + r * 0.5, 14, 90), fill: '#5A3426' },
  { d: circle(x, y, r), fill: verticalGradient(y - r, y + r, '#FFD766', '#D98A2E'), line: '#6E3A1E', width: 5 },
  { d: circle(x - r * 0.24, y - r * 0.3, r * 0.56), fill: '#FFE596', alpha: 0.35 },
  {
    d: `M${x - 22} ${y - 8}v1M${x + 12} ${y + 14}v1M${x + 20} ${y - 22}v1M${x - 8} ${y + 26}v1`,
    line: '#C23F37',
    width: 15,
  },
];

/** Barrel as large as a house. */
const barrel = (x: number, r: number): Drawing => [
  {
    d: circle(x, 206 - r, r),
    fill: verticalGradient(206 - r * 2, 206, '#C98A4C', '#7E4A2A'),
    line: OUTLINE_COLOR,
    width: 6,
  },
  { d: circle(x, 206 - r, r - 12), line: '#E9B574', width: 5 },
  { d: `M${x} ${206 - r * 2 + 10}V196M${x - r + 12} ${206 - r}H${x + r - 12}`, line: '#5E3620', width: 4 },
  { d: `M${x - 12} 206V${206 - r * 0.7}q12 -14 24 0V206Z`, fill: '#FFE08A', line: OUTLINE_COLOR, width: 4 },
];

/**
 * Drawn at fixed coordinates, so the press can't be shifted by one value. The order matters: the
 * apples come before the pressing board and the basket, which leave only a narrow strip of fruit
 * visible between them. The board also hides the lower end of the screw at y 316, and the tray
 * covers the feet of the posts. The stream of cider comes last and ends at (178, 420), where the
 * small tub that follows the press in the painting covers its end.
 */
const ciderPress: Drawing = [
  { d: 'M36 404V238M150 404V238', line: OUTLINE_COLOR, width: 25 },
  { d: 'M36 404V238M150 404V238', line: '#8F5A36', width: 15 },
  { d: 'M22 240H164', line: OUTLINE_COLOR, width: 31 },
  { d: 'M22 240H164', line: '#B97B48', width: 21 },
  { d: 'M93 226V316', line: OUTLINE_COLOR, width: 21 },
  { d: 'M93 226V316', line: '#B9A7AC', width: 12 },
  { d: 'M86 262l14 7M86 274l14 7M86 286l14 7M86 298l14 7', line: '#6A5560', width: 3 },
  { d: 'M66 224H120', line: OUTLINE_COLOR, width: 13 },
  ...apples(
    [
      [66, 328],
      [86, 322],
      [106, 323],
      [124, 329],
    ],
    11,
  ),
  { d: 'M52 316H134', line: OUTLINE_COLOR, width: 15 },
  {
    d: 'M50 332H138L132 388H56Z',
    fill: verticalGradient(332, 388, '#D39A5C', '#8F5634'),
    line: OUTLINE_COLOR,
    width: 6,
  },
  { d: 'M68 336L71 384M86 336L87 384M103 336L102 384M121 336L118 384', line: '#6E4028', width: 4 },
  { d: 'M50 346H138M54 374H134', line: '#5C4450', width: 6 },
  { d: 'M28 390H160L148 406H40Z', fill: '#8F5A36', line: OUTLINE_COLOR, width: 6 },
  { d: 'M152 398Q176 398 178 420', line: '#F7C04A', width: 8 },
];

/** Painting of the cider palace: golden trees, a press, and barrels as large as houses. */
export const ciderPalace: DungeonPainting = {
  heart: { x: 456, y: 130, side: 230 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-340, 230, '#4A2A56', '#8A4A5E', '#E39A5C', '#FBE2A0'),
    },
    { d: circle(360, 120, 170), fill: '#FFF1C4', alpha: 0.12 },
    { d: circle(360, 120, 104), fill: '#FFF1C4', alpha: 0.28 },
    cloud(140, -70, 1.2, '#FFE2B0'),
    cloud(540, -20, 0.9, '#FFE2B0'),
    cloud(420, -180, 1.5, '#FFD0A0'),
    cloud(90, -250, 1, '#FFD0A0'),
    ...paperShape('M0 150Q130 108 280 146T540 134T658 150V430H0Z', 110, ['#C9713F', '#9A4A36'], '#F0A95C'),
    ...tree(76, 120, 62),
    ...tree(612, 116, 66),
    ...tree(250, 134, 42),
    ...barrel(420, 62),
    ...barrel(522, 50),
    ...paperShape('M0 204Q170 190 340 202T658 196V430H0Z', 190, ['#B9803F', '#7A4A28'], '#E0A868'),
    // Path from both doors and from the edges to the press.
    {
      d: 'M408 206H432Q430 250 470 286T560 430H150Q190 330 330 282T408 206Z',
      fill: verticalGradient(206, 430, '#F0CE92', '#C8935C'),
    },
    { d: 'M512 206H532Q520 236 470 262L440 250Q500 232 512 206Z', fill: '#EDC88A' },
    {
      d: 'M330 306H420M290 336H380M410 346H490M250 372H340M400 382H470M230 404H310M370 412H500',
      line: '#B0794A',
      width: 4,
      alpha: 0.55,
    },
    ...ciderPress,
    // Tub full of apples.
    { d: 'M158 418H204L198 430H164Z', fill: '#8F5A36', line: OUTLINE_COLOR, width: 5 },
    {
      d: 'M560 372H646L636 424H570Z',
      fill: verticalGradient(372, 424, '#D39A5C', '#8F5634'),
      line: OUTLINE_COLOR,
      width: 6,
    },
    ...apples(
      [
        [580, 364],
        [602, 358],
        [624, 364],
        [590, 372],
        [613, 371],
        [634, 374],
      ],
      12,
    ),
    { d: 'M560 376H646M564 394H642M567 410H639', line: OUTLINE_COLOR, width: 5 },
    ...apples(
      [
        [540, 414],
        [228, 396],
        [520, 300],
      ],
      9,
    ),
    {
      d: 'M500 320l14 -6M210 330l12 6M260 300l10 -7M480 404l14 4M560 290l12 -5M300 420l14 -5',
      line: '#F2B33C',
      width: 8,
    },
  ],
};
