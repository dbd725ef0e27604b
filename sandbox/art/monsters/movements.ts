import type { Pose, PoseKeys } from '../figures/poses.ts';
import type { Ease, Keys, Movement, Pair, Track } from '../rig/rig.ts';

/**
 * Actions of every monster. `attack` and `attack01` are simple attacks. A greater one begins with `skill`, is held in
 * `skill1` for as long as it takes, and hits in `skill3`.
 */
export type Action = 'idle' | 'walk' | 'attack' | 'attack01' | 'skill' | 'skill1' | 'skill3' | 'appear' | 'die';
export type Moves = Readonly<Record<Action, Movement>>;

/** Keyframes of a value that swings evenly. They are many and have no easing, or the value would halt at each one. */
export function evenSwing<Value>(seconds: number, value: (phase: number) => Value): Keys<Value> {
  const STEPS = 12;
  return Array.from({ length: STEPS + 1 }, (_, i) => [(i / STEPS) * seconds, value((i / STEPS) * 2 * Math.PI), 'even']);
}

/** Size of a hopper that holds its breath. */
const SWOLLEN: Pair = [1.25, 1.15];

const popUp: Keys<Pair> = [
  [0, [0.1, 0.1], 'out'],
  [0.22, [0.8, 1.35]],
  [0.36, [1.2, 0.8]],
  [0.5, [1, 1]],
];

// biome-ignore format: a table, one key or row to a line
export const HOPPER_MOVES: Moves = {
  idle: { bones: {
    body: { size: [[0, [1, 1]], [0.45, [1.05, 0.93]], [0.9, [1, 1]]] },
    top: { turn: [[0, -4], [0.45, 5], [0.9, -4]] },
  } },
  walk: { bones: {
    all: { move: [[0, [0, 0], 'out'], [0.32, [0, 26], 'in'], [0.64, [0, 0]], [0.8, [0, 0]]] },
    body: { size: [[0, [1.12, 0.84], 'out'], [0.12, [0.9, 1.15]], [0.34, [1, 1]], [0.57, [0.93, 1.1], 'in'],
      [0.68, [1.16, 0.8], 'out'], [0.8, [1.12, 0.84]]] },
    top: { turn: [[0, 8], [0.32, -14], [0.68, 16], [0.8, 8]] },
    foot_n: { turn: [[0, 0], [0.32, -30], [0.64, 0]] },
    foot_f: { turn: [[0, 0], [0.32, -30], [0.64, 0]] },
  } },
  attack: { bones: {
    all: { move: [[0, [0, 0], 'out'], [0.16, [-12, 0], 'in'], [0.27, [38, 14], 'out'], [0.36, [30, 0]], [0.5, [0, 0]]],
      turn: [[0, 0], [0.16, 8], [0.27, -16], [0.5, 0]] },
    body: { size: [[0, [1, 1]], [0.16, [1.18, 0.78], 'in'], [0.27, [0.92, 1.14]], [0.36, [1.1, 0.9]], [0.5, [1, 1]]] },
  } },
  attack01: { bones: {
    all: { move: [[0, [0, 0], 'out'], [0.2, [10, 62], 'in'], [0.3, [18, 0], 'out'], [0.5, [0, 0]]] },
    body: { size: [[0, [1.15, 0.8], 'out'], [0.1, [0.86, 1.2]], [0.27, [0.9, 1.16]], [0.31, [1.45, 0.55], 'out'],
      [0.5, [1, 1]]] },
    top: { turn: [[0, 0], [0.2, -16], [0.31, 24], [0.5, 0]] },
  } },
  skill: { bones: {
    body: { size: [[0, [1, 1], 'out'], [0.12, [1.16, 0.8]], [0.5, SWOLLEN]] },
    top: { turn: [[0, 0], [0.12, 12], [0.5, -8]] },
  } },
  skill1: { bones: {
    body: { size: evenSwing(0.5, (phase): Pair => [1.2 + 0.05 * Math.cos(2 * phase), 1.2 - 0.05 * Math.cos(2 * phase)]) },
    top: { turn: evenSwing(0.5, (phase) => -8 + 9 * Math.sin(2 * phase)) },
  } },
  skill3: { bones: {
    all: { move: [[0, [0, 0], 'in'], [0.12, [26, 4], 'out'], [0.3, [-8, 0]], [0.5, [0, 0]]] },
    body: { size: [[0, SWOLLEN, 'in'], [0.12, [1.5, 0.62], 'out'], [0.26, [0.84, 1.18]], [0.4, [1.06, 0.95]],
      [0.5, [1, 1]]] },
    top: { turn: [[0, -8], [0.12, 34, 'out'], [0.5, 0]] },
  } },
  appear: { bones: { all: { size: popUp } } },
  die: { bones: {
    all: { turn: [[0, 0, 'out'], [0.2, 18], [0.4, 0]] },
    body: { size: [[0, [1, 1]], [0.2, [0.85, 1.2], 'in'], [0.45, [1.4, 0.34], 'out'], [0.55, [1.3, 0.42]],
      [0.8, [1.36, 0.36]]] },
    top: { turn: [[0, 0], [0.45, 50], [0.8, 60]] },
  } },
};

