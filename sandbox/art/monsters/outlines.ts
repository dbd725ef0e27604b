import { oval, type Part, roundedBox } from '../draw/outline.ts';

export type MonsterRole = 'main' | 'belly' | 'accent' | 'muzzle' | 'stone';
type Drawing = Part<MonsterRole>;

// Lists of three hold the looks of a monster, in the order of its words in `monster.ts`.

const FANGS = '#fff8e4';
const LEATHER = '#7a4b38';
const STEEL = '#9aa4b4';

// ---- Hopper: a round body with something growing on it ----

export const HOPPER = {
  body: [
    [
      'form',
      'main',
      'M-38 -10C-40 -46.4 -20.9 -58 2 -58C26.6 -58 41 -43.5 38 -10Q36 1 26 1L-26 1Q-38 1 -38 -10',
      {
        light: [6, -6],
        on: [
          ['fill', 'belly', oval(13, -8, 21, 17)],
          ['fill', 'main+55', oval(-10, -46, 11, 5, -26)],
          ['fill', 'accent@0.8', oval(-26, -20, 5, 5.5) + oval(-18, -32, 3.6, 4) + oval(-29, -34, 2.8, 3.1)],
        ],
      },
    ],
    ['eye', 8, -32, 1.15],
    ['eye', 26, -32, 0.95],
    ['fill', 'ink', 'M6 -18Q18 -21 28 -18Q20 -4 6 -18'],
    ['fill', FANGS, 'M9 -18.4L14 -19L12 -13ZM22 -19L26 -18.4L23 -13Z'],
  ],
  tops: [
    [
      ['line', 'ink', 8, 'M0 4L1 -12'],
      ['line', 'main-30', 4, 'M0 4L1 -12'],
      ['form', 'accent', 'M1 -12Q-17.3 -9.5 -22.6 -27.1Q-4.3 -29.7 1 -12', { light: [3, -2] }],
      ['form', 'accent', 'M1 -12Q1.6 -27.7 17.2 -29.4Q16.6 -13.8 1 -12', { light: [3, -2] }],
    ],
    [
      ['horn', -12, 6, 26, 6.5, -20],
      ['horn', 12, 6, 30, 7, 17],
    ],
    [
      ['form', 'accent', 'M-17.2 8.3L-24.4 -3.3L-23.4 -13L-14.2 -7.9L-8.8 3.7Z', { light: [5, 0] }],
      ['form', 'accent', 'M8.4 3.8L13.9 -9.6L23 -14.7L24.3 -3.7L17.6 8.2Z', { light: [5, 0] }],
      ['form', 'accent', 'M-7.2 6L-8.4 -14.4L0 -26.4L8.4 -13.2L7.2 6Z', { light: [5, 0] }],
    ],
    // Crab with claws and eyestalks.
    [
      ['line', 'ink', 10, 'M-24 12Q-46 10 -42 -10M26 14Q46 10 42 -10'],
      ['line', 'main', 5.4, 'M-24 12Q-46 10 -42 -10M26 14Q46 10 42 -10'],
      ['form', 'main', 'M-38 -6Q-60 -12 -52 -34Q-46 -46 -36 -44L-42 -26L-28 -38Q-20 -16 -38 -6', { light: [3, -3] }],
      ['form', 'main', 'M40 -6Q20 -14 28 -36Q34 -46 44 -42L40 -26L54 -36Q60 -14 40 -6', { light: [3, -3] }],
      ['line', 'ink', 7, 'M-4 4V-12M12 4V-12'],
      ['line', 'belly', 3, 'M-4 4V-12M12 4V-12'],
    ],
    // Asterisk of a footnote.
    [
      ['line', 'ink', 8, 'M0 5V-10'],
      ['line', 'main-30', 4, 'M0 5V-10'],
      ['line', 'ink', 14, 'M0 -42V-14M-12 -35L12 -21M12 -35L-12 -21'],
      ['line', 'accent', 8.6, 'M0 -42V-14M-12 -35L12 -21M12 -35L-12 -21'],
    ],
    // Screw of a press.
    [
      ['form', STEEL, 'M-6 8V-30H7V8Z', { edge: 2.4, light: [2, 0] }],
      ['line', 'ink', 2.4, 'M-6 0L7 -6M-6 -9L7 -15M-6 -18L7 -24'],
      ['form', LEATHER, 'M-27 -41H28Q33 -35 28 -29H-27Q-32 -35 -27 -41', { edge: 2.4, light: [1, -3] }],
      ['form', '#d4453c', oval(-27, -35, 7) + oval(28, -35, 7), { edge: 2.2, light: [1.5, -1.5] }],
    ],
  ],
  foot: [['form', 'main-22', oval(3, -4, 12, 7), { light: [2, -3] }]],
} satisfies Record<string, Drawing | Drawing[]>;

