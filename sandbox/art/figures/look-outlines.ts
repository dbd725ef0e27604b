import { oval, type Part } from '../draw/outline.ts';

// Small pieces that are worn over the figure's clothes, four for each body part: of the court, the wood, the sea and
// the dragons.

type Drawing = Part<never>;

const GOLD = '#f5c64a';
const PLUM = '#8a4bb5';
const ERMINE = '#fbf4e4';
const LEAF = '#69a83f';
const BARK = '#94623f';
const PINK = '#f49ab4';
const TEAL = '#35b3b0';
const SHELL = '#ffd8bd';
const CORAL = '#fb7a64';
const BLOOD = '#b22c3a';
const HORN = '#3b3048';
const GLOW = '#ffab45';

const ANTLERS =
  'M-12 -46Q-28 -58 -25 -80M-25 -62L-37 -68M-25 -71L-14 -80M14 -48Q28 -58 25 -80M26 -62L36 -68M26 -71L16 -80';

/** Pieces for the head, over bare hair. The pivot is the neck. */
export const headPieces = {
  crown: [
    ['form', PLUM, 'M-19 -44Q-20 -70 2 -70Q21 -70 21 -45Z', { light: [3, -4] }],
    ['form', GOLD, 'M-22 -36L-29 -66L-15 -55L-4 -77L8 -56L24 -69L24 -40Q1 -30 -22 -36Z', { light: [3, -3] }],
    ['fill', BLOOD, oval(-14, -43, 3.4, 4) + oval(15, -45, 3.2, 4)],
    ['fill', TEAL, oval(1, -42, 4, 5)],
    ['form', GOLD, oval(-29, -67, 3.4) + oval(-4, -79, 4) + oval(24, -70, 3.4), { edge: 1.8, light: [1, -1] }],
  ],
  antlers: [
    ['line', 'ink', 9.4, ANTLERS],
    ['line', '#d9ab74', 4.8, ANTLERS],
    [
      'form',
      LEAF,
      'M-26 -32Q-32 -44 -20 -50Q-16 -58 -6 -53Q2 -60 10 -53Q22 -55 23 -45Q28 -40 24 -35Q0 -46 -26 -32Z',
      { light: [2, -3] },
    ],
    ['fill', '#b7dd74', 'M-20 -43Q-14 -50 -8 -46Q-14 -42 -20 -43ZM4 -50Q10 -54 16 -49Q10 -46 4 -50Z'],
    ['form', PINK, oval(-5, -47, 5.4), { edge: 1.8, light: [1, -1] }],
    ['fill', GOLD, oval(-5, -47, 2)],
  ],
  shell: [
    ['line', 'ink', 9, 'M-18 -46L-34 -66M-27 -57L-42 -56M-28 -58L-26 -74'],
    ['line', CORAL, 4.6, 'M-18 -46L-34 -66M-27 -57L-42 -56M-28 -58L-26 -74'],
    [
      'form',
      SHELL,
      'M-4 -38Q-27 -44 -22 -62Q-18 -78 -2 -76Q6 -84 15 -76Q29 -74 28 -59Q28 -44 14 -38Q4 -34 -4 -38Z',
      { light: [3, -4], on: [['line', '#e59c83', 2.6, 'M5 -36L-16 -66M5 -36L-4 -76M5 -36L12 -78M5 -36L26 -64']] },
    ],
    ['line', 'ink', 8, 'M-23 -32Q2 -42 25 -35'],
    ['line', TEAL, 4.2, 'M-23 -32Q2 -42 25 -35'],
    ['form', '#f3efff', oval(5, -38, 5), { edge: 1.8, light: [1, -1] }],
  ],
  horns: [
    ['form', HORN, 'M2 -50Q16 -58 17 -80Q30 -62 19 -44Z', { light: [2, -3] }],
    ['form', BLOOD, 'M25 -31C25 -52 12 -58 0 -58C-19 -58 -28 -42 -25 -14L-13 -8L-10 -28Z', { light: [4, -4] }],
    ['form', GLOW, 'M-12 -54L-7 -67L-1 -57L5 -70L11 -55Z', { edge: 2, light: [1, -2] }],
    ['form', HORN, 'M-3 -46Q-22 -52 -28 -80Q-36 -52 -17 -35Z', { light: [2, -3] }],
    ['line', GLOW, 4, 'M-9 -29Q8 -37 25 -32'],
  ],
} satisfies Record<string, Drawing>;