type Legs = readonly (readonly [
  time: number,
  frontThigh: number,
  hindThigh: number,
  frontShin: number,
  hindShin: number,
  ease?: Ease,
])[];

function legs(keys: Legs): Record<string, Track> {
  const turn = (joint: 1 | 2 | 3 | 4): Track => ({ turn: keys.map((key) => [key[0], key[joint], key[5]]) });
  return {
    front_n: turn(1),
    front_f: turn(1),
    hind_n: turn(2),
    hind_f: turn(2),
    front_n2: turn(3),
    front_f2: turn(3),
    hind_n2: turn(4),
    hind_f2: turn(4),
  };
}

/** Steps of a beast: one foot after the other, hind before front on each side. A leg folds while it comes forward. */
function stride(seconds: number): Record<string, Track> {
  const order = { hind_n: 0, front_n: 0.25, hind_f: 0.5, front_f: 0.75 };
  return Object.fromEntries(
    Object.entries(order).flatMap(([leg, start]) => {
      const at = (phase: number) => phase - start * 2 * Math.PI;
      return [
        [leg, { turn: evenSwing(seconds, (phase) => 27 * Math.cos(at(phase))) }],
        [`${leg}2`, { turn: evenSwing(seconds, (phase) => -4 - 52 * Math.max(0, -Math.sin(at(phase)))) }],
      ];
    }),
  );
}

/** Walk of a beast. Monsters stroll, mounts trot. */
export const beastWalk = (seconds: number): Movement => ({
  bones: {
    body: {
      move: evenSwing(seconds, (phase): Pair => [0, 1.8 * Math.cos(2 * phase)]),
      turn: evenSwing(seconds, (phase) => 1.5 * Math.sin(2 * phase)),
    },
    rump: { turn: evenSwing(seconds, (phase) => 7 * Math.sin(2 * phase + 0.6)) },
    chest: { turn: evenSwing(seconds, (phase) => -7 * Math.sin(2 * phase)) },
    head: { turn: evenSwing(seconds, (phase) => 8 * Math.sin(2 * phase - 0.5)) },
    tail: { turn: evenSwing(seconds, (phase) => 14 * Math.cos(phase)) },
    ...stride(seconds),
  },
});

