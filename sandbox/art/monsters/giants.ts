import { Random } from '../draw/random.ts';
import { keyInNameOrRandom, wordIn } from '../draw/tables.ts';
import { poseMovement } from '../figures/pose-movement.ts';
import { ACTIONS, type Pose, posesOf, STANCE } from '../figures/poses.ts';
import type { Bone, Pair, Rig } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import { COLOSSI } from './colossi.ts';
import { limbPainters } from './creatures.ts';
import { greatFeatures } from './great-monsters.ts';
import { BOSS_POSES } from './movements.ts';
import { BOSS, BOSS_CORES, BOSS_HEADS, BRUTE } from './outlines.ts';

/** Proportions of a giant. Its bones have the same names as those of a figure, so that the figure's poses fit. */
interface Proportions {
  hip: number;
  torso: number;
  head: Pair;
  farShoulder: Pair;
  nearShoulder: Pair;
  elbow: Pair;
  wrist: number;
  legs: Pair;
  knee: number;
}

export const bonesOf = ({
  hip,
  torso,
  head,
  farShoulder,
  nearShoulder,
  elbow,
  wrist,
  legs,
  knee,
}: Proportions): Bone[] => [
  { name: 'root' },
  { name: 'body', parent: 'root' },
  { name: 'hip', parent: 'body', y: hip },
  { name: 'skirt', parent: 'hip' },
  { name: 'torso', parent: 'hip', y: torso },
  { name: 'cape', parent: 'torso' },
  { name: 'head', parent: 'torso', x: head[0], y: head[1] },
  ...(
    [
      ['f', farShoulder, legs[0]],
      ['n', nearShoulder, -legs[0]],
    ] as const
  ).flatMap(([side, [x, y], leg]) => [
    { name: `arm_${side}`, parent: 'torso', x, y },
    { name: `fore_${side}`, parent: `arm_${side}`, x: elbow[0], y: elbow[1] },
    { name: `hand_${side}`, parent: `fore_${side}`, y: wrist },
    { name: `leg_${side}`, parent: 'hip', x: leg, y: legs[1] },
    { name: `shin_${side}`, parent: `leg_${side}`, y: knee },
  ]),
];

export const slotsOf = (names: readonly string[]) =>
  names.map((name) => ({ name, bone: name === 'club' ? 'hand_n' : name, parts: [name] }));

const STROLL_SECONDS = 0.8; // seconds for two steps

/** Heavy monster on two legs. It uses the poses of players' figures. */
export function brute(name: string, chosen?: number): Rig {
  const coat = coatOf(name);
  const look = chosen ?? coat.look;
  const { near, far } = limbPainters(coat.palette, name);
  const { chest = [], skirt = BRUTE.skirt, holds = BRUTE.club, shoulder, shield = [] } = greatFeatures(name) ?? {};
  const actions = ['idle', 'walk', 'attack', 'attack01', 'skill', 'skill1', 'skill3', 'appear', 'die'];
  return withShadow({
    parts: {
      head: near(BRUTE.heads[look]!),
      torso: near(BRUTE.torso, chest),
      skirt: near(skirt),
      club: near(holds),
      arm_n: near(BRUTE.upperArm, shoulder ?? (look === 1 ? [] : BRUTE.shoulder)),
      arm_f: far(BRUTE.upperArm),
      fore_n: near(BRUTE.forearm),
      fore_f: far(BRUTE.forearm, shield),
      leg_n: near(BRUTE.thigh),
      leg_f: far(BRUTE.thigh),
      shin_n: near(BRUTE.shin),
      shin_f: far(BRUTE.shin),
    },
    bones: bonesOf({
      hip: 42,
      torso: 8,
      head: [8, 46],
      farShoulder: [22, 38],
      nearShoulder: [-24, 38],
      elbow: [0, -24],
      wrist: -25,
      legs: [11, -4],
      knee: -16,
    }),
    slots: slotsOf([
      'arm_f',
      'fore_f',
      'leg_f',
      'shin_f',
      'leg_n',
      'shin_n',
      'skirt',
      'torso',
      'head',
      'arm_n',
      'club',
      'fore_n',
    ]),
    movements: Object.fromEntries(
      actions.map((action) => {
        const [move, seconds] = ACTIONS[action]!;
        return [action, poseMovement(posesOf(move), action === 'walk' ? STROLL_SECONDS : seconds)];
      }),
    ),
    scale: [1.05, 1.05],
    size: { width: 110, height: 150 },
  });
}

const BOSS_SECONDS: Readonly<Record<string, number>> = { idle: 1, walk: 1, appear: 0.8, die: 0.8 };

const HEAVY = {
  ...STANCE,
  nearArm: [-6, 14],
  farArm: [10, 16],
  nearLeg: [0, 0],
  farLeg: [0, 0],
  spine: [-3, 2],
  weapon: 0,
  offHand: 0,
} as const;

/** Slow movements for very heavy monsters. */
export const heavyMoves = (stance: Partial<Pose> = {}): Rig['movements'] =>
  Object.fromEntries(
    Object.entries(BOSS_POSES).map(([action, poses]) => [
      action,
      poseMovement(poses, BOSS_SECONDS[action] ?? 0.5, { ...HEAVY, ...stance }),
    ]),
  );

export function boss(name: string): Rig {
  const { near, far } = limbPainters(coatOf(name).palette);
  const random = new Random(`${name} boss`);
  const common = {
    head: BOSS_HEADS[keyInNameOrRandom(name, BOSS_HEADS, random)],
    core: BOSS_CORES[keyInNameOrRandom(name, BOSS_CORES, random)],
    back: BOSS.back,
  };
  const word = wordIn(name, COLOSSI);
  const { head, core, back } = word ? COLOSSI[word] : common;
  return withShadow({
    parts: {
      head: near(head),
      torso: near(BOSS.chest, core, back),
      arm_n: near(BOSS.upperArm),
      arm_f: far(BOSS.upperArm),
      fore_n: near(BOSS.forearm),
      fore_f: far(BOSS.forearm),
      leg_n: near(BOSS.thigh),
      leg_f: far(BOSS.thigh),
      shin_n: near(BOSS.shin),
      shin_f: far(BOSS.shin),
    },
    bones: [
      ...bonesOf({
        hip: 74,
        torso: 16,
        head: [30, 108],
        farShoulder: [58, 76],
        nearShoulder: [-66, 74],
        elbow: [4, -50],
        wrist: -70,
        legs: [30, -12],
        knee: -28,
      }),
      { name: 'releasepoint', parent: 'torso', x: 30, y: 46 },
    ],
    slots: slotsOf(['arm_f', 'fore_f', 'leg_f', 'shin_f', 'leg_n', 'shin_n', 'torso', 'head', 'arm_n', 'fore_n']),
    movements: heavyMoves(),
    scale: [0.85, 0.85],
    // Headgear doesn't count for the height.
    size: { width: 170, height: word ? 216 : 260 },
  });
}
