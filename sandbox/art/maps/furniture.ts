import { oval, type Part, roundedBox } from '../draw/outline.ts';
import type { SceneryRole } from './outlines.ts';

type Drawing = Part<SceneryRole>;

const WOOD = '#a9784e';
const DARK_WOOD = '#7a5440';
const STONE = '#a39aa6';
const PALE_STONE = '#c4bcc2';
const IRON = '#544e62';
const BRASS = '#e3b65a';
const SOUP = '#f08a3c';
const ICE = '#b4def4';

const glow = (colour: `#${string}`, x: number, y: number, radius: number): Drawing => [
  ['fill', `${colour}@0.14`, oval(x, y, radius)],
  ['fill', `${colour}@0.2`, oval(x, y, radius * 0.66)],
];

const boards = (count: number, width: number, tall: number): Drawing =>
  Array.from({ length: count }, (_, i) => {
    const y = (i - count / 2) * tall;
    const [left, right] = [-width / 2 + ((i * 7) % 5), width / 2 - ((i * 5) % 7)];
    return ['flat', i % 2 ? '#b58a5c' : '#a67c52', `M${left} ${y + 1}H${right}V${y + tall - 1}H${left}Z`, { edge: 1 }];
  });

const barrel = (x: number, y: number): Drawing => [
  [
    'flat',
    WOOD,
    `M${x - 15} ${y}Q${x - 21} ${y - 19} ${x - 15} ${y - 38}H${x + 15}Q${x + 21} ${y - 19} ${x + 15} ${y}Q${x} ${y + 7} ${x - 15} ${y}`,
    { on: [['fill', 'ink@0.2', roundedBox(x + 5, y - 44, 24, 60, 0)]] },
  ],
  [
    'line',
    IRON,
    3.4,
    `M${x - 18} ${y - 9}Q${x} ${y - 3} ${x + 18} ${y - 9}M${x - 18} ${y - 29}Q${x} ${y - 23} ${x + 18} ${y - 29}`,
  ],
  ['flat', '#c99a68', oval(x, y - 38, 15, 5)],
];

const sack = (x: number, y: number, lean = 0): Drawing => [
  [
    'flat',
    '#d8c298',
    `M${x - 17} ${y}Q${x - 22} ${y - 22} ${x - 7 + lean} ${y - 30}L${x - 11 + lean} ${y - 40}H${x + 11 + lean}L${x + 7 + lean} ${y - 30}Q${x + 22} ${y - 22} ${x + 17} ${y}Q${x} ${y + 6} ${x - 17} ${y}`,
    { on: [['fill', '#8a5f48@0.3', roundedBox(x + 5, y - 46, 26, 60, 0)]] },
  ],
  ['line', '#8a5f48', 3, `M${x - 8 + lean} ${y - 30}H${x + 8 + lean}`],
];

const stoneBase = (width: number): Drawing => [['flat', STONE, roundedBox(-width / 2, -10, width, 14, 3)]];

const candle = (x: number, y: number): Drawing => [
  ['flat', '#f2e6cc', roundedBox(x - 3, y - 12, 6, 12, 1)],
  ['fill', '#ffc24a', oval(x, y - 17, 3, 5)],
];

const pot = (x: number, y: number, size: number): Drawing => [
  [
    'flat',
    IRON,
    `M${x - size} ${y - size}H${x + size}Q${x + size} ${y} ${x} ${y}Q${x - size} ${y} ${x - size} ${y - size}`,
  ],
  ['flat', SOUP, oval(x, y - size, size, size * 0.28)],
];

const lantern = (x: number, y: number): Drawing => [
  ...glow('#ffd070', x, y + 12, 36),
  ['flat', BRASS, roundedBox(x - 10, y, 20, 25, 4)],
  ['fill', '#fff2b4', roundedBox(x - 7, y + 4, 14, 17, 2)],
  ['fill', '#ffab3f', oval(x, y + 13, 3, 6)],
  ['flat', IRON, `M${x - 13} ${y + 2}L${x} ${y - 10}L${x + 13} ${y + 2}Z`],
];

