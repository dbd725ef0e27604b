import { oval, roundedBox } from '../draw/outline.ts';
import { BRASS, type Drawing, type GreatFeatures, IRON, STEEL, shaft } from './great-features.ts';
import { SADDLE } from './outlines.ts';

const SEA = '#3f93b8';
const FOAM = '#f4fbfa';
const WOOD = '#a5724a';
const STRAW = '#ecc66e';
const APPLE = '#d4453c';
const PAPER = '#f6ecd2';
const ROPE = '#d9bd88';

const apple = (x: number, y: number, size: number): Drawing => [
  ['form', APPLE, oval(x, y, size), { edge: 2.2, light: [2, -2] }],
  ['line', 'ink', 2.4, `M${x} ${y - size + 1}L${x + 2} ${y - size - 5}`],
  ['fill', '#ffd9c8', oval(x - size * 0.4, y - size * 0.35, size * 0.22, size * 0.32)],
];

const starfish = (x: number, y: number, size: number): Drawing[number] => {
  const points = Array.from({ length: 10 }, (_, i) => {
    const [angle, reach] = [(i * Math.PI) / 5 - 1.4, i % 2 ? size * 0.46 : size];
    return `${x + Math.cos(angle) * reach} ${y + Math.sin(angle) * reach}`;
  });
  return ['form', '#ee8458', `M${points.join('L')}Z`, { edge: 2.2, light: [1.5, -1.5] }];
};

const star = (x: number, y: number, size: number): string => {
  const slim = size * 0.26;
  return `M${x} ${y - size}L${x + slim} ${y - slim}L${x + size} ${y}L${x + slim} ${y + slim}L${x} ${y + size}L${x - slim} ${y + slim}L${x - size} ${y}L${x - slim} ${y - slim}Z`;
};

const apron = (colour: `#${string}`): Drawing => [
  ['form', colour, 'M-2 -42H28Q37 -14 27 9Q8 17 -8 9Q-12 -18 -2 -42', { edge: 2.2, light: [2, -3] }],
  ['line', 'ink@0.5', 2, 'M2 -12H22V0Q12 5 2 0Z'],
];

/** Wing made of a fishing net, with corks along its edge and something caught in it. */
const WING_OUTLINE = 'M0 6C-8 -46 -50 -82 -92 -62Q-84 -46 -92 -32Q-74 -28 -76 -12Q-56 -12 -54 4Q-30 0 0 6Z';
const net: Drawing = [
  ['line', 'ink', 8, WING_OUTLINE],
  ['fill', '#cfe6e4@0.5', WING_OUTLINE],
  [
    'line',
    ROPE,
    2.2,
    'M-2 2L-88 -46M-4 -8L-84 -62M-10 -26L-62 -70M-24 -46L-44 -66M-8 4L-78 -28M-26 2L-62 -12M-24 4L-34 -56M-42 0L-56 -70M-58 -8L-72 -68M-74 -22L-84 -62M-12 4L-16 -36',
  ],
  ['line', ROPE, 4, WING_OUTLINE],
  ['form', '#f2a04e', 'M-60 -40Q-46 -54 -32 -40L-24 -47V-31L-32 -38Q-46 -26 -60 -40', { edge: 2.2, light: [1, -2] }],
  ['fill', 'ink', oval(-52, -42, 2)],
  ['form', '#e8604a', `${oval(-22, -48, 6)}${oval(-70, -70, 6)}${oval(-77, -12, 6)}`, { edge: 2.2, light: [1, -1] }],
  ['form', FOAM, `${oval(-46, -67, 6)}${oval(-92, -47, 6)}${oval(-54, 4, 6)}`, { edge: 2.2, light: [1, -1] }],
];

/** Bound book that stands on its lower edge. */
const book = (colour: `#${string}`): Drawing => [
  ['form', colour, 'M-12 -8L-17 -45L6 -49L9 -12Z', { light: [2, -3] }],
  ['form', PAPER, 'M6 -49L11 -46L14 -12L9 -12Z', { edge: 2 }],
  ['line', BRASS, 3, 'M-14 -36L6 -40M-12 -22L8 -26'],
];