// ---- Beast: wolf, boar, stag; the steed is a mount ----

const trunk = (on: Drawing): Drawing => [
  [
    'form',
    'main',
    'M-36 -4C-38 -22 -22 -25 -6 -21C6 -19 14 -27 26 -24C40 -20 42 -2 34 8C24 20 8 14 -8 13C-24 16 -36 12 -36 -4',
    { light: [3, -6], on: [['fill', 'belly', oval(12, 15, 34, 10, -6)], ...on] },
  ],
];

const shortHead = (snout: string, muzzle: Drawing): Drawing => [
  ['form', 'main-24', 'M11 -18Q13 -34 20 -35Q23 -26 20 -16', { edge: 2.2 }],
  ['form', 'main', `M-8 -2C-12 -20 4 -26 16 -22Q24 -18 27 -11Q${snout} 32 6L8 10Q-6 10 -8 -2`, { light: [3, -4] }],
  ['fill', 'belly', 'M18 -1Q30 -6 42 -3Q41 4 32 5L14 8.4Z'],
  ['line', 'ink', 2, 'M41 1L30 1.4L23 4'],
  ...muzzle,
  ['eye', 17, -11, 0.85],
  ['form', 'main', 'M-3 -15Q-8 -34 1 -39Q9 -28 9 -17Z', { edge: 2.2, light: [2, -1] }],
];

const longHead = (
  mane: 'main-32' | 'accent',
  mood: 'calm' | undefined,
  farHorn: Drawing,
  harness: Drawing,
): Drawing => [
  ['form', 'main-24', 'M6 -44Q0 -58 4 -62Q13 -56 15 -45', { edge: 2.2 }],
  ...farHorn,
  [
    'form',
    'main',
    'M-20 14C-16 -12 -6 -30 4 -44L26 -32C16 -16 13 -2 8 10Q-2 20 -20 14',
    { open: 'M-19 8C-16 -12 -6 -30 4 -44L26 -32C16 -16 13 -2 8.5 8' },
  ],
  [
    'form',
    'main',
    'M2 -42C6 -56 24 -56 30 -47L49 -30Q56 -20 48 -15Q40 -12 32 -19L18 -25Q4 -28 2 -42',
    { light: [2, -4] },
  ],
  ['fill', 'belly', 'M40 -34L48 -29Q54 -20 47 -16.5Q40 -14 34 -20Z'],
  ['fill', 'ink', oval(47.5, -25, 1.6, 2.2, 34)],
  ['line', 'ink', 1.8, 'M47 -19.5L40 -20.5'],
  ['eye', 22, -39, 0.8, mood],
  ...harness,
  [
    'form',
    mane,
    'M16 -52Q-2 -62 -12 -46L-7 -44Q-20 -40 -22 -26L-15 -27Q-28 -18 -28 -4L-20 -7Q-30 6 -25 16Q-10 8 -4 -10C2 -24 8 -34 20 -44Z',
    { light: [2, -4] },
  ],
  ['form', 'main', 'M4 -46Q-4 -62 2 -68Q13 -60 13 -47', { edge: 2.2, light: [2, -1] }],
];

const brush = (colour: 'main' | 'accent'): Drawing => [
  ['form', colour, 'M5 -6C-14 -20 -34 -10 -40 10C-28 6 -20 14 -8 8Q4 6 5 -6', { light: [2, -4] }],
];

const shank = (paw: 'main+20' | 'main-45'): Drawing => [
  ['limb', 'main', 13, 6, 4.8, 'open'],
  ['form', paw, oval(3, 16, 8.4, 5.2), { edge: 2.2, light: [1.5, -2] }],
];

