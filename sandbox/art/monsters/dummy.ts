import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Movement, Rig } from '../rig/rig.ts';
import { grounded } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import type { Action, Moves } from './movements.ts';
import type { MonsterRole } from './outlines.ts';

const STRAW = '#e6bd62';
const SACK = '#d9b98c';
const WOOD = '#8f5f3c';
const ROPE = '#7a4b38';
const RED = '#cf4b43';

type Drawing = Part<MonsterRole>;

const post: Drawing = [
  ['form', WOOD, 'M-6 2L-5 -60L6 -60L7 2Z', { light: [3, -2] }],
  ['form', 'stone', 'M-26 4Q-24 -9 -10 -8Q0 -14 11 -8Q24 -8 27 4Q0 11 -26 4', { light: [2, -3] }],
];

/** Straw that looks out of a sleeve. */
const tuft = (x: number, side: 1 | -1): Drawing[number] => [
  'form',
  STRAW,
  `M${x} -47L${x + side * 17} -51L${x + side * 11} -43L${x + side * 20} -39L${x + side * 10} -36L${x + side * 14} -28L${x} -33Z`,
  { edge: 2.2, light: [1, -2] },
];

const body: Drawing = [
  ['form', STRAW, 'M-19 -4L-23 12L-14 6L-10 16L-3 7L3 17L9 7L16 14L18 5L24 9L19 -4Z', { edge: 2.4, light: [2, -3] }],
  tuft(-42, -1),
  tuft(42, 1),
  ['form', SACK, 'M-46 -49Q0 -58 46 -49L45 -31Q0 -38 -45 -31Z', { light: [2, -4] }],
  ['line', ROPE, 3.4, 'M-39 -51L-38 -31M39 -51L38 -31'],
  [
    'form',
    SACK,
    'M-21 0C-31 -22 -28 -46 -17 -57Q0 -62 17 -57C28 -46 31 -22 21 0Q0 7 -21 0',
    {
      light: [4, -4],
      on: [
        ['fill', RED, oval(2, -30, 17, 18)],
        ['fill', '#fff3dc', oval(2, -30, 11.5, 12.5)],
        ['fill', RED, oval(2, -30, 6, 6.5)],
        ['line', ROPE, 4, 'M-24 -5Q0 2 24 -5'],
      ],
    },
  ],
];

const head: Drawing = [
  ['form', STRAW, 'M-10 -32L-15 -47L-6 -41L-3 -52L3 -42L11 -50L11 -38L18 -40L10 -30Z', { edge: 2.2, light: [1, -2] }],
  ['form', SACK, 'M-8 2C-26 -6 -24 -35 0 -36C24 -36 27 -6 9 2Q0 6 -8 2', { light: [4, -4] }],
  ['line', 'ink', 3.2, 'M-5 -23L3 -15M3 -23L-5 -15M10 -22L16 -15M16 -22L10 -15'],
  ['line', 'ink', 2.6, 'M-3 -7Q6 -3 14 -8M1 -9L1 -3M6 -8L7 -2M11 -9L12 -4'],
  ['line', ROPE, 4.4, 'M-10 2Q0 6 11 2'],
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

/** A man of straw on a post, with a target on his chest: he strikes nobody. */
export function dummy(name: string): Rig {
  const { palette } = coatOf(name);
  return grounded({
    parts: {
      post: (g) => paint(g, post, palette),
      body: (g) => paint(g, body, palette),
      head: (g) => paint(g, head, palette),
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
