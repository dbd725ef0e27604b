import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded, star } from './piece.ts';

const OAK = '#8a5a4c';
const DARK = '#4a2f48';
const LIP = '#c98a5c';
const PAPER = '#f6ecd2';
const BRASS = '#e3b65a';
const LIGHT = '#ffc46a';
const SPINES = ['#c8586c', '#4f94b0', '#d6a84e', '#6fae7c', '#9a78c0', '#d88a5a'] as const;

/** Row of books on a board. Some books lean, and some are missing. */
const row = (left: number, right: number, y: number, tall: number, seed: number): Drawing => [
  ['fill', DARK, roundedBox(left, y - tall - 8, right - left, tall + 8, 0)],
  ...Array.from({ length: Math.floor((right - left) / 9) }, (_, i): Drawing[number] => {
    const pick = (i * 7 + seed * 5 + ((i * seed) % 3)) % 11;
    const [x, top] = [left + 1 + i * 9, y - tall + (pick % 4) * 3];
    const lean = pick === 5 ? 5 : 0;
    const colour = SPINES[(i + seed * 2 + pick) % 6]!;
    return ['fill', pick === 9 ? DARK : colour, `M${x} ${y}L${x + lean} ${top}h7.4L${x + 7.4} ${y}Z`];
  }),
  ['fill', LIP, roundedBox(left, y, right - left, 5, 0)],
];

const bookcase = (half: number, height: number, rows: number, seed: number): Drawing => {
  const step = (height - 14) / rows;
  return [
    ['flat', OAK, roundedBox(-half, -height, half * 2, height + 2, 4), { edge: 2, on: shaded(half - 9) }],
    ...Array.from({ length: rows }, (_, i) =>
      row(-half + 8, half - 8, -height + 8 + (i + 1) * step - 5, step - 14, seed + i),
    ).flat(),
    ['flat', LIP, roundedBox(-half - 5, -height - 7, half * 2 + 10, 11, 3)],
  ];
};

const candle = (x: number, y: number): Drawing => [
  ...glow(LIGHT, x, y - 16, 30),
  ['flat', PAPER, roundedBox(x - 3.4, y - 12, 7, 12, 1)],
  ['fill', LIGHT, `M${x} ${y - 27}Q${x + 6} ${y - 17} ${x} ${y - 12}Q${x - 6} ${y - 17} ${x} ${y - 27}`],
];

const book = (x: number, y: number, width: number, colour: `#${string}`): Drawing => [
  ['flat', colour, roundedBox(x - width / 2, y - 13, width, 13, 2)],
  ['fill', PAPER, roundedBox(x - width / 2 + 4, y - 10, width - 4, 6, 0)],
];

const ladder = (x: number, height: number): Drawing => [
  ['line', '#3a2238', 9, `M${x} 4L${x + 20} ${-height}M${x + 26} 4L${x + 46} ${-height}`],
  ['line', '#d69a5e', 5, `M${x} 4L${x + 20} ${-height}M${x + 26} 4L${x + 46} ${-height}`],
  [
    'line',
    '#d69a5e',
    4.4,
    Array.from({ length: Math.floor(height / 22) }, (_, i) => {
      const y = -14 - i * 22;
      return `M${x + 20 * (-y / height)} ${y}h26`;
    }).join(''),
  ],
];

const page = (x: number, y: number, turn: number): Drawing => {
  const [cos, sin] = [Math.cos(turn), Math.sin(turn) * 0.7];
  const corner = (dx: number, dy: number) => `${x + dx * cos - dy * sin} ${y + (dx * sin + dy * cos) * 0.72}`;
  return [
    ['flat', PAPER, `M${corner(-11, -14)}L${corner(11, -14)}L${corner(11, 14)}L${corner(-11, 14)}Z`, { edge: 0.9 }],
    [
      'line',
      '#a898a8',
      1.4,
      `M${corner(-7, -7)}L${corner(7, -7)}M${corner(-7, 0)}L${corner(7, 0)}M${corner(-7, 7)}L${corner(2, 7)}`,
    ],
  ];
};

const PLANKS = ['#a98e8c', '#a48988', '#ad9290', '#a68b8a', '#ab908e', '#a38887'] as const;