/** Head of a rat, with a long nose, large ears and teeth. */
const ratHead: Drawing = [
  ['form', 'main-24', oval(17, -24, 9, 11, 12), { edge: 2.2 }],
  ['form', 'main', 'M-10 0C-13 -18 5 -26 18 -19Q36 -11 51 -3Q54 3 47 5L8 11Q-7 11 -10 0', { light: [3, -4] }],
  ['fill', 'belly', 'M18 2Q34 -3 49 0Q49 4 43 5.4L12 9.4Z'],
  ['fill', FANGS, 'M37 5.6L45 4.4L45 12L41.4 9.4L39.6 12.6Z'],
  ['line', 'ink', 1.5, 'M38 -2L57 -10M39 0L60 1M37 3L56 12'],
  ['fill', 'accent', oval(51, -2, 4.2, 3.6, 17)],
  ['eye', 20, -11, 0.95],
  [
    'form',
    'main',
    oval(-3, -25, 12.5, 14, -10),
    { edge: 2.2, light: [2, -2], on: [['fill', 'accent', oval(-1.6, -23.6, 7.6, 9, -10)]] },
  ],
];
const RAT_TAIL = 'M4 -2C-14 -6 -18 16 -38 12S-56 -14 -74 -6';

export const BEAST = {
  body: trunk([['line', 'main-32', 4.4, 'M-26 -27L-28 -12M-14 -27L-16 -9M-2 -27L-4 -12M10 -27L8 -9']]),
  thigh: [['limb', 'main', 17, 9, 6.4]],
  heads: [
    [
      [
        'form',
        'main-32',
        'M4 -24Q-14 -26 -22 -12L-14 -11Q-26 -4 -27 8L-17 5Q-22 14 -17 21Q-4 20 12 8Z',
        { light: [3, -4] },
      ],
      ...shortHead('40 -11 43 -3Q42 5', [
        ['fill', 'ink', oval(40.5, -6, 4, 3, 17)],
        ['fill', FANGS, 'M37 1L33.6 1.4L35 6ZM29 1.6L26 2.6L28 6Z'],
      ]),
    ],
    shortHead('44 -11 45 -3Q46 5', [
      ['fill', 'ink', oval(43, -6, 4, 3, 17)],
      ['horn', 33, 2, 15, 3.4, 29, '#fff4dc'],
      ['horn', 26, 2, 15, 3.4, 29, '#fff4dc'],
    ]),
    [
      ...longHead('main-32', undefined, [['horn', 17, -47, 36, 5, 14]], []),
      ['horn', 10, -48, 44, 5.6, -6],
      ['horn', 9, -66, 18, 3.6, -52],
      ['horn', 16, -74, 16, 3.2, 52],
    ],
    longHead('accent', undefined, [], []),
    ratHead,
  ],
  tails: [
    brush('main'),
    [
      ['line', 'ink', 8, 'M0 0L-10 -6L-8 -14'],
      ['line', 'main', 3.6, 'M0 0L-10 -6L-8 -14'],
    ],
    brush('main'),
    brush('accent'),
    [
      ['line', 'ink', 8.4, RAT_TAIL],
      ['line', 'accent', 4, RAT_TAIL],
    ],
  ],
  shanks: [shank('main+20'), shank('main-45'), shank('main-45'), shank('main-45'), shank('main+20')],
} satisfies Record<string, Drawing | Drawing[]>;

export const SADDLE: Drawing = [
  ['form', 'accent', 'M-20 -24Q-4 -15 13 -25L16 2Q-2 8 -20 2Z', { light: [2, -4] }],
  ['line', '#f4dc9a', 3, 'M-18 0L-2 4L14 0'],
  ['form', '#8a5238', 'M-19 -31Q-4 -17 13 -32Q17 -22 10 -17Q-4 -11 -17 -17Q-22 -24 -19 -31', { light: [2, -3] }],
];

export const STEED = {
  body: [...trunk([]), ...SADDLE],
  head: longHead(
    'accent',
    'calm',
    [],
    [
      ['line', '#8a5238', 3, 'M36 -41L30 -20L4 -6'],
      ['horn', 29, -49, 44, 6, 36, '#fff0cc'],
    ],
  ),
  tail: brush('accent'),
  shank: shank('main-45'),
} satisfies Record<string, Drawing>;

/** Wings of the finest mounts. The pivot is the shoulder. */
export const PINIONS = {
  near: [
    [
      'form',
      'belly+40',
      'M8 6C-8 -36 -40 -66 -82 -68Q-71 -55 -76 -44Q-63 -42 -66 -28Q-52 -28 -53 -14Q-38 -14 -37 0Q-20 10 -2 18Z',
      { light: [3, -5], on: [['line', 'accent', 3, 'M0 4Q-24 -38 -64 -56M-4 8Q-28 -22 -58 -35M-8 12Q-26 -4 -46 -9']] },
    ],
  ],
  far: [
    [
      'form',
      'belly+10',
      'M10 4C12 -40 -4 -76 -40 -96Q-35 -82 -44 -74Q-32 -66 -40 -55Q-27 -50 -33 -38Q-20 -34 -24 -20Q-12 -8 -4 10Z',
      { light: [3, -4] },
    ],
  ],
} satisfies Record<string, Drawing>;