// biome-ignore format: a table, one key or row to a line
export const BEAST_MOVES: Moves = {
  idle: { bones: {
    body: { move: [[0, [0, 0]], [0.5, [0, -1.6]], [1, [0, 0]]] },
    chest: { turn: [[0, 0], [0.5, -2], [1, 0]] },
    head: { turn: [[0, 0], [0.5, -4], [1, 0]] },
    tail: { turn: [[0, -8], [0.5, 10], [1, -8]] },
    ...legs([[0, 2, -2, -2, 2], [0.5, 6, 2, -10, -6], [1, 2, -2, -2, 2]]),
  } },
  walk: beastWalk(0.8),
  attack: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.16, [-14, -7], 'in'], [0.26, [30, 8], 'out'], [0.36, [24, -3]],
      [0.5, [0, 0]]], turn: [[0, 0], [0.16, 10, 'in'], [0.26, 6, 'out'], [0.36, -6], [0.5, 0]] },
    rump: { turn: [[0, 0], [0.16, -12, 'in'], [0.26, 8, 'out'], [0.5, 0]] },
    chest: { turn: [[0, 0], [0.16, 10, 'in'], [0.26, -8, 'out'], [0.5, 0]] },
    head: { turn: [[0, 0], [0.16, 20, 'in'], [0.26, -18, 'out'], [0.36, -8], [0.5, 0]] },
    tail: { turn: [[0, 0], [0.2, -40], [0.5, 0]] },
    ...legs([[0, 2, -2, -2, 2], [0.16, 26, 26, -40, -34, 'in'], [0.26, 56, -46, -30, -6, 'out'],
      [0.36, 10, -30, -10, 6], [0.5, 2, -2, -2, 2]]),
  } },
  attack01: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.18, [-4, 9], 'in'], [0.28, [14, -6], 'out'], [0.5, [0, 0]]],
      turn: [[0, 0, 'out'], [0.18, 30, 'in'], [0.28, -6, 'out'], [0.5, 0]] },
    rump: { turn: [[0, 0], [0.18, -16, 'in'], [0.28, 4], [0.5, 0]] },
    chest: { turn: [[0, 0], [0.18, 8, 'in'], [0.28, -4], [0.5, 0]] },
    head: { turn: [[0, 0], [0.18, -24, 'in'], [0.28, -8], [0.5, 0]] },
    tail: { turn: [[0, 0], [0.18, -30], [0.3, 24], [0.5, 0]] },
    ...legs([[0, 2, -2, -2, 2], [0.18, 62, -24, -70, -12, 'in'], [0.28, 22, 4, -6, 2, 'out'], [0.5, 2, -2, -2, 2]]),
  } },
  skill: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.14, [0, -9]], [0.5, [0, 0]]] },
    rump: { turn: [[0, 0], [0.5, -5]] },
    chest: { turn: [[0, 0], [0.14, -10], [0.5, 10]] },
    head: { turn: [[0, 0, 'out'], [0.14, -26], [0.5, 44]] },
    tail: { turn: [[0, 0], [0.5, -34]] },
    ...legs([[0, 2, -2, -2, 2], [0.14, 24, 20, -40, -36], [0.5, 2, -2, -2, 2]]),
  } },
  skill1: { bones: {
    body: { move: evenSwing(0.5, (phase): Pair => [0, 0.8 * Math.sin(3 * phase)]) },
    rump: { turn: [[0, -5]] },
    chest: { turn: evenSwing(0.5, (phase) => 10 + 2 * Math.sin(phase)) },
    head: { turn: evenSwing(0.5, (phase) => 44 + 4 * Math.sin(3 * phase)) },
    tail: { turn: evenSwing(0.5, (phase) => -34 + 8 * Math.sin(phase)) },
    ...legs([[0, 2, -2, -2, 2]]),
  } },
  skill3: { bones: {
    body: { move: [[0, [0, 0], 'in'], [0.14, [34, -4], 'out'], [0.32, [26, -4]], [0.5, [0, 0]]],
      turn: [[0, 0], [0.14, -8, 'out'], [0.5, 0]] },
    rump: { turn: [[0, -5, 'in'], [0.14, 10, 'out'], [0.5, 0]] },
    chest: { turn: [[0, 10, 'in'], [0.14, -12, 'out'], [0.5, 0]] },
    head: { turn: [[0, 44, 'in'], [0.14, -36, 'out'], [0.32, -26], [0.5, 0]] },
    tail: { turn: [[0, -34], [0.14, 26], [0.5, 0]] },
    ...legs([[0, 2, -2, -2, 2, 'in'], [0.14, 44, -44, -24, -4, 'out'], [0.32, 16, -26, -12, 4], [0.5, 2, -2, -2, 2]]),
  } },
  appear: { bones: {
    body: { size: [[0, [0.2, 0.2], 'out'], [0.25, [0.86, 1.22]], [0.38, [1.12, 0.9]], [0.5, [1, 1]]],
      move: [[0, [0, -40], 'out'], [0.25, [0, 11]], [0.38, [0, -5]], [0.5, [0, 0]]] },
    head: { turn: [[0, -30], [0.25, 30], [0.5, 0]] },
  } },
  die: { bones: {
    body: { move: [[0, [0, 0]], [0.16, [0, 4], 'in'], [0.46, [0, -34], 'out'], [0.54, [0, -31]], [0.62, [0, -34]],
      [0.8, [0, -34]]], turn: [[0, 0, 'out'], [0.16, 14, 'in'], [0.5, 0]] },
    rump: { turn: [[0, 0], [0.5, 6], [0.8, 6]] },
    chest: { turn: [[0, 0], [0.16, 10], [0.5, -6], [0.8, -6]] },
    head: { turn: [[0, 0], [0.16, 30, 'in'], [0.5, -28], [0.8, -32]] },
    tail: { turn: [[0, 0], [0.5, 30], [0.8, 36]] },
    ...legs([[0, 0, 0, 0, 0], [0.16, 10, -10, -20, -10, 'in'], [0.46, 78, -80, -8, 14], [0.8, 82, -84, -6, 12]]),
  } },
};

