import { oval, type Part, roundedBox } from '../draw/outline.ts';

export type FigureRole =
  'skin' | 'hair' | 'eye' | 'cloth' | 'cloth2' | 'metal' | 'trim' | 'boot' | 'leg' | 'sleeve' | 'cuff';
type Drawing = Part<FigureRole>;

// ---- Heads: the pivot is the neck ----

const backHair = (tips: string): Drawing => [['form', 'hair', `M-2 -50C-24 -50 -28 -30 -23 -16Q${tips}L4 -30Z`]];

const haircut = (behind: Drawing, fringe: string) => ({
  behind,
  front: [
    ['form', 'hair', `M24 -28C26 -46 14 -54 -1 -53C-18 -52 -26 -38 -22 -20Q-16 -14 ${fringe}Z`, { edge: 2 }],
    ['line', 'hair+45', 3, 'M-8 -43.7A17 17 0 0 1 8.2 -45.8'],
  ] satisfies Drawing as Drawing,
});

export const HAIRCUTS = [
  haircut(backHair('-20 -6 -8 -4'), '-10 -16L-7 -30L1 -33L4 -27L10 -34L13 -28L19 -34L23 -27'),
  haircut(backHair('-20 4 -8 3'), '-11 -12L-6 -32L8 -36L23 -26L24 -32'),
  haircut(backHair('-26 4 -8 3'), '-11 -12L-8 -30L4 -36L13 -37L23 -28'),
  haircut(backHair('-20 4 -8 3'), '-9 -18L-6 -34L8 -30L16 -30L23 -30'),
] as const;

export const FACE: Drawing = [
  [
    'form',
    'skin',
    'M-17 -24C-17 -9 -6 -2 6 -2C17 -2 23 -11 22 -24C22 -42 12 -46 2 -46C-10 -46 -17 -38 -17 -24',
    { light: [4, -2] },
  ],
  ['fill', '#e2625c@0.28', oval(3, -12, 4.4, 2.8) + oval(19, -12.5, 2.4, 2.6)],
  ['fill', 'ink', oval(6.5, -18.6, 3.1, 5.2) + oval(17.2, -18.6, 2.5, 5.2)],
  ['fill', 'eye', oval(6.8, -16.6, 1.9, 2.3) + oval(17.6, -16.6, 1.6, 2.3)],
  ['fill', 'white', oval(7.5, -20.8, 1.5) + oval(18.2, -20.8, 1.5)],
  ['line', 'ink', 1.7, 'M2 -21.6L5.3 -23.8L9 -23.6M13.3 -21.6L16.2 -23.8L19.2 -23.6'],
  ['line', 'hair-30', 2, 'M2.6 -27.6L8 -29M15.4 -29L19.6 -27.8'],
  ['line', 'skin-60', 1.6, 'M10 -8L13 -7.4L15.4 -8.2'],
  ['line', 'skin-40', 1.4, 'M13.2 -14L14.4 -12.8'],
];

/** Eyelids, which lie over the eyes while these are closed. */
export const LIDS: Drawing = [
  ['fill', 'skin', oval(6, -18.9, 6.2, 6.6) + oval(16.9, -18.9, 5, 6.6)],
  ['line', 'ink', 1.7, 'M2.4 -17.4Q6 -14.2 9.8 -17.2M14.2 -17.2Q17 -14.4 20 -17.4'],
];

export const EARS = {
  round: [['form', 'skin', oval(-8, -18, 4.6, 6, -11), { edge: 1.8, light: [1.5, -1.5] }]],
  long: [['form', 'skin', 'M-5 -14Q-16 -18 -27 -32Q-12 -30 -5 -25Z', { edge: 1.8, light: [1.5, -1.5] }]],
} satisfies Record<string, Drawing>;