const REIN = '#8a5238';
const RING = '#f4dc9a';
const TUSK = '#fff4dc';

const antler = (x: number): Drawing => {
  const branches = `M${x} -48q3 -24 20 -38m-14 19q-12 -8 -12 -23m19 11l19 1m-8 -12l2 -13`;
  return [
    ['line', 'ink', 9, branches],
    ['line', '#e6c590', 4.6, branches],
  ];
};

/** Mounts. Each can be recognised by its outline. */
export const STEEDS = {
  unicorn: STEED,
  stag: {
    ...STEED,
    head: [
      ...antler(24),
      ...longHead(
        'main-32',
        'calm',
        [],
        [
          ['line', REIN, 3, 'M36 -41L30 -20L4 -6'],
          ['fill', RING, oval(30, -20, 3)],
        ],
      ),
      ...antler(9),
    ],
    tail: [
      ['form', 'main', 'M5 -7Q-6 -19 -15 -12Q-12 3 4 5Z', { light: [2, -3] }],
      ['fill', 'white', 'M-12 -10Q-10 0 2 3Q-6 -4 -12 -10Z'],
    ],
  },
  wolf: {
    ...STEED,
    head: [
      ['form', 'main-24', 'M10 -20Q15 -44 24 -47Q29 -32 22 -16Z', { edge: 2.2 }],
      [
        'form',
        'belly',
        'M8 -29Q-16 -35 -26 -17L-17 -16Q-33 -6 -31 9L-21 6Q-26 20 -15 27L-9 18Q2 30 16 12Z',
        { light: [3, -4] },
      ],
      [
        'form',
        'main',
        'M-9 0C-13 -23 6 -31 20 -26Q28 -21 31 -13Q50 -12 53 -4Q51 5 36 7L10 11Q-7 12 -9 0',
        { light: [3, -4] },
      ],
      ['fill', 'belly', 'M17 0Q32 -6 51 -3Q48 5 34 6L12 9.6Z'],
      ['line', 'ink', 2, 'M50 1L34 2L24 -1'],
      ['fill', 'ink', oval(49, -7, 4.6, 3.4, 17)],
      ['fill', TUSK, 'M44 1.4L40.4 1.8L42 7.4ZM35 2L31.4 1.6L33 7Z'],
      ['eye', 20, -13, 0.9],
      ['line', REIN, 4, 'M31 -13Q28 -2 33 7M31 -3L-4 7'],
      ['fill', RING, oval(30, -3, 3)],
      [
        'form',
        'main',
        'M-5 -18Q-11 -44 0 -51Q12 -35 12 -20Z',
        { edge: 2.2, light: [2, -1], on: [['fill', 'main-45', 'M0 -16Q-4 -36 1 -43Q7 -32 7 -18Z']] },
      ],
    ],
    tail: [
      ['form', 'main', 'M6 -8C-12 -28 -38 -26 -50 -4Q-44 14 -24 14Q-2 14 6 2Z', { light: [2, -5] }],
      ['fill', 'belly', 'M-49 -4Q-43 13 -27 13L-34 6L-33 -1L-41 0Z'],
    ],
    shank: shank('main+20'),
  },
  boar: {
    ...STEED,
    head: [
      [
        'form',
        'main-45',
        'M24 -25L17 -42L9 -30L-1 -45L-6 -30L-19 -38L-18 -23L-31 -24L-24 -9L-30 4L-4 6Z',
        { light: [2, -4] },
      ],
      [
        'form',
        'main',
        'M-13 4C-18 -22 4 -31 20 -26Q32 -21 37 -13L47 -13V9L34 11L10 15Q-10 15 -13 4',
        { light: [3, -5] },
      ],
      ['form', 'muzzle', oval(47, -2, 6, 11.4), { edge: 2.2, light: [1.5, -2] }],
      ['fill', 'ink', oval(46.4, -5, 1.8, 2.6) + oval(49.6, 1, 1.6, 2.4)],
      ['eye', 20, -12, 0.85],
      ['line', REIN, 4, 'M27 -22Q24 -4 29 12M27 -4L-6 8'],
      ['form', TUSK, 'M30 5Q45 8 43 -17Q36 -6 29 -4Z', { edge: 2.2, light: [1.5, -1] }],
      ['form', 'main-24', 'M-2 -16Q-20 -30 -13 -39Q4 -36 9 -20Z', { edge: 2.2, light: [2, -1] }],
    ],
    tail: BEAST.tails[1]!,
  },
} satisfies Record<string, typeof STEED>;

