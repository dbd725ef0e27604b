import { oval, type Part, roundedBox } from '../draw/outline.ts';
import { chest, cowl, type FigureRole } from './outlines.ts';

type Drawing = Part<FigureRole>;

const spark = (x: number, y: number, r: number) => {
  const [a, b] = [r * 0.26, r];
  return `M${x} ${y - b}L${x + a} ${y - a}L${x + b} ${y}L${x + a} ${y + a}L${x} ${y + b}L${x - a} ${y + a}L${x - b} ${y}L${x - a} ${y - a}Z`;
};

const pentagram = (x: number, y: number, r: number) =>
  `M${Array.from({ length: 10 }, (_, i) => {
    const [turn, reach] = [(i * Math.PI) / 5, i % 2 ? r * 0.48 : r];
    return `${(x + reach * Math.sin(turn)).toFixed(1)} ${(y - reach * Math.cos(turn)).toFixed(1)}`;
  }).join('L')}Z`;

const blossom = (x: number, y: number, r: number): Drawing => [
  [
    'form',
    'cloth2',
    [0, 72, 144, 216, 288]
      .map((degrees) => (degrees * Math.PI) / 180)
      .map((turn) => oval(x + r * Math.sin(turn), y - r * Math.cos(turn), r * 0.72))
      .join(''),
    { edge: 1.8, light: [1, -1.5] },
  ],
  ['fill', 'trim', oval(x, y, r * 0.5)],
];

const ear = (x: number, y: number, degrees: number): Drawing => [
  ['form', 'trim', oval(x, y, 3.4, 9, degrees), { edge: 1.6, light: [1, -1] }],
];

// ---- Hats: the pivot is the neck ----

