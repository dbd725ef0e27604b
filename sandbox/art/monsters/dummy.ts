import type { Hex } from '../draw/colour.ts';
import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { wordIn } from '../draw/tables.ts';
import type { Movement, Rig } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import type { Action, Moves } from './movements.ts';
import type { MonsterRole } from './outlines.ts';

const WOOD = '#8f5f3c';
const ROPE = '#7a4b38';
const RED = '#cf4b43';

type Drawing = Part<MonsterRole>;

/** Material of a training dummy. */
interface DummyMaterial {
  skin: Hex;
  /** Stuffing that looks out of the sleeves. */
  stuffing: Hex;
  tuft: (x: number, side: 1 | -1) => string;
  hem: string;
  hair: string;
  rope: Hex;
  /** Decorations on the chest, round the target, and on the head. */
  trim?: Drawing;
  brow?: Drawing;
}

const straw: DummyMaterial = {
  skin: '#d9b98c',
  stuffing: '#e6bd62',
  tuft: (x, side) =>
    `M${x} -47L${x + side * 17} -51L${x + side * 11} -43L${x + side * 20} -39L${x + side * 10} -36L${x + side * 14} -28L${x} -33Z`,
  hem: 'M-19 -4L-23 12L-14 6L-10 16L-3 7L3 17L9 7L16 14L18 5L24 9L19 -4Z',
  hair: 'M-10 -32L-15 -47L-6 -41L-3 -52L3 -42L11 -50L11 -38L18 -40L10 -30Z',
  rope: ROPE,
};

const rivets = (spots: readonly (readonly [number, number])[]): Drawing[number] => [
  'fill',
  '#dfe5f0',
  spots.map(([x, y]) => oval(x, y, 2.4)).join(''),
];

const DUMMY_MATERIALS = {
  straw,
  iron: {
    skin: '#8f9ab4',
    stuffing: '#5d6480',
    tuft: (x, side) => `M${x} -48L${x + side * 11} -47L${x + side * 22} -40L${x + side * 11} -33L${x} -32Z`,
    hem: 'M-20 -4L-21 12L-7 14L-6 8H6L7 14L21 12L20 -4Z',
    hair: 'M-22 -22Q-24 -46 0 -47Q24 -46 23 -22L0 -27Z',
    rope: '#4c4658',
    trim: [
      rivets([-15, -10, 10, 15].map((x, i) => [x, i % 3 ? -54 : -50])),
      rivets([
        [-22, -14],
        [24, -14],
      ]),
    ],
    brow: [
      ['form', '#a9b4c8', 'M-23 -25Q-24 -48 0 -49Q24 -48 23 -25Q0 -34 -23 -25', { edge: 2.4, light: [4, -3] }],
      ['form', '#c8584a', 'M-4 -46Q-6 -64 -24 -60Q-18 -50 -8 -45Z', { edge: 2.2, light: [1, -2] }],
      rivets([
        [-16, -31],
        [-4, -34],
        [9, -34],
        [18, -31],
      ]),
    ],
  },
  glass: {
    skin: '#b4e0f6',
    stuffing: '#7cc0ec',
    tuft: (x, side) =>
      `M${x} -49L${x + side * 21} -56L${x + side * 10} -42L${x + side * 24} -38L${x + side * 9} -35L${x + side * 12} -24L${x} -32Z`,
    hem: 'M-20 -4L-18 18L-9 4L-3 22L5 5L13 17L20 -4Z',
    hair: 'M-14 -30L-20 -50L-7 -40L-1 -62L6 -40L18 -52L14 -29Z',
    rope: '#5f8fc0',
    trim: [
      ['line', 'white@0.9', 4, 'M-20 -18Q-24 -38 -15 -50M-14 -12L-15 -18'],
      ['line', '#5f9fd0', 1.8, 'M24 -44L15 -38L19 -30'],
    ],
    brow: [['line', 'white@0.9', 3.4, 'M-13 -12Q-16 -24 -7 -30']],
  },
  feather: {
    skin: '#f4eee2',
    stuffing: '#ffffff',
    tuft: (x, side) =>
      `M${x} -49Q${x + side * 18} -62 ${x + side * 28} -48Q${x + side * 20} -46 ${x + side * 16} -43Q${x + side * 28} -42 ${x + side * 28} -32Q${x + side * 12} -24 ${x} -32Z`,
    hem: 'M-20 -4Q-30 10 -18 20Q-12 12 -10 6Q-10 20 1 24Q8 14 7 6Q14 18 22 16Q28 4 20 -4Z',
    hair: 'M-10 -30Q-30 -38 -24 -54Q-12 -50 -5 -40Q-8 -60 8 -66Q12 -50 6 -38Q16 -50 26 -44Q22 -32 10 -29Z',
    rope: '#c88a9c',
    trim: [['line', '#c9b8c4', 2, 'M-24 -16q4 5 8 0M-25 -26q4 5 7 0M20 -14q4 5 7 0M-8 -7q4 4 8 0']],
    brow: [['line', '#c9b8c4', 1.8, 'M-19 -48Q-10 -42 -6 -34M5 -58Q4 -46 2 -38M20 -41Q12 -38 8 -33']],
  },
} satisfies Record<string, DummyMaterial>;