// ---- Winged: bat, moth, bird ----

const flier = (above: Drawing, mouth: Drawing): Drawing => [
  ...above,
  [
    'form',
    'main',
    'M-22 4C-26 -20 -8 -32 8 -30C28 -28 32 -8 25 8C18 24 -16 26 -22 4',
    { light: [4, -5], on: [['fill', 'belly', oval(10, 14, 17, 14)]] },
  ],
  ['eye', 7, -11, 1.1],
  ['eye', 21, -11, 0.95],
  ...mouth,
];

const ears = (colour: 'main' | 'accent'): Drawing => [
  ['form', colour, 'M-10 -22Q-12 -42 -3 -48Q5 -36 3 -22', { edge: 2.2, light: [2, -1] }],
  ['form', colour, 'M9 -22Q7 -42 16 -48Q24 -36 22 -22', { edge: 2.2, light: [2, -1] }],
];

const grin: Drawing = [
  ['line', 'ink', 2.2, 'M8 3L16 5L24 2'],
  ['fill', FANGS, 'M10 3.6L14 4.6L12 10ZM19 4.4L23 3L22 9Z'],
];

const feather = (colour: 'main' | 'accent', curve: string): Drawing => [
  ['form', colour, `M0 8Q${curve} 0 -10Z`, { edge: 2.2, light: [-1, -4] }],
];
const fan = (colour: 'main-15' | 'accent'): Drawing => [
  ['form', colour, 'M6 -8Q-18 -8 -32 8L-20 8L-26 18Q-6 16 8 4', { light: [2, -3] }],
];

const feathers: Drawing = [
  ...feather('accent', '-24 14 -30 14Q-6.6 -9.4'),
  ...feather('accent', '-33 0 -46 0Q-12.4 -26'),
  ...feather('main', '-40 -16 -58 -16Q-16.6 -44.6'),
  ...feather('main', '-43 -36 -62 -36Q-17.6 -67.2'),
];

export const WINGED = {
  bodies: [
    flier(ears('main'), grin),
    flier(
      [
        ['line', 'ink', 6, 'M2 -26L5 -40L16 -48M13 -26L16 -40L27 -48'],
        ['line', 'accent', 2.6, 'M2 -26L5 -40L16 -48M13 -26L16 -40L27 -48'],
      ],
      grin,
    ),
    flier(ears('accent'), [['form', '#f4b94a', 'M15 -6Q30 -7 37 4Q26 3 17 6Z', { edge: 2.2, light: [1, -3] }]]),
    // Striped wasp. The flying page after it has nothing but eyes.
    flier(
      [
        ['line', 'ink', 6, 'M4 -26Q4 -42 16 -46M14 -26Q18 -40 29 -42'],
        ['line', 'accent', 2.6, 'M4 -26Q4 -42 16 -46M14 -26Q18 -40 29 -42'],
      ],
      [
        ['fill', 'accent', 'M-22 -4Q-19 -18 -13 -22L-6 17Q-14 16 -19 10Q-23 2 -22 -4M-3 -28L4 -30L8 -20L-1 -18Z'],
        ...grin,
      ],
    ),
    [
      [
        'form',
        'main',
        'M-16 -26L26 -30L30 20L22 16L16 23L8 17L0 24L-8 18L-14 22Z',
        { light: [3, -4], on: [['line', 'accent@0.7', 2.4, 'M-8 2H20M-8 9H12']] },
      ],
      ['form', 'belly', 'M14 -29L26 -30L27 -18Z', { edge: 2 }],
      ['eye', 4, -12, 1],
      ['eye', 17, -13, 0.85],
    ],
    flier([], [['form', '#f4b94a', 'M14 -6Q30 -9 44 0Q41 7 36 4Q26 2 16 6Z', { edge: 2.2, light: [1, -3] }]]),
  ],
  wings: [
    [
      [
        'form',
        'accent',
        'M0 6Q-14 -34 -58 -46Q-54 -30 -60 -16Q-46 -18 -42 -2Q-30 -8 -22 10Q-12 4 0 6',
        {
          light: [-3, -4],
          on: [
            ['line', 'main', 4.4, 'M0 4L-26 -24L-58 -46'],
            ['line', 'main', 3, 'M-20 -16L-42 -2M-10 -8L-22 10'],
          ],
        },
      ],
    ],
    [
      ['form', 'main', 'M0 4C-6 -44 -46 -62 -62 -44C-66 -20 -34 -4 0 4', { light: [-3, -4] }],
      ['form', 'accent', 'M0 4C-24 -6 -48 6 -40 24C-26 32 -8 20 0 4', { light: [-2, -3] }],
      ['fill', 'belly', oval(-42, -36, 8) + oval(-28, 13, 5)],
      ['fill', 'ink', oval(-42, -36, 4) + oval(-28, 13, 2.5)],
    ],
    feathers,
    [
      ['line', 'ink', 4.8, 'M0 4C-6 -40 -36 -62 -56 -50C-58 -26 -30 -6 0 4M0 4C-20 -4 -46 0 -44 16C-30 24 -10 14 0 4'],
      [
        'fill',
        '#e8f6fa@0.85',
        'M0 4C-6 -40 -36 -62 -56 -50C-58 -26 -30 -6 0 4M0 4C-20 -4 -46 0 -44 16C-30 24 -10 14 0 4',
      ],
      ['line', '#8fb4c4', 2, 'M0 4Q-22 -22 -50 -44M-20 -16L-44 -24M0 4L-38 13'],
    ],
    [
      ['form', 'belly', 'M0 10L-4 -24L-58 -42L-52 -6Z', { light: [-2, -4] }],
      ['line', 'accent', 2.6, 'M-12 -18L-50 -31M-12 -10L-49 -22M-12 -2L-36 -9'],
    ],
    feathers,
  ],
  tails: [
    fan('main-15'),
    fan('main-15'),
    fan('accent'),
    [
      ['form', 'accent', 'M0 -6L-34 18L-12 12Z', { edge: 2.2, light: [1, -2] }],
      [
        'form',
        'main',
        'M8 -12Q-14 -16 -22 0Q-22 14 -8 14Q4 12 10 2Z',
        { light: [2, -3], on: [['line', 'accent', 6, 'M-8 -16L-16 16']] },
      ],
    ],
    [['form', '#c8504a', 'M6 0Q-16 -2 -22 18L-30 22L-18 32L-13 20Q-8 10 8 10Z', { edge: 2.2, light: [1, -2] }]],
    fan('accent'),
  ],
} satisfies Record<string, Drawing[]>;

