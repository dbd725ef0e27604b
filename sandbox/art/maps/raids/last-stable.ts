import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded, star } from './piece.ts';

const WHITE = '#e4ebf6';
const GREY = '#aebcd8';
const BLUE = '#7f93bc';
const NIGHT = '#1e2a58';
const STRAW = '#e6cf92';
const GOLD = '#f3cb6d';
const LIGHT = '#ffe49a';

const boards = (left: number, right: number, step = 16): Drawing[number] => [
  'line',
  GREY,
  2,
  Array.from({ length: Math.floor((right - left) / step) }, (_, i) => `M${left + (i + 1) * step} -300V10`).join(''),
];

/** Stall behind an arch, with the lower half of its door shut. */
const stall = (x: number, half: number, inside: Drawing): Drawing => [
  ['flat', GREY, `M${x - half - 6} 2V-62Q${x} -108 ${x + half + 6} -62V2Z`],
  ['fill', NIGHT, `M${x - half} 2V-60Q${x} -98 ${x + half} -60V2Z`],
  ...inside,
  ['flat', WHITE, roundedBox(x - half, -28, half * 2, 30, 1), { on: [boards(x - half, x + half, 11)] }],
  ['line', BLUE, 3.4, `M${x - half + 3} -24L${x + half - 3} -2M${x + half - 3} -24L${x - half + 3} -2`],
  ['fill', GOLD, oval(x + half - 5, -14, 2.6)],
];

const roof = (half: number, top: number, eaves: number): Drawing => [
  [
    'flat',
    '#93a5ca',
    `M${-half - 10} ${eaves}L${-half + 14} ${top}H${half - 14}L${half + 10} ${eaves}Z`,
    {
      on: [
        [
          'line',
          '#7288b4',
          2.4,
          [1, 2, 3].map((i) => `M${-half - 10} ${top + (i * (eaves - top)) / 4}H${half + 10}`).join(''),
        ],
      ],
    },
  ],
  // Snow on the roof.
  [
    'fill',
    '#f4f8fd',
    `M${-half + 8} ${top + 10}L${-half + 14} ${top}H${half - 14}L${half - 6} ${top + 14}Q${half * 0.5} ${top + 6} ${half * 0.2} ${top + 13}Q${-half * 0.3} ${top + 4} ${-half + 8} ${top + 10}`,
  ],
];

const dark = (x: number, half: number): Drawing => [
  ['fill', '#3a4a84', `M${x - half} -30V-34Q${x} -44 ${x + half} -34V-30Z`],
];
const lit = (x: number, half: number): Drawing => [
  ['fill', '#f0b45c', `M${x - half} 2V-60Q${x} -98 ${x + half} -60V2Z`],
  ['fill', LIGHT, `M${x - half + 6} 2V-54Q${x} -84 ${x + half - 6} -54V2Z`],
  ['fill', '#fffbea', oval(x, -54, 10, 14)],
];

const bale = (x: number, y: number): Drawing => [
  [
    'flat',
    STRAW,
    roundedBox(x - 26, y - 26, 52, 28, 5),
    {
      on: [
        [
          'line',
          '#c4a560',
          2,
          `M${x - 20} ${y - 20}h14M${x - 4} ${y - 13}h18M${x - 18} ${y - 6}h12M${x + 8} ${y - 21}h10`,
        ],
        ...shaded(x + 14),
      ],
    },
  ],
  ['line', '#8f7ab0', 3, `M${x - 11} ${y - 26}V${y + 2}M${x + 11} ${y - 26}V${y + 2}`],
];

