import type { Ease, Pair } from '../rig/rig.ts';

/**
 * Pose of a figure. Angles are in degrees, counter-clockwise: positive ones swing a hanging limb forward, and lean the
 * body back.
 */
export interface Pose {
  /** Upper arm and forearm. The near arm is the right one, which holds the weapon. */
  nearArm: Pair;
  farArm: Pair;
  /** Thigh and shin. */
  nearLeg: Pair;
  farLeg: Pair;
  /** Torso and head. */
  spine: Pair;
  /** Offset of the hip. */
  hip: Pair;
  /** Angles of the things in the hands, from the vertical. */
  weapon: number;
  offHand: number;
  cape: number;
  skirt: number;
  /** Rotation, offset and scale of the whole figure. */
  body: readonly [turn: number, x: number, y: number, width: number, height: number];
}

/** Keyframes of a movement. Each names only what differs from the stance. */
export type PoseKeys = readonly (readonly [time: number, pose: Partial<Pose>, ease?: Ease])[];

// biome-ignore format: a table, one key or row to a line
export const STANCE: Pose = {
  nearArm: [-38, 30], farArm: [18, 50], nearLeg: [-6, -4], farLeg: [12, -10], spine: [-2, 2], hip: [0, 0],
  weapon: 20, offHand: -20, cape: 0, skirt: 0, body: [0, 0, 0, 1, 1],
};

const shift = ([x, y]: Pair, dx: number, dy: number): Pair => [x + dx, y + dy];

/** Breathing in a stance. */
export const breathing = (stance: Pose): PoseKeys => [
  [0, {}],
  [
    0.5,
    {
      hip: shift(stance.hip, 0, -1.8),
      spine: shift(stance.spine, -2, 2),
      nearArm: shift(stance.nearArm, 3, 3),
      farArm: shift(stance.farArm, 3, 4),
      nearLeg: shift(stance.nearLeg, 3, -5),
      farLeg: shift(stance.farLeg, 3, -5),
      weapon: stance.weapon - 3,
      cape: 3,
    },
  ],
  [1, {}],
];

const CROUCH: Partial<Pose> = { hip: [0, -10], nearLeg: [30, -62], farLeg: [44, -60], spine: [-16, 6] };
const HOVER: Partial<Pose> = {
  nearLeg: [-14, -34],
  farLeg: [4, -50],
  nearArm: [-50, 24],
  farArm: [40, 30],
  spine: [-10, 8],
  cape: -34,
  body: [0, 0, 34, 1, 1],
};
const GLIDE: Partial<Pose> = { ...HOVER, nearLeg: [-44, -16], farLeg: [-30, -30], spine: [-26, 20], cape: -60 };
/** Both hands are up for as long as the spell is cast. */
const CHANNEL: Partial<Pose> = {
  nearArm: [-118, -24],
  farArm: [118, 22],
  nearLeg: [-14, -2],
  farLeg: [18, -8],
  spine: [4, 10],
  hip: [0, 2],
  weapon: 8,
  cape: 10,
};
/** The bow is drawn. */
const AIM: Partial<Pose> = { nearArm: [-66, 146], farArm: [84, 6], offHand: 0 };
export const SEAT = {
  nearLeg: [34, -52],
  farLeg: [44, -50],
  nearArm: [-34, 46],
  farArm: [44, 40],
  weapon: 24,
  spine: [-3, 2],
} satisfies Partial<Pose>;