// ---- Brute: heavy, on two legs ----

const bruteFace: Drawing = [
  [
    'form',
    'main',
    'M-18 -16C-20 -40 0 -44 12 -40C26 -36 28 -22 26 -12C30 4 14 8 4 7C-12 8 -18 -2 -18 -16',
    { light: [4, -4] },
  ],
  ['form', 'muzzle', 'M-2 -8Q12 -12 28 -8Q30 6 14 8Q0 7 -2 -8', { edge: 1.8, light: [2, -2] }],
  ['eye', 8, -20, 0.9],
  ['eye', 21, -20, 0.8],
  ['line', 'ink', 2.4, 'M2 -1L14 1L25 -2'],
  ['horn', 5, 0, 11, 3, 3, '#fff4dc'],
  ['horn', 20, 0, 11, 3, 3, '#fff4dc'],
  ['form', 'main', 'M-10 -14Q-26 -28 -32 -22Q-26 -10 -11 -6', { edge: 2.2, light: [1, -2] }],
];

export const BRUTE = {
  heads: [
    [...bruteFace, ['form', 'accent', 'M-4 -38Q-22 -58 -28 -46Q-20 -40 -14 -30Z', { edge: 2.2 }]],
    [['horn', -8, -34, 26, 6, -29], ['horn', 16, -34, 26, 6, 32], ...bruteFace],
    [...bruteFace, ['form', STEEL, 'M-20 -28C-20 -50 22 -56 28 -30Q4 -38 -20 -28', { light: [3, -4] }]],
  ],
  torso: [
    [
      'form',
      'main',
      'M-22 8C-32 -8 -34 -36 -22 -46Q-4 -58 18 -50C34 -42 36 -12 25 8Q0 16 -22 8',
      {
        light: [5, -5],
        on: [
          ['fill', 'belly', oval(14, -14, 20, 26, 6)],
          ['line', 'belly-30', 2, 'M10 -2L16 -2'],
        ],
      },
    ],
    ['line', 'ink', 12, 'M-26 -40L24 -4'],
    ['line', LEATHER, 7.4, 'M-26 -40L24 -4'],
    ['form', '#e8c05a', oval(1, -21, 6), { edge: 2, light: [1, -1] }],
  ],
  skirt: [
    ['form', 'accent-25', 'M-25 -8L26 -8L28 12L18 20L12 10L4 23L-4 12L-12 21L-18 11L-28 17Z', { light: [3, -4] }],
    ['form', LEATHER, roundedBox(-26, -10, 53, 8, 3), { edge: 2, light: [1, -2] }],
  ],
  upperArm: [['limb', 'main', 24, 12, 9]],
  shoulder: [['form', STEEL, 'M-16 6Q-18 -15 0 -16Q16 -15 15 6Q0 0 -16 6', { light: [3, -4] }]],
  forearm: [
    ['limb', 'main', 20, 9, 11, 'open'],
    ['form', LEATHER, roundedBox(-11, 8, 22, 9, 3), { edge: 2, light: [1, -2] }],
    ['form', 'main', oval(0, 25, 11)],
  ],
  thigh: [['limb', 'main', 16, 12, 10]],
  shin: [
    ['limb', 'main', 10, 10, 9, 'open'],
    ['form', 'main', 'M-12 8L10 8Q23 12 22 20L-13 20Z'],
  ],
  club: [
    ['form', '#9a6a48', 'M-5 16L-13 -52Q0 -68 14 -52L5 16Z', { light: [4, -2] }],
    ['horn', -11, -40, 12, 4, -86],
    ['horn', 13, -46, 12, 4, 86],
    ['horn', -10, -24, 12, 4, -92],
    ['horn', 10, -30, 12, 4, 86],
  ],
} satisfies Record<string, Drawing | Drawing[]>;

