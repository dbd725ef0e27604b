import { oval } from '../draw/outline.ts';
import type { Key, Movement, Pair, Rig } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import { limbPainters } from './creatures.ts';
import type { Drawing } from './great-features.ts';
import { evenSwing } from './movements.ts';

const FUR = '#e0785a';
const SPOTS = '#7e5596';
const GOLD = '#f0bc4c';
const TOOTH = '#fff8e8';

/** Round body with nails like those of a drum. It rolls round its middle, which is at 0, 0. */
const body: Drawing = [
  [
    'form',
    FUR,
    'M-69 10C-73 -36 -42 -60 2 -60C48 -60 76 -34 71 12C66 46 40 58 2 58C-38 58 -65 46 -69 10',
    {
      light: [9, -9],
      on: [
        ['line', GOLD, 5, 'M-60 -44Q-30 -8 -50 62'],
        [
          'fill',
          GOLD,
          [
            [-50, -28],
            [-43, -8],
            [-42, 14],
            [-45, 36],
          ]
            .map(([x, y]) => oval(x!, y!, 4.4))
            .join(''),
        ],
        ['fill', '#ffdcae', oval(28, 40, 42, 28)],
        ['fill', `${SPOTS}@0.85`, oval(-20, 6, 8, 9) + oval(-26, 30, 6, 6.6) + oval(-12, -12, 5, 5.6)],
        ['fill', '#f6b79a', oval(-6, -46, 22, 8, -16)],
      ],
    },
  ],
];

const horns: Drawing = [
  ['horn', -22, -48, 42, 11, -18],
  ['horn', 34, -46, 52, 13, 16],
];

const brows = (tilt: number, y = -25): Drawing[number] => [
  'line',
  'ink',
  6,
  `M0 ${y - tilt}L24 ${y + 1 + tilt}M36 ${y + 3 + tilt}L58 ${y - 3 - tilt}`,
];
const fangs = (y: number): Drawing[number] => [
  'fill',
  TOOTH,
  `M10 ${y}L19 ${y - 1}L16 ${y + 12}ZM42 ${y - 1}L51 ${y}L45 ${y + 12}Z`,
];

const awake: Drawing = [
  ['eye', 14, -10, 1.9],
  ['eye', 44, -10, 1.7],
  brows(3),
  ['fill', 'ink', 'M6 14Q30 10 56 14Q44 36 30 36Q14 36 6 14'],
  fangs(14),
];

/** Sleeping face with one eye slightly open. */
const dozing: Drawing = [
  ['line', 'ink', 4.6, 'M4 -8Q14 0 25 -8'],
  ['eye', 44, -7, 1],
  brows(-1),
  ['line', 'ink', 4, 'M18 18Q30 24 42 17'],
  ['fill', TOOTH, 'M20 19L27 21L24 28Z'],
];

const asleep: Drawing = [
  ['line', 'ink', 4.6, 'M4 -8Q14 0 25 -8M35 -8Q45 0 55 -8'],
  ['line', 'ink', 4, 'M18 20Q30 26 42 19'],
  ['fill', TOOTH, 'M20 21L27 23L24 30Z'],
  ['form', '#d8f0fa', oval(60, 8, 9, 10), { edge: 1.8, light: [2, -2] }],
];

const roaring: Drawing = [
  ['eye', 14, -18, 1.7],
  ['eye', 44, -18, 1.5],
  brows(5, -38),
  ['form', '#7a2438', 'M2 6Q30 -4 60 6Q62 50 31 52Q2 50 2 6', { edge: 3 }],
  ['fill', '#e8788a', oval(32, 44, 17, 9)],
  fangs(7),
  ['fill', TOOTH, 'M16 48L22 36L27 50ZM38 50L42 36L49 47Z'],
];

const foot: Drawing = [['form', '#b95f52', oval(3, -5, 21, 11), { light: [3, -4] }]];

const still: Pair = [1, 1];
const tucked: Movement['bones'] = {
  foot_n: { size: [[0, [0.01, 0.01]]] },
  foot_f: { size: [[0, [0.01, 0.01]]] },
};
const face = (part: string, ...more: Key<string>[]) => ({ face: { part: [[0, part], ...more] as Key<string>[] } });

/** Slow, deep breathing. */
const breath = (depth: number): Movement['bones'] => ({
  body: {
    size: [
      [0, still],
      [1.4, [1 + depth, 1 - depth]],
      [2.8, still],
    ],
  },
});