/** Pieces for the shoulder, which is the pivot. */
export const shoulderPieces = {
  ermine: [
    ['form', ERMINE, 'M-17 7Q-19 -15 1 -16Q18 -15 15 6Q9 12 4 7Q-2 13 -7 8Q-13 13 -17 7Z', { light: [2, -3] }],
    ['fill', 'ink', 'M-10 -4L-7 -4L-8.5 4ZM0 -9L3 -9L1.5 -1ZM8 -2L11 -2L9.5 6Z'],
    ['line', GOLD, 3, 'M-9 -12Q1 -17 11 -11'],
  ],
  leaves: [
    ['form', LEAF, 'M-2 -4Q-24 -2 -24 12Q-10 14 0 4Z', { edge: 2.2, light: [1, -3] }],
    ['form', '#8cc653', 'M-8 -8Q-6 14 6 19Q14 6 8 -8Z', { edge: 2.2, light: [2, -3] }],
    ['form', LEAF, 'M-14 -4Q-10 -20 6 -17Q20 -10 14 4Q0 -8 -14 -4Z', { edge: 2.2, light: [2, -3] }],
    ['line', '#3f7a35', 1.6, 'M-18 9L-6 0M2 -2L5 14'],
  ],
  fins: [
    [
      'form',
      TEAL,
      'M-13 7L-29 1L-21 -4L-28 -15L-15 -14L-12 -25L-1 -16Q14 -14 14 6Q0 0 -13 7Z',
      { light: [2, -3], on: [['line', '#1e7f8c', 2, 'M0 0L-24 0M0 0L-25 -13M0 0L-11 -22']] },
    ],
    ['line', SHELL, 3.4, 'M-10 2Q1 -4 11 2'],
  ],
  spikes: [
    ['form', HORN, 'M-15 0L-29 -10L-11 -11ZM-12 -8L-18 -27L0 -13ZM-2 -11L3 -25L10 -8Z', { edge: 2.2, light: [2, -2] }],
    ['form', BLOOD, 'M-16 8Q-18 -14 0 -15Q17 -14 15 7Q0 -1 -16 8Z', { light: [2, -4] }],
    ['line', GLOW, 3, 'M-13 4Q0 -4 12 3'],
  ],
} satisfies Record<string, Drawing>;

const BODY = 'M-15 4C-17 -10 -20 -24 -17 -35Q-8 -42 3 -42Q14 -41 18 -33C20 -22 16 -8 15 4Q0 9 -15 4';