// ---- Boss: a colossus of stone with spiral horns and a burning core ----

const crack = (path: string): Drawing => [
  ['line', 'accent-30', 7, path],
  ['line', 'accent+35', 3.4, path],
];

const skull: Drawing = [
  ['slab', 'stone', [-30, -6, -26, -44, 2, -56, 30, -46, 40, -18, 34, 10, 12, 22, -18, 16]],
  ['fill', 'ink', 'M0 -26L36 -30L36 -12L4 -10Z'],
  ['fill', 'accent+35', oval(12, -19, 6, 4.6, -9) + oval(29, -19, 5.1, 3.9, -9)],
  ['fill', 'white', oval(13, -20, 2) + oval(30, -20, 2)],
];

/** Heads of stone bosses, by words in the bosses' names. */
export const BOSS_HEADS = {
  moss: [
    ['horn', -18, -34, 66, 14, -43],
    ...skull,
    ['line', 'ink', 3.4, 'M8 6L18 2L26 7L34 3'],
    ['horn', 18, -44, 74, 15, 20],
    ['moss', [-31, -34, -26, -46, 2, -58, 31, -47]],
  ],
  barrow: [
    ['horn', -24, -28, 60, 13, -62],
    ['horn', 38, -30, 52, 11, 58],
    ...skull,
    ['form', '#d8e0d8', 'M-22 4L8 2L36 4Q40 26 24 52L14 38L6 68L-4 42L-18 50Q-30 24 -22 4', { light: [3, -4] }],
    ['line', 'ink', 3.4, 'M6 8L18 5L32 8'],
    [
      'form',
      '#e3b34e',
      'M-34 -36L-42 -78L-20 -60L-4 -92L12 -62L34 -84L38 -56L48 -64L42 -34Q4 -48 -34 -36',
      { light: [4, -5], on: [['line', '#9a6a34', 4, 'M-36 -44Q4 -56 46 -42']] },
    ],
    ['form', 'accent', `${oval(-16, -50, 5)}${oval(4, -56, 6)}${oval(26, -52, 5)}`, { edge: 2, light: [1, -1] }],
  ],
  forge: [
    ['slab', 'stone-20', [-34, -44, -30, -92, -6, -92, -8, -44]],
    ...skull,
    ['fill', 'ink', 'M0 2L36 -2L32 14L14 22Z'],
    ['fill', 'accent', 'M3 4L34 0L31 12L14 19Z'],
    ['fill', 'accent+60', 'M8 8L18 5L26 7L30 10L15 16Z'],
    ['line', 'ink', 3.4, 'M12 2V20M23 0V17'],
    ['horn', 8, -48, 50, 13, 2],
    ['horn', 32, -38, 46, 11, 46],
  ],
  shard: [
    ['slab', 'accent+20', [-30, -20, -66, -58, -52, -66, -14, -40]],
    ['slab', 'accent', [-22, -36, -36, -92, -20, -98, 2, -48]],
    ...skull,
    ['line', 'ink', 3.4, 'M8 4L34 2'],
    ['slab', 'accent+20', [-12, 16, -2, 48, 8, 20]],
    ['slab', 'accent+20', [10, 20, 22, 56, 30, 12]],
    ['horn', 16, -42, 92, 15, 22],
  ],
} satisfies Record<string, Drawing>;