// biome-ignore format: a table, one key or row to a line
const movements: Rig['movements'] = {
  idle: { bones: { body: { size: [[0, still], [0.5, [1.04, 0.95]], [1, still]] } } },
  asleep: { bones: breath(0.05), slots: face('asleep') },
  // A monster that was chased off lies flat for a while.
  rest: { bones: { body: { size: [[0, [1.26, 0.62]], [1.6, [1.3, 0.57]], [3.2, [1.26, 0.62]]] } }, slots: face('asleep') },
  dozing: { bones: breath(0.04), slots: face('asleep', [0.9, 'dozing'], [2.1, 'asleep']) },
  roar: {
    bones: {
      body: { size: [[0, still, 'out'], [0.35, [1.12, 0.82], 'in'], [0.55, [0.94, 1.14]], [1.5, [0.96, 1.1]], [1.8, still],
        [2.8, [1.03, 0.96]], [3.4, still]] },
      roll: { turn: [[0, 0], [0.35, -6], [0.55, 12], ...evenSwing(0.9, (phase) => 12 + 2 * Math.sin(5 * phase)).map(([time, value]): Key<number> => [0.58 + time, value, 'even']),
        [1.8, 0], [3.4, 0]] },
    },
    slots: face('awake', [0.45, 'roaring'], [1.7, 'awake']),
  },
  // The monster rolls instead of walking.
  walk: { bones: { ...tucked,
    roll: { turn: [[0, 0, 'even'], [0.2, -90, 'even'], [0.4, -180, 'even'], [0.6, -270, 'even'], [0.8, -360, 'even']] },
    all: { move: [[0, [0, 0]], [0.2, [0, 7]], [0.4, [0, 0]], [0.6, [0, 7]], [0.8, [0, 0]]] },
  } },
  attack: { bones: {
    all: { move: [[0, [0, 0], 'out'], [0.16, [-14, 0], 'in'], [0.27, [44, 10], 'out'], [0.5, [0, 0]]] },
    roll: { turn: [[0, 0], [0.16, 12], [0.27, -22], [0.5, 0]] },
    body: { size: [[0, still], [0.16, [1.12, 0.84], 'in'], [0.27, [0.94, 1.1]], [0.5, still]] },
  }, slots: face('awake', [0.16, 'roaring'], [0.4, 'awake']) },
  attack01: { bones: { ...tucked, roll: { turn: [[0, 0, 'even'], [0.125, -90, 'even'], [0.25, -180, 'even'], [0.375, -270, 'even'], [0.5, -360, 'even']] } } },
  skill: { bones: {
    body: { size: [[0, still, 'out'], [0.5, [1.22, 0.74]]] },
    roll: { turn: [[0, 0], [0.5, 8]] },
  } },
  skill1: { bones: {
    body: { size: evenSwing(0.5, (phase): Pair => [1.22 + 0.03 * Math.cos(2 * phase), 0.74 - 0.03 * Math.cos(2 * phase)]) },
    roll: { turn: [[0, 8]] },
  } },
  // The monster drops with all its weight.
  skill3: { bones: {
    all: { move: [[0, [0, 90], 'in'], [0.12, [0, 0]]] },
    body: { size: [[0, [0.88, 1.16], 'in'], [0.14, [1.4, 0.6], 'out'], [0.3, [0.92, 1.1]], [0.5, still]] },
  }, slots: face('roaring', [0.34, 'awake']) },
  appear: { bones: { all: { size: [[0, [0.2, 0.2], 'out'], [0.4, [1.12, 0.9]], [0.6, still]] } } },
  die: { bones: {
    roll: { turn: [[0, 0, 'out'], [0.3, 24, 'in'], [0.6, -14], [0.8, -10]] },
    body: { size: [[0, still], [0.3, [0.92, 1.12], 'in'], [0.55, [1.34, 0.52], 'out'], [0.8, [1.28, 0.58]]] },
  }, slots: face('awake', [0.4, 'asleep']) },
};

/** Monster as large as a house. It sleeps until players have fed it so much that it wakes up angry. */
export function nian(name: string): Rig {
  const { near } = limbPainters(coatOf(name).palette);
  return withShadow({
    parts: {
      body: near(body),
      horns: near(horns),
      foot: near(foot),
      awake: near(awake),
      dozing: near(dozing),
      asleep: near(asleep),
      roaring: near(roaring),
    },
    coarse: { body: 0.75, horns: 0.75, foot: 0.75, awake: 0.75, dozing: 0.75, asleep: 0.75, roaring: 0.75 },
    bones: [
      { name: 'root' },
      { name: 'all', parent: 'root' },
      { name: 'foot_f', parent: 'all', x: 34 },
      { name: 'body', parent: 'all', y: 4 },
      { name: 'roll', parent: 'body', y: 56 },
      { name: 'foot_n', parent: 'all', x: -26, y: -3 },
    ],
    slots: [
      { name: 'foot_f', bone: 'foot_f', parts: ['foot'] },
      { name: 'horns', bone: 'roll', parts: ['horns'] },
      { name: 'body', bone: 'roll', parts: ['body'] },
      { name: 'face', bone: 'roll', parts: ['awake', 'dozing', 'asleep', 'roaring'] },
      { name: 'foot_n', bone: 'foot_n', parts: ['foot'] },
    ],
    movements,
    scale: [2.7, 2.7],
    size: { width: 340, height: 380 },
    portrait: { x: 16, y: 66, side: 142 },
  });
}