/** Features of a race, drawn in front of the face or above the hair. */
export const MARKS = {
  beard: [['form', 'hair', 'M-13 -16Q-4 -12 2 -10Q12 -13 21 -10Q22 6 8 12Q-8 8 -13 -16']],
  goggles: [
    ['line', 'ink', 6.4, 'M-18 -33Q2 -40 23 -33'],
    ['line', 'boot', 3.6, 'M-18 -33Q2 -40 23 -33'],
    ['form', 'metal', oval(5, -36, 6.4, 6) + oval(18, -35.4, 5.4, 5.6), { edge: 1.8, light: [1, -1] }],
    ['fill', '#6fe0e6', oval(5.4, -36, 3.8, 3.5) + oval(18.2, -35.4, 3.1, 3.2)],
  ],
  embers: [['line', '#ff9a4c', 2, 'M-11 -26L-7 -21L-10 -15L-5 -9M-7 -21L-2 -23M20 -9L17 -6L13 -5']],
  fins: [
    [
      'form',
      '#5fae9a',
      'M-4 -50Q-16 -66 -26 -62Q-20 -54 -19 -44Q-30 -46 -34 -38Q-24 -34 -18 -30Z',
      { edge: 1.8, light: [1.5, -2] },
    ],
  ],
  horns: [
    ['form', '#efe2c6', 'M-10 -44Q-10 -58 0 -64Q-2 -52 -1 -44Z', { edge: 2, light: [1.5, -1] }],
    ['form', '#efe2c6', 'M10 -44Q10 -58 20 -64Q18 -52 19 -44Z', { edge: 2, light: [1.5, -1] }],
  ],
} satisfies Record<string, Drawing>;

/** Cowl that leaves the face free and covers hair and ears. */
export const cowl = (colour: 'cloth' | 'cloth2', crown: string): Drawing => [
  [
    'form',
    colour,
    `M25 -27C28 -50 ${crown} -4 -56C-28 -52 -32 -30 -26 -6Q-20 8 -2 5Q-13 -10 -9 -26Q-2 -38 10 -37Q20 -36 25 -27`,
    { light: [4, -4] },
  ],
];

export const HATS = {
  helm: [
    ['form', 'cloth', 'M-5 -52C-26 -66 -40 -50 -36 -30C-30 -44 -20 -48 -8 -46Z', { light: [2, -4] }],
    ['form', 'metal', 'M25 -31C24 -50 14 -57 0 -57C-18 -57 -27 -42 -24 -18L-12 -10L-9 -28Z', { light: [4, -4] }],
    ['form', 'trim', 'M-10 -26L26 -31L25 -37L-11 -33Z', { edge: 1.6, light: [1, -2] }],
    ['line', 'metal+80', 3, 'M-6 -49L4 -52'],
  ],
  wizard: [
    ['form', 'cloth', 'M-19 -36C-16 -58 -14 -74 -36 -78C-14 -90 10 -74 19 -39Z', { light: [5, -2] }],
    ['form', 'cloth', oval(0, -35, 34, 9.5, -6), { light: [1, -4] }],
    ['form', 'trim', 'M-18 -38Q0 -33 19 -41L17 -48Q0 -41 -17 -46Z', { edge: 1.6, light: [1, -2] }],
    ['fill', 'trim', 'M2.2 -58L-1.2 -57.2L-2 -53.8L-2.8 -57.2L-6.2 -58L-2.9 -58.8L-2 -62.2L-1.2 -58.9Z'],
    ['fill', 'trim', 'M-8.9 -68L-11.4 -67.4L-12 -64.9L-12.6 -67.4L-15.1 -68L-12.6 -68.6L-12 -71.1L-11.4 -68.6Z'],
    ['fill', 'trim', 'M9.5 -55L7.5 -54.5L7 -52.5L6.5 -54.5L4.5 -55L6.5 -55.5L7 -57.5L7.5 -55.5Z'],
  ],
  veil: [
    ...cowl('cloth', '14 -58'),
    ['line', 'trim', 3, 'M-9.5 -27L-3 -36L8 -39.5L17 -37.5L24 -30'],
    ['form', '#7fe0c0', 'M10 -49L14 -42L10 -35L6 -42Z', { edge: 1.5, light: [1, -1] }],
  ],
  hood: [
    ...cowl('cloth2', '18 -60'),
    ['form', 'trim', 'M-11 -13Q6 -8 23 -14Q24 0 8 3Q-10 4 -11 -13', { edge: 1.8, light: [2, -4] }],
  ],
  feather: [
    ['form', '#e8604a', 'M-6 -50C-20 -74 -38 -70 -44 -60C-30 -60 -22 -50 -10 -42Z', { light: [1, -4] }],
    ['form', 'cloth', 'M-24 -36C-22 -58 4 -64 17 -48L36 -34Q6 -36 -24 -36', { light: [3, -4] }],
    ['line', 'trim', 3, 'M-21 -40L0 -41.5L20 -41'],
  ],
  wings: [
    ['form', 'metal', 'M25 -30C25 -52 12 -57 0 -57C-18 -57 -27 -42 -24 -24L-10 -28Z', { light: [4, -4] }],
    ['line', 'trim', 4.4, 'M-18 -29L4 -33.5L24 -32.5'],
    ['form', 'trim', 'M-4 -36Q-16 -38 -34 -64Q-36 -46 -28 -38Q-34 -38 -34 -34Q-22 -24 -5 -28Z', { light: [2, -3] }],
    ['line', 'trim-50', 1.6, 'M-10 -35L-27 -50M-10 -31L-26 -37'],
  ],
  none: [],
} satisfies Record<string, Drawing>;