export const COSTUME_HATS = {
  cone: [
    ['line', 'ink', 4, 'M-35 -33L-36 -18'],
    ['form', 'cloth', oval(-36, -11, 7, 8), { edge: 2, light: [1, -1] }],
    ['fill', '#ffe79a', oval(-35.4, -11, 3.6, 4.8)],
    [
      'form',
      'metal',
      'M-43 -32L-3 -70Q2 -74 7 -70L45 -34Q0 -22 -43 -32Z',
      {
        light: [5, -3],
        on: [
          ['line', 'metal-45', 1.6, 'M2 -73L-26 -28M2 -73L-8 -25M2 -73L12 -25M2 -73L30 -28'],
          ['line', 'cloth', 6, 'M-24 -46Q2 -36 27 -47'],
        ],
      },
    ],
    ['form', 'cloth', oval(2, -72, 4.4), { edge: 1.8, light: [1, -1] }],
  ],
  straw: [
    ...ear(-19, -60, -36),
    ...ear(-26, -52, -62),
    [
      'form',
      'metal',
      'M-19 -38C-20 -66 18 -66 19 -40Z',
      { light: [4, -3], on: [['line', 'cloth', 8, 'M-20 -44Q0 -38 20 -45']] },
    ],
    ['form', 'metal', oval(1, -37, 41, 9, -4), { light: [1, -4] }],
    ['form', '#e8604a', oval(-15, -47, 6.5), { edge: 1.8, light: [1, -1.5] }],
    ['fill', 'ink', oval(-15, -47, 2.2)],
  ],
  sailor: [
    ['line', 'ink', 8, 'M-24 -41Q-34 -40 -41 -28M-24 -40Q-31 -32 -34 -20'],
    ['line', 'cloth2', 4, 'M-24 -41Q-34 -40 -41 -28M-24 -40Q-31 -32 -34 -20'],
    ['form', 'cloth', 'M-27 -46C-36 -66 -6 -72 8 -69C34 -66 38 -54 27 -46Z', { light: [4, -4] }],
    ['form', 'cloth2', 'M-24 -34Q0 -41 26 -36L27 -47Q0 -52 -26 -46Z', { light: [2, -3] }],
    ['fill', 'trim', pentagram(13, -43.5, 4.8)],
    ['form', '#e8604a', oval(-1, -70, 6), { edge: 1.8, light: [1, -1.5] }],
  ],
  leaves: [
    ['form', 'cloth-20', 'M-12 -42Q-40 -46 -46 -24Q-28 -22 -14 -30Z', { light: [2, -3] }],
    ['form', 'cloth', 'M-22 -30C-26 -56 -8 -62 4 -60C22 -60 28 -44 25 -34Q2 -44 -22 -30Z', { light: [4, -3] }],
    ['form', 'cloth+20', 'M2 -58Q-2 -78 -22 -80Q-22 -62 -6 -55Z', { edge: 2, light: [2, -2] }],
    ['line', 'cloth-45', 1.6, 'M-18 -76L0 -58M-40 -28L-16 -37'],
    ...blossom(-13, -43, 7.6),
    ...blossom(3, -47, 5),
  ],
  ice: [
    [
      'form',
      'metal',
      'M-21 -34L-29 -58L-14 -47L-11 -76L1 -49L9 -84L16 -49L28 -62L25 -36Q2 -43 -21 -34Z',
      {
        light: [3, -2],
        on: [['fill', 'cloth2@0.45', 'M-11 -76L-8 -40L1 -49ZM9 -84L12 -38L16 -49ZM28 -62L20 -36L26 -36Z']],
      },
    ],
    ['form', 'cloth2', 'M7 -49L12 -42L7 -35L2 -42Z', { edge: 1.6, light: [1, -1] }],
  ],
  flames: [
    [
      'form',
      'cloth2',
      'M-20 -46Q-42 -56 -38 -80Q-29 -74 -25 -66Q-26 -88 -8 -99Q-9 -84 2 -76Q8 -82 6 -93Q26 -78 16 -50Z',
      {
        light: [2, -4],
        on: [
          [
            'fill',
            '#ffd766',
            'M-16 -46Q-28 -56 -27 -68Q-18 -62 -14 -66Q-12 -78 -7 -82Q-4 -70 5 -66Q12 -70 11 -74Q17 -62 10 -46Z',
          ],
        ],
      },
    ],
    ['form', 'metal', 'M25 -30C25 -52 12 -57 0 -57C-18 -57 -27 -42 -24 -20L-11 -26Z', { light: [4, -4] }],
    ['line', 'trim', 4.4, 'M-19 -28L4 -33.5L24 -32.5'],
    ['form', 'trim', 'M9 -56L15 -45L9 -36L3 -45Z', { edge: 1.6, light: [1, -1] }],
  ],
  moon: [
    ...cowl('cloth', '18 -62'),
    ['line', 'trim', 2.6, 'M-9.5 -26Q-4 -38 10 -38.5Q20 -38 24 -29'],
    ['form', 'trim', 'M2 -70A12 12 0 1 0 22 -58A14 14 0 0 1 2 -70Z', { edge: 1.8, light: [1, -1] }],
  ],
  star: [
    ['line', 'ink', 8, 'M-20 -33Q2 -43 24 -36'],
    ['line', 'trim', 4, 'M-20 -33Q2 -43 24 -36'],
    ['form', 'trim', pentagram(-12, -47, 8), { edge: 1.8, light: [1, -1.5] }],
    ['form', 'trim', pentagram(8, -52, 13), { edge: 2, light: [1.5, -2] }],
    ['fill', 'white', oval(10, -54, 2.6)],
  ],
} satisfies Record<string, Drawing>;

/** Halo behind the head of a character whose costume has all its stars. */
export const HALO: Drawing = [
  ['fill', '#ffe9a8@0.3', oval(2, -32, 47)],
  ['line', 'ink', 7.6, oval(2, -32, 43)],
  ['line', 'trim', 3.8, oval(2, -32, 43)],
  [
    'form',
    'trim',
    [-150, -110, -70, -30]
      .map((degrees) => (degrees * Math.PI) / 180)
      .map((turn) => spark(2 + 45 * Math.cos(turn), -32 + 45 * Math.sin(turn), 9))
      .join(''),
    { edge: 1.8, light: [1, -1] },
  ],
];

// ---- Bodies: the pivots are waist, hip and shoulders ----

/** Shoulder piece of a character whose costume has three stars. */
export const EPAULETTE: Drawing = [
  ['form', '#f5c64a', 'M-14 6Q-17 -14 0 -15Q16 -14 13 6Q0 -1 -14 6', { light: [2, -4] }],
  ['line', '#fff2b8', 2.8, 'M-11 2.5L0 -1.8L10 2.5'],
  ['fill', 'white', spark(0, -8, 5.4)],
];

export const COSTUME_CHESTS = {
  stripes: [
    ...chest('cloth', [['line', 'cloth2', 3.2, 'M-18 -20L18 -19M-17 -11L17 -10']]),
    ['form', 'cloth2', 'M-15 -36Q0 -42 16 -34L14 -27L5 -20L-3 -28L-15 -28Z', { edge: 1.8, light: [1, -2] }],
    ['form', '#e8604a', 'M5 -22L10 -15L5 -7L0 -15Z', { edge: 1.6, light: [1, -1] }],
  ],
} satisfies Record<string, Drawing>;