/** Pieces for the chest. The pivot is the waist. */
export const chestPieces = {
  brocade: [
    [
      'form',
      PLUM,
      BODY,
      {
        light: [4, -3],
        on: [
          ['fill', ERMINE, 'M-2 -44L16 -44L12 12L0 12Z'],
          ['fill', GOLD, oval(7, -25, 2.6) + oval(6.6, -15, 2.6) + oval(6, -5, 2.6)],
          ['line', GOLD, 3, 'M-2 -44L0 12M16 -44L12 12'],
        ],
      },
    ],
    ['form', GOLD, 'M-17 -33Q0 -24 18 -32L17 -26Q2 -17 -17 -26Z', { edge: 1.8, light: [1, -2] }],
    ['form', BLOOD, oval(4, -23, 5), { edge: 1.8, light: [1, -1] }],
  ],
  bark: [
    [
      'form',
      BARK,
      BODY,
      { light: [4, -3], on: [['line', '#5f3f30', 2.2, 'M-8 -42Q-4 -20 -10 8M2 -42Q6 -24 1 8M12 -40Q9 -20 11 6']] },
    ],
    ['line', 'ink', 8, 'M-17 -28Q4 -24 6 -12T15 1'],
    ['line', LEAF, 4.4, 'M-17 -28Q4 -24 6 -12T15 1'],
    ['form', PINK, oval(-4, -25, 5.6), { edge: 1.8, light: [1, -1] }],
    ['fill', GOLD, oval(-4, -25, 2)],
    ['form', '#8cc653', 'M5 -16Q16 -24 18 -12Q12 -8 5 -16Z', { edge: 1.6, light: [1, -1] }],
  ],
  pearls: [
    [
      'form',
      TEAL,
      BODY,
      {
        light: [4, -3],
        on: [['line', '#1e7f8c', 2.4, 'M-20 -10Q-13 -2 -6 -10T8 -10T22 -10M-20 -1Q-13 7 -6 -1T8 -1T22 -1']],
      },
    ],
    [
      'form',
      SHELL,
      'M4 -14L-8 -26Q-6 -36 4 -35Q14 -36 16 -26Z',
      { edge: 2, light: [1, -2], on: [['line', '#e59c83', 1.8, 'M4 -14L-2 -36M4 -14L4 -36M4 -14L10 -36']] },
    ],
    [
      'form',
      '#f3efff',
      oval(-13, -29, 3) + oval(-9, -22, 3) + oval(-3, -16, 3) + oval(4, -13, 3.4) + oval(11, -17, 3) + oval(16, -24, 3),
      { edge: 1.4, light: [0.8, -0.8] },
    ],
  ],
  scales: [
    [
      'form',
      BLOOD,
      BODY,
      {
        light: [4, -3],
        on: [
          [
            'line',
            '#6d1830',
            2.4,
            [-32, -23, -14, -5]
              .map((y, row) => [-24, -12, 0, 12].map((x) => `M${x + (row % 2) * 6} ${y}q6 9 12 0`).join(''))
              .join(''),
          ],
        ],
      },
    ],
    ['form', HORN, 'M-17 -34L4 -18L18 -33L19 -25L4 -8L-18 -25Z', { edge: 2, light: [1, -2] }],
    ['form', GLOW, 'M4 -22L10 -14L4 -5L-2 -14Z', { edge: 1.8, light: [1, -1] }],
  ],
} satisfies Record<string, Drawing>;

/** Pieces for the hand. The pivot is the elbow; the hand lies 18 below it. */
export const handPieces = {
  lace: [
    ['form', ERMINE, oval(0, 19, 7.6, 7.8), { light: [2, -2] }],
    ['form', ERMINE, 'M-9 3L9 3L14 13Q10 18 6 14Q3 19 -1 15Q-5 19 -8 14Q-12 17 -14 12Z', { edge: 2.2, light: [2, -2] }],
    ['line', GOLD, 4, 'M-9 4L9 4'],
  ],
  moss: [
    ['form', BARK, oval(0, 19, 7.6, 7.8), { light: [2, -2] }],
    ['form', LEAF, 'M-10 1L10 1L15 9L8 10L10 18L1 13L-4 19L-7 11L-15 13Z', { edge: 2.2, light: [2, -2] }],
    ['fill', PINK, oval(-2, 6, 3)],
  ],
  webs: [
    ['form', TEAL, 'M-8 2L9 1L9 12L17 19L9 21L8 27L0 25L-7 27L-9 18L-18 8L-9 8Z', { light: [2, -2] }],
    ['line', '#1e7f8c', 1.8, 'M-3 18L-5 25M3 18L4 24'],
    ['line', SHELL, 3.6, 'M-8 4L8 3'],
  ],
  claws: [
    ['form', GLOW, 'M-8 20L-9 34L-1 24L1 36L5 24L12 32L9 17Z', { edge: 2, light: [1, -1] }],
    ['form', HORN, 'M-11 0L11 0L9 22Q0 28 -9 22Z', { light: [2, -3] }],
    ['line', BLOOD, 4, 'M-9 4L9 4M-8 12L8 12'],
  ],
} satisfies Record<string, Drawing>;

