import { oval, roundedBox } from '../draw/outline.ts';
import { BRASS, type Drawing, type GreatFeatures } from './great-features.ts';

const CREAM = '#fff1dc';
const DOUGH = '#e8b878';
const [ROSE, VIOLET, BLUE] = ['#f29ab4', '#a97fe0', '#7fc8e0'] as const;

const candle = (x: number, y: number, wax: `#${string}`): Drawing => [
  ['fill', '#ffd86a@0.3', oval(x, y - 18, 9)],
  ['form', wax, roundedBox(x - 3.6, y - 12, 7.2, 13, 2), { edge: 2, light: [1.5, 0] }],
  [
    'form',
    '#ffc24a',
    `M${x} ${y - 27}Q${x + 6} ${y - 19} ${x} ${y - 12}Q${x - 6} ${y - 19} ${x} ${y - 27}`,
    { edge: 1.6 },
  ],
  ['fill', '#fff6cf', oval(x, y - 16, 1.6, 2.6)],
];

/** Bosses of seasonal events, by words in their names. */
export const FEAST_BOSSES = {
  // Boss who gives a speech.
  toast: {
    coat: ['#c98a86', '#fbe2d0', '#5a3f8e'],
    light: '#ffe9a0',
    brow: [],
    hat: [
      ['form', '#43306e', 'M-34 -22L-38 -74Q-14 -84 12 -74L8 -22Z', { light: [5, -2] }],
      ['fill', ROSE, 'M-36 -40L-35 -28H9L10 -40Z'],
      ['form', '#43306e', oval(-13, -21, 36, 7), { edge: 2.4 }],
      // Eyeglass for reading.
      ['line', 'ink', 6, oval(9, 0, 11)],
      ['line', BRASS, 3, `${oval(9, 0, 11)}M16 9Q22 22 14 34`],
    ],
    chest: [
      ['form', '#fffaf0', 'M4 -46L28 -42Q32 -16 20 6Q8 2 2 -14Z', { edge: 2, light: [2, -2] }],
      ['form', '#d2453f', 'M15 -38L2 -47V-30ZM15 -38L29 -45V-29Z', { edge: 2 }],
      ['fill', BRASS, oval(17, -22, 2.6) + oval(17, -10, 2.6)],
    ],
    skirt: [['form', '#43306e', 'M-27 -10H28L30 14L4 12L-6 24L-30 18Z', { light: [3, -4] }]],
    shoulder: [['form', '#43306e', 'M-15 14Q-18 -15 0 -16Q16 -15 14 14Q0 20 -15 14', { light: [3, -4] }]],
    // Full glass. It lasts until the speech is over.
    holds: [
      ['form', BRASS, roundedBox(-4, -36, 8, 44, 2), { edge: 2.4, light: [2, 0] }],
      ['form', BRASS, oval(0, 10, 15, 5), { edge: 2.2 }],
      ['form', BRASS, 'M-24 -78H24Q24 -34 0 -34Q-24 -34 -24 -78', { light: [4, -3] }],
      ['form', '#a8304c', oval(0, -78, 24, 7), { edge: 2.4 }],
      ['fill', '#fff6e8', oval(-8, -80, 4) + oval(3, -77, 3) + oval(11, -80, 3.6) + oval(6, -90, 2.6)],
    ],
  },
  // Boss that is half a cake.
  cake: {
    coat: [ROSE, CREAM, DOUGH],
    light: '#fff0a0',
    brow: [],
    size: { width: 98, height: 126 },
    body: [
      ['form', '#f6d98a', oval(0, 0, 50, 9), { edge: 2.4 }],
      // Inside of the cake, with a mouth.
      [
        'form',
        DOUGH,
        'M-2 -102L14 -96Q8 -86 20 -78Q14 -68 28 -62Q20 -52 34 -42Q26 -32 38 -22Q30 -12 36 -2Q16 4 -8 2Z',
        { light: [2, -3], on: [['line', CREAM, 5, 'M-4 -34Q16 -38 40 -34M-4 -70Q12 -74 30 -70']] },
      ],
      ['form', ROSE, 'M-44 -36V-2Q-20 7 2 1L4 -36Z', { light: [6, -3] }],
      [
        'form',
        CREAM,
        'M-47 -30Q-48 -41 -38 -41H6L4 -30Q0 -20 -5 -29Q-10 -14 -16 -28Q-21 -18 -27 -29Q-32 -16 -37 -28Q-42 -22 -47 -30',
        { edge: 2.2 },
      ],
      ['form', VIOLET, 'M-34 -70V-40H4L2 -70Z', { light: [5, -3] }],
      [
        'form',
        CREAM,
        'M-37 -64Q-38 -74 -29 -74H4L2 -64Q-2 -55 -7 -63Q-12 -50 -17 -63Q-22 -54 -27 -63Q-32 -56 -37 -64',
        { edge: 2.2 },
      ],
      ['form', BLUE, 'M-24 -98V-73H2L0 -98Z', { light: [4, -3] }],
      [
        'form',
        CREAM,
        'M-27 -92Q-28 -102 -19 -102H2L0 -92Q-4 -84 -9 -92Q-14 -80 -18 -91Q-23 -84 -27 -92',
        { edge: 2.2 },
      ],
      ...candle(-17, -101, '#f0654f'),
      ...candle(-5, -102, BRASS),
      ['eye', 12, -50, 1.25],
      ['eye', 27, -48, 1.05],
      ['line', 'ink', 4, 'M4 -64L16 -59M36 -60L25 -58'],
      ['fill', 'ink', 'M2 -30Q20 -36 35 -28Q34 -8 18 -8Q4 -8 2 -30'],
      [
        'fill',
        '#fff8e8',
        'M7 -31.6L13 -32.6L11 -25ZM18 -33L24 -32L21 -25ZM28 -31L33 -29L29 -23ZM12 -9L17 -8L15 -15ZM23 -9L28 -11L24 -16Z',
      ],
    ],
  },
} satisfies Record<string, GreatFeatures>;
