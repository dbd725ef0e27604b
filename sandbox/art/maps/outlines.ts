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

/** What people have put up. The pivot is the foot. */
export const BUILT = {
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