export const COSTUME_SKIRTS = {
  petals: [
    ['form', 'cloth2-12', 'M-12 -6Q-30 14 -24 30Q-12 32 -6 14Z', { light: [2, -3] }],
    ['form', 'cloth2-12', 'M12 -6Q28 12 24 28Q12 30 6 14Z', { light: [2, -3] }],
    ['form', 'cloth2', 'M-9 -6Q-20 16 -12 32Q4 32 5 12L4 -6Z', { light: [3, -3] }],
    ['form', 'cloth2+18', 'M0 -6Q-4 18 8 31Q20 26 14 4L11 -6Z', { light: [3, -3] }],
  ],
} satisfies Record<string, Drawing>;

const shards = (colour: 'cloth' | 'cloth2', paths: readonly string[]): Drawing =>
  paths.map((path) => ['form', colour, path, { edge: 2.2, light: [2, -3] }] as const);

export const COSTUME_BACKS = {
  sheaf: [
    ['line', 'ink', 7, 'M2 22L-32 -34M-2 24L-40 -24M4 20L-22 -42'],
    ['line', 'trim-15', 3.4, 'M2 22L-32 -34M-2 24L-40 -24M4 20L-22 -42'],
    ...ear(-34, -38, -31),
    ...ear(-43, -27, -42),
    ...ear(-23, -47, -20),
    ['line', 'ink', 11, 'M-22 6L-8 -4'],
    ['line', 'cloth', 6, 'M-22 6L-8 -4'],
  ],
  iceWings: [
    ...shards('cloth2', ['M14 0L38 -54L48 -58L47 -34L26 4Z', 'M16 6L58 -22L64 -12L50 4L22 14Z']),
    ...shards('cloth', [
      'M-6 14L-56 22L-62 32L-42 36L-10 24Z',
      'M-4 8L-68 -18L-76 -8L-56 8L-12 18Z',
      'M0 4L-38 -62L-50 -70L-48 -40L-12 12Z',
    ]),
    ['line', 'white', 2, 'M-10 -2L-42 -58M-18 4L-66 -12M-18 19L-54 27'],
  ],
  emberCape: [
    [
      'form',
      'cloth2',
      'M-8 -8L10 -6Q14 30 8 54L-2 44L-7 66L-18 50L-30 72L-35 52L-54 64L-52 46L-66 44Q-30 22 -8 -8',
      {
        light: [4, -3],
        on: [
          ['fill', 'cloth', 'M-12 -12L12 -10Q14 16 8 36L-2 30L-8 44L-18 34L-28 48L-34 36L-48 42Q-28 18 -12 -12Z'],
          ['line', '#ffd766', 3.4, 'M8 54L-2 44L-7 66L-18 50L-30 72L-35 52L-54 64L-52 46L-66 44'],
        ],
      },
    ],
  ],
  nightCloak: [
    [
      'form',
      'cloth',
      'M-10 -8L12 -6Q16 34 14 62Q0 56 -10 65Q-22 58 -34 65Q-44 56 -56 59Q-28 26 -10 -8',
      {
        light: [4, -3],
        on: [
          ['fill', 'cloth2', 'M14 70Q-10 40 -60 62L-60 80L14 80Z'],
          [
            'fill',
            'trim',
            spark(-22, 30, 6) + spark(-6, 44, 4) + spark(-36, 48, 5) + spark(-8, 14, 4) + spark(-22, 52, 3.4),
          ],
        ],
      },
    ],
  ],
  lightWings: [
    [
      'form',
      'metal-10',
      'M12 -2C22 -44 48 -64 72 -60Q62 -50 65 -40Q53 -38 55 -26Q43 -26 42 -13Q30 -8 20 8Z',
      { light: [2, -4] },
    ],
    [
      'form',
      'metal',
      'M0 -2C-16 -50 -50 -72 -82 -66Q-70 -54 -75 -43Q-61 -41 -65 -28Q-50 -28 -52 -14Q-38 -14 -38 0Q-24 4 -6 16Z',
      {
        light: [3, -5],
        on: [['line', 'trim', 3, 'M-6 -4Q-26 -40 -62 -54M-10 0Q-26 -24 -56 -34M-12 4Q-24 -10 -44 -16']],
      },
    ],
  ],
} satisfies Record<string, Drawing>;

