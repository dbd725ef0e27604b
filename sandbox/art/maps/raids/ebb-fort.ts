import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded, star } from './piece.ts';

const WALL = '#8a8fb0';
const PALE = '#a9acc6';
const DEEP = '#5c6186';
const WEED = '#5f8f6a';
const ROPE = '#d8bd8c';
const WOOD = '#9a7254';
const LIGHT = '#ffe08a';

/** Line that the last high tide has left on a wall. */
const tideMark = (left: number, right: number): Drawing => [
  [
    'fill',
    '#4f7f78@0.55',
    `M${left} -22Q${(left * 2 + right) / 3} -30 ${(left + right) / 2} -22T${right} -24V20H${left}Z`,
  ],
  ['fill', '#e8e4d8', `${oval(left + 14, -10, 3)}${oval(left + 24, -5, 2.4)}${oval(right - 18, -12, 3)}`],
];

const stones = (left: number, right: number, top: number): Drawing[number] => [
  'line',
  DEEP,
  2.2,
  [0, 1, 2, 3, 4]
    .map((row) => {
      const y = top + 22 + row * 22;
      const first = left + 18 + (row % 2) * 20;
      const joints = [0, 1, 2, 3].map((i) => `M${first + i * 42} ${y}v-22`).join('');
      return `M${left} ${y}H${right}${joints}`;
    })
    .join(''),
];

const slit = (x: number, y: number): Drawing => [
  ...glow(LIGHT, x, y, 22),
  ['flat', '#3c3f62', roundedBox(x - 6, y - 16, 12, 32, 5)],
  ['fill', LIGHT, roundedBox(x - 3, y - 12, 6, 25, 3)],
];

const battlements = (left: number, right: number, top: number): string => {
  const teeth = Math.round((right - left) / 30);
  const width = (right - left) / (teeth * 2 - 1);
  const line = Array.from({ length: teeth }, (_, i) => {
    const x = left + i * 2 * width;
    return `L${x} ${top - 16}H${x + width}V${top}${i < teeth - 1 ? `H${x + 2 * width}` : ''}`;
  });
  return `M${left} 2V${top}${line.join('')}L${right} 2Q${(left + right) / 2} 8 ${left} 2`;
};

const gull = (x: number, y: number): Drawing => [
  ['line', '#e8a04a', 2.6, `M${x - 3} ${y}v-8M${x + 4} ${y}v-8`],
  [
    'flat',
    '#f6f8fa',
    `M${x - 20} ${y - 12}Q${x - 8} ${y - 26} ${x + 6} ${y - 22}Q${x + 8} ${y - 34} ${x + 16} ${y - 32}Q${x + 24} ${y - 28} ${x + 18} ${y - 20}Q${x + 14} ${y - 6} ${x - 2} ${y - 6}Z`,
  ],
  [
    'fill',
    '#8a9ab4',
    `M${x - 20} ${y - 12}Q${x - 8} ${y - 24} ${x + 4} ${y - 16}Q${x - 6} ${y - 8} ${x - 20} ${y - 12}`,
  ],
  ['fill', '#f2b04a', `M${x + 20} ${y - 29}l9 4l-9 2Z`],
  ['fill', '#2a2f50', oval(x + 17, y - 28, 1.6)],
];

const tower = (x: number, half: number, top: number): Drawing => [
  [
    'flat',
    WALL,
    battlements(x - half, x + half, top),
    { on: [stones(x - half, x + half, top), ...shaded(x + half * 0.4)] },
  ],
  ['fill', `${PALE}`, roundedBox(x - half, top + 2, half * 2, 5, 0)],
];