/** Pieces for the legs. They lie over the skirt, as trousers would be hidden by robes. The pivot is the hip. */
export const legPieces = {
  sash: [
    [
      'form',
      PLUM,
      'M-16 -4L15 -4Q20 12 22 25Q10 31 0 26Q-12 31 -23 25Q-19 10 -16 -4Z',
      { light: [4, -3], on: [['line', GOLD, 4.4, 'M-26 22Q-12 29 0 23Q10 28 25 22']] },
    ],
    ['form', GOLD, 'M-3 -4L8 -4L11 30L3 36L-4 30Z', { edge: 2, light: [2, -3] }],
    ['fill', BLOOD, oval(3, 22, 3)],
  ],
  ferns: [
    ['form', LEAF, 'M-14 -5L-25 20L-13 25L-8 6ZM13 -5L24 18L14 26L6 6Z', { edge: 2.2, light: [2, -3] }],
    ['form', '#8cc653', 'M-12 -5L-14 24L-6 31L0 8ZM2 -5L-2 24L7 32L13 22L11 -5Z', { edge: 2.2, light: [2, -3] }],
    ['line', 'ink', 8, 'M-15 -3L14 -3'],
    ['line', BARK, 4.6, 'M-15 -3L14 -3'],
  ],
  waves: [
    [
      'form',
      TEAL,
      'M-15 -4L14 -4Q16 12 25 20Q18 28 11 21Q7 31 -1 23Q-7 32 -12 23Q-19 29 -26 20Q-17 10 -15 -4Z',
      { light: [4, -3], on: [['line', '#c9f4ee', 3, 'M-23 14Q-15 21 -9 13T4 13T22 14']] },
    ],
    ['form', SHELL, oval(-10, -1, 3.4) + oval(-1, 0, 3.4) + oval(8, -1, 3.4), { edge: 1.8, light: [1, -1] }],
  ],
  plates: [
    ['form', BLOOD, 'M-15 -4L-2 -4L-3 15L-13 25L-24 14Z', { light: [2, -3] }],
    ['form', BLOOD, 'M14 -4L4 -4L4 15L13 25L23 14Z', { light: [2, -3] }],
    ['form', HORN, 'M-5 -5L7 -5L9 18L1 31L-7 18Z', { light: [2, -3] }],
    ['line', GLOW, 3, 'M-21 14L-13 21L-5 14M6 14L13 21L20 14'],
  ],
} satisfies Record<string, Drawing>;

/** Pieces for the foot. The pivot is the knee; the ground lies 27 below it. */
export const footPieces = {
  buckles: [
    ['form', PLUM, 'M-10 6L10 6L10 15Q20 16 20 25Q20 28 16 28L-7 28Q-11 28 -10 22Z', { light: [2.5, -3] }],
    ['form', ERMINE, 'M-12 2L12 2L12 10L-12 10Z', { edge: 2, light: [1, -2] }],
    ['form', GOLD, 'M5 13L14 15L12 23L4 21Z', { edge: 1.8, light: [1, -1] }],
  ],
  roots: [
    ['form', BARK, 'M-9 6L9 6L10 16Q18 15 25 10Q26 26 16 28L-7 28Q-11 28 -10 22Z', { light: [2.5, -3] }],
    ['form', LEAF, 'M-13 4Q-6 -4 0 2Q7 -4 13 4L9 12L3 8L-2 14L-7 9Z', { edge: 2, light: [1, -2] }],
  ],
  flippers: [
    ['form', TEAL, 'M-9 6L9 6L10 15L29 20L24 23L28 28L-7 28Q-11 28 -10 22Z', { light: [2.5, -3] }],
    ['line', '#1e7f8c', 2, 'M10 18L25 21M9 22L24 26'],
    ['line', SHELL, 4.4, 'M-9 8L9 8'],
  ],
  talons: [
    ['form', GLOW, 'M10 17L24 20L26 28L14 28Z', { edge: 2, light: [1, -1] }],
    ['form', HORN, 'M-11 4L11 4L10 15Q18 16 18 24L15 28L-7 28L-17 22L-9 18Z', { light: [2.5, -3] }],
    ['line', BLOOD, 4, 'M-9 7L9 7M-8 14L9 14'],
  ],
} satisfies Record<string, Drawing>;