// biome-ignore format: a table, one key or row to a line
export const MOVES = {
  walk: [
    [0, { nearLeg: [30, -8], farLeg: [-22, -18], nearArm: [-48, 34], farArm: [38, 44], hip: [0, -2.5], spine: [-7, 4],
      weapon: 26, cape: -12, skirt: 3 }],
    [0.2, { nearLeg: [6, -6], farLeg: [14, -58], nearArm: [-34, 36], farArm: [18, 46], hip: [0, 2], spine: [-6, 4],
      weapon: 18, cape: -18 }],
    [0.4, { nearLeg: [-22, -18], farLeg: [30, -8], nearArm: [-16, 44], farArm: [-4, 40], hip: [0, -2.5], spine: [-7, 4],
      weapon: 12, cape: -12, skirt: -3 }],
    [0.6, { nearLeg: [14, -58], farLeg: [6, -6], nearArm: [-30, 38], farArm: [16, 46], hip: [0, 2], spine: [-6, 4],
      weapon: 18, cape: -18 }],
    [0.8, { nearLeg: [30, -8], farLeg: [-22, -18], nearArm: [-48, 34], farArm: [38, 44], hip: [0, -2.5], spine: [-7, 4],
      weapon: 26, cape: -12, skirt: 3 }],
  ],
  chop: [
    [0, {}, 'out'],
    [0.14, { nearArm: [-150, -30], farArm: [40, 50], spine: [14, -8], hip: [-5, -2], nearLeg: [-4, -14],
      farLeg: [22, -16], weapon: 62, cape: 6 }, 'in'],
    [0.24, { nearArm: [62, 12], farArm: [-20, 50], spine: [-24, 14], hip: [10, -6], nearLeg: [-34, -12],
      farLeg: [42, -36], weapon: -112, cape: -26 }, 'out'],
    [0.34, { nearArm: [48, 16], farArm: [-24, 46], spine: [-22, 14], hip: [11, -6], nearLeg: [-35, -12],
      farLeg: [42, -36], weapon: -122, cape: -10 }],
    [0.5, {}],
  ],
  thrust: [
    [0, {}, 'out'],
    [0.13, { nearArm: [-66, 96], farArm: [44, 40], spine: [10, -6], hip: [-6, -3], nearLeg: [2, -22], farLeg: [20, -10],
      weapon: -78, cape: 4 }, 'in'],
    [0.22, { nearArm: [84, 4], farArm: [-50, 30], spine: [-20, 12], hip: [14, -8], nearLeg: [-42, -8],
      farLeg: [50, -46], weapon: -92, cape: -30 }, 'out'],
    [0.34, { nearArm: [80, 6], farArm: [-46, 32], spine: [-19, 12], hip: [14, -8], nearLeg: [-42, -8],
      farLeg: [50, -46], weapon: -90, cape: -14 }],
    [0.5, {}],
  ],
  channel: [
    [0, CHANNEL],
    [0.12, { ...CHANNEL, nearArm: [-114, -18], farArm: [115, 28], hip: [0, 1.5], weapon: 4 }],
    [0.25, { ...CHANNEL, hip: [0, 3.6], cape: 16 }],
    [0.37, { ...CHANNEL, nearArm: [-122, -28], farArm: [121, 16], hip: [0, 1.5], weapon: 12 }],
    [0.5, CHANNEL],
  ],
  cast: [
    [0, {}, 'out'],
    [0.2, { nearArm: [-30, 60], farArm: [30, 100], spine: [8, -4], hip: [-2, -4], nearLeg: [-2, -16], farLeg: [20, -24],
      weapon: -10 }],
    [0.36, { nearArm: [-118, -24], farArm: [118, 22], spine: [4, 10], hip: [0, 3], nearLeg: [-8, 0], farLeg: [10, -2],
      weapon: 8, cape: 10 }, 'out'],
    [0.56, { nearArm: [-114, -22], farArm: [112, 24], spine: [3, 8], hip: [0, 2], nearLeg: [-8, 0], farLeg: [10, -2],
      weapon: 4, cape: 14 }],
    [0.75, {}],
  ],
  shoot: [
    [0, {}],
    [0.16, { nearArm: [62, 66], farArm: [76, 12], spine: [0, 0], hip: [-2, -2], nearLeg: [-16, -4], farLeg: [24, -18],
      offHand: 0 }],
    [0.34, { nearArm: [-66, 146], farArm: [84, 6], spine: [6, -4], hip: [-4, -3], nearLeg: [-18, -4], farLeg: [26, -18],
      offHand: 0 }, 'step'],
    [0.36, { nearArm: [-86, 110], farArm: [88, 4], spine: [8, -6], hip: [-5, -3], nearLeg: [-18, -4], farLeg: [26, -18],
      offHand: 4 }],
    [0.5, {}],
  ],
  die: [
    [0, {}, 'out'],
    [0.14, { nearArm: [60, 40], farArm: [80, 30], spine: [16, 14], hip: [-4, -2], weapon: -60, body: [6, -3, 0, 1, 1] },
      'in'],
    [0.46, { nearArm: [120, 20], farArm: [140, 14], spine: [8, 14], hip: [0, -4], nearLeg: [24, -30], farLeg: [44, -40],
      weapon: -150, body: [84, -8, 8, 1, 1], cape: 20 }, 'out'],
    [0.56, { nearArm: [150, 10], farArm: [160, 10], spine: [2, 8], hip: [0, -3], nearLeg: [12, -14], farLeg: [30, -34],
      weapon: -170, body: [80, -8, 13, 1, 1], cape: 10 }, 'in'],
    [0.66, { nearArm: [160, 4], farArm: [168, 4], spine: [0, 0], hip: [0, 0], nearLeg: [2, -4], farLeg: [16, -22],
      weapon: -178, body: [88, -8, 8, 1, 1] }],
    [0.8, { nearArm: [160, 4], farArm: [168, 4], spine: [0, 0], hip: [0, 0], nearLeg: [2, -4], farLeg: [16, -22],
      weapon: -178, body: [88, -8, 8, 1, 1] }],
  ],
  arrive: [
    [0, { body: [0, 0, 110, 0.3, 1.5], nearLeg: [0, 0], farLeg: [0, 0], nearArm: [-140, 0], farArm: [140, 0] }, 'in'],
    [0.24, { body: [0, 0, 0, 0.9, 1.15], nearLeg: [0, 0], farLeg: [0, 0], nearArm: [-120, 0], farArm: [120, 0] },
      'out'],
    [0.34, { body: [0, 0, 0, 1.22, 0.76], hip: [0, -10], nearLeg: [30, -62], farLeg: [44, -60], nearArm: [30, 30],
      farArm: [50, 40], spine: [-16, 6] }],
    [0.48, { body: [0, 0, 0, 0.95, 1.06] }],
    [0.6, {}],
  ],
  shieldBlow: [
    [0, {}, 'out'],
    [0.13, { farArm: [-10, 110], nearArm: [-50, 40], spine: [10, -6], hip: [-6, -3], nearLeg: [2, -20],
      farLeg: [20, -10] }, 'in'],
    [0.22, { farArm: [88, 2], nearArm: [-70, 40], spine: [-18, 12], hip: [14, -7], nearLeg: [-40, -8],
      farLeg: [48, -44], offHand: 0, cape: -30 }, 'out'],
    [0.34, { farArm: [84, 4], nearArm: [-66, 40], spine: [-17, 12], hip: [14, -7], nearLeg: [-40, -8],
      farLeg: [48, -44], offHand: 0, cape: -12 }],
    [0.5, {}],
  ],
  block: [
    [0, {}, 'out'],
    [0.12, { farArm: [70, 50], nearArm: [-50, 30], spine: [6, -4], hip: [-5, -7], nearLeg: [-24, -20],
      farLeg: [36, -46], offHand: 0 }],
    [0.4, { farArm: [66, 52], nearArm: [-50, 30], spine: [8, -4], hip: [-8, -7], nearLeg: [-26, -18], farLeg: [36, -46],
      offHand: 0 }],
    [0.5, {}],
  ],
  leave: [
    [0, {}, 'out'],
    [0.14, CROUCH, 'in'],
    [0.5, { nearLeg: [-14, -34], farLeg: [4, -50], nearArm: [-140, 0], farArm: [140, 0], body: [0, 0, 460, 0.3, 1.5] }],
  ],
  takeOff: [
    [0, {}, 'out'],
    [0.14, CROUCH, 'in'],
    [0.45, HOVER],
  ],
  hover: [
    [0, HOVER],
    [0.5, { ...HOVER, body: [0, 0, 41, 1, 1], nearLeg: [-18, -28], farLeg: [0, -44], cape: -26 }],
    [1, HOVER],
  ],
  glide: [
    [0, GLIDE],
    [0.4, { ...GLIDE, body: [0, 0, 40, 1, 1], spine: [-28, 22], nearLeg: [-48, -12], farLeg: [-34, -26], cape: -52 }],
    [0.8, GLIDE],
  ],
  land: [
    [0, HOVER, 'in'],
    [0.2, { nearLeg: [0, -6], farLeg: [10, -10], nearArm: [-90, 10], farArm: [90, 10] }, 'out'],
    [0.28, CROUCH],
    [0.45, {}],
  ],
  sit: [
    [0, SEAT],
    [0.5, { ...SEAT, hip: [0, -1.4], spine: [-5, 4] }],
    [1, SEAT],
  ],
  ride: [
    [0, { ...SEAT, hip: [0, 3], spine: [-8, 6], cape: -20 }],
    [0.2, { ...SEAT, hip: [0, -2], spine: [-12, 8], nearLeg: [30, -46], cape: -10 }],
    [0.4, { ...SEAT, hip: [0, 3], spine: [-8, 6], cape: -20 }],
    [0.6, { ...SEAT, hip: [0, -2], spine: [-12, 8], nearLeg: [30, -46], cape: -10 }],
    [0.8, { ...SEAT, hip: [0, 3], spine: [-8, 6], cape: -20 }],
  ],
} satisfies Record<string, PoseKeys>;

