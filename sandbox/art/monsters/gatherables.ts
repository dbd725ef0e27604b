import type { Hex } from '../draw/colour.ts';
import { oval, type Part, roundedBox } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { SHAPES } from '../effects/shapes.ts';
import type { Movement, Pair, Rig } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import type { MonsterRole } from './outlines.ts';

/** Flag on a battlefield. It gets the colour of the side that takes it. */
const flag = (colour: Hex): Part<MonsterRole> => [
  ['line', 'ink', 10, 'M-12 0L-12 -74'],
  ['line', '#a5673b', 5, 'M-12 0L-12 -74'],
  ['form', colour, 'M-9 -75Q8 -85 22 -76Q32 -70 44 -74L39 -56L44 -38Q32 -34 22 -40Q8 -48 -9 -38Z', { light: [3, -5] }],
  ['form', '#f2c75a', oval(-12, -78, 5), { edge: 2, light: [1, -1] }],
  ['form', 'stone', 'M-32 4Q-28 -11 -12 -11Q6 -11 12 4Q-10 10 -32 4', { light: [2, -3] }],
];

/** Standing stone with a keyhole. Its light shows whether somebody has struck it. */
const keystone = (light: Hex, core: Hex, shine: number): Part<MonsterRole> => [
  ['fill', `${light}@${shine}`, oval(0, -56, 58, 68)],
  ['slab', 'stone', [-40, 4, -34, -62, -22, -104, 2, -116, 24, -100, 34, -56, 40, 4, 4, 12]],
  ['line', 'ink', 9, 'M-14 -18L-9 -52A17 17 0 1 1 9 -52L14 -18Z'],
  ['fill', light, 'M-14 -18L-9 -52A17 17 0 1 1 9 -52L14 -18Z'],
  ['fill', core, 'M-7 -24L-4 -54A10 10 0 1 1 4 -54L7 -24Z'],
  ['line', 'ink', 6.4, 'M-27 -30L-22 -78M27 -32L22 -76M-12 -94L0 -100L12 -92'],
  ['line', light, 3.2, 'M-27 -30L-22 -78M27 -32L22 -76M-12 -94L0 -100L12 -92'],
  ['form', 'stone', 'M-46 8Q-40 -8 -26 -3Q-12 -8 0 0Q16 -8 28 -2Q42 -6 48 8Q0 20 -46 8', { light: [2, -3] }],
];