/** Bosses of the raids, by words in their names. */
export const RAID_BOSSES = {
  // ---- The Ebb Fort ----
  // Boss of the ebb: the water runs off him.
  ebb: {
    coat: ['#d8bd8c', '#f8ecca', '#58a8a4'],
    light: '#fff2a8',
    hat: [
      [
        'form',
        '#58a8a4',
        'M18 -12Q18 -52 -16 -60Q-54 -66 -68 -36Q-72 -18 -60 -14Q-62 -34 -46 -34Q-34 -32 -38 -4Q-12 -24 18 -12',
        {
          light: [3, -4],
          on: [['line', '#a8dcd4', 4, 'M14 -26Q6 -48 -20 -50Q-48 -52 -58 -32M2 -26Q-10 -38 -28 -38']],
        },
      ],
      [
        'form',
        FOAM,
        `${oval(-62, -16, 7)}${oval(-68, -27, 8)}${oval(-64, -40, 8)}${oval(-53, -50, 7)}`,
        { edge: 2.2, light: [2, -2] },
      ],
      starfish(-22, -16, 13),
    ],
    chest: [
      ['line', 'ink', 7, 'M-20 -44Q-16 -20 -24 -2M-6 -46Q0 -28 -6 -8M12 -44Q8 -30 14 -20'],
      ['line', '#6f9a58', 4, 'M-20 -44Q-16 -20 -24 -2M-6 -46Q0 -28 -6 -8M12 -44Q8 -30 14 -20'],
      ['form', '#f0e2d0', `${oval(18, -8, 6)}${oval(25, -18, 4.6)}`, { edge: 2, light: [1, -1] }],
      ['fill', 'ink', oval(18, -8, 2) + oval(25, -18, 1.6)],
    ],
    // Oar in the boss's hand.
    holds: [
      shaft(WOOD),
      ['form', '#e8dcc0', 'M-6 -50Q-17 -66 -14 -98Q0 -108 14 -98Q17 -66 6 -50Z', { light: [4, -2] }],
      ['fill', '#c8574a', 'M-14.6 -84H14.6L14 -94H-14Z'],
    ],
  },
  flow: {
    coat: ['#3f7cba', '#b4e2ee', '#e4f4f6'],
    light: '#a0fbff',
    hat: [
      [
        'form',
        SEA,
        'M-44 2Q-62 -46 -18 -70Q22 -86 44 -56Q52 -36 38 -30Q40 -52 20 -50Q2 -46 14 -12Q-12 -26 -44 2',
        {
          light: [3, -4],
          on: [['line', '#8fd6e6', 4, 'M-42 -14Q-42 -46 -10 -60Q18 -70 34 -54M-30 -16Q-26 -38 -4 -46']],
        },
      ],
      [
        'form',
        FOAM,
        `${oval(39, -32, 8)}${oval(46, -44, 9)}${oval(40, -58, 9)}${oval(26, -68, 8)}`,
        { edge: 2.2, light: [2, -2] },
      ],
    ],
    chest: [
      ['fill', '#8fd6e6', 'M-30 -6Q-20 -16 -10 -6T10 -6T34 -8L30 10L0 16L-26 10Z'],
      ['line', FOAM, 3.4, 'M-29 -6Q-20 -16 -10 -6T10 -6T33 -8'],
    ],
    holds: [
      shaft(BRASS),
      [
        'form',
        BRASS,
        'M-4 -54Q-26 -58 -24 -88L-31 -86L-20 -106L-11 -88L-17 -88Q-17 -68 -4 -68V-92H-10L0 -114L10 -92H4V-68Q17 -68 17 -88L11 -88L20 -106L31 -86L24 -88Q26 -58 4 -54Z',
        { edge: 2.4, light: [2, -2] },
      ],
    ],
  },
  // Boss who collects fishing nets.
  net: {
    coat: ['#7a6aa8', '#e8dcf0', '#f0a060'],
    light: '#ffd27a',
    hat: [
      [
        'form',
        '#d9584e',
        'M-38 24Q-52 -34 -12 -44Q24 -46 28 -14Q8 -28 -12 -18Q-28 -8 -26 22Z',
        {
          light: [4, -4],
          on: [
            [
              'fill',
              '#ffe9c8',
              `${oval(-30, -8, 3.4)}${oval(-20, -26, 3.4)}${oval(-2, -34, 3.4)}${oval(14, -28, 3.4)}${oval(-34, 10, 3.4)}`,
            ],
          ],
        },
      ],
      ['form', '#d9584e', 'M-34 24Q-56 20 -60 38Q-44 40 -34 30ZM-32 26Q-44 44 -30 54Q-20 42 -26 28Z', { edge: 2.2 }],
    ],
    wings: net,
  },
  // Captain of a sunken ship, covered with verdigris.
  verdigris: {
    coat: ['#5fae98', '#b4dcc4', '#c4803c'],
    light: '#d8ffb0',
    hat: [
      [
        'form',
        '#2b3a6c',
        'M-58 -6Q-60 -44 -12 -62Q36 -48 36 -12Q30 -22 16 -24Q-14 -34 -38 -16Q-50 -12 -58 -6',
        { light: [4, -5] },
      ],
      ['line', BRASS, 4.4, 'M-57 -8Q-56 -42 -12 -59Q33 -46 35 -14'],
      ['form', BRASS, oval(-14, -40, 10), { edge: 2.2, light: [1, -1] }],
      ['fill', '#d9584e', oval(-14, -40, 5.4)],
      ['form', FOAM, 'M-14 -52Q-40 -84 -58 -66Q-40 -62 -22 -48Z', { edge: 2.2, light: [1, -3] }],
    ],
    chest: [
      [
        'form',
        '#2b3a6c',
        'M-24 10C-34 -8 -36 -38 -22 -48L0 -50L10 10Q-8 16 -24 10ZM22 -50Q36 -40 34 -14L26 9L20 10Z',
        { edge: 2.2, light: [3, -4] },
      ],
      ['fill', BRASS, `${oval(-2, -38, 3.4)}${oval(1, -25, 3.4)}${oval(4, -12, 3.4)}${oval(7, 1, 3.4)}`],
      ['line', 'ink', 10, 'M-24 -44L8 4'],
      ['line', '#d9584e', 6, 'M-24 -44L8 4'],
      ['form', BRASS, 'M-16 -20L-12 -13L-4 -12L-10 -6L-8 2L-16 -2L-24 2L-22 -6L-28 -12L-20 -13Z', { edge: 2 }],
    ],
    shoulder: [
      ['form', BRASS, 'M-18 2Q-20 -17 0 -18Q18 -17 17 2Q0 -5 -18 2', { light: [3, -4] }],
      ['line', 'ink', 5.4, 'M-15 2V12M-8 0V11M0 -1V10M8 0V11M14 2V12'],
      ['line', BRASS, 2.8, 'M-15 2V12M-8 0V11M0 -1V10M8 0V11M14 2V12'],
    ],
    // Anchor in the boss's hand.
    holds: [
      ['form', STEEL, roundedBox(-5, -70, 10, 90, 3), { edge: 2.4, light: [2, 0] }],
      ['form', STEEL, roundedBox(-18, -4, 36, 8, 3), { edge: 2.4, light: [1, -2] }],
      [
        'form',
        STEEL,
        'M-6 -82Q-32 -80 -38 -56L-50 -58L-38 -34L-22 -52L-31 -54Q-26 -68 -6 -68H6Q26 -68 31 -54L22 -52L38 -34L50 -58L38 -56Q32 -80 6 -82Z',
        { light: [3, -3] },
      ],
      ['form', STEEL, `${oval(0, 28, 10)}${oval(0, 28, 4.6)}`, { edge: 2.4 }],
    ],
  },
  // ---- The Cider Palace ----
  gardener: {
    coat: ['#93a75c', '#e6eab8', '#8a5f42'],
    light: '#fff0a0',
    hat: [
      ['form', STRAW, 'M-34 -18Q-38 -52 -10 -54Q18 -52 14 -20Z', { light: [4, -3] }],
      ['fill', APPLE, 'M-35 -30Q-10 -40 16 -31L15 -20Q-10 -28 -35 -18Z'],
      [
        'form',
        STRAW,
        'M-62 -12Q-40 -32 -10 -31Q24 -30 42 -10Q20 -18 -10 -17Q-42 -17 -62 -12',
        { light: [2, -3], on: [['line', '#b98a3c', 2, 'M-52 -16Q-10 -34 34 -14']] },
      ],
      ...apple(-30, -32, 8),
    ],
    chest: apron('#4f8a58'),
    // Shears as long as a man, in the boss's hand.
    holds: [
      ['form', STEEL, 'M-4 -34Q-24 -64 -16 -106Q4 -84 6 -36Z', { edge: 2.4, light: [3, -1] }],
      ['form', STEEL, 'M4 -34Q24 -64 16 -106Q-4 -84 -6 -36Z', { edge: 2.4, light: [3, -1] }],
      ['line', 'ink', 13, 'M2 -34L-12 16M-2 -34L12 16'],
      ['line', '#c8503c', 7.4, 'M2 -34L-12 16M-2 -34L12 16'],
      ['form', BRASS, oval(0, -38, 6), { edge: 2.2, light: [1, -1] }],
    ],
  },
  rake: {
    coat: ['#c98660', '#fbe2c0', '#4f6f9a'],
    light: '#c8f4ff',
    hat: [
      // Bonnet against the sun.
      [
        'form',
        '#8fb4dc',
        'M-44 16Q-62 -44 -14 -56Q28 -54 30 -16Q12 -30 -12 -20Q-30 -8 -30 18Z',
        { light: [4, -4], on: [['line', '#dcecf8', 4, 'M-38 10Q-50 -34 -14 -46Q18 -46 26 -22']] },
      ],
      [
        'form',
        FOAM,
        'M-32 20Q-36 -8 -12 -22Q12 -34 32 -14Q14 -22 -8 -12Q-26 -2 -24 20Z',
        { edge: 2.2, light: [1, -2] },
      ],
      [
        'form',
        '#f6a0b4',
        `${oval(-34, -28, 6)}${oval(-24, -38, 6)}${oval(-38, -40, 6)}${oval(-27, -27, 5)}`,
        { edge: 2 },
      ],
      ['fill', '#ffe27a', oval(-31, -34, 4)],
    ],
    chest: apron('#f2e6cc'),
    holds: [
      ['form', WOOD, roundedBox(-4, -72, 8, 92, 3), { edge: 2.4, light: [2, 0] }],
      [
        'form',
        STEEL,
        'M-36 -76H36V-66H-36ZM-36 -76V-98L-28 -92V-76ZM-18 -76V-98L-10 -92V-76ZM0 -76V-98L8 -92V-76ZM18 -76V-98L26 -92V-76ZM30 -76V-98L36 -94V-76Z',
        { edge: 2.4, light: [2, -2] },
      ],
      ...apple(-14, -100, 9),
    ],
  },
  // ---- The Whispering Stacks ----
  bookworm: {
    coat: ['#9ab45a', '#eef0b8', '#c4574a'],
    light: '#fff6c0',
    hat: [
      ['line', 'ink', 6.4, `${oval(0, 0, 11)}${oval(17, -2, 5, 9)}M-11 -1L-28 -8`],
      ['line', BRASS, 3, `${oval(0, 0, 11)}${oval(17, -2, 5, 9)}M-11 -1L-28 -8`],
    ],
    brow: [['horn', -8, -13, 26, 6, -6]],
    backs: (['#c4574a', '#4f8fb0', '#e0b04c', '#7a5fa4'] as const).map(book),
  },
  // Boss from the library who was lent out and returned too late.
  overdue: {
    coat: ['#5c5488', '#e8dcc4', '#c83f3c'],
    light: '#ff8a70',
    hat: [
      ['form', '#c8574a', roundedBox(-46, -40, 62, 17, 3), { light: [3, -3] }],
      ['fill', PAPER, 'M-43 -35H13V-28H-43Z'],
      ['form', '#4f8a9a', roundedBox(-38, -56, 54, 16, 3), { light: [3, -3] }],
      ['fill', PAPER, 'M-35 -51H13V-45H-35Z'],
      ['form', BRASS, roundedBox(-42, -71, 50, 15, 3), { light: [3, -3] }],
      ['fill', PAPER, 'M-39 -66H5V-61H-39Z'],
    ],
    chest: [
      ['form', PAPER, 'M-4 -40L28 -36L25 4L-8 0Z', { edge: 2.2, light: [2, -2] }],
      ['line', '#8a7f90', 2.2, 'M2 -33L22 -30.6M1 -26L18 -24'],
      ['line', '#d0332f', 3.4, 'M0 -16L21 -13L20 -3L-1 -6Z'],
      ['line', '#d0332f', 2.4, 'M4 -10.6L16 -9'],
    ],
    // Stamp in the boss's hand.
    holds: [
      ['form', WOOD, `${roundedBox(-6, -50, 12, 70, 4)}${oval(0, 20, 10)}`, { edge: 2.4, light: [2, -1] }],
      ['form', WOOD, 'M-8 -48Q-10 -62 -26 -66H26Q10 -62 8 -48Z', { light: [3, -2] }],
      ['form', '#c83f3c', roundedBox(-32, -86, 64, 21, 4), { light: [3, -3] }],
      ['fill', PAPER, 'M-24 -80H24V-76H-24ZM-18 -73H18V-70H-18Z'],
    ],
    shield: [
      ['form', '#7a3f5e', 'M-20 -26L26 -34L34 34L-12 42Z', { light: [4, -4] }],
      ['form', PAPER, 'M26 -34L32 -30L40 32L34 34Z', { edge: 2 }],
      ['line', BRASS, 3, 'M-12 -18L20 -24L26 26L-5 32Z'],
    ],
  },
  // ---- The Last Stable ----
  farrier: {
    coat: ['#8f7f86', '#e2d0c4', '#4f5f94'],
    light: '#ffb45a',
    hat: [
      ['form', '#4f5f94', 'M-36 -12Q-38 -42 -10 -44Q18 -42 16 -16Q-10 -28 -36 -12', { light: [4, -4] }],
      ['form', '#3a4674', 'M-38 -6Q-10 -26 22 -10L20 -20Q-10 -36 -38 -17Z', { edge: 2.2 }],
      ['form', '#cfd8e6', 'M-22 30Q-26 14 2 20Q30 14 28 30Q16 50 2 34Q-12 52 -22 30', { light: [2, -3] }],
    ],
    chest: [
      ...apron('#7a4f3c'),
      ['line', 'ink', 10, 'M3 -16Q2 4 12 4Q23 4 21 -16'],
      ['line', STEEL, 5.4, 'M3 -16Q2 4 12 4Q23 4 21 -16'],
    ],
    // Hot horseshoe in the boss's hand.
    holds: [
      shaft(WOOD),
      ['form', IRON, roundedBox(-34, -88, 68, 32, 5), { light: [4, -4] }],
      ['fill', '#ffb347@0.35', oval(0, -104, 32)],
      ['line', 'ink', 15, 'M-16 -92Q-22 -126 0 -126Q22 -126 16 -92'],
      ['line', '#ff7a30', 9, 'M-16 -92Q-22 -126 0 -126Q22 -126 16 -92'],
      ['line', '#ffe28a', 3.4, 'M-16 -94Q-21 -124 0 -124'],
    ],
  },
  // Apprentice of the farrier.
  apprentice: {
    coat: ['#b48a78', '#f0dcc8', '#a8503c'],
    light: '#ffe08a',
    hat: [
      ['form', '#a8503c', 'M-36 -10Q-40 -40 -12 -44Q16 -42 16 -16Q-10 -26 -36 -10', { light: [4, -4] }],
      ['form', '#a8503c', 'M-34 -14Q-58 -22 -60 -4Q-48 -6 -44 4Q-34 0 -32 -8Z', { edge: 2.2, light: [1, -2] }],
    ],
    brow: [['horn', 1, -15, 28, 7, 24]],
    chest: apron('#c8a070'),
    holds: [
      shaft(WOOD),
      ...[-84, -66, -48].flatMap((y): Drawing => {
        const shoe = `M-15 ${y + 14}Q-22 ${y - 14} 0 ${y - 14}Q22 ${y - 14} 15 ${y + 14}`;
        return [
          ['line', 'ink', 12, shoe],
          ['line', STEEL, 7, shoe],
        ];
      }),
    ],
    shield: [
      ['form', WOOD, 'M-22 14L30 8L26 46L-14 50Z', { light: [3, -4] }],
      ['line', 'ink', 8, 'M-10 12Q4 -24 20 8'],
      ['line', ROPE, 4, 'M-10 12Q4 -24 20 8'],
      ['fill', STEEL, 'M-12 22H20V28H-12ZM-9 34H18V40H-9Z'],
    ],
  },
  // Horse from nightmares.
  mare: {
    coat: ['#343c78', '#7f9ae0', '#8fd4ff'],
    light: '#ffffff',
    hat: [
      ['line', 'ink', 6, 'M14 -2L8 19L-18 33'],
      ['line', '#c8d4f0', 2.8, 'M14 -2L8 19L-18 33'],
      ['form', '#fff0b4', 'M-22 -16Q-38 -28 -30 -46Q-52 -42 -50 -24Q-44 -8 -22 -16', { edge: 2.2, light: [1, -2] }],
      ['fill', '#e8fbff', star(-38, 8, 6) + star(-26, 22, 4) + star(-14, -8, 4)],
    ],
    brow: [['horn', 1, -15, 48, 8, 24, '#a8c4ff']],
    chest: [
      [
        'fill',
        '#e8fbff',
        star(-22, -12, 6) + star(-4, -4, 4.4) + star(10, -12, 5) + star(24, -2, 3.6) + star(-30, 2, 3.4),
      ],
      ['line', '#a8c4ff@0.7', 1.6, 'M-30 2L-22 -12L-4 -4L10 -12L24 -2'],
    ],
  },
  // Horn that has grown feet.
  horn: {
    coat: ['#fff0c8', '#ffffff', '#a8dcff'],
    light: '#7fe0ff',
    body: [
      ['fill', '#bfe8ff@0.22', oval(2, -48, 52, 62)],
      [
        'form',
        '#fff0cc',
        'M-34 0Q-30 -66 16 -116Q38 -60 36 0Q2 12 -34 0',
        {
          light: [6, -3],
          on: [
            [
              'line',
              '#c9a070',
              4.4,
              'M-40 -14Q2 2 44 -24M-38 -40Q4 -26 42 -50M-30 -64Q4 -52 38 -74M-18 -84Q8 -76 32 -94M-2 -102Q12 -96 26 -108',
            ],
          ],
        },
      ],
      ['fill', 'white', `${star(-30, -62, 7)}${star(36, -74, 8)}${star(32, -30, 5)}`],
      ['fill', '#fff0cc', oval(10, -30, 20, 14)],
      ['eye', 4, -32, 1.3],
      ['eye', 22, -32, 1.1],
      ['line', 'ink', 2.6, 'M6 -16Q13 -20 20 -16'],
    ],
    brow: [],
  },
  // Unicorn without its horn: the saddle is empty, the reins are torn, and light shines where the horn was.
  hornless: {
    coat: ['#eef2fb', '#ffffff', '#8fa4d8'],
    light: '#ff6a6a',
    hat: [
      [
        'form',
        '#a9d4ff',
        'M-11 -13Q-28 -26 -50 -21Q-41 -16 -38 -10Q-56 -12 -67 2Q-52 1 -46 7Q-62 12 -66 28Q-50 19 -43 23Q-53 33 -50 47Q-38 35 -29 39Q-21 19 -20 7Q-18 -5 -11 -13',
        {
          light: [3, -5],
          on: [
            [
              'line',
              '#f2fbff',
              4,
              'M-14 -7Q-29 -16 -42 -19M-18 1Q-38 -3 -56 0M-21 12Q-41 12 -59 23M-25 23Q-38 26 -46 40',
            ],
          ],
        },
      ],
      ['fill', 'white', `${star(-38, -4, 5)}${star(-46, 14, 4)}${star(-30, 14, 4)}`],
      ['form', '#6f84c8', 'M3 -18L11 -13L29 5L27 15L17 11L8 -2Z', { edge: 2.2, light: [1, -2] }],
      ['fill', BRASS, `${oval(12, -6, 2)}${oval(21, 4, 2)}`],
      ['line', 'ink', 6.4, 'M14 -2L8 19M8 19L-8 28L-12 42L-6 52'],
      ['line', '#8a5238', 3.2, 'M14 -2L8 19M8 19L-8 28L-12 42L-6 52'],
    ],
    brow: [
      ['fill', '#bfe8ff@0.28', oval(9, -36, 21)],
      ['fill', '#e4f8ff@0.8', 'M-2 -28L24 -70L14 -25L11 -38L4 -24Z'],
      ['line', 'white', 1.8, 'M3 -36L12 -40M8 -45L16 -49M13 -54L19 -57'],
      [
        'form',
        '#f0dcae',
        'M-6.3 -18.3L-2 -28L4 -24L11 -38L14 -25L8.3 -11.7Q0 -11 -6.3 -18.3',
        { edge: 2.4, light: [2, -1] },
      ],
      ['line', '#a88a6a', 1.8, 'M-5 -18L10 -20M-3 -24L12 -27'],
      ['line', '#bfe8ff', 2.6, 'M4 -12L0 -4L6 2L2 10'],
      ['fill', 'white', `${star(32, -50, 6)}${star(2, -52, 5)}${star(29, -30, 4)}`],
    ],
    tail: [
      [
        'form',
        '#a9d4ff',
        'M6 -8Q-14 -26 -44 -20Q-32 -14 -30 -8Q-50 -8 -60 8Q-42 4 -36 12Q-48 22 -48 36Q-30 22 -18 22Q2 14 6 2Z',
        {
          light: [2, -5],
          on: [['line', '#f2fbff', 3.4, 'M0 -6Q-18 -18 -36 -17M-4 0Q-28 -4 -50 4M-6 6Q-28 10 -42 28']],
        },
      ],
    ],
    // Harness from the Pale Rider.
    chest: [
      [
        'form',
        '#5468b4',
        'M-37 -17Q-20 -27 -4 -21Q12 -19 30 -25Q38 -10 36 6L33 28L27 19L21 33L14 21L6 35L-2 21L-10 33L-18 20L-26 31L-31 19L-39 26Q-42 4 -37 -17',
        {
          light: [3, -5],
          on: [
            ['line', BRASS, 3.4, 'M-42 11Q-4 20 40 10'],
            ['fill', '#dfeaff', star(-24, 1, 9) + star(22, 0, 8)],
          ],
        },
      ],
      ...SADDLE,
      ['line', 'ink@0.7', 2, 'M-12 -26L-6 -20L-10 -15M6 -28L4 -20'],
    ],
  },
} satisfies Record<string, GreatFeatures>;