/** Shelves in the dark. */
const inTheDark = (rows: number): Drawing => [
  ['flat', '#35264f', roundedBox(-46, -rows * 30 - 4, 92, rows * 30 + 6, 3), { edge: 1.4 }],
  ...repeatAt(
    Array.from({ length: rows }, (_, i) => [i] as const),
    (i): Drawing => [
      ['fill', '#221a3e', roundedBox(-41, -rows * 30 + 2 + i * 30, 82, 25, 0)],
      ...Array.from({ length: 9 }, (_, n): Drawing[number] => {
        const tall = 15 + ((n * 5 + i * 7) % 4) * 2;
        const colour = SPINES[(n * 2 + i) % 6]!;
        return ['fill', `${colour}@0.4`, roundedBox(-39 + n * 8.8, -rows * 30 + 27 + i * 30 - tall, 7, tall, 0)];
      }),
      ['fill', '#5a4068', roundedBox(-41, -rows * 30 + 27 + i * 30, 82, 3, 0)],
    ],
  ),
];

/** Furniture of the library: high shelves, ladders, and falling pages. */
export const WHISPERING_STACKS = {
  bookcase: { size: 1.3, box: [134, 182, 8], shadow: [58, 14, 14, -4], drawing: bookcase(58, 168, 5, 1) },
  highCase: {
    size: 1.3,
    box: [134, 182, 12],
    shadow: [58, 14, 14, -4],
    drawing: [...bookcase(58, 168, 5, 4), ...ladder(-26, 156)],
  },
  desk: {
    size: 1.3,
    box: [154, 104, 12],
    shadow: [66, 14, 8, -4],
    drawing: [
      ['flat', DARK, 'M-60 2V-38H-46V2ZM46 2V-38H60V2Z'],
      ['flat', OAK, 'M-72 -36L-62 -56H62L72 -36Z', { on: [['line', DARK, 2, 'M-72 -44H72']] }],
      ['flat', DARK, roundedBox(-72, -37, 144, 9, 2)],
      ['flat', PAPER, 'M-30 -46Q-14 -54 0 -47Q14 -54 30 -46L26 -56Q12 -62 0 -56Q-12 -62 -26 -56Z', { edge: 1 }],
      ['line', '#a898a8', 1.4, 'M-22 -52Q-12 -56 -4 -52M6 -52Q14 -56 22 -52'],
      ...candle(50, -50),
      ...book(-50, -50, 26, '#c8586c'),
      ...book(-48, -62, 22, '#4f94b0'),
      ['flat', PAPER, 'M36 -56Q48 -78 62 -90Q60 -70 42 -54Z', { edge: 1 }],
    ],
  },
  bookPile: {
    size: 1.3,
    box: [84, 104, 12],
    shadow: [32, 11, 8, -1],
    drawing: [
      ...book(0, 4, 58, '#9a78c0'),
      ...book(-3, -8, 50, '#d6a84e'),
      ...book(4, -20, 54, '#4f94b0'),
      ...book(-2, -32, 42, '#c8586c'),
      ...book(2, -44, 46, '#6fae7c'),
      ...candle(0, -56),
    ],
  },
  globe: {
    size: 1.3,
    box: [84, 108, 12],
    shadow: [30, 11, 8, 0],
    drawing: [
      ['flat', OAK, 'M-24 4L-14 -8H14L24 4Z'],
      ['flat', BRASS, roundedBox(-4, -30, 8, 24, 2)],
      [
        'flat',
        '#5f9ab4',
        oval(0, -60, 30),
        {
          on: [
            [
              'fill',
              '#a8c47a',
              'M-22 -74Q-8 -90 2 -78Q-2 -66 -14 -62Q-26 -60 -22 -74M6 -58Q22 -66 28 -52Q18 -34 8 -42Z',
            ],
            ...shaded(12),
            ['fill', 'white@0.3', oval(-12, -74, 8, 5, -30)],
          ],
        },
      ],
      ['line', BRASS, 5, 'M-18 -92A36 36 0 0 0 22 -30'],
    ],
  },
  index: {
    size: 1.3,
    box: [96, 92, 10],
    shadow: [40, 12, 8, -3],
    drawing: [
      ['flat', OAK, roundedBox(-40, -78, 80, 80, 4), { on: shaded(28) }],
      ...repeatAt(
        Array.from({ length: 12 }, (_, i) => [i] as const),
        (i): Drawing => {
          const [x, y] = [-35 + (i % 3) * 24, -72 + Math.floor(i / 3) * 18];
          return [
            ['flat', '#a8705a', roundedBox(x, y + (i === 7 ? 3 : 0), 21, 14, 2), { edge: 0.9 }],
            ['fill', BRASS, oval(x + 10.5, y + 8, 2.4)],
          ];
        },
      ),
      ['flat', LIP, roundedBox(-44, -84, 88, 9, 3)],
      ...page(-8, -88, 0.5),
    ],
  },
  // ---- In the last room, and on the rock ----
  counter: {
    size: 1.45,
    box: [290, 176, 14],
    shadow: [130, 22, 16, -8],
    drawing: [
      ...([-94, 94] as const).map((x): Drawing[number] => ['at', x, 0, bookcase(44, 158, 5, x > 0 ? 2 : 6)]),
      [
        'flat',
        '#6a3f6a',
        'M-52 -20V-140Q0 -176 52 -140V-20Z',
        { on: [['fill', '#8f5f94', 'M-40 -20V-134Q0 -164 40 -134V-20Z']] },
      ],
      ...glow(LIGHT, 0, -96, 56),
      ['line', BRASS, 3, 'M0 -160V-118'],
      ['flat', BRASS, 'M-16 -100Q-14 -120 0 -120T16 -100Z'],
      ['fill', '#fff2c4', oval(0, -99, 12, 4)],
      [
        'flat',
        OAK,
        'M-66 4V-42H66V4Z',
        { on: [['line', DARK, 2.4, 'M-44 -34H-6V-4H-44ZM6 -34H44V-4H6Z'], ...shaded(48)] },
      ],
      ['flat', LIP, roundedBox(-74, -52, 148, 13, 3)],
      ['flat', BRASS, 'M28 -52Q28 -64 38 -64T48 -52Z'],
      ['fill', BRASS, oval(38, -66, 2.6)],
      ...book(-42, -52, 34, '#c8586c'),
      ...book(-40, -64, 28, '#4f94b0'),
      ['flat', PAPER, 'M-14 -52L-10 -62H14L18 -52Z', { edge: 1 }],
    ],
  },
  darkShelf: { size: 1.3, box: [96, 130, 4], drawing: inTheDark(4) },
  lowShelf: { size: 1.3, box: [96, 70, 4], drawing: inTheDark(2) },
  // ---- On the ground ----
  runner: {
    size: 1.2,
    box: [204, 46, 46],
    isFlat: true,
    drawing: [
      ['fill', '#5f3350', roundedBox(-100, -44, 200, 88, 0)],
      ['fill', '#93466a', roundedBox(-92, -44, 184, 88, 0)],
      ['fill', '#d6a84e', roundedBox(-84, -44, 4, 88, 0) + roundedBox(80, -44, 4, 88, 0)],
      ['fill', '#b4648a', `${star(0, 0, 34, 0.7)}${star(-50, 0, 14, 0.7)}${star(50, 0, 14, 0.7)}`],
    ],
  },
  parquet: {
    size: 1.2,
    box: [200, 54, 54],
    isFlat: true,
    drawing: [
      ...PLANKS.map((tone, i): Drawing[number] => ['fill', tone, roundedBox(-100, -54 + i * 18, 200, 18, 0)]),
      [
        'line',
        '#7f6470@0.5',
        1.6,
        PLANKS.map((_, i) => `M-100 ${-54 + i * 18}H100M${-70 + ((i * 83) % 160)} ${-54 + i * 18}v18`).join(''),
      ],
    ],
  },
  pages: {
    size: 1.15,
    box: [120, 30, 30],
    isFlat: true,
    drawing: [...page(-32, 4, 0.4), ...page(-4, -8, -0.7), ...page(30, 6, 1.2)],
  },
  greatRug: {
    size: 2.6,
    box: [250, 66, 66],
    isFlat: true,
    drawing: [
      ['fill', '#4a2f58@0.5', oval(0, 2, 122, 60)],
      ['fill', '#8a5a84@0.85', oval(0, 0, 118, 57)],
      ['fill', '#a8749a@0.85', oval(0, 0, 106, 50)],
      ['line', '#e0bc78@0.8', 2, `${oval(0, 0, 98, 46)}${oval(0, 0, 62, 29)}`],
      [
        'fill',
        '#8a5a84@0.8',
        Array.from({ length: 12 }, (_, i) => {
          const angle = (i / 12) * 2 * Math.PI;
          return star(Math.cos(angle) * 80, Math.sin(angle) * 37.5, 9, 0.6);
        }).join(''),
      ],
      // Open book.
      ['fill', '#ead9c4@0.9', 'M0 -11Q-22 -20 -44 -13V12Q-22 5 0 15Q22 5 44 12V-13Q22 -20 0 -11'],
      ['line', '#8a5a84', 1.4, 'M0 -11V15M-36 -6Q-20 -10 -8 -4M-36 1Q-20 -3 -8 3M36 -6Q20 -10 8 -4M36 1Q20 -3 8 3'],
    ],
  },
} satisfies Record<string, Piece>;