const post: Drawing = [
  ['form', WOOD, 'M-6 2L-5 -60L6 -60L7 2Z', { light: [3, -2] }],
  ['form', 'stone', 'M-26 4Q-24 -9 -10 -8Q0 -14 11 -8Q24 -8 27 4Q0 11 -26 4', { light: [2, -3] }],
];

const body = ({ skin, stuffing, tuft, hem, rope, trim = [] }: DummyMaterial): Drawing => [
  ['form', stuffing, hem, { edge: 2.4, light: [2, -3] }],
  ...([-1, 1] as const).map((side): Drawing[number] => [
    'form',
    stuffing,
    tuft(side * 42, side),
    { edge: 2.2, light: [1, -2] },
  ]),
  ['form', skin, 'M-46 -49Q0 -58 46 -49L45 -31Q0 -38 -45 -31Z', { light: [2, -4] }],
  ['line', rope, 3.4, 'M-39 -51L-38 -31M39 -51L38 -31'],
  [
    'form',
    skin,
    'M-21 0C-31 -22 -28 -46 -17 -57Q0 -62 17 -57C28 -46 31 -22 21 0Q0 7 -21 0',
    {
      light: [4, -4],
      on: [
        ['fill', RED, oval(2, -30, 17, 18)],
        ['fill', '#fff3dc', oval(2, -30, 11.5, 12.5)],
        ['fill', RED, oval(2, -30, 6, 6.5)],
        ['line', rope, 4, 'M-24 -5Q0 2 24 -5'],
        ...trim,
      ],
    },
  ],
];

const head = ({ skin, stuffing, hair, rope, brow = [] }: DummyMaterial): Drawing => [
  ['form', stuffing, hair, { edge: 2.2, light: [1, -2] }],
  ['form', skin, 'M-8 2C-26 -6 -24 -35 0 -36C24 -36 27 -6 9 2Q0 6 -8 2', { light: [4, -4] }],
  ['line', 'ink', 3.2, 'M-5 -23L3 -15M3 -23L-5 -15M10 -22L16 -15M16 -22L10 -15'],
  ['line', 'ink', 2.6, 'M-3 -7Q6 -3 14 -8M1 -9L1 -3M6 -8L7 -2M11 -9L12 -4'],
  ['line', rope, 4.4, 'M-10 2Q0 6 11 2'],
  ...brow,
];

// biome-ignore format: a table, one key or row to a line
const sway: Movement = { bones: {
  body: { turn: [[0, -1.5], [1, 1.5], [2, -1.5]] },
  head: { turn: [[0, 2], [1, -3], [2, 2]] },
} };

// biome-ignore format: a table, one key or row to a line
const wobble: Movement = { bones: {
  body: { turn: [[0, 0, 'out'], [0.1, 13], [0.24, -8], [0.38, 4], [0.5, 0]] },
  head: { turn: [[0, 0, 'out'], [0.14, 18], [0.28, -12], [0.42, 5], [0.5, 0]] },
} };

const actions: readonly Action[] = ['walk', 'attack', 'attack01', 'skill', 'skill1', 'skill3'];

// biome-ignore format: a table, one key or row to a line
const moves: Moves = {
  ...(Object.fromEntries(actions.map((action) => [action, sway])) as Moves),
  idle: sway,
  appear: wobble,
  die: { bones: { body: { turn: [[0, 0, 'in'], [0.5, -84, 'out'], [0.6, -78], [0.8, -82]] } } },
};

/** Training dummy of straw or something harder, with a target on its chest. It stands on a post and never attacks. */
export function dummy(name: string): Rig {
  const { palette } = coatOf(name);
  const stuff: DummyMaterial = DUMMY_MATERIALS[wordIn(name, DUMMY_MATERIALS) ?? 'straw'];
  return withShadow({
    parts: {
      post: (g) => paint(g, post, palette),
      body: (g) => paint(g, body(stuff), palette),
      head: (g) => paint(g, head(stuff), palette),
    },
    bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: 40 }, { name: 'head', parent: 'body', y: 58 }],
    slots: [
      { name: 'post', bone: 'root', parts: ['post'] },
      { name: 'body', bone: 'body', parts: ['body'] },
      { name: 'head', bone: 'head', parts: ['head'] },
    ],
    movements: moves,
    scale: [1, 1],
    size: { width: 84, height: 146 },
  });
}
