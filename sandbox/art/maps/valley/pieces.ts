import type { Hex } from '../../draw/colour.ts';
import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded } from '../raids/piece.ts';

const WALL = '#e9d8b4';
const BEAM = '#6e4f48';
const PLANK = '#b98a5c';
const ROCK = '#8d8592';
const STRAW = '#e8c15c';
const RED = '#c8564b';
const BLUE = '#4f86b8';

const boards = (left: number, right: number, top: number, step = 12): Drawing[number] => [
  'line',
  '#8f6a48',
  1.8,
  Array.from({ length: Math.floor((right - left) / step) }, (_, i) => `M${left + (i + 1) * step} ${top}V0`).join(''),
];

const roof = (colour: Hex, half: number, top: number, eaves: number): Drawing => [
  [
    'flat',
    colour,
    `M${-half - 14} ${eaves}L${-half + 12} ${top}H${half - 12}L${half + 14} ${eaves}Q0 ${eaves + 8} ${-half - 14} ${eaves}`,
    {
      on: [
        ['fill', 'ink@0.2', `M${half * 0.3} ${top - 4}H${half + 30}V${eaves + 14}H${half * 0.6}Z`],
        [
          'line',
          'ink@0.28',
          2.2,
          [1, 2, 3].map((i) => `M${-half - 16} ${top + (i * (eaves - top)) / 4}H${half + 16}`).join(''),
        ],
      ],
    },
  ],
  ['line', 'white@0.35', 3, `M${-half + 13} ${top + 1}H${half - 14}`],
];

/** Tent in the colour of its side. */
const sideTent = (colour: Hex): Drawing => [
  ['flat', `${colour}-30`, 'M-78 -2L-44 -84L52 -92L84 -8Z'],
  ['flat', `${colour}+22`, 'M-78 -2L-44 -84L2 4Z'],
  ['flat', colour, 'M-44 -84L52 -92L84 -8L2 4Z'],
  ['fill', '#fff0d0', 'M-24.8 -85.6L-11.4 -86.7L29.9 -0.1L18.4 1.6ZM15.5 -89L29 -90.1L64.3 -5.1L52.8 -3.4Z'],
  ['fill', 'ink@0.2', 'M2 4L84 -8L78 -26L-2 -14Z'],
  ['flat', '#4a3450', 'M-52 -1L-42 -58L-20 2Z', { edge: 1.2 }],
  ['flat', '#fff0d0', 'M-20 2L-42 -58L-8 3Z', { edge: 1.3 }],
];

/** Banner on two poles, which can be seen from far away. */
const standard = (colour: Hex): Drawing => [
  ['line', BEAM, 5, 'M-26 4V-150M26 4V-150M-34 -146H34'],
  ['flat', colour, 'M-24 -144H24V-58L0 -42L-24 -58Z', { on: [...shaded(8), ['line', '#f3cb6d', 3, 'M-24 -136H24']] }],
  ['flat', '#f3cb6d', 'M0 -122L11 -104L0 -82L-11 -104Z', { edge: 1.4 }],
  ['fill', '#f3cb6d', `${oval(-26, -153, 5)}${oval(26, -153, 5)}`],
];

/**
 * Buildings for which players fight in the valley: farms, a sawmill, a forge and a mine; and the camps of both sides.
 */
