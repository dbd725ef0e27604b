/*
 * Paints a tall library whose furniture continues far above the normal picture, for windows that
 * show more sky. Bookcases and ladder come before the floor, which starts at y 212 and hides their
 * lower ends at about 230. The carpet, the piles, the lamp and the nearer pages follow on top.
 * Books get their heights and colours from small modulo formulas instead of random numbers, so the
 * pattern depends only on the indices of bookcase, shelf and book.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { lamp, repeatPath, specks } from './layers';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

const INK_COLOR = '#150F2E';
/**
 * The code that picks from these uses a fixed modulo of 4. A fifth colour would never appear, and
 * with only three a lookup could give undefined.
 */
const BOOK_COLOURS = ['#D9657A', '#5FA8C4', '#E3B45C', '#7FBF8A'];
/** Height and number of the shelves in a bookcase. The upper shelves fade into the dark. */
const SHELF_HEIGHT = 50;
const SHELF_COUNT = 13;

/**
 * Called directly by map, so the index in the list of positions becomes the second argument and
 * varies the books from one bookcase to the next.
 */
const bookcase = (x: number, i: number): Drawing[number] => ({
  x,
  y: 0,
  parts: [
    {
      d: rect(0, -SKY_HEIGHT, 118, 230 + SKY_HEIGHT),
      fill: verticalGradient(-260, 230, '#1C1840', '#3B2450', '#7A4A4E'),
      line: INK_COLOR,
      width: 5,
    },
    ...Array.from({ length: SHELF_COUNT }, (_, row): Shape[] => {
      // Row 0 is the lowest shelf, at y 188, and each further one lies 50 higher, up to y -412 for
      // row 12. The second number falls from 3 to -9. JavaScript's remainder keeps the sign, so
      // the formulas below add the divisor and take the remainder again: -9 % 4 is -1, which
      // becomes 3.
      const [y, j] = [188 - row * SHELF_HEIGHT, 3 - row];
      // The four lowest shelves are opaque. Row 4 has 0.87 and row 10 has 0.09; from row 11 on the
      // value would be negative and is held at 0.
      const alpha = row < 4 ? 1 : Math.max(0, 1 - (row - 3) * 0.13);
      // Books are 22 to 33 high. With 50 from shelf to shelf and boards 6 thick, the tallest still
      // clears the board above by 8.
      return [
        {
          d: repeatPath(8, (n) => `M${13 + n * 13} ${y - 3}v-${22 + ((((n * 7 + i * 5 + j * 3) % 12) + 12) % 12)}`),
          line: BOOK_COLOURS[(((i + j) % 4) + 4) % 4]!,
          width: 9,
          alpha,
        },
        { d: rect(0, y, 118, 6), fill: '#C98A5C', alpha },
      ];
    }).flat(),
  ],
});

/**
 * Both rails lean 136 to the right over a height of 740. The rungs are 33 apart and therefore move
 * about 6 to the right each time, so a change of the slope has to be made in both. The ends at y
 * -508 lie above the top of the sky.
 */
const ladder: Drawing = [
  { d: 'M300 232L436 -508M340 232L476 -508', line: INK_COLOR, width: 13 },
  { d: 'M300 232L436 -508M340 232L476 -508', line: '#D69A5E', width: 7 },
  { d: repeatPath(22, (n) => `M${304 + n * 6.05} ${206 - n * 33}h42`), line: '#D69A5E', width: 6 },
];

/** Pile of books that lie on each other. */
const pile = (x: number, y: number, widths: readonly number[]): Drawing =>
  widths.flatMap((width, i): Shape[] => [
    {
      d: rect(x - width / 2, y - (i + 1) * 17, width, 17),
      fill: BOOK_COLOURS[(i * 3 + width) % 4]!,
      line: INK_COLOR,
      width: 5,
    },
    { d: rect(x - width / 2 + 8, y - (i + 1) * 17 + 5, width - 8, 7), fill: '#FFF6DC' },
  ]);