function wingBeat(seconds: number, times: number): Record<string, Track> {
  const keys = <Value>(up: Value, down: Value): Keys<Value> =>
    Array.from({ length: times * 2 + 1 }, (_, i) => [(i * seconds) / (times * 2), i % 2 ? down : up]);
  return {
    wing_n: { turn: keys(26, -34), size: keys<Pair>([1, 1], [1, 0.62]) },
    wing_f: { turn: keys(-21, 24), size: keys<Pair>([1, 1], [1, 0.62]) },
  };
}

// biome-ignore format: a table, one key or row to a line
export const WINGED_MOVES: Moves & Record<'take_off' | 'landing', Movement> = {
  idle: { bones: {
    body: { move: [[0, [0, 0]], [0.4, [0, 7]], [0.8, [0, 0]]] },
    tail: { turn: [[0, 6], [0.4, -8], [0.8, 6]] },
    ...wingBeat(0.8, 2),
  } },
  walk: { bones: {
    body: { move: [[0, [0, 0]], [0.2, [0, 8]], [0.4, [0, 0]], [0.6, [0, 8]], [0.8, [0, 0]]], turn: [[0, -12]] },
    tail: { turn: [[0, 14], [0.4, 4], [0.8, 14]] },
    ...wingBeat(0.8, 3),
  } },
  attack: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.17, [-18, 24], 'in'], [0.28, [40, -22], 'out'], [0.36, [32, -14]],
      [0.5, [0, 0]]], turn: [[0, 0], [0.17, 20, 'in'], [0.28, -36], [0.5, 0]] },
    ...wingBeat(0.5, 1),
  } },
  attack01: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.2, [-10, 14]], [0.3, [-26, 8], 'out'], [0.5, [0, 0]]],
      turn: [[0, 0, 'out'], [0.2, 34, 'in'], [0.3, 10], [0.5, 0]] },
    tail: { turn: [[0, 0], [0.3, 26], [0.5, 0]] },
    wing_n: { turn: [[0, 0, 'out'], [0.2, 58, 'in'], [0.3, -62, 'out'], [0.5, 0]] },
    wing_f: { turn: [[0, 0, 'out'], [0.2, -50, 'in'], [0.3, 52, 'out'], [0.5, 0]] },
  } },
  skill: { bones: { body: { move: [[0, [0, 0], 'out'], [0.5, [0, 30]]], turn: [[0, 0], [0.5, 16]] }, ...wingBeat(0.5, 2) } },
  skill1: { bones: {
    body: { move: evenSwing(0.5, (phase): Pair => [0, 30 + 2 * Math.sin(2 * phase)]), turn: [[0, 16]] },
    ...wingBeat(0.5, 3),
  } },
  skill3: { bones: {
    body: { move: [[0, [0, 30], 'in'], [0.18, [46, -18], 'out'], [0.3, [30, 10]], [0.5, [0, 0]]],
      turn: [[0, 16, 'in'], [0.18, -44, 'out'], [0.5, 0]] },
    ...wingBeat(0.5, 1),
  } },
  appear: { bones: {
    all: { size: [[0, [0.1, 0.1], 'out'], [0.3, [1.16, 1.16]], [0.5, [1, 1]]],
      move: [[0, [0, 60], 'out'], [0.4, [0, 0]]] },
    ...wingBeat(0.5, 2),
  } },
  die: { bones: {
    body: { move: [[0, [0, 0], 'out'], [0.14, [-6, 12], 'in'], [0.44, [-10, -44], 'out'], [0.52, [-10, -36], 'in'],
      [0.6, [-10, -44]], [0.8, [-10, -44]]], turn: [[0, 0], [0.44, 150], [0.8, 172]] },
    wing_n: { turn: [[0, 0], [0.44, -50], [0.8, -60]] },
    wing_f: { turn: [[0, 0], [0.44, 30], [0.8, 40]] },
  } },
  take_off: { bones: { body: { move: [[0, [0, -40], 'in'], [0.5, [0, 0]]] }, ...wingBeat(0.5, 3) } },
  landing: { bones: { body: { move: [[0, [0, 0], 'out'], [0.5, [0, -40]]] }, ...wingBeat(0.5, 2) } },
};

const RAISED = { nearArm: [62, 10], farArm: [66, 10] } as const;