/** Walking with a drawn bow. */
const aimingWalk: PoseKeys = MOVES.walk.map(([time, pose]) => [time, { ...pose, ...AIM }]);

export type Move = keyof typeof MOVES | 'breath' | 'aimingWalk';

export const posesOf = (move: Move, stance = STANCE): PoseKeys =>
  move === 'breath' ? breathing(stance) : move === 'aimingWalk' ? aimingWalk : MOVES[move];

type Actions = Readonly<Record<string, readonly [move: Move, seconds: number]>>;

/**
 * Actions that the game plays on a character, with the seconds of one loop. Steps must match the speed over the ground:
 * 200 pixels a second, 300 on a mount.
 */
export const ACTIONS: Actions = {
  idle: ['breath', 1],
  walk: ['walk', 0.5],
  attack: ['chop', 0.5],
  attack01: ['thrust', 0.5],
  one_handed: ['thrust', 0.5],
  skill: ['chop', 0.5],
  skill1: ['channel', 0.5],
  skill3: ['cast', 0.5],
  yuan2jin: ['thrust', 0.5],
  mengci: ['thrust', 0.5],
  shield_strike: ['shieldBlow', 0.5],
  gridblock: ['block', 0.5],
  bow: ['shoot', 0.5],
  bow2: ['shoot', 0.5],
  lian_chuo: ['shoot', 0.5],
  lian_chuo_run: ['aimingWalk', 0.5],
  cast_spell: ['cast', 0.5],
  dragon_fire: ['cast', 0.5],
  spell: ['cast', 0.8],
  sprint: ['walk', 0.36],
  die: ['die', 0.8],
  appear: ['arrive', 0.6],
  relive: ['arrive', 0.6],
  take_off: ['takeOff', 0.45],
  idle_fly: ['hover', 1],
  fly: ['glide', 0.8],
  landing: ['land', 0.45],
  jump_01: ['leave', 0.5],
  jump_02: ['arrive', 0.6],
};

export const RIDER_ACTIONS: Actions = { idle: ['sit', 1], walk: ['ride', 0.5] };