// ---- Bodies: the pivots are waist, hip, shoulder, elbow, hip joint, knee ----

export const chest = (colour: 'cloth' | 'metal', on: Drawing): Drawing => [
  [
    'form',
    colour,
    'M-13 4C-15 -10 -18 -24 -15 -34Q-8 -40 3 -40Q13 -39 16 -32C18 -22 14 -8 13 4Q0 8 -13 4',
    { light: [4, -3], on },
  ],
  ['form', 'boot', roundedBox(-14, -2, 28, 7, 3), { edge: 1.8, light: [1, -2] }],
  ['form', 'trim', roundedBox(2, -3, 8, 9, 2), { edge: 1.6, light: [1, -1.5] }],
];

export const CHESTS = {
  plate: chest('metal', [
    ['line', 'metal-50', 1.8, 'M4 -36L7 -18L4 -6'],
    ['line', 'metal+90', 3.4, 'M11 -30L12 -20'],
    ['line', 'trim', 4, 'M-16 -33L0 -34L17 -31'],
    ['fill', 'cloth', oval(6, -20, 4.4)],
    ['line', 'trim', 1.8, oval(6, -20, 4.4)],
  ]),
  robe: chest('cloth', [
    ['fill', 'cloth2', 'M0 -42L11 -42L9 10L0 10Z'],
    ['line', 'trim', 2.2, 'M0 -42L0 10M11 -42L9 10'],
  ]),
  strap: chest('cloth', [
    ['fill', 'cloth2', 'M-2 -42L14 -42L5 -24Z'],
    ['line', 'ink', 8, 'M-16 -32L13 0'],
    ['line', 'boot', 5, 'M-16 -32L13 0'],
  ]),
};

export const SKIRTS = {
  strips: [
    ['form', 'cloth', 'M-13 -5L-4 -5L-5.1 15L-9.8 19L-15.1 15Z', { edge: 2, light: [2, -3] }],
    ['form', 'cloth2', 'M-4 -5L5 -5L5 15L0.1 19L-4.6 15Z', { edge: 2, light: [2, -3] }],
    ['form', 'cloth', 'M5 -5L15 -5L16.1 15L10.5 19L5.8 15Z', { edge: 2, light: [2, -3] }],
  ],
  robe: [
    [
      'form',
      'cloth',
      'M-13 -6Q-17 20 -25 37Q-12 45 0 41Q14 46 24 38Q17 16 13 -6Z',
      {
        light: [5, -2],
        on: [
          ['fill', 'cloth2', 'M0 -8L9 -8L17 50L2 50Z'],
          ['line', 'trim', 2.2, 'M0 -8L2 50M9 -8L17 50'],
          ['line', 'trim', 4, 'M-27 36L-12 42L0 38L14 43L26 36'],
          ['line', 'cloth-50', 1.8, 'M-9 8L-13 30'],
        ],
      },
    ],
  ],
  tails: [['form', 'cloth', 'M-14 -5Q-19 10 -23 23L-8 19L2 10L15 18L13 -5Z']],
} satisfies Record<string, Drawing>;

