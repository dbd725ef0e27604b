import { box, oval, type Part } from '../draw/outline.ts';

export type SceneryRole = 'cloth' | 'stripes' | 'trunk' | 'bark';
type Drawing = Part<SceneryRole>;

/** Three sides, and a cross of planks on the front. */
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

/** A lit window with its cross. */
const pane = (x: number, y: number): Drawing => [
  ['flat', 'bark', box(x - 11, y - 14, 22, 26, 3)],
  ['fill', '#ffe09a', box(x - 8, y - 11, 16, 20, 1)],
  ['line', 'bark', 2.4, `M${x} ${y - 12}v22M${x - 9} ${y - 1}h18`],
];

/** Rows of shingles across a roof that narrows towards its top. */
const shingles = (foot: number, top: number, rows: number, width: number, upper: number): string =>
  Array.from({ length: rows }, (_, i) => {
    const part = (i + 1) / (rows + 1);
    const [y, half] = [foot + (top - foot) * part, width + (upper - width) * part];
    return `M${-half} ${y}Q0 ${y + 4} ${half} ${y}`;
  }).join('');

/** What people have put up. The pivot is the foot. */
export const BUILT = {
  house: [
    ['flat', 'bark', box(28, -122, 18, 40, 2)],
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
    ['flat', 'bark', box(-28, -20, 56, 21, 10), { on: [['fill', 'trunk', 'M-30 -7L30 -7L30 3L-30 3Z']] }],
    ['flat', '#e3b98a', oval(22, -9.5, 7, 10)],
    ['line', 'bark', 1.6, oval(22, -9.5, 3, 5)],
  ],
  sign: [
    ['flat', 'bark', box(-4, -54, 8, 56, 3)],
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