const shardOf = (x: number, y: number, width: number, height: number, lean: number, colour: `#${string}`): Drawing => [
  [
    'flat',
    colour,
    `M${x - width} ${y}L${x - width * 0.6 + lean} ${y - height * 0.8}L${x + lean} ${y - height}L${x + width * 0.7 + lean} ${y - height * 0.7}L${x + width} ${y}Z`,
    {
      on: [
        [
          'fill',
          'white@0.5',
          `M${x - width} ${y}L${x - width * 0.6 + lean} ${y - height * 0.8}L${x + lean} ${y - height}L${x - width * 0.2} ${y}Z`,
        ],
      ],
    },
  ],
];

/** Drawings of the dungeons' furniture. The pivot is the foot. */
export const FURNITURE = {
  // ---- The mill ----
  wheel: [
    ['line', DARK_WOOD, 12, 'M-30 2L-6 -56M52 2L14 -56'],
    ['line', 'ink@0.25', 20, 'M-62 -58A64 64 0 1 1 40 -8'],
    ['line', DARK_WOOD, 18, 'M-60 -60A64 64 0 1 1 42 -8'],
    ['line', WOOD, 11, 'M-60 -60A64 64 0 1 1 42 -8'],
    ['line', DARK_WOOD, 9, 'M4 -58L-58 -58M4 -58L-40 -104M4 -58L4 -122M4 -58L48 -104M4 -58L66 -58M4 -58L30 -30'],
    ['line', WOOD, 5, 'M4 -58L-58 -58M4 -58L-40 -104M4 -58L4 -122M4 -58L48 -104M4 -58L66 -58M4 -58L30 -30'],
    ...(
      [
        [-66, -78],
        [-44, -112],
        [-6, -128],
        [34, -118],
        [62, -88],
        [72, -50],
      ] as const
    ).map(([x, y]): Drawing[number] => ['flat', '#8f6446', roundedBox(x - 4, y - 9, 18, 18, 2)]),
    ['flat', IRON, oval(4, -58, 10)],
    ['line', '#7fae5a', 5, 'M-58 -52Q-62 -34 -56 -24M-44 -96Q-50 -80 -44 -72M52 -96Q56 -80 50 -70'],
    ['flat', '#8f6446', 'M-72 4L-22 -10L-18 -2L-68 11Z'],
  ],
  sacks: [...sack(-22, -4, -3), ...sack(22, -5, 4), ...sack(1, 4), ['fill', '#fbf6ea@0.8', oval(26, 4, 16, 4)]],
  barrels: [...barrel(-18, -6), ...barrel(19, -2), ...barrel(1, 6)],
  fence: [
    ['line', DARK_WOOD, 7, 'M-58 -28L60 -22M-58 -12L44 -8'],
    ['line', WOOD, 4, 'M-58 -28L60 -22M-58 -12L44 -8'],
    ...[-50, -16, 18, 50].map((x, i): Drawing[number] => [
      'flat',
      WOOD,
      `M${x - 6} 2V${-38 - (i % 2) * 8}L${x} ${-46 - (i % 2) * 8}L${x + 6} ${-38 - (i % 2) * 8}V2Z`,
    ]),
  ],
  planks: boards(5, 190, 19),
  puddle: [
    ['flat', '#7fb4a4@0.9', `${oval(-18, 2, 44, 17)}${oval(24, -4, 36, 14)}`, { edge: 1.2 }],
    ['fill', '#b4dccc', oval(-14, -2, 24, 6)],
    ['line', 'white@0.7', 2, 'M-34 0Q-22 -5 -8 -4M18 -8Q28 -11 40 -7'],
  ],
  // ---- The barrow ----
  grave: [
    [
      'flat',
      STONE,
      'M-24 0V-44Q-24 -70 0 -70Q24 -70 24 -44V0Q0 5 -24 0',
      { on: [['fill', 'ink@0.2', roundedBox(8, -80, 30, 90, 0)]] },
    ],
    ['line', '#6c6474', 3, 'M-12 -46H10M-12 -36H8M-10 -26H6M12 -66L4 -54L12 -46'],
    ['flat', '#6f7f5e', 'M-30 3Q-22 -12 -8 -2Q4 -10 12 0Q24 -8 30 3Q0 10 -30 3'],
  ],
  cross: [
    [
      'flat',
      PALE_STONE,
      'M-8 0V-42H-26V-56H-8V-78H8V-56H26V-42H8V0Z',
      { on: [['fill', 'ink@0.2', 'M2 -80H10V-56H30V-42H10V4H2Z']] },
    ],
    ['flat', STONE, roundedBox(-20, -8, 40, 13, 3)],
    ...candle(26, 2),
  ],
  tomb: [
    [
      'flat',
      STONE,
      'M-70 0V-34H70V0Q0 8 -70 0',
      { on: [['fill', 'ink@0.22', 'M-74 -36H74V-24H-74ZM40 -40H80V10H46Z']] },
    ],
    ['line', '#6c6474', 3, 'M-50 -18H-20M-8 -18H18'],
    ['flat', PALE_STONE, 'M-80 -32L-64 -58H68L80 -32Q0 -26 -80 -32'],
    ['flat', STONE, 'M-40 -42Q-46 -52 -32 -52L36 -51Q48 -50 44 -42Z'],
    ['line', '#8f96a4', 4, 'M-24 -47H30M16 -52V-42'],
  ],
  coldLamp: [
    ...glow('#7ff0e0', 0, -92, 40),
    ['flat', IRON, roundedBox(-4, -76, 8, 78, 2)],
    ['flat', IRON, 'M-16 4L-8 -8H8L16 4Z'],
    ['flat', '#3f5a6c', roundedBox(-13, -110, 26, 34, 5)],
    ['fill', '#8ff4e4', roundedBox(-9, -106, 18, 26, 3)],
    ['fill', 'white', oval(0, -92, 4, 8)],
    ['flat', IRON, 'M-17 -108L0 -124L17 -108Z'],
  ],
  roots: [
    ...glow('#6fe8c0', 0, -44, 62),
    ['line', '#3c3450', 15, 'M-62 2Q-50 -70 -8 -104M56 2Q44 -60 4 -108M-22 2Q-18 -40 -34 -70M20 2Q10 -44 30 -66'],
    ['line', '#5f4f6a', 9, 'M-62 2Q-50 -70 -8 -104M56 2Q44 -60 4 -108M-22 2Q-18 -40 -34 -70M20 2Q10 -44 30 -66'],
    ['line', '#7ff4cc', 3.4, 'M-60 0Q-49 -68 -8 -102M54 0Q42 -60 5 -105M-20 0Q-17 -40 -32 -66M18 0Q10 -42 28 -63'],
    [
      'fill',
      '#d8fff0',
      `${oval(-50, -42, 4)}${oval(-18, -94, 4)}${oval(40, -50, 4)}${oval(16, -92, 3.4)}${oval(-26, -48, 3)}`,
    ],
  ],
  slabs: [
    ['flat', '#8f8890', 'M-88 -26L-8 -30L-10 18L-90 20Z', { edge: 1 }],
    ['flat', '#9a929a', 'M-2 -30L84 -27L88 2L-4 0Z', { edge: 1 }],
    ['flat', '#857e88', 'M-4 6L40 7L42 32L-6 30Z', { edge: 1 }],
    ['flat', '#948c94', 'M47 8L88 8L84 30L48 31Z', { edge: 1 }],
  ],
  bones: [
    ['line', '#6c6474', 9, 'M-26 4L14 -8M-14 -10L20 8'],
    ['line', '#ded6c8', 5, 'M-26 4L14 -8M-14 -10L20 8'],
    ['flat', '#e6dece', `${oval(30, -8, 12, 11)}${roundedBox(24, -2, 13, 10, 2)}`],
    ['fill', '#4a3f5a', oval(27, -8, 3, 3.6) + oval(35, -8, 2.6, 3.4)],
  ],
  // ---- The stair ----
  mirror: [
    ['flat', '#6f7cae', 'M-40 4L-26 -12H26L40 4Z'],
    ['flat', BRASS, oval(0, -70, 36, 62)],
    [
      'flat',
      '#cfeefa',
      oval(0, -70, 28, 53),
      {
        on: [
          ['fill', '#93c6e6', 'M-40 -20L40 -70V10H-40Z'],
          ['line', 'white@0.9', 7, 'M-24 -62L8 -112M-12 -44L22 -98'],
        ],
      },
    ],
    ['flat', '#8fd3f4', 'M0 -148L9 -134L0 -122L-9 -134Z'],
  ],
  icicles: [
    ...shardOf(-26, 0, 15, 62, -8, ICE),
    ...shardOf(24, 0, 14, 50, 9, ICE),
    ...shardOf(0, 5, 18, 96, 2, '#c8ebfa'),
    ['flat', '#f4f8fc', 'M-48 6Q-36 -10 -20 0Q-4 -10 10 0Q28 -10 46 6Q0 14 -48 6'],
  ],
  iceColumn: [
    ['flat', '#9fb4d8', roundedBox(-26, -14, 52, 18, 3)],
    [
      'flat',
      '#c4dcf2',
      'M-18 -12L-15 -112H15L18 -12Z',
      {
        on: [
          ['fill', '#7f9fd0@0.55', roundedBox(5, -120, 30, 120, 0)],
          ['line', 'white@0.8', 4, 'M-9 -104L-11 -20'],
        ],
      },
    ],
    ['flat', '#9fb4d8', roundedBox(-25, -126, 50, 16, 3)],
    ['flat', '#f6f9fc', 'M-28 -124Q-20 -140 0 -138Q22 -140 28 -124Q16 -116 8 -122Q0 -112 -10 -122Q-20 -114 -28 -124'],
  ],
  steps: [-40, -13, 14].flatMap(
    (y): Drawing => [
      ['fill', '#6f7db0', roundedBox(-118, y, 236, 28, 2)],
      ['fill', '#c3d3ea', roundedBox(-118, y, 236, 19, 3)],
      ['fill', '#eef4fb', roundedBox(-114, y + 1, 228, 11, 4)],
      ['line', '#a9bcdc', 2, `M${-70 + y} ${y + 3}L${-76 + y} ${y + 16}M${52 - y} ${y + 3}L${56 - y} ${y + 17}`],
    ],
  ),
  ice: [
    ['flat', '#a9d6ee@0.75', 'M-96 -4L-60 -32L10 -36L78 -24L98 6L52 32L-30 34L-84 22Z', { edge: 1 }],
    ['fill', '#d4effa@0.8', 'M-70 -6L-46 -24L0 -28L-34 8L-62 12Z'],
    ['line', 'white@0.9', 2.4, 'M-52 10L-10 -26M-34 16L14 -26M30 24L56 -4M10 -4L34 6L30 24'],
  ],
  // ---- The kitchens ----
  oven: [
    ['flat', '#6a5560', roundedBox(22, -150, 26, 50, 2)],
    [
      'flat',
      '#a8645a',
      'M-70 0V-70Q-66 -112 0 -114Q66 -112 70 -70V0Q0 6 -70 0',
      {
        on: [
          [
            'line',
            '#7c4650',
            2.6,
            'M-80 -18H80M-80 -36H80M-80 -54H80M-80 -72H80M-80 -90H80M-52 -18V2M52 -18V2M-58 -54V-36M58 -54V-36M-50 -72V-54M50 -72V-54M-20 -108V-90M24 -108V-90',
          ],
          ['fill', 'ink@0.22', 'M44 -120H90V10H50Z'],
        ],
      },
    ],
    ['flat', '#4a3444', 'M-38 0V-40Q0 -84 38 -40V0Z'],
    ['fill', '#d8452c', 'M-31 -2V-36Q0 -74 31 -36V-2Z'],
    ['fill', '#ff9a3c', 'M-26 -2Q-28 -30 -16 -26Q-8 -58 2 -34Q14 -50 16 -26Q28 -30 25 -2Z'],
    ['fill', '#ffe28a', 'M-12 -2Q-12 -22 -4 -18Q2 -34 8 -18Q14 -18 13 -2Z'],
    ['flat', IRON, roundedBox(-46, -4, 92, 8, 2)],
  ],
  table: [
    ['line', DARK_WOOD, 9, 'M-92 2V-34M92 2V-34M-34 2V-34M34 2V-34'],
    ['flat', WOOD, 'M-108 -34L-98 -58H98L108 -34Z', { on: [['line', DARK_WOOD, 2, 'M-108 -42H108M-104 -50H104']] }],
    ['flat', DARK_WOOD, roundedBox(-108, -35, 216, 9, 2)],
    ...pot(-66, -44, 17),
    ['flat', '#f2ead8', oval(-22, -47, 17, 6)],
    ['fill', '#c8663c', oval(-22, -49, 10, 5)],
    ['flat', '#e0a050', 'M6 -44Q4 -60 22 -60Q42 -60 40 -44Z'],
    ['line', '#a8683a', 2.4, 'M14 -56L18 -48M24 -58L27 -48M33 -56L35 -48'],
    ['flat', '#7fa860', oval(62, -50, 8)],
    ['flat', '#c8483c', oval(78, -48, 8)],
  ],
  cauldron: [
    ['fill', '#d8452c', 'M-34 2Q-30 -20 -18 -12Q-8 -26 0 -12Q10 -26 18 -12Q30 -20 34 2Z'],
    ['fill', '#ffb84a', 'M-22 2Q-16 -12 -8 -4Q0 -16 8 -4Q16 -12 22 2Z'],
    [
      'flat',
      IRON,
      'M-44 -62Q-56 -12 0 -8Q56 -12 44 -62Z',
      { on: [['fill', 'white@0.14', oval(-26, -38, 10, 20, 10)]] },
    ],
    ['flat', '#6a6276', oval(0, -62, 48, 13)],
    ['fill', SOUP, oval(0, -61, 41, 9)],
    ['fill', '#ffd07a', oval(-14, -62, 7, 3) + oval(12, -59, 9, 3) + oval(22, -64, 4, 2)],
    ['line', '#f2ead8@0.6', 5, 'M-16 -78Q-24 -90 -14 -100Q-6 -110 -14 -120M12 -80Q4 -92 14 -102Q22 -110 14 -122'],
  ],
  shelf: [
    ['flat', '#8a5f48', roundedBox(-56, -110, 112, 112, 3)],
    ['fill', '#4a3444', roundedBox(-49, -104, 98, 44, 0) + roundedBox(-49, -52, 98, 46, 0)],
    ['flat', '#c8663c', roundedBox(-42, -86, 18, 26, 4)],
    ['flat', '#8fb07a', roundedBox(-18, -82, 16, 22, 4)],
    ['flat', '#e0b85a', roundedBox(6, -90, 15, 30, 4)],
    ['flat', '#a9b4c4', oval(34, -72, 11)],
    ['flat', '#f2ead8', oval(-30, -20, 13, 13)],
    ['flat', '#a9b4c4', oval(-2, -19, 12, 12)],
    ['flat', '#c8663c', roundedBox(18, -34, 24, 27, 6)],
  ],
  tiles: Array.from({ length: 6 }, (_, i): Drawing[number] => {
    const [x, y] = [((i % 3) - 1.5) * 62, (Math.floor(i / 3) - 1) * 44];
    return ['flat', i % 2 ? '#c8b4ac@0.85' : '#8c7880@0.85', roundedBox(x + 1, y + 1, 60, 42, 3), { edge: 0.8 }];
  }),
  // ---- The well ----
  lantern: [
    ['line', IRON, 7, 'M-14 0V-112Q-12 -128 12 -124'],
    ['line', '#7a74a4', 3, 'M-15 -4V-110Q-13 -124 10 -122'],
    ['flat', IRON, 'M-28 4L-20 -8H-8L0 4Z'],
    ...lantern(14, -112),
  ],
  crystals: [
    ...glow('#8fb4ff', 0, -36, 54),
    ...shardOf(-24, 0, 12, 48, -10, '#8f9cf0'),
    ...shardOf(22, 0, 12, 58, 9, '#a48ff0'),
    ...shardOf(0, 5, 16, 88, 0, '#a8c4ff'),
  ],
  dial: [
    ...stoneBase(60),
    ['flat', '#7c76b4', 'M-14 -8L-9 -50H9L14 -8Z'],
    ['line', '#7a5a3a', 9, oval(0, -82, 34)],
    ['line', BRASS, 5, oval(0, -82, 34)],
    ['line', BRASS, 4, `${oval(0, -82, 34, 12, 24)}${oval(0, -82, 34, 12, -40)}`],
    ['flat', '#ffe9a0', oval(0, -82, 9)],
  ],
  mosaic: [
    ['flat', '#8f92cc@0.8', oval(0, 0, 90, 40), { edge: 1.4 }],
    ['fill', '#5a5ca4@0.8', oval(0, 0, 78, 33)],
    ['fill', '#ffe9a0', 'M0 -28L10 -8L60 0L10 8L0 28L-10 8L-60 0L-10 -8Z'],
    ['fill', '#fff8dc', 'M0 -14L5 -4L26 0L5 4L0 14L-5 4L-26 0L-5 -4Z'],
    ['fill', '#c8d4ff', `${oval(-44, -14, 3)}${oval(44, -14, 3)}${oval(-40, 16, 2.4)}${oval(42, 15, 2.4)}`],
  ],
} satisfies Record<string, Drawing>;
