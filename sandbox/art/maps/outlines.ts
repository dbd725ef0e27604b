import { oval, type Part, roundedBox } from '../draw/outline.ts';

export type SceneryRole = 'cloth' | 'stripes' | 'trunk' | 'bark';
type Drawing = Part<SceneryRole>;

/** Crate with three visible sides, and a cross of planks on the front. */
const crate = (x: number, y: number, s: number): Drawing => [
  ['flat', '#a9744a', `M${x - s} ${y}v${-1.3 * s}h${2 * s}v${1.3 * s}Z`],
  ['flat', '#d9a468', `M${x - s} ${y - 1.3 * s}l${0.3 * s} ${-0.6 * s}h${1.95 * s}l${-0.25 * s} ${0.6 * s}Z`],
  ['flat', '#6f4a42', `M${x + s} ${y}v${-1.3 * s}l${0.25 * s} ${-0.6 * s}v${1.4 * s}Z`],
  [
    'line',
    '#6f4a42',
    2.5,
    `M${x - s + 4} ${y - 4}h${2 * s - 8}v${8 - 1.3 * s}h${8 - 2 * s}ZL${x + s - 4} ${y + 4 - 1.3 * s}`,
  ],
];

const flame = (size: number) =>
  `M0 ${-8 - 46 * size}C${5 * size} ${-8 - 32 * size} ${18 * size} ${-8 - 20 * size} ${13 * size} ${-8 - 6 * size}` +
  `Q0 -4 ${-13 * size} ${-8 - 6 * size}C${-18 * size} ${-8 - 22 * size} ${-5 * size} ${-8 - 22 * size} 0 ${-8 - 46 * size}`;

/** Lit window with a cross-shaped frame. */
const pane = (x: number, y: number): Drawing => [
  ['flat', 'bark', roundedBox(x - 11, y - 14, 22, 26, 3)],
  ['fill', '#ffe09a', roundedBox(x - 8, y - 11, 16, 20, 1)],
  ['line', 'bark', 2.4, `M${x} ${y - 12}v22M${x - 9} ${y - 1}h18`],
];

/** Rows of shingles across a roof that narrows towards its top. */
const shingles = (foot: number, top: number, rows: number, width: number, upper: number): string =>
  Array.from({ length: rows }, (_, i) => {
    const part = (i + 1) / (rows + 1);
    const [y, half] = [foot + (top - foot) * part, width + (upper - width) * part];
    return `M${-half} ${y}Q0 ${y + 4} ${half} ${y}`;
  }).join('');

/** Wheel with spokes. */
const wheel = (x: number, y: number, radius: number): Drawing => [
  ['flat', 'bark', oval(x, y, radius)],
  ['fill', 'trunk', oval(x, y, radius * 0.74)],
  [
    'line',
    'bark',
    3,
    `M${x - radius} ${y}h${radius * 2}M${x} ${y - radius}v${radius * 2}` +
      `M${x - radius * 0.7} ${y - radius * 0.7}l${radius * 1.4} ${radius * 1.4}m0 ${-radius * 1.4}l${-radius * 1.4} ${radius * 1.4}`,
  ],
  ['flat', '#f2c75a', oval(x, y, 3.4)],
];

/** Stripes side by side, each narrower at its top. */
const panels = (count: number, foot: readonly [half: number, y: number], top: readonly [half: number, y: number]) =>
  Array.from({ length: Math.floor(count / 2) }, (_, i) => {
    const at = ([half, y]: readonly [number, number], edge: number) => `${half * ((2 * edge) / count - 1)} ${y}`;
    return `M${at(foot, i * 2 + 1)}L${at(top, i * 2 + 1)}L${at(top, i * 2 + 2)}L${at(foot, i * 2 + 2)}Z`;
  }).join('');

