/*
 * Computes the scenery of the shop as vector shapes for a given width and height. It comes in two
 * drawings because the shopkeeper stands between them: `drawRoom` lies behind the figure and
 * `drawCounter` in front. Within a drawing, later shapes cover earlier ones, so the order of the
 * arrays matters.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';

export const COUNTER_HEIGHT = 62;
/** Position of the shopkeeper, as a fraction of the width. */
export const KEEPER_X = 0.18;
const STRIPE_WIDTH = 47;
const AWNING_HEIGHT = 30;

const GOODS_COLORS = ['#D9657A', '#7FE0C4', '#FFD978', '#6FC0F5', '#C58AF0', '#A9DD63', '#FFB347'] as const;

/**
 * For the bottle, book and scroll, `x` is the middle and `y` the bottom edge, so they stand on a
 * board drawn at the same `y`.
 */
const drawBottle = (x: number, y: number, colour: string): Drawing => [
  { d: `M${x - 4} ${y - 30}h8v8q9 4 9 13v9h-26v-9q0 -9 9 -13Z`, fill: colour },
  { d: `M${x - 8} ${y - 12}v8`, line: '#FFFFFF', width: 3, alpha: 0.5 },
  { d: rect(x - 5, y - 35, 10, 6), fill: '#7D4726' },
];
const drawBook = (x: number, y: number, colour: string): Drawing => [
  { d: rect(x - 6, y - 32, 12, 32), fill: colour },
  { d: `M${x - 6} ${y - 24}h12M${x - 6} ${y - 8}h12`, line: '#FFE9B0', width: 2, alpha: 0.7 },
];
const drawScroll = (x: number, y: number): Drawing => [
  { d: circle(x, y - 9, 9), fill: '#F3E8CF' },
  { d: circle(x, y - 9, 4), line: '#B98431', width: 2 },
];

/** Draws a shelf from `from` to `to` that is full of bottles, books and scrolls. */
const drawShelf = (from: number, to: number, y: number, first: number): Drawing => {
  const goods: (Drawing[number] | Drawing)[] = [];
  // `first` shifts the sequence, so that the shelves don't all begin with the same item. A shelf
  // that is too narrow gets only its board.
  for (let x = from + 18, i = first; x < to - 12; i++) {
    const colour = GOODS_COLORS[i % GOODS_COLORS.length]!;
    // For `i` from 0 to 6 this gives 0, 5, 3, 1, 6, 4, 2: bottle, scroll, book, bottle, scroll,
    // book, bottle. The mixture is fixed, so a redraw doesn't rearrange the goods.
    const kind = (i * 5) % 7;
    goods.push(kind < 3 ? drawBottle(x, y, colour) : kind < 5 ? drawBook(x, y, colour) : drawScroll(x, y));
    // The step depends on the item just drawn: a bottle is 26 wide and moves on by 32, a book 12
    // and 16, a scroll 18 and 24.
    x += kind < 3 ? 32 : kind < 5 ? 16 : 24;
  }
  return [
    ...(goods.flat() as Drawing),
    { d: rect(from, y, to - from, 7), fill: '#9A6238' },
    { d: rect(from, y + 7, to - from, 5), fill: '#1B1638', alpha: 0.5 },
  ];
};

/** Draws the room behind the counter: full shelves in the light of a lamp. */
export const drawRoom = (width: number, height: number): Drawing => {
  // At a width of 600 this is 108: the left shelves end at 46 and the right ones begin at 174,
  // which leaves a gap for the shopkeeper.
  const middle = width * KEEPER_X;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#33305F', '#5A4376', '#8C5C6E') },
    ...[200, 128, 82].map((r): Shape => ({ d: circle(middle, 104, r), fill: '#FFDF9E', alpha: 0.2 })),
    ...drawShelf(-10, middle - 62, 92, 0),
    ...drawShelf(-10, middle - 62, 150, 4),
    ...drawShelf(middle + 66, width + 10, 92, 2),
    ...drawShelf(middle + 66, width + 10, 150, 5),
  ];
};

/** Draws the counter in front of the shopkeeper, and the striped awning above. */
export const drawCounter = (width: number, height: number): Drawing => {
  const top = height - COUNTER_HEIGHT;
  // Rounded up so that the awning reaches the right edge: a width of 500 needs 11 stripes, and the
  // last one ends at 517.
  const stripes = Array.from({ length: Math.ceil(width / STRIPE_WIDTH) }, (_, i): Drawing => {
    const [x, r] = [i * STRIPE_WIDTH, STRIPE_WIDTH / 2];
    // The arc leads back from right to left and bulges downwards by 15, so a stripe hangs 45 deep
    // in all.
    const d = `M${x} 0h${STRIPE_WIDTH}v${AWNING_HEIGHT}a${r} 15 0 0 1 ${-STRIPE_WIDTH} 0Z`;
    return [
      { d, fill: '#161C38', alpha: 0.3, line: '#161C38', width: 3 },
      {
        d,
        fill: i % 2 ? verticalGradient(0, 44, '#FFFBF0', '#E3CFA2') : verticalGradient(0, 44, '#E06A62', '#A83E4E'),
      },
    ];
  });
  return [
    { d: rect(0, top - 8, width, COUNTER_HEIGHT + 8), fill: verticalGradient(top, height, '#8E5A33', '#5E3620') },
    { d: rect(0, top - 10, width, 12), fill: '#D69A5E' },
    { d: rect(0, top + 2, width, 5), fill: '#2A150A', alpha: 0.4 },
    ...stripes.flat(),
  ];
};