/**
 * The position is the middle of the page, and the turn is in radians, clockwise on the screen if
 * positive.
 */
const page = (x: number, y: number, turn: number): Drawing => {
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  // Rotates an offset around the middle of the page. For the page at (176, 262) with a turn of
  // 0.5, the corner (-14, -18) lands at about (172.3, 239.5). Sheet and lines of text both go
  // through this, so they turn together.
  const at = (dx: number, dy: number) => `${x + dx * cos - dy * sin} ${y + dx * sin + dy * cos}`;
  return [
    { d: `M${at(-14, -18)}L${at(14, -18)}L${at(14, 18)}L${at(-14, 18)}Z`, fill: '#FFF6DC' },
    {
      d: `M${at(-8, -9)}L${at(8, -9)}M${at(-8, -1)}L${at(8, -1)}M${at(-8, 7)}L${at(3, 7)}`,
      line: '#B9A4B4',
      width: 2.4,
    },
  ];
};

/** Painting of a library with shelves up into the dark, a ladder, and falling pages. */
export const whisperingStacks: DungeonPainting = {
  heart: { x: 390, y: 110, side: 230 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-300, 230, '#0F0C26', '#1C1840', '#3D3070', '#6E4F8C'),
    },
    ...[0, 150, 460, 610].map(bookcase),
    ...ladder,
    ...specks(11, 26, '#FFE9B0', 0, 200),
    ...specks(12, 30, '#FFE9B0', -SKY_HEIGHT, 0),
    { d: 'M274 146l24 7l-7 19l-24 -7ZM420 96l22 -10l8 20l-22 10ZM404 30l20 6l-6 16l-20 -6Z', fill: '#FFF6DC' },
    {
      d: 'M300 -60l24 6l-6 20l-24 -6ZM436 -120l20 -10l10 18l-20 10ZM316 -210l18 4l-4 16l-18 -4Z',
      fill: '#FFF6DC',
      alpha: 0.8,
    },
    ...lamp(420, 150, 9, '#FFC46A'),
    { d: 'M0 212H658V430H0Z', fill: verticalGradient(212, 430, '#7A4A5E', '#3A2248') },
    { d: 'M0 236H658M0 268H658M0 308H658M0 358H658', line: '#4A2C4C', width: 4, alpha: 0.7 },
    {
      d: 'M120 212L70 236M250 236L226 268M420 236L436 268M560 212L600 236M120 268L84 308M540 268L574 308M310 268L304 308M190 308L160 358M450 308L474 358M70 358L20 430M360 358L372 430M590 358L640 430',
      line: '#4A2C4C',
      width: 4,
      alpha: 0.7,
    },
    // Round carpet on which the figures stand.
    { d: circle(329, 372, 262, 56), fill: '#5A2A5A', line: INK_COLOR, width: 6 },
    { d: circle(329, 372, 244, 49), fill: '#9A4F7C' },
    { d: circle(329, 372, 214, 41), line: '#E3B45C', width: 5 },
    { d: circle(329, 372, 180, 33), fill: '#B4648A', alpha: 0.6 },
    ...pile(62, 402, [108, 92, 100, 74, 84]),
    ...pile(604, 414, [96, 104, 78]),
    ...lamp(64, 288, 7, '#FFC46A'),
    { d: 'M56 317V294H72V317Z', fill: '#FFF6DC', line: INK_COLOR, width: 4 },
    {
      d: 'M548 350Q580 328 604 346Q628 328 660 350V362Q628 344 604 358Q580 344 548 362Z',
      fill: '#FFF6DC',
      line: INK_COLOR,
      width: 5,
    },
    ...page(176, 262, 0.5),
    ...page(246, 306, -0.8),
    ...page(500, 268, 1.1),
    ...page(150, 396, 1.4),
    ...page(470, 408, -0.3),
  ],
};