/** Drawings of buildings and other things that people have made. The pivot is the foot. */
export const BUILT = {
  house: [
    ['flat', 'bark', roundedBox(28, -122, 18, 40, 2)],
    ['flat', 'stripes', 'M-56 0V-60H56V0Z', { on: [['fill', 'ink@0.16', 'M-60 -64H60V-44H-60Z']] }],
    ['line', 'bark', 5, 'M-53 -2V-58M53 -2V-58M-53 -30H-22M22 -30H53M-20 -2V-58M20 -2V-58'],
    ['flat', 'trunk', 'M-14 1V-34Q0 -46 14 -34V1Z'],
    ['fill', '#f2c75a', oval(8, -15, 2.2)],
    ...pane(-37, -24),
    ...pane(37, -24),
    [
      'flat',
      'cloth',
      'M-72 -50L-48 -108H48L72 -50Q0 -42 -72 -50',
      {
        on: [
          ['fill', 'ink@0.22', 'M18 -112H80V-40H38Z'],
          ['line', 'cloth-42', 2.6, shingles(-50, -108, 4, 74, 48)],
        ],
      },
    ],
    ['line', 'cloth+22', 4, 'M-47 -107H46'],
  ],
  hall: [
    ['flat', 'stripes', 'M-46 0V-72L0 -122L46 -72V0Z', { on: [['fill', 'ink@0.16', 'M14 -130L60 -70V4H22Z']] }],
    ['line', 'bark', 5, 'M-43 -2V-70M43 -2V-70M-43 -70H43M-43 -38H43M-22 -70L0 -94L22 -70'],
    ['flat', 'trunk', 'M-13 1V-32Q0 -42 13 -32V1Z'],
    ['fill', '#f2c75a', oval(-7, -14, 2.2)],
    ...pane(-27, -53),
    ...pane(0, -53),
    ...pane(27, -53),
    [
      'flat',
      'cloth',
      'M-62 -58L0 -134L62 -58L50 -54L0 -114L-50 -54Z',
      { on: [['fill', 'ink@0.22', 'M0 -140L70 -50H40Z']] },
    ],
  ],
  well: [
    ['line', 'trunk', 6, 'M-24 -8V-62M24 -8V-62'],
    ['flat', '#8f8894', 'M-32 -14A32 13 0 0 1 32 -14V4A32 13 0 0 1 -32 4Z'],
    ['flat', '#c6bfc2', oval(0, -14, 32, 13)],
    ['fill', '#2f5f86', oval(0, -13, 23, 8.5)],
    ['fill', '#7fc4dc', oval(-5, -12, 12, 3.4)],
    ['line', '#6f6874', 2, 'M-20 -3V8M-2 0V13M16 -2V10M-29 4Q0 12 29 4'],
    ['flat', 'cloth', 'M-36 -56L0 -84L36 -56Q0 -50 -36 -56', { on: [['fill', 'ink@0.22', 'M0 -90L44 -50H14Z']] }],
  ],
  tent: [
    ['flat', 'cloth-42', 'M-78 -2L-44 -84L52 -92L84 -8Z'],
    ['flat', 'cloth+22', 'M-78 -2L-44 -84L2 4Z'],
    ['flat', 'cloth', 'M-44 -84L52 -92L84 -8L2 4Z'],
    ['fill', 'stripes', 'M-24.8 -85.6L-11.4 -86.7L29.9 -0.1L18.4 1.6ZM15.5 -89L29 -90.1L64.3 -5.1L52.8 -3.4Z'],
    ['fill', 'ink@0.2', 'M2 4L84 -8L78 -26L-2 -14Z'],
    ['flat', '#4a3450', 'M-52 -1L-42 -58L-20 2Z', { edge: 1.2 }],
    ['flat', 'stripes', 'M-20 2L-42 -58L-8 3Z', { edge: 1.3 }],
    ['line', 'cloth-42', 3, 'M-44 -84L-47 -96M52 -92L55 -103'],
  ],
  wagon: [
    ['line', 'trunk', 6, 'M50 -24L86 -5'],
    ['flat', '#4a3450', 'M-56 -38Q-66 -92 -34 -100Q-12 -94 -14 -38Z'],
    [
      'flat',
      'stripes',
      'M-38 -38Q-48 -92 -32 -101H40Q68 -96 60 -38Z',
      {
        on: [
          ['fill', 'ink@0.18', 'M-50 -54H70V-30H-50ZM44 -104H80V-30H52Z'],
          ['fill', 'cloth', 'M-14 -104H4Q10 -70 6 -34H-12Q-8 -70 -14 -104M26 -104H40Q48 -70 44 -34H30Q32 -70 26 -104'],
        ],
      },
    ],
    ['flat', 'bark', roundedBox(-60, -42, 124, 24, 4), { on: [['fill', 'trunk', 'M-64 -25H70V-14H-64Z']] }],
    ...wheel(-36, -15, 19),
    ...wheel(40, -15, 19),
  ],
  tower: [
    [
      'flat',
      'bark',
      'M-31 1L-23 -108H23L31 1Q0 8 -31 1',
      {
        on: [
          ['fill', 'trunk', 'M8 -112H40V10H12Z'],
          ['line', 'trunk', 2.6, 'M-40 -18H40M-40 -36H40M-40 -54H40M-40 -72H40M-40 -90H40'],
          ['fill', 'ink@0.3', 'M-40 -112H40V-94H-40Z'],
        ],
      },
    ],
    ['flat', 'trunk', 'M-12 3V-30Q0 -42 12 -30V3Z'],
    ['fill', '#ffe09a', roundedBox(-6, -76, 12, 16, 5)],
    ['line', 'trunk', 6, 'M-33 -112V-154M33 -112V-154'],
    ['fill', '#4a3450', roundedBox(-30, -146, 60, 26, 0)],
    [
      'flat',
      'bark',
      roundedBox(-40, -128, 80, 20, 3),
      { on: [['line', 'trunk', 2.6, 'M-20 -130V-100M0 -130V-100M20 -130V-100']] },
    ],
    [
      'flat',
      'cloth',
      'M-50 -144L0 -188L50 -144Q0 -134 -50 -144',
      { on: [['fill', 'ink@0.22', 'M0 -192L60 -134H16Z']] },
    ],
    ['line', 'bark', 3.4, 'M0 -186V-212'],
    ['flat', 'stripes', 'M2 -211L26 -204L2 -196Z'],
  ],
  pavilion: [
    [
      'flat',
      'stripes',
      'M-70 -4L-64 -56H64L70 -4Q0 14 -70 -4',
      {
        on: [
          ['fill', 'cloth', panels(9, [74, 14], [66, -60])],
          ['fill', 'ink@0.2', 'M-80 -60H80V-38Q0 -22 -80 -38ZM38 -60H80V20H42Z'],
        ],
      },
    ],
    ['flat', '#4a3450', 'M-16 6Q-16 -34 0 -46Q16 -34 16 6Q0 8 -16 6'],
    ['flat', 'stripes', 'M-16 6Q-18 -30 0 -46Q-12 -20 -26 4Z', { edge: 1.2 }],
    ['flat', 'stripes', 'M16 6Q18 -30 0 -46Q12 -20 26 4Z', { edge: 1.2 }],
    [
      'flat',
      'cloth',
      'M-82 -46Q-28 -74 0 -134Q28 -74 82 -46Q74 -34 62 -38Q52 -26 40 -33Q28 -22 14 -30Q0 -20 -14 -30Q-28 -22 -40 -33Q-52 -26 -62 -38Q-74 -34 -82 -46',
      {
        on: [
          ['fill', 'stripes', 'M0 -134Q-30 -74 -62 -36L-40 -28Q-14 -74 0 -134M0 -134Q-6 -74 -14 -26H14Q6 -74 0 -134'],
          ['fill', 'stripes', 'M0 -134Q30 -74 62 -36L40 -28Q14 -74 0 -134'],
          ['fill', 'ink@0.2', 'M0 -140Q24 -74 34 -20H100V-50Z'],
        ],
      },
    ],
    ['line', 'bark', 4, 'M0 -132V-164'],
    ['flat', 'cloth', 'M2 -163L32 -154L2 -144Z'],
    ['flat', '#f2c75a', oval(0, -166, 4)],
  ],
  yurt: [
    [
      'flat',
      'stripes',
      'M-56 -2V-38Q0 -54 56 -38V-2Q0 12 -56 -2',
      { on: [['fill', 'ink@0.18', 'M24 -60H70V16H28ZM-60 -50H60V-36Q0 -26 -60 -36Z']] },
    ],
    ['line', 'cloth', 5, 'M-55 -14Q0 0 55 -14'],
    [
      'flat',
      'cloth',
      'M-64 -34Q-50 -66 -14 -78H14Q50 -66 64 -34Q0 -20 -64 -34',
      {
        on: [
          ['line', 'stripes', 4, 'M-60 -40Q0 -28 60 -40'],
          ['line', 'cloth-42', 2.6, 'M-12 -78L-32 -30M12 -78L32 -30M0 -78V-26'],
          ['fill', 'ink@0.2', 'M10 -84L40 -20H80V-60Z'],
        ],
      },
    ],
    ['flat', 'bark', oval(0, -78, 16, 5.5)],
    ['flat', 'trunk', 'M-13 7V-26Q0 -34 13 -26V7Z'],
    ['line', '#f2c75a', 2.4, 'M0 -28V6M-9 -12H9'],
  ],
  stall: [
    ['line', 'trunk', 6, 'M-44 0V-70M44 0V-70'],
    ['fill', '#4a3450', roundedBox(-42, -64, 84, 40, 0)],
    ['line', 'bark', 3, 'M-42 -46H42'],
    ['flat', '#d9692e', oval(-28, -51, 5)],
    ['flat', '#8fb85a', oval(-15, -51, 5)],
    ['flat', '#7fc4dc', roundedBox(2, -58, 8, 11, 2)],
    ['flat', '#e9788c', roundedBox(16, -60, 9, 13, 3)],
    [
      'flat',
      'bark',
      roundedBox(-50, -30, 100, 31, 3),
      {
        on: [
          ['fill', 'trunk', 'M-54 -8H54V6H-54Z'],
          ['line', 'trunk', 2.4, 'M-25 -30V2M0 -30V2M25 -30V2'],
        ],
      },
    ],
    ...[-38, -27, -16].map((x): Drawing[number] => ['flat', '#e9a23b', oval(x, -33, 6)]),
    ...[6, 17, 28, 39].map((x): Drawing[number] => ['flat', '#c8554a', oval(x, -33, 5.4)]),
    [
      'flat',
      'stripes',
      'M-58 -62L-46 -96H46L58 -62Q51 -52 43.5 -60Q36 -50 29 -60Q21 -50 14.5 -60Q7 -50 0 -60Q-7 -50 -14.5 -60Q-21 -50 -29 -60Q-36 -50 -43.5 -60Q-51 -52 -58 -62',
      {
        on: [
          ['fill', 'cloth', panels(8, [58, -50], [46, -98])],
          ['fill', 'ink@0.18', 'M-70 -68H70V-48H-70Z'],
        ],
      },
    ],
  ],
  banner: [
    ['line', '#6b5a52', 8, 'M0 2L0 -118'],
    ['line', '#b98a58', 4.6, 'M0 2L0 -118'],
    [
      'flat',
      'cloth',
      'M4 -112L44 -108L42 -52L24 -62L4 -50Z',
      {
        on: [
          ['fill', 'ink@0.25', 'M4 -112L14 -112L12 -40L4 -40Z'],
          ['line', 'stripes', 3.5, 'M26 -102Q17 -88 27 -72M19 -80L34 -88'],
        ],
      },
    ],
    ['flat', '#f2c75a', oval(0, -121, 5)],
  ],
  crates: [...crate(10, -6, 15), ...crate(-14, 4, 14), ...crate(3, -24, 12)],
  log: [
    ['flat', 'bark', roundedBox(-28, -20, 56, 21, 10), { on: [['fill', 'trunk', 'M-30 -7L30 -7L30 3L-30 3Z']] }],
    ['flat', '#e3b98a', oval(22, -9.5, 7, 10)],
    ['line', 'bark', 1.6, oval(22, -9.5, 3, 5)],
  ],
  sign: [
    ['flat', 'bark', roundedBox(-4, -54, 8, 56, 3)],
    ['flat', '#c99560', 'M-26 -50L20 -52L32 -41L21 -30L-26 -31Z'],
    ['line', '#7a5040', 2.4, 'M-17 -43L14 -44M-17 -37L6 -37.5'],
  ],
  horn: [
    [
      'flat',
      '#efe2c6',
      'M-17 0C-20 -44 -10 -84 20 -112C14 -78 12 -40 17 2Q0 10 -17 0',
      {
        on: [
          ['fill', '#b59aa0', 'M22 -114C6 -80 2 -40 4 10L30 10Z'],
          [
            'line',
            '#8a6a80',
            3,
            [0, 1, 2, 3, 4, 5, 6].map((i) => `M-22 ${-6 - 15 * i}Q0 ${4 - 16.3 * i} 26 ${-16 - 15.5 * i}`).join(''),
          ],
        ],
      },
    ],
  ],
  fire: [
    ['line', 'trunk-40', 12, 'M-14 -1L14 -11M-14 -11L14 -1'],
    ['line', 'bark', 8, 'M-14 -1L14 -11M-14 -11L14 -1'],
    ['fill', '#c43b2e', flame(1.08)],
    ['fill', '#f0782c', flame(0.9)],
    ['fill', '#fbc044', flame(0.62)],
    ['fill', '#fff3c0', flame(0.34)],
  ],
} satisfies Record<string, Drawing>;