// ---- Weapons: upright, the pivot is the grip ----

const pole = (colour: '#8a5a44' | '#5a8a4c' | 'cloth2' | 'trim' | 'cloth', top: number): Drawing => [
  ['form', colour, roundedBox(-2.8, top, 5.6, 52 - top, 2.8), { light: [2, 0] }],
];

export const COSTUME_WEAPONS = {
  lantern: [
    ...pole('#8a5a44', -50),
    ['line', 'ink', 7, 'M0 -48Q0 -60 -20 -58L-20 -50'],
    ['line', '#8a5a44', 3.2, 'M0 -48Q0 -60 -20 -58L-20 -50'],
    ['form', 'cloth', oval(-20, -35, 13, 14), { light: [2, -2] }],
    ['fill', '#ffe79a', oval(-19, -35, 7, 10)],
    [
      'form',
      'trim',
      `${roundedBox(-27, -52, 14, 5, 2)}${roundedBox(-27, -23, 14, 5, 2)}`,
      { edge: 1.8, light: [1, -1] },
    ],
  ],
  scythe: [
    ...pole('#8a5a44', -54),
    ['form', '#d9e2ee', 'M5 -54Q-32 -66 -54 -26Q-30 -46 5 -42Z', { light: [1, -4] }],
    ['line', 'cloth', 5, 'M-3 -36L3 -36M-3 -30L3 -30'],
  ],
  anchor: [
    ['line', 'ink', 8, oval(0, 36, 7)],
    ['line', '#c3ccd6', 3.6, oval(0, 36, 7)],
    ['form', '#c3ccd6', roundedBox(-3.4, -54, 6.8, 84, 2), { light: [2, 0] }],
    [
      'form',
      '#c3ccd6',
      'M0 -62Q-21 -60 -27 -39L-35 -43L-29 -20L-12 -34L-19 -37Q-14 -49 -4 -50L4 -50Q14 -49 19 -37L12 -34L29 -20L35 -43L27 -39Q21 -60 0 -62Z',
      { light: [2, -3] },
    ],
    ['form', '#8a5a44', roundedBox(-15, 14, 30, 6, 3), { light: [1, -2] }],
  ],
  bloom: [
    ...pole('#5a8a4c', -40),
    [
      'form',
      '#7dbb5c',
      'M2 -16Q20 -32 26 -18Q16 -6 2 -10ZM-2 -2Q-20 -18 -26 -4Q-16 8 -2 4Z',
      { edge: 2, light: [1, -2] },
    ],
    ...blossom(0, -46, 12),
  ],
  icicle: [
    ...pole('cloth2', -34),
    ['form', 'metal', 'M-4 -26L-19 -42L-9 -40L0 -64L9 -40L19 -42L4 -26Z', { light: [3, 0] }],
    ['line', 'cloth2', 2, 'M0 -56L0 -30'],
  ],
  flame: [
    ['form', 'cloth2', 'M-7 -8Q-13 -20 -6 -31Q-13 -44 1 -64Q3 -50 10 -43Q5 -33 9 -24Q5 -14 7 -8Z', { light: [3, -1] }],
    ['fill', '#ffe07a', 'M-2 -8Q-6 -20 -1 -30Q-5 -40 1 -51Q2 -42 5 -38Q1 -29 4 -22Q1 -14 3 -8Z'],
    ['form', 'metal', roundedBox(-14, -11, 28, 6, 3), { light: [1, -2] }],
    ['form', '#5a2a30', roundedBox(-3, -6, 6, 16, 2), { light: [1, 0] }],
    ['form', 'trim', oval(0, 12, 4.4), { light: [1, -1] }],
  ],
  crescent: [
    ...pole('cloth2', -30),
    ['form', 'trim', 'M-8 -63A20 20 0 1 1 -18 -32A17 17 0 0 0 -8 -63Z', { light: [2, -2] }],
    ['fill', 'white', spark(-13, -47, 6)],
  ],
  sceptre: [
    ...pole('trim', -34),
    ['form', 'trim', 'M-4 -30Q-20 -36 -18 -52Q-10 -44 0 -42Q10 -44 18 -52Q20 -36 4 -30Z', { edge: 2, light: [1, -2] }],
    ['form', 'white', pentagram(0, -49, 14), { edge: 2, light: [1.5, -2] }],
    ['fill', 'trim', oval(0, -48, 3.6)],
  ],
} satisfies Record<string, Drawing>;