export const UPPER_ARM: Drawing = [['limb', 'cloth', 17, 6.6, 6]];

export const SHOULDER_PLATE: Drawing = [
  ['form', 'metal', 'M-11 5Q-13 -11 0 -12Q12 -11 10 5Q0 0 -11 5'],
  ['line', 'trim', 2.6, 'M-9 2.5L0 -1.4L8 2.5'],
];

export const FOREARMS = {
  tight: [
    ['limb', 'sleeve', 12, 6, 5.6, 'open'],
    ['form', 'boot', oval(0, 18, 6.2, 6.6), { light: [2, -2] }],
  ],
  wide: [
    [
      'form',
      'cloth',
      'M-6 0A6 6 0 1 1 6 0L10 15Q0 19 -11 14Z',
      { light: [2.6, -1.5], open: 'M-6 1L-11 14Q0 19 10 15L6 1' },
    ],
    ['line', 'trim', 2.2, 'M-10 13.4L0 16.4L9 14'],
    ['form', 'skin', oval(0, 18, 6.2, 6.6), { light: [2, -2] }],
  ],
} satisfies Record<string, Drawing>;

export const THIGH: Drawing = [['limb', 'leg', 22, 8, 7]];

export const SHIN: Drawing = [
  ['limb', 'leg', 16, 7, 6.4, 'open'],
  ['form', 'boot', 'M-7.6 9L7.6 9L8 17Q17 18 17 25Q17 27 14 27L-6 27Q-9 27 -8.4 22Z', { light: [2.5, -3] }],
  ['line', 'cuff', 3, 'M-7 10.5L7 10.5'],
];

export const BACKS = {
  cape: [
    [
      'form',
      'cloth',
      'M-8 -4L8 -3Q2 34 -2 60Q-14 56 -20 61Q-26 55 -32 57Q-18 24 -8 -4',
      {
        light: [5, -3],
        on: [
          ['line', 'cloth-50', 2, 'M-6 12L-17 56'],
          ['line', 'trim', 4, 'M-34 55L-20 59L-2 58'],
        ],
      },
    ],
  ],
  quiver: [
    ['line', 'ink', 6, 'M-13.1 -15.6L-18.9 -26.2M-8.7 -18L-14.5 -28.6M-5.2 -19.9L-11 -30.5'],
    ['line', '#e8604a', 3, 'M-13.6 -16.5L-18.4 -25.3M-5.7 -20.8L-10.5 -29.6'],
    ['line', '#f4ead0', 3, 'M-9.2 -18.9L-14 -27.7'],
    [
      'form',
      'cloth2',
      'M-12.2 -16.1L-7 -19Q-1.7 -21.9 1.2 -16.6L15.6 9.7Q18.4 15 13.2 17.9L7.9 20.7Q2.6 23.6 -0.2 18.4L-14.6 -8Q-17.5 -13.2 -12.2 -16.1Z',
      { light: [3, -2] },
    ],
    ['line', 'trim', 3, 'M-12.8 -6.7L1.3 -14.4'],
  ],
} satisfies Record<string, Drawing>;

// ---- Weapons: upright, the pivot is the grip ----

/** Width and height of the weapons' pictures. */
export const WEAPON_FRAME = 128;