/** Furniture of a stable of white wood in starlight. All stalls are empty, and one is lit. */
export const LAST_STABLE = {
  emptyStall: {
    size: 1.35,
    box: [132, 150, 10],
    shadow: [58, 14, 14, -5],
    drawing: [
      ['flat', WHITE, roundedBox(-54, -112, 108, 114, 2), { on: [boards(-54, 54), ...shaded(42)] }],
      ...stall(0, 31, dark(0, 31)),
      ...roof(54, -142, -104),
    ],
  },
  twoStalls: {
    size: 1.35,
    box: [208, 150, 10],
    shadow: [94, 14, 14, -5],
    drawing: [
      ['flat', WHITE, roundedBox(-92, -112, 184, 114, 2), { on: [boards(-92, 92), ...shaded(80)] }],
      ...stall(-44, 31, dark(-44, 31)),
      ...stall(44, 31, dark(44, 31)),
      ...roof(92, -142, -104),
    ],
  },
  whiteFence: {
    size: 1.3,
    box: [134, 58, 10],
    shadow: [56, 8, 6, 0],
    drawing: [
      ['line', BLUE, 8, 'M-60 -34H60M-60 -14H60'],
      ['line', WHITE, 5, 'M-60 -34H60M-60 -14H60'],
      ...repeatAt(
        [[-50], [-17], [17], [50]],
        (x): Drawing => [['flat', WHITE, `M${x - 6} 3V-44L${x} -52L${x + 6} -44V3Z`, { on: shaded(x + 2) }]],
      ),
    ],
  },
  hay: {
    size: 1.3,
    box: [126, 92, 12],
    shadow: [52, 13, 8, -2],
    drawing: [
      ['line', '#5f4a5c', 6, 'M40 0L56 -76'],
      ['line', '#b48a6a', 3.4, 'M40 0L56 -76'],
      ['line', '#c8d4e6', 3, 'M48 -70L52 -88M56 -72L60 -88M63 -71L68 -87M47 -70L64 -68'],
      ...bale(-27, 2),
      ...bale(27, 4),
      ...bale(-2, -24),
    ],
  },
  trough: {
    size: 1.3,
    box: [122, 46, 12],
    shadow: [50, 10, 8, -2],
    drawing: [
      [
        'flat',
        BLUE,
        'M-54 -28H54L46 4H-46Z',
        { on: [['line', '#5f74a4', 2.4, 'M-60 -16H60M-60 -5H60'], ...shaded(32)] },
      ],
      ['flat', WHITE, oval(0, -28, 56, 11)],
      ['fill', '#2a3a78', oval(0, -28, 49, 8)],
      ['fill', 'white', `${star(-22, -28, 4)}${star(8, -30, 5)}${star(28, -26, 3)}`],
    ],
  },
  starLamp: {
    size: 1.3,
    box: [96, 148, 12],
    shadow: [16, 8, 6, 0],
    drawing: [
      ['flat', WHITE, 'M-5 2V-112H5V2Z', { on: shaded(1) }],
      ['line', WHITE, 5, 'M0 -110Q2 -124 20 -120'],
      ...glow('#cfe4ff', 22, -100, 42),
      ['line', GOLD, 2.4, 'M21 -120V-112'],
      ['flat', '#fff6cc', star(22, -98, 16), { edge: 1.6 }],
      ['fill', 'white', oval(22, -98, 3.6)],
      ['flat', '#f4f8fd', 'M-24 5Q-14 -8 0 -4Q14 -8 24 5Q0 12 -24 5'],
    ],
  },
  // ---- In the last room ----
  litStall: {
    size: 1.45,
    box: [330, 176, 10],
    shadow: [146, 22, 16, -8],
    drawing: [
      ['flat', WHITE, roundedBox(-144, -112, 288, 114, 2), { on: [boards(-144, 144), ...shaded(130)] }],
      ...stall(-102, 27, dark(-102, 27)),
      ...stall(102, 27, dark(102, 27)),
      ...roof(144, -142, -104),
      ['flat', WHITE, 'M-54 2V-104L0 -150L54 -104V2Z', { on: [boards(-54, 54), ...shaded(44)] }],
      ...glow(LIGHT, 0, -40, 70),
      ...stall(0, 34, lit(0, 34)),
      ['line', '#6f84b0', 12, 'M-62 -98L0 -152L62 -98'],
      ['line', '#f4f8fd', 7, 'M-62 -98L0 -152L62 -98'],
      // Horn over the door.
      ['flat', GOLD, 'M-7 -108Q-5 -126 4 -138Q9 -122 7 -108Z'],
      ['line', '#a8782c', 1.6, 'M-6 -113L7 -116M-5 -120L7 -123M-2 -127L6 -130'],
    ],
  },
  // ---- On the ground ----
  doorLight: {
    size: 1.45,
    box: [200, 4, 96],
    isFlat: true,
    drawing: [
      ['fill', `${LIGHT}@0.22`, 'M-38 0L-92 84Q0 104 92 84L38 0Z'],
      ['fill', `${LIGHT}@0.3`, 'M-34 0L-66 62Q0 76 66 62L34 0Z'],
    ],
  },
  palePlanks: {
    size: 1.25,
    box: [204, 50, 50],
    isFlat: true,
    drawing: Array.from({ length: 5 }, (_, i): Drawing[number] => {
      const y = -48 + i * 19.4;
      return [
        'flat',
        i % 2 ? '#d4dded' : '#c6d2e6',
        `M${-98 + ((i * 7) % 5)} ${y}H${98 - ((i * 5) % 7)}V${y + 17}H${-98 + ((i * 7) % 5)}Z`,
        { edge: 0.9 },
      ];
    }),
  },
  looseStraw: {
    size: 1.25,
    box: [124, 28, 28],
    isFlat: true,
    drawing: [
      ['fill', `${STRAW}@0.35`, oval(0, 2, 54, 18)],
      [
        'line',
        STRAW,
        2.6,
        'M-44 4L-20 -4M-34 12L-8 4M-18 -10L8 -4M-4 12L22 8M6 -12L30 -8M20 2L46 -2M26 14L44 8M-30 -2L-14 8M10 -2L18 12',
      ],
    ],
  },
  hoofprints: {
    size: 1.2,
    box: [120, 26, 26],
    isFlat: true,
    drawing: [
      [
        'line',
        '#7f98c4@0.75',
        4,
        repeatAt(
          [
            [-44, 8],
            [-18, -8],
            [10, 9],
            [38, -7],
          ],
          (x, y) => [
            [
              'fill',
              'white',
              `M${x - 5} ${y - 5}Q${x + 11} ${y - 9} ${x + 10} ${y}Q${x + 9} ${y + 8} ${x - 5} ${y + 5}`,
            ],
          ],
        )
          .map((stroke) => stroke[2])
          .join(''),
      ],
    ],
  },
  greatShoe: {
    size: 2.6,
    box: [250, 66, 66],
    isFlat: true,
    drawing: [
      ['fill', '#8aa2cc@0.4', oval(0, 0, 122, 60)],
      ['fill', '#d0dcee@0.6', oval(0, 0, 112, 54)],
      ['line', '#7f98c4@0.6', 20, 'M-46 34Q-90 -34 0 -38Q90 -34 46 34'],
      ['line', '#b4c6e4', 14, 'M-46 34Q-90 -34 0 -38Q90 -34 46 34'],
      [
        'fill',
        '#6f88b8@0.8',
        repeatAt(
          [
            [-58, 14],
            [-58, -10],
            [-32, -29],
            [32, -29],
            [58, -10],
            [58, 14],
          ],
          (x, y) => [['fill', 'white', oval(x, y, 4, 2.4)]],
        )
          .map((stroke) => stroke[2])
          .join(''),
      ],
      ['fill', '#f4ecd0@0.8', star(0, 4, 22, 0.5)],
    ],
  },
} satisfies Record<string, Piece>;