/** Burning cores in the chests of stone bosses. */
export const BOSS_CORES = {
  moss: [
    ['fill', 'ink', oval(30, -46, 22)],
    ['fill', 'accent', oval(30, -46, 18)],
    ['fill', 'accent+35', oval(30, -46, 14)],
    ['fill', 'white', oval(30, -46, 8)],
  ],
  barrow: [
    ['fill', 'ink', 'M4 -14V-60Q30 -100 56 -60V-14Z'],
    ['fill', 'accent-30', 'M9 -18V-58Q30 -90 51 -58V-18Z'],
    ['fill', 'accent+35', 'M30 -76Q48 -46 38 -24Q30 -18 22 -24Q12 -46 30 -76'],
    ['fill', 'white', 'M30 -54Q38 -38 30 -26Q22 -38 30 -54'],
  ],
  forge: [
    ['fill', 'ink', roundedBox(0, -76, 60, 60, 8)],
    ['fill', 'accent', roundedBox(5, -71, 50, 50, 5)],
    ['fill', 'accent+60', 'M8 -24Q10 -52 20 -42Q28 -68 36 -44Q46 -54 52 -24Z'],
    ['line', 'ink', 5, 'M17 -74V-18M30 -74V-18M43 -74V-18'],
  ],
  shard: [
    ['slab', 'accent+20', [30, -92, 54, -52, 32, -2, 8, -44]],
    ['fill', 'white@0.8', 'M28 -78L40 -54L28 -36L18 -48Z'],
  ],
} satisfies Record<string, Drawing>;

export const BOSS = {
  chest: [
    ['slab', 'stone', [-56, 18, -84, -40, -66, -96, -14, -118, 46, -108, 78, -64, 62, 4, 34, 26, -20, 30]],
    ['slab', 'stone+20', [2, -72, 34, -84, 62, -58, 54, -20, 20, -8, 0, -34]],
  ],
  back: [
    ...crack('M14 -30L-6 -12L-16 10M42 -26L46 -8L38 10M14 -58L-10 -66L-30 -54'),
    ['moss', [-80, -52, -67, -98, -14, -120, 20, -114, 46, -109]],
  ],
  upperArm: [['slab', 'stone', [-24, -16, 4, -30, 28, -14, 24, 34, 6, 58, -18, 46]]],
  forearm: [
    ['slab', 'stone', [-18, -10, 16, -12, 30, 36, 34, 70, 10, 88, -24, 82, -34, 52, -28, 20]],
    ['line', 'ink', 3, 'M-14 62L-13 84M4 62L5 84M20 62L21 84'],
    ...crack('M-6 6L4 22L-6 38L6 50'),
  ],
  thigh: [['slab', 'stone', [-24, -10, 20, -12, 26, 30, -26, 32]]],
  shin: [['slab', 'stone', [-24, -6, 22, -6, 36, 34, -30, 34]]],
} satisfies Record<string, Drawing>;

// ---- Crawler: one ring after another ----

export const CRAWLER = {
  ring: [
    ['form', 'accent', 'M-7 -13L-12 -27L3 -16Z', { edge: 2, light: [2, -1] }],
    [
      'form',
      'main',
      oval(0, 0, 18, 16),
      {
        light: [3, -5],
        on: [
          ['fill', 'belly', oval(2, 15, 18, 9)],
          ['line', 'main-32', 3, 'M-8 -16Q-14 0 -8 14'],
        ],
      },
    ],
  ],
  head: [
    ['line', 'ink', 6, 'M6 -16Q10 -38 26 -42M14 -14Q26 -28 40 -28'],
    ['line', 'accent', 2.6, 'M6 -16Q10 -38 26 -42M14 -14Q26 -28 40 -28'],
    ['form', 'accent', 'M18 6Q36 4 36 18Q28 12 16 16Z', { edge: 2.2, light: [1, -2] }],
    ['form', 'main', oval(2, -1, 24, 20), { light: [4, -5], on: [['fill', 'belly', oval(12, 14, 18, 11)]] }],
    ['eye', 10, -6, 1.2],
    ['line', 'ink', 2.2, 'M8 9L16 10L22 6'],
  ],
  thigh: [['limb', 'main-22', 11, 5, 4]],
  shin: [['limb', 'accent', 12, 4, 2, 'open']],
} satisfies Record<string, Drawing>;