export const WEAPONS = {
  sword: [
    ['form', 'metal+40', 'M-5 -8L-5 -50L0 -60L5 -50L5 -8Z', { light: [5, 0] }],
    ['form', 'trim', roundedBox(-13, -11, 26, 6, 3), { light: [1, -2] }],
    ['form', '#7a4b3a', roundedBox(-3, -6, 6, 15, 2), { light: [1, 0] }],
    ['form', 'trim', oval(0, 11, 4), { light: [1, -1] }],
  ],
  dagger: [
    ['form', 'metal+40', 'M-4 -7Q-5 -28 5 -36Q6 -20 4 -7Z', { light: [4, 0] }],
    ['form', 'trim', roundedBox(-8, -9, 16, 5, 2), { light: [1, -1] }],
    ['form', '#4a3a48', roundedBox(-2.6, -5, 5.2, 12, 2), { light: [1, 0] }],
  ],
  staff: [
    ['form', '#8a5a44', roundedBox(-2.8, -42, 5.6, 100, 2.8), { light: [2, 0] }],
    ['form', '#f0e2c4', 'M-4 -40C-20 -48 -14 -64 0 -62C-7 -56 -9 -50 4 -42Z', { light: [2, -2] }],
    ['form', '#6fe0e6', oval(3, -52, 6.5), { light: [1.5, -1.5] }],
    ['fill', 'white', oval(5, -54.5, 1.9)],
  ],
  mace: [
    ['form', '#b98a58', roundedBox(-2.6, -34, 5.2, 50, 2.6), { light: [2, 0] }],
    ['line', 'ink', 10, oval(0, -44, 10)],
    ['line', 'trim+20', 5.2, oval(0, -44, 10)],
    ['form', '#7fe0c0', 'M0 -52L5 -44L0 -36L-5 -44Z', { edge: 1.6, light: [1.5, -1] }],
  ],
  hammer: [
    ['form', '#8a5a44', roundedBox(-3, -40, 6, 58, 3), { light: [2, 0] }],
    ['form', 'metal', roundedBox(-19, -56, 38, 22, 5), { light: [3, -5] }],
    ['form', 'trim', roundedBox(-7, -57, 14, 24, 2), { edge: 1.6, light: [2, -3] }],
  ],
  bow: [
    ['line', '#f4ead0', 1.6, 'M-9 -50L-9 50'],
    ['line', 'ink', 9.6, 'M-9 -50C6 -44 6 -16 3 0C6 16 6 44 -9 50'],
    ['line', 'cloth2', 5, 'M-9 -50C6 -44 6 -16 3 0C6 16 6 44 -9 50'],
    ['form', '#e8b552', roundedBox(0, -8, 7, 16, 3), { edge: 1.4, light: [1, -1] }],
  ],
  round: [
    ['form', 'trim', oval(0, 0, 17, 21), { light: [2, -3] }],
    ['form', 'cloth', oval(0.5, -0.5, 12, 16), { edge: 1.4, light: [2, -3] }],
    ['form', 'metal', oval(1, -1, 5, 6.5), { edge: 1.4, light: [1.5, -1.5] }],
  ],
  kite: [
    ['form', 'trim', 'M-17 -22Q0 -29 17 -22Q19 8 0 29Q-19 8 -17 -22', { light: [2, -3] }],
    ['form', 'metal', 'M-12.7 -16.5Q0 -21.7 12.8 -16.5Q14.3 6 0 21.8Q-14.2 6 -12.7 -16.5', { edge: 1.4 }],
    ['fill', 'cloth', 'M0 -15L2.8 -4.8L9 -2L2.8 0.8L0 11L-2.8 0.8L-9 -2L-2.8 -4.8Z'],
  ],
  spear: [
    ['form', '#8a5a44', roundedBox(-2.6, -42, 5.2, 102, 2.6), { light: [2, 0] }],
    ['form', 'metal+40', 'M0 -62L8 -47L4 -36L-4 -36L-8 -47Z', { light: [3, 0] }],
    ['form', 'trim', roundedBox(-5, -38, 10, 6, 2), { edge: 1.6, light: [1, -1] }],
  ],
} satisfies Record<string, Drawing>;
