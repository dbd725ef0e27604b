import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded, star } from './raids/piece.ts';

const CREAM = '#fff1dc';
const LINEN = '#fbf4ea';
const OAK = '#a8705c';
const DARK = '#5a3a58';
const BRASS = '#e8bc58';
const [ROSE, VIOLET, BLUE, GOLD] = ['#f29ab4', '#a97fe0', '#7fc8e0', '#f7c64b'] as const;

const candle = (x: number, y: number, wax: Hex = LINEN, tall = 18): Drawing => [
  ...glow('#ffd070', x, y - tall - 8, 26),
  ['flat', wax, roundedBox(x - 3.4, y - tall, 7, tall, 1)],
  [
    'fill',
    '#ffb63e',
    `M${x} ${y - tall - 17}Q${x + 7} ${y - tall - 6} ${x} ${y - tall}Q${x - 7} ${y - tall - 6} ${x} ${y - tall - 17}`,
  ],
  ['fill', '#fff6cf', oval(x, y - tall - 5, 2, 3.4)],
];

/** One tier of a cake, with icing that runs down. */
const storey = (x: number, y: number, half: number, height: number, colour: Hex): Drawing => {
  const drops = Array.from({ length: 6 }, (_, i) => `q${half / 6} ${i % 2 ? 15 : 8} ${half / 3} 0`).join('');
  const top = y - height;
  return [
    [
      'flat',
      colour,
      `M${x - half} ${top}V${y}Q${x} ${y + half * 0.16} ${x + half} ${y}V${top}Z`,
      { on: shaded(x + half * 0.5) },
    ],
    [
      'flat',
      CREAM,
      `M${x - half - 2} ${top + 4}Q${x} ${top - half * 0.24} ${x + half + 2} ${top + 4}L${x + half} ${top + 7}H${x - half}ZM${x - half} ${top + 5}${drops}Z`,
      { edge: 1 },
    ],
  ];
};

const cherry = (x: number, y: number, size = 6): Drawing => [
  ['flat', '#d8404a', oval(x, y, size)],
  ['fill', '#ffc4c4', oval(x - size * 0.3, y - size * 0.4, size * 0.28)],
];

const slice = (x: number, y: number, colour: Hex): Drawing => [
  ['flat', LINEN, oval(x, y, 15, 5)],
  ['flat', colour, `M${x - 11} ${y - 1}L${x + 10} ${y - 5}V${y - 14}L${x - 11} ${y - 10}Z`],
  ['flat', CREAM, `M${x - 11} ${y - 10}L${x + 2} ${y - 19}L${x + 10} ${y - 14}Z`],
  ...cherry(x + 3, y - 18, 3.4),
];

const cloth = (half: number): Drawing => [
  ['flat', DARK, `M${-half + 12} 3V-30H${-half + 24}V3ZM${half - 24} 3V-30H${half - 12}V3Z`],
  [
    'flat',
    LINEN,
    `M${-half} -46L${-half + 10} -62H${half - 10}L${half} -46V-20Q${half * 0.75} -10 ${half * 0.5} -20T0 -20T${-half * 0.5} -20T${-half} -20Z`,
    {
      on: [
        ['fill', `${VIOLET}@0.28`, `M${-half} -46H${half}V0H${-half}Z`],
        ['line', VIOLET, 3, `M${-half} -28Q${half * -0.75} -18 ${half * -0.5} -28T0 -28T${half * 0.5} -28T${half} -28`],
      ],
    },
  ],
];

const chocolate = '#8a5648';
const BOARDS = ['#d3a794', '#cda08e', '#d8ad99', '#cfa391', '#d5aa96', '#cb9e8c'] as const;