/** Furniture of a fort that the sea floods twice a day. */
export const EBB_FORT = {
  rampart: {
    size: 1.3,
    box: [176, 128, 12],
    shadow: [84, 16, 12, -6],
    drawing: [
      ['flat', WALL, battlements(-82, 82, -88), { on: [stones(-82, 82, -88), ...shaded(58), ...tideMark(-82, 82)] }],
      ['fill', PALE, roundedBox(-82, -86, 164, 5, 0)],
      ...slit(-34, -52),
      ...slit(34, -52),
    ],
  },
  netRack: {
    size: 1.3,
    box: [176, 118, 14],
    shadow: [78, 10, 8, 0],
    drawing: [
      ['fill', '#cfe6e0@0.28', 'M-68 -92Q0 -70 68 -92L60 -18Q0 4 -60 -18Z'],
      [
        'line',
        ROPE,
        2.2,
        'M-66 -80L-40 -12M-50 -84L-14 -6M-30 -78L14 -4M-8 -76L40 -10M18 -76L60 -24M42 -82L64 -50M66 -80L40 -12M50 -84L14 -6M30 -78L-14 -4M8 -76L-40 -10M-18 -76L-60 -24M-42 -82L-64 -50',
      ],
      ['line', ROPE, 4, 'M-68 -92Q0 -70 68 -92M-60 -18Q0 4 60 -18'],
      ...repeatAt([[-46], [0], [46]], (x): Drawing => [['flat', '#d9604e', oval(x, -12 + Math.abs(x) * -0.1, 6)]]),
      ...repeatAt([[-24], [24]], (x): Drawing => [['flat', '#f4f0e4', oval(x, -9, 5)]]),
      ['flat', '#ee8a5a', star(18, -46, 12)],
      ['flat', WOOD, 'M-74 2L-72 -106H-63L-62 2Z'],
      ['flat', WOOD, 'M62 2L63 -106H72L74 2Z'],
      ['line', '#6e4f44', 4, 'M-67 -92L-84 4M67 -92L84 4'],
    ],
  },
  gulls: {
    size: 1.3,
    box: [96, 116, 12],
    shadow: [34, 10, 8, 0],
    drawing: [
      ['flat', WOOD, 'M-34 4V-44Q-26 -50 -18 -44V4Z', { on: shaded(-24) }],
      ['flat', WOOD, 'M16 4V-34Q24 -40 32 -34V4Z', { on: shaded(26) }],
      ['flat', '#ab8262', 'M-11 8V-70Q0 -77 11 -70V8Z', { on: shaded(3) }],
      ['line', ROPE, 4.4, 'M-34 -26Q-8 -10 -11 -34M11 -34Q16 -12 32 -22M-12 -40H12M-12 -34H12'],
      ['fill', WEED, 'M-12 8Q-14 -8 -4 -12Q8 -10 12 8ZM-35 4Q-32 -8 -18 4Z'],
      ...gull(0, -70),
    ],
  },
  boat: {
    size: 1.35,
    box: [164, 62, 12],
    shadow: [74, 14, 10, -2],
    drawing: [
      [
        'flat',
        '#3f6f94',
        'M-78 -34Q-60 4 -34 4H36Q64 2 80 -38Q0 -18 -78 -34',
        { on: [['fill', 'ink@0.22', 'M-80 -14H90V10H-60Z']] },
      ],
      ['line', '#f2e8d0', 4, 'M-72 -24Q0 -8 74 -28'],
      ['flat', '#6e4f44', 'M-78 -34Q0 -18 80 -38Q40 -48 0 -48T-78 -34'],
      ['flat', '#b98c66', 'M-30 -30L-26 -45H-14L-18 -27ZM24 -28L26 -46H38L38 -30Z'],
      ['line', '#d8b48a', 5, 'M-6 -52L66 -20'],
      ['flat', '#e8d4ac', oval(70, -18, 12, 6, 24)],
    ],
  },
  anchor: {
    size: 1.3,
    box: [104, 110, 14],
    shadow: [36, 10, 8, 0],
    drawing: [
      ['line', '#4a4a64', 13, 'M-8 -78L12 -6M-36 -50L20 -66M-34 -20Q-8 10 12 -6Q40 -10 42 -42'],
      ['line', '#7a7f9c', 7, 'M-8 -78L12 -6M-36 -50L20 -66M-34 -20Q-8 10 12 -6Q40 -10 42 -42'],
      ['flat', '#7a7f9c', 'M-42 -34L-24 -26L-40 -8ZM34 -38L52 -46L46 -22Z'],
      ['line', '#4a4a64', 9, oval(-12, -88, 10)],
      ['line', '#8f94b0', 4.6, oval(-12, -88, 10)],
      ['line', '#c47a4a@0.7', 3, 'M-4 -60L2 -38M-20 -14Q-10 -4 0 -3'],
      ['flat', '#c9bfae', 'M-40 8Q-30 -8 -10 -2Q10 -12 26 0Q38 -4 44 8Q0 16 -40 8'],
    ],
  },
  pots: {
    size: 1.3,
    box: [96, 76, 12],
    shadow: [38, 12, 8, -2],
    drawing: [
      ...repeatAt(
        [
          [-22, 0],
          [22, 3],
          [0, -30],
        ],
        (x, y): Drawing => [
          [
            'flat',
            '#b98c5c',
            `M${x - 21} ${y}V${y - 14}Q${x - 20} ${y - 32} ${x} ${y - 32}T${x + 21} ${y - 14}V${y}Q${x} ${y + 5} ${x - 21} ${y}`,
            {
              on: [
                [
                  'line',
                  '#7a5440',
                  2,
                  `M${x - 30} ${y - 8}H${x + 30}M${x - 30} ${y - 17}H${x + 30}M${x - 11} ${y - 40}V${y + 6}M${x + 1} ${y - 40}V${y + 6}M${x + 12} ${y - 40}V${y + 6}`,
                ],
                ...shaded(x + 11),
              ],
            },
          ],
          ['fill', '#3a3050', oval(x - 2, y - 13, 7, 8)],
        ],
      ),
      ['line', ROPE, 3.4, 'M20 2Q40 14 42 0Q42 -8 34 -4'],
      ['flat', '#ee7a54', 'M-12 -62q-10 -8 -2 -14l2 8l6 -6q4 8 -2 13Q2 -58 -2 -56H-14Q-20 -60 -12 -62'],
    ],
  },
  // ---- In the last room ----
  keep: {
    size: 1.45,
    box: [300, 176, 14],
    shadow: [138, 26, 16, -10],
    drawing: [
      [
        'flat',
        WALL,
        battlements(-96, 96, -104),
        { on: [stones(-96, -10, -104), stones(-10, 96, -104), ...tideMark(-96, 96)] },
      ],
      ...tower(-104, 36, -136),
      ...tower(104, 36, -136),
      ...slit(-104, -86),
      ...slit(104, -86),
      ...slit(-56, -64),
      ...slit(56, -64),
      ['flat', PALE, 'M-38 2V-46Q0 -90 38 -46V2Z'],
      ['fill', '#23264a', 'M-29 2V-42Q0 -76 29 -42V2Z'],
      ['line', '#5c6186', 4, 'M-14 2V-56M0 2V-64M14 2V-56M-29 -20H29M-29 -40H29'],
      ['flat', '#3f6f94', 'M-15 -98H15V-66L0 -76L-15 -66Z'],
      ['fill', '#fff3cf', 'M-4 -74Q-3 -88 4 -96Q8 -82 5 -74Z'],
      ['line', WOOD, 4, 'M-104 -150V-166M104 -150V-166'],
      ['flat', '#d9604e', 'M-102 -166L-74 -158L-102 -150ZM106 -166L134 -158L106 -150Z'],
      ['fill', '#4f7f78@0.5', 'M-140 -16Q-120 -24 -104 -16T-68 -18V4H-140ZM68 -18Q90 -26 104 -16T140 -18V4H68Z'],
    ],
  },
  // ---- On the ground ----
  wetSteps: {
    size: 1.1,
    box: [242, 44, 46],
    isFlat: true,
    drawing: repeatAt(
      [[-40], [-13], [14]],
      (y): Drawing => [
        ['fill', '#6f748e', roundedBox(-118, y, 236, 28, 2)],
        ['fill', '#b4b4c2', roundedBox(-118, y, 236, 19, 3)],
        ['fill', '#cccad2', roundedBox(-114, y + 1, 228, 10, 4)],
        [
          'fill',
          '#6f9a7c@0.8',
          `M-118 ${y + 19}Q-100 ${y + 2} -88 ${y + 8}T-64 ${y + 19}ZM118 ${y + 19}Q102 ${y + 5} 92 ${y + 10}T74 ${y + 19}Z`,
        ],
        ['fill', '#bfe6e2@0.7', oval(-20 + y, y + 12, 26, 4) + oval(52 - y, y + 9, 18, 3)],
      ],
    ),
  },
  pool: {
    size: 1.35,
    box: [140, 34, 34],
    isFlat: true,
    drawing: [
      ['flat', '#a69e90', `${oval(-16, 2, 50, 22)}${oval(28, -4, 38, 18)}`, { edge: 1 }],
      ['fill', '#7cc4c0', `${oval(-16, 2, 43, 17)}${oval(28, -4, 31, 13)}`],
      ['fill', '#b4e4dc', `${oval(-20, -4, 24, 6)}${oval(32, -9, 16, 4)}`],
      ['fill', '#e8865a', star(-22, 6, 9, 0.7)],
      ['fill', '#5f8f6a', 'M34 2q4 -10 8 0q4 -8 7 2Z'],
    ],
  },
  shells: {
    size: 1.2,
    box: [110, 24, 24],
    isFlat: true,
    drawing: [
      ['line', '#6f9a7c@0.8', 5, 'M-46 8Q-30 -2 -20 8T6 10'],
      ['line', '#6f9a7c@0.8', 4, 'M-40 14Q-26 8 -10 16'],
      ...repeatAt(
        [
          [26, -6],
          [-6, -10],
          [40, 8],
        ],
        (x, y): Drawing => [
          [
            'flat',
            '#f4dcc8',
            `M${x - 9} ${y + 4}Q${x - 8} ${y - 9} ${x} ${y - 9}T${x + 9} ${y + 4}Q${x} ${y + 9} ${x - 9} ${y + 4}`,
            { edge: 0.9 },
          ],
          [
            'line',
            '#c8988a',
            1.4,
            `M${x} ${y + 5}V${y - 7}M${x - 1} ${y + 5}L${x - 6} ${y - 4}M${x + 1} ${y + 5}L${x + 6} ${y - 4}`,
          ],
        ],
      ),
    ],
  },
  compass: {
    size: 2.6,
    box: [250, 64, 64],
    isFlat: true,
    drawing: [
      ['fill', '#a8a294@0.55', oval(0, 0, 122, 60)],
      ['fill', '#c9c3b2@0.75', oval(0, 0, 114, 55)],
      ['line', '#8f8c98@0.6', 2, `${oval(0, 0, 92, 44)}${oval(0, 0, 86, 41)}`],
      ['fill', '#8f9ab0@0.55', star(0, 0, 66, 0.48).replace(/^/, '')],
      ['fill', '#6f7f9c@0.5', star(0, 0, 104, 0.48)],
      ['fill', '#e0dccb@0.8', oval(0, 0, 12, 6)],
    ],
  },
} satisfies Record<string, Piece>;