/** Pose of a roaring boss: arms wide, head back. */
const ROAR: Partial<Pose> = { nearArm: [-120, -24], farArm: [140, 28], spine: [12, 12], hip: [0, 2] };

/** Slow and heavy poses of bosses, for the bones of a figure. */
// biome-ignore format: a table, one key or row to a line
export const BOSS_POSES = {
  idle: [
    [0, {}],
    [0.5, { hip: [0, -4], spine: [-5, 5], nearArm: [-3, 18], farArm: [13, 20] }],
    [1, {}],
  ],
  walk: [
    [0, { nearLeg: [20, -4], farLeg: [-18, -8], nearArm: [-24, 18], farArm: [26, 20], spine: [-8, 4], hip: [0, -3] }],
    [0.25, { nearLeg: [2, -2], farLeg: [12, -34], spine: [-5, 4], hip: [0, 4] }],
    [0.5, { nearLeg: [-18, -8], farLeg: [20, -4], nearArm: [18, 22], farArm: [-16, 18], spine: [-8, 4], hip: [0, -3] }],
    [0.75, { nearLeg: [12, -34], farLeg: [2, -2], spine: [-5, 4], hip: [0, 4] }],
    [1, { nearLeg: [20, -4], farLeg: [-18, -8], nearArm: [-24, 18], farArm: [26, 20], spine: [-8, 4], hip: [0, -3] }],
  ],
  attack: [
    [0, {}, 'out'],
    [0.3, { nearArm: [-168, -20], farArm: [-196, -16], spine: [14, -10], hip: [-10, 4] }, 'in'],
    [
      0.42,
      { nearArm: [46, 14], farArm: [40, 22], spine: [-26, 18], hip: [14, -16], nearLeg: [-10, 0], farLeg: [16, -20] },
      'out',
    ],
    [
      0.6,
      { nearArm: [42, 16], farArm: [36, 24], spine: [-24, 16], hip: [14, -14], nearLeg: [-10, 0], farLeg: [16, -20] },
    ],
    [0.9, {}],
  ],
  attack01: [
    [0, {}, 'out'],
    [0.3, { nearArm: [-130, -40], farArm: [30, 30], spine: [12, -8], hip: [-8, 0] }, 'in'],
    [0.42, { nearArm: [84, 6], farArm: [-30, 20], spine: [-20, 14], hip: [16, -8], farLeg: [18, -20] }, 'out'],
    [0.6, { nearArm: [78, 8], farArm: [-26, 20], spine: [-18, 12], hip: [16, -8], farLeg: [18, -20] }],
    [0.9, {}],
  ],
  skill: [
    [0, {}, 'out'],
    [0.25, { nearArm: [20, 40], farArm: [40, 40], spine: [-16, 10], hip: [0, -14], nearLeg: [16, -30], farLeg: [20, -34] }],
    [0.9, ROAR],
  ],
  skill1: [
    [0, ROAR],
    [0.25, { ...ROAR, nearArm: [-126, -30], farArm: [146, 34], spine: [14, 14] }],
    [0.5, ROAR],
  ],
  skill3: [
    [0, ROAR, 'in'],
    [0.2, { nearArm: [30, 20], farArm: [50, 20], spine: [-24, 14], hip: [10, -20], nearLeg: [20, -36], farLeg: [24, -40] },
      'out'],
    [0.5, { nearArm: [26, 22], farArm: [46, 22], spine: [-20, 12], hip: [10, -16], nearLeg: [16, -30], farLeg: [20, -34] }],
    [0.9, {}],
  ],
  appear: [
    [0, { body: [0, 0, 0, 1.15, 0.04] }, 'out'],
    [0.55, { body: [0, 0, 0, 0.95, 1.08], nearArm: [-60, 20], farArm: [70, 20] }],
    [0.75, { body: [0, 0, 0, 1.05, 0.94] }],
    [1, {}],
  ],
  die: [
    [0, {}, 'out'],
    [0.25, { spine: [14, 16], nearArm: [50, 30], farArm: [60, 30] }, 'in'],
    [0.7, { ...RAISED, spine: [-40, -24], hip: [4, -26], nearLeg: [46, -84], farLeg: [56, -92] }, 'out'],
    [0.8, { ...RAISED, spine: [-37, -20], hip: [4, -24], nearLeg: [50, -80], farLeg: [60, -90] }],
    [1, { ...RAISED, spine: [-40, -26], hip: [4, -26], nearLeg: [46, -84], farLeg: [56, -92] }],
  ],
} satisfies Record<Action, PoseKeys>;