/** Furniture of a party at dusk, with candles and cakes. */
export const LONG_TABLE = {
  cakeTable: {
    size: 1.4,
    box: [210, 132, 10],
    shadow: [92, 15, 10, -4],
    drawing: [
      ...cloth(98),
      ...storey(-34, -52, 30, 24, ROSE),
      ...storey(-34, -76, 20, 20, CREAM),
      ...cherry(-34, -101),
      ...slice(18, -52, chocolate),
      ...slice(48, -49, BLUE),
      ...candle(76, -52),
      ...candle(-80, -52),
    ],
  },
  plateTable: {
    size: 1.4,
    box: [210, 100, 10],
    shadow: [92, 15, 10, -4],
    drawing: [
      ...cloth(98),
      ...slice(-70, -50, ROSE),
      ...candle(-38, -53),
      ...storey(2, -52, 26, 20, chocolate),
      ...cherry(-8, -75, 5),
      ...cherry(10, -74, 5),
      // Glass on the table.
      ['flat', BRASS, 'M44 -50H58L53 -54V-62H49V-54Z'],
      ['flat', '#c8506c', 'M42 -78H60Q60 -62 51 -61Q42 -62 42 -78'],
      ...slice(78, -51, VIOLET),
    ],
  },
  bench: {
    size: 1.35,
    box: [150, 44, 10],
    shadow: [66, 10, 6, -2],
    drawing: [
      ['flat', DARK, 'M-56 4L-52 -22H-42L-40 4ZM40 4L42 -22H52L56 4Z'],
      ['flat', OAK, 'M-70 -20L-62 -32H62L70 -20Z', { on: [['line', DARK, 2, 'M-66 -26H66']] }],
      ['flat', '#8a5650', roundedBox(-70, -21, 140, 7, 2)],
      ['flat', VIOLET, 'M-34 -24Q-32 -40 -16 -39Q2 -40 2 -25Q-16 -19 -34 -24'],
    ],
  },
  candelabra: {
    size: 1.4,
    box: [92, 158, 10],
    shadow: [22, 9, 6, 0],
    drawing: [
      ['flat', BRASS, 'M-20 4Q-16 -8 -5 -10V-96H5V-10Q16 -8 20 4Q0 10 -20 4', { on: shaded(1) }],
      ['line', 'ink', 9, 'M-30 -108Q-30 -84 0 -84Q30 -84 30 -108'],
      ['line', BRASS, 5, 'M-30 -108Q-30 -84 0 -84Q30 -84 30 -108'],
      ...repeatAt(
        [
          [-30, -108],
          [0, -100],
          [30, -108],
        ],
        (x, y): Drawing => [['flat', BRASS, oval(x, y, 10, 4)], ...candle(x, y, LINEN, 22)],
      ),
    ],
  },
  cakeStand: {
    size: 1.4,
    box: [112, 170, 10],
    shadow: [42, 13, 8, -1],
    drawing: [
      ['flat', BRASS, 'M-24 4L-8 -10V-22H8V-10L24 4Q0 10 -24 4'],
      ['flat', LINEN, oval(0, -22, 50, 10)],
      ...storey(0, -24, 40, 34, VIOLET),
      ...storey(0, -58, 28, 28, ROSE),
      ...storey(0, -86, 17, 22, BLUE),
      ...candle(0, -110, GOLD, 14),
      // First slice of the cake.
      ['flat', '#e8b878', 'M12 -55L38 -55L36 -24L14 -20Z', { on: [['line', CREAM, 4, 'M10 -39H40']] }],
    ],
  },
  presents: {
    size: 1.3,
    box: [112, 92, 10],
    shadow: [44, 12, 8, -1],
    drawing: [
      ['flat', BLUE, roundedBox(-46, -40, 46, 42, 3), { on: shaded(-14) }],
      ['fill', CREAM, roundedBox(-27, -40, 8, 42, 0)],
      ['flat', ROSE, roundedBox(-4, -32, 48, 34, 3), { on: shaded(30) }],
      ['fill', GOLD, roundedBox(16, -32, 8, 34, 0)],
      ['flat', GOLD, roundedBox(-30, -68, 40, 28, 3), { on: shaded(-2) }],
      ['fill', VIOLET, roundedBox(-14, -68, 8, 28, 0)],
      ['flat', VIOLET, 'M-10 -68Q-32 -72 -26 -84Q-14 -86 -10 -68Q-6 -86 6 -84Q12 -72 -10 -68'],
    ],
  },
  /** Half a cake, as high as a gate. */
  halfCake: {
    size: 1.6,
    box: [290, 236, 12],
    shadow: [120, 22, 14, -6],
    drawing: [
      ['flat', GOLD, oval(0, -4, 136, 18)],
      [
        'flat',
        '#e8b878',
        'M-20 -186L16 -180Q6 -164 26 -150Q8 -136 40 -124Q26 -104 52 -94Q34 -76 66 -58Q44 -36 72 -22L66 0H-30Z',
        {
          on: [
            ['line', CREAM, 8, 'M-30 -34H90M-30 -92H70M-30 -146H50'],
            ['fill', 'ink@0.16', 'M20 -190L40 -124L52 -94L72 -22L66 0H90V-190Z'],
          ],
        },
      ],
      ...storey(-46, -6, 74, 60, ROSE),
      ...storey(-42, -66, 54, 54, VIOLET),
      ...storey(-36, -120, 36, 46, BLUE),
      ...candle(-50, -168, '#f0654f', 26),
      ...candle(-24, -168, GOLD, 26),
      ...cherry(-96, -72, 8),
      ...cherry(-68, -126, 7),
      // Crumbs of the other half.
      ['flat', '#e8b878', `${oval(92, -4, 12, 7)}${oval(112, 2, 7, 5)}`],
      ['flat', ROSE, oval(80, 4, 9, 6)],
    ],
  },
  // ---- On the ground ----
  danceFloor: {
    size: 1.2,
    box: [200, 54, 54],
    isFlat: true,
    drawing: BOARDS.flatMap(
      (tone, i): Drawing => [
        ['fill', tone, roundedBox(-100, -54 + i * 18, 200, 18, 0)],
        ['line', '#9a6a6c@0.4', 1.6, `M-100 ${-54 + i * 18}H100M${-70 + ((i * 83) % 160)} ${-54 + i * 18}v18`],
      ],
    ),
  },
  halfMoon: {
    size: 2.2,
    box: [250, 66, 66],
    isFlat: true,
    drawing: [
      ['fill', '#8a5f9c@0.5', oval(0, 0, 118, 57)],
      ['fill', '#7c5aa4@0.55', oval(0, 0, 108, 51)],
      ['line', `${GOLD}@0.6`, 2, oval(0, 0, 100, 47)],
      ['fill', '#ffe6a8@0.75', 'M8 -34A70 34 0 0 0 8 34Z'],
      ['fill', '#ffe6a8@0.6', `${star(44, -14, 9, 0.6)}${star(66, 10, 6, 0.6)}${star(34, 18, 6, 0.6)}`],
    ],
  },
  crumbs: {
    size: 1.2,
    box: [110, 26, 26],
    isFlat: true,
    drawing: [
      ['fill', '#e8b878@0.9', `${oval(-30, 2, 6, 4)}${oval(-18, 9, 3, 2)}${oval(6, -6, 5, 3.4)}${oval(34, 4, 4, 3)}`],
      ['fill', `${ROSE}@0.9`, `${oval(-8, 4, 4, 3)}${oval(22, -2, 3, 2.2)}`],
      ['fill', `${CREAM}@0.8`, `${oval(18, 10, 11, 4)}${oval(-40, -8, 4, 2.4)}`],
    ],
  },
  confetti: {
    size: 1.2,
    box: [120, 30, 30],
    isFlat: true,
    drawing: [
      ['fill', `${GOLD}@0.85`, 'M-44 4l8 -4l3 5l-8 4ZM10 12l8 -3l2 5l-8 3ZM38 -12l6 4l-3 4l-6 -3Z'],
      ['fill', `${BLUE}@0.85`, 'M-20 -12l7 2l-2 6l-7 -2ZM26 2l6 -2l1 5l-6 2Z'],
      ['fill', `${ROSE}@0.85`, 'M-4 0l6 3l-3 5l-6 -3ZM-34 16l6 -3l3 4l-6 3ZM46 10l5 1l-1 5l-5 -1Z'],
    ],
  },
} satisfies Record<string, Piece>;