export const VALLEY = {
  redTent: { size: 1.4, box: [210, 120, 20], shadow: [88, 34, 18, -14], drawing: sideTent(RED) },
  blueTent: { size: 1.4, box: [210, 120, 20], shadow: [88, 34, 18, -14], drawing: sideTent(BLUE) },
  redStandard: { size: 1.35, box: [84, 166, 12], shadow: [32, 8, 8, 0], drawing: standard(RED) },
  blueStandard: { size: 1.35, box: [84, 166, 12], shadow: [32, 8, 8, 0], drawing: standard(BLUE) },
  barn: {
    size: 1.9,
    box: [168, 128, 12],
    shadow: [74, 24, 18, -9],
    drawing: [
      ['flat', '#b9604e', 'M-58 0V-62L0 -108L58 -62V0Z', { on: [boards(-58, 58, -110), ...shaded(26)] }],
      ['line', '#f6e6c6', 4, 'M-56 -2V-62L0 -106L56 -62V-2'],
      [
        'flat',
        '#6a3a3c',
        'M-24 0V-46H24V0Z',
        { on: [['line', '#f6e6c6', 3.4, 'M-22 -44L22 -2M22 -44L-22 -2M0 -46V0']] },
      ],
      ['line', '#f6e6c6', 4, 'M-24 0V-46H24V0'],
      ['flat', STRAW, oval(0, -72, 13, 11), { on: [['fill', '#a8782c@0.5', 'M-16 -72H16V-56H-16Z']] }],
      ['flat', '#7a5a6a', 'M-74 -50L0 -118L74 -50L64 -44L0 -102L-64 -44Z', { on: shaded(6) }],
    ],
  },
  sawmill: {
    size: 1.9,
    box: [204, 120, 14],
    shadow: [82, 24, 16, -8],
    drawing: [
      ['flat', WALL, 'M-56 0V-58H40V0Z', { on: [['fill', 'ink@0.16', 'M-60 -62H44V-44H-60Z'], ...shaded(18)] }],
      ['line', BEAM, 5, 'M-53 -2V-56M37 -2V-56M-53 -30H-20M12 -30H37'],
      ['flat', '#4a3450', 'M-18 0V-40H10V0Z'],
      ...roof('#6f9a83', 48, -98, -52),
      // Wheel that drives the saw, and sawn wood.
      ['line', BEAM, 7, oval(62, -34, 31)],
      ['line', PLANK, 4, 'M31 -34H93M62 -65V-3M40 -56L84 -12M84 -56L40 -12'],
      ['flat', BEAM, oval(62, -34, 6)],
      ['flat', PLANK, roundedBox(-88, -14, 60, 8, 2)],
      ['flat', '#d2a674', roundedBox(-84, -23, 54, 8, 2)],
      ['flat', PLANK, roundedBox(-90, -6, 64, 9, 2)],
    ],
  },
  forge: {
    size: 1.9,
    box: [176, 168, 14],
    shadow: [74, 24, 16, -8],
    drawing: [
      [
        'flat',
        ROCK,
        roundedBox(26, -132, 24, 62, 3),
        { on: [['line', 'ink@0.25', 2, 'M24 -114H52M24 -96H52'], ...shaded(40)] },
      ],
      ['fill', '#e8e2ea@0.75', `${oval(40, -140, 9)}${oval(52, -148, 12)}${oval(70, -152, 9)}`],
      ['flat', ROCK, 'M-56 0V-60H56V0Z', { on: [['line', 'ink@0.2', 2, 'M-60 -40H60M-60 -20H60'], ...shaded(34)] }],
      ...glow('#ff9a4a', -4, -22, 40),
      ['flat', '#4a2a34', 'M-32 0V-34Q-6 -56 22 -34V0Z'],
      ['fill', '#f0783c', 'M-24 0Q-20 -30 -6 -34Q12 -28 14 0Z'],
      ['fill', '#ffd76a', 'M-14 0Q-14 -18 -5 -22Q6 -16 6 0Z'],
      ...roof('#5d5a78', 54, -102, -54),
      // Anvil before the door.
      ['flat', BEAM, roundedBox(48, -12, 22, 14, 3)],
      ['flat', '#565a70', 'M38 -26H78Q76 -18 66 -17V-12H50V-17Q42 -18 38 -26Z', { edge: 1.6 }],
      ['fill', '#aab2cc', 'M42 -26H76L74 -22H46Z'],
    ],
  },
  mineMouth: {
    size: 1.9,
    box: [190, 112, 14],
    shadow: [84, 22, 14, -6],
    drawing: [
      [
        'flat',
        ROCK,
        'M-84 2L-74 -44L-46 -78L-14 -98L26 -92L60 -64L82 -28L88 2Z',
        {
          on: [
            ['fill', '#b3aab2', 'M-74 -44L-46 -78L-14 -98L10 -94L-26 -66L-48 -30Z'],
            ['fill', 'ink@0.2', 'M26 -92L60 -64L82 -28L90 6H46L52 -40Z'],
          ],
        },
      ],
      ['fill', '#7fae66', 'M-52 -76Q-30 -104 0 -99Q30 -98 48 -76Q20 -86 2 -84Q-26 -88 -52 -76Z'],
      ['flat', '#2a2238', 'M-34 2V-50H32V2Z'],
      ['line', PLANK, 9, 'M-34 2V-50M32 2V-50M-42 -52H40'],
      ['line', BEAM, 2.4, 'M-30 2V-46M36 2V-46M-40 -49H38'],
      ...glow('#ffd27a', -20, -36, 20),
      ['flat', '#ffe49a', oval(-20, -36, 4.6)],
      ['line', '#565a70', 3, 'M-14 2L-8 -16M14 2L8 -16'],
      ['flat', '#565a70', 'M-18 -24H20L14 -4H-12Z'],
      ['flat', '#f3cb6d', 'M-16 -24L-8 -34L2 -30L10 -36L18 -24Z', { edge: 1.4 }],
    ],
  },
  // ---- On the ground ----
  wheat: {
    size: 1.5,
    box: [230, 66, 66],
    isFlat: true,
    drawing: [
      ['fill', '#b98f52@0.8', roundedBox(-108, -56, 216, 112, 16)],
      ...repeatAt(
        [0, 1, 2, 3, 4, 5].map((row): [number, number] => [0, -44 + row * 18]),
        (_, y): Drawing => [
          ['line', '#c99a3e', 10, `M-96 ${y + 3}H96`],
          ['line', STRAW, 8, `M-96 ${y}H96`],
          ['line', '#f8e08e', 2.4, Array.from({ length: 16 }, (_, i) => `M${-92 + i * 12} ${y + 3}l3 -10`).join('')],
        ],
      ),
    ],
  },
} satisfies Record<string, Piece>;