/** Things that players can gather. They have an ink outline, as they can be touched. */
export const GATHERABLES = {
  ore: [
    ['slab', 'stone', [-38, 2, -34, -24, -14, -42, 12, -38, 32, -20, 38, 4, 6, 10]],
    ['form', '#e0703c', 'M-20 -24L-12 -33L-3 -27L-6 -17L-17 -15Z', { edge: 2, light: [2, -2] }],
    ['form', '#e0703c', 'M8 -20L18 -25L25 -15L18 -7L8 -10Z', { edge: 2, light: [2, -2] }],
    ['form', '#e0703c', 'M-12 -6L-4 -11L3 -4L-3 2L-11 1Z', { edge: 2, light: [2, -2] }],
  ],
  herb: [
    ['form', '#8aa3ac', 'M0 2Q-30 -4 -38 -26Q-12 -26 0 2', { light: [2, -3] }],
    ['form', '#8aa3ac', 'M0 2Q30 -4 40 -24Q14 -28 0 2', { light: [2, -3] }],
    ['form', '#c4d6da', 'M0 2Q-22 -20 -18 -44Q2 -30 0 2', { light: [2, -3] }],
    ['form', '#c4d6da', 'M0 2Q24 -18 22 -42Q0 -30 0 2', { light: [2, -3] }],
    ['line', 'ink', 7, 'M0 0Q-2 -30 2 -50'],
    ['line', '#e4eeee', 3, 'M0 0Q-2 -30 2 -50'],
    [
      'form',
      'accent',
      oval(-10, -56, 9, 7, 30) + oval(14, -56, 9, 7, -30) + oval(2, -67, 7, 9) + oval(2, -47, 7, 8),
      { edge: 2, light: [2, -2] },
    ],
    ['form', '#ffe27a', oval(2, -56, 6), { edge: 1.8, light: [1, -1] }],
  ],
  chest: [
    ['form', '#a5673b', roundedBox(-36, -30, 72, 32, 4), { light: [3, -5] }],
    ['form', '#b97a48', 'M-38 -28Q-38 -54 -20 -54L20 -54Q38 -54 38 -28Z', { light: [3, -5] }],
    ['form', '#e8b552', 'M-28 -53L-18 -54L-18 2L-28 2Z', { edge: 1.8, light: [2, -1] }],
    ['form', '#e8b552', 'M18 -54L28 -53L28 2L18 2Z', { edge: 1.8, light: [2, -1] }],
    ['line', 'ink', 3, 'M-38 -28L38 -28'],
    ['form', '#fbe3a0', roundedBox(-8, -36, 16, 18, 4), { edge: 2, light: [2, -2] }],
    ['fill', 'ink', `${oval(0, -29, 3)}M-1.6 -28L1.6 -28L2.4 -21L-2.4 -21Z`],
  ],
  // Locked treasure chest.
  treasure: [
    ['form', '#5b3f8f', roundedBox(-44, -34, 88, 38, 5), { light: [3, -5] }],
    ['form', '#7a58b8', 'M-46 -32Q-46 -66 -24 -66L24 -66Q46 -66 46 -32Z', { light: [3, -5] }],
    ['form', '#f2c75a', 'M-34 -64L-22 -66L-22 4L-34 4Z', { edge: 1.8, light: [2, -1] }],
    ['form', '#f2c75a', 'M22 -66L34 -64L34 4L22 4Z', { edge: 1.8, light: [2, -1] }],
    ['line', 'ink', 3, 'M-46 -32L46 -32'],
    ['form', '#f2c75a', 'M-16 -62L-20 -84L-8 -74L0 -90L8 -74L20 -84L16 -62Z', { edge: 2, light: [2, -2] }],
    ['form', '#fbe3a0', roundedBox(-10, -42, 20, 22, 5), { edge: 2, light: [2, -2] }],
    ['fill', 'ink', `${oval(0, -34, 4)}M-2 -33L2 -33L3 -24L-3 -24Z`],
  ],
  // Firecrackers on a string, with a fuse.
  cracker: [
    ['line', 'ink', 6, 'M-2 -50Q10 -68 26 -62'],
    ['line', '#f3e2b8', 3, 'M-2 -50Q10 -68 26 -62'],
    ['fill', '#ffb04a@0.5', oval(28, -62, 9)],
    ['fill', '#fff3b8', oval(28, -62, 4)],
    ...[
      [-20, -12, -64],
      [18, -12, 60],
      [-16, -30, -42],
      [15, -31, 40],
      [0, -20, 4],
    ].flatMap(
      ([x, y, turn]): Part<MonsterRole> => [
        ['form', '#d8402f', oval(x!, y!, 8.6, 18, turn), { edge: 2.2, light: [2, -2] }],
        ['fill', '#f2c75a', oval(x!, y!, 7.4, 4, turn)],
      ],
    ),
  ],
  mushroom: [
    ['form', '#f4e6cc', 'M16 0Q18 -12 15 -22L27 -22Q25 -10 30 0Q23 5 16 0', { light: [3, -2] }],
    ['form', '#d9463c', 'M4 -20Q6 -40 22 -40Q38 -38 38 -20Q22 -14 4 -20', { light: [3, -4] }],
    ['form', '#f4e6cc', 'M-22 0Q-18 -18 -21 -36L-2 -36Q-4 -16 2 0Q-10 7 -22 0', { light: [4, -2] }],
    [
      'form',
      '#d9463c',
      'M-44 -34Q-42 -70 -12 -70Q18 -70 22 -34Q-10 -24 -44 -34',
      {
        light: [4, -6],
        on: [
          ['fill', '#fff8e4', oval(-24, -52, 6, 5) + oval(-4, -60, 7, 5) + oval(6, -44, 5, 4) + oval(-34, -38, 4, 3)],
        ],
      },
    ],
  ],
  crystal: [
    ['form', 'accent', 'M-8 2L-34 -10L-40 -32L-24 -28L-2 -4Z', { light: [5, 0] }],
    ['form', 'accent', 'M6 2L34 -6L42 -26L26 -26L4 -4Z', { light: [5, 0] }],
    ['form', 'accent', 'M-16 2L-18 -46L-4 -70L10 -50L12 2Z', { light: [7, 0] }],
    ['fill', 'accent+60', 'M-4 -66L-12 -44L-10 -8L-4 -40Z'],
    ['form', 'accent', 'M8 4L8 -28L18 -40L26 -26L22 4Z', { light: [4, 0] }],
    ['fill', 'accent+60', 'M18 -36L13 -26L14 -4L18 -24Z'],
    ['form', 'stone', 'M-30 4Q-20 -8 -8 -2Q4 -10 16 -2Q28 -6 34 4Q0 12 -30 4', { light: [2, -3] }],
  ],
  struck: keystone('#ffc23c', '#fffbe0', 0.4),
  lock: keystone('#5f8fe8', '#a8d4ff', 0.16),
  bai: flag('#fff3dc'),
  hong: flag('#df5b50'),
  lan: flag('#4f8bd8'),
} satisfies Record<string, Part<MonsterRole>>;

/** Size in game pixels of things that are as high as a character. */
const TALL_SIZE = { width: 96, height: 124 };
const isTall = (kind: keyof typeof GATHERABLES) => kind === 'lock' || kind === 'struck';

const still: Pair = [1, 1];

// biome-ignore format: a table, one key or row to a line
const MOVEMENTS: Record<string, Movement> = {
  idle: {
    bones: {
      thing: { size: [[0, still], [0.5, [1.02, 0.98]], [1, still]] },
      glint: { turn: [[0, 0], [0.3, 0], [0.6, 60, 'step'], [1, 0]],
        size: [[0, [0.1, 0.1]], [0.3, [0.1, 0.1], 'out'], [0.45, [0.7, 0.7]], [0.6, [0.1, 0.1]], [1, [0.1, 0.1]]] },
    },
  },
  appear: { bones: { thing: { size: [[0, [0.1, 0.1], 'out'], [0.22, [0.8, 1.35]], [0.36, [1.2, 0.8]],
    [0.5, still]] } } },
  die: { bones: { thing: { size: [[0, still, 'out'], [0.2, [1.2, 0.8], 'in'], [0.5, [0.3, 1.4]], [0.8, [0.01, 0.01]]] },
    glint: { size: [[0, [0.01, 0.01]]] } } },
};

export function gatherable(kind: keyof typeof GATHERABLES, name: string): Rig {
  const { palette } = coatOf(name);
  return withShadow({
    parts: { thing: (g) => paint(g, GATHERABLES[kind], palette), glint: SHAPES.star },
    bones: [{ name: 'root' }, { name: 'thing', parent: 'root' }, { name: 'glint', parent: 'thing', x: -14, y: 52 }],
    slots: [
      { name: 'thing', bone: 'thing', parts: ['thing'] },
      { name: 'glint', bone: 'glint', parts: ['glint'], glow: true },
    ],
    movements: MOVEMENTS,
    scale: [1, 1],
    size: isTall(kind) ? TALL_SIZE : { width: 84, height: 80 },
  });
}
