import type { SKRSContext2D } from '@napi-rs/canvas';
import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { figure } from '../figures/figure.ts';
import { poseMovement } from '../figures/pose-movement.ts';
import { type Move, type Pose, posesOf, SEAT, STANCE } from '../figures/poses.ts';
import type { Bone, Keys, Movement, Pair, Rig, Slot } from '../rig/rig.ts';
import { coatOf } from './coats.ts';
import { mount } from './creatures.ts';
import { lit } from './great-monsters.ts';
import { type Action, BEAST_MOVES } from './movements.ts';
import type { MonsterRole } from './outlines.ts';

/** Movements of the rider for each action of his mount. */
const RIDER_MOVES: Readonly<Record<Action, Move>> = {
  idle: 'sit',
  walk: 'ride',
  attack: 'chop',
  attack01: 'thrust',
  skill: 'cast',
  skill1: 'channel',
  skill3: 'cast',
  appear: 'sit',
  die: 'sit',
};

/** The rider's legs don't move. */
const { nearLeg, farLeg } = SEAT;
const SADDLE_POSE: Partial<Pose> = { nearLeg, farLeg, hip: [0, 0], body: [0, 0, 0, 1, 1] };

const SCALE = 1.7;

/** Shadow over the rider's face, with glowing eyes. */
const RIDER_FACE = [
  ['fill', '#20264e', oval(7.4, -21.4, 15.4, 9.4)],
  ...lit(6.5, -19.6, 0.78, '#a8ecff'),
  ...lit(17.2, -19.6, 0.7, '#a8ecff'),
] satisfies Part<MonsterRole>;

/** Name of a rider's bone or slot. It must differ from those of the mount. */
const riderPartName = (name: string) => `rider_${name}`;

/** Monster that consists of a rider and his mount. The name decides how both look. */
export function rider(name: string): Rig {
  const steed = mount(name, 'whole');
  const man = figure(name, { riding: true });
  const [across, up] = man.scale;
  const bones = man.bones.map(
    ({ name: bone, parent, x = 0, y = 0 }): Bone => ({
      name: riderPartName(bone),
      parent: parent ? riderPartName(parent) : 'seat',
      x: x * across,
      y: y * up,
    }),
  );
  const slots = man.slots
    .filter(({ parts: [part], hidden }) => !hidden && part !== 'blank')
    .map(
      ({ name: slot, bone, parts: [part] }): Slot => ({
        name: riderPartName(slot),
        bone: riderPartName(bone),
        parts: [riderPartName(part!)],
      }),
    );
  const parts = slots.map(({ parts: [part] }) => {
    const draw = man.parts[part!.slice(riderPartName('').length)]!;
    const fitted = (g: SKRSContext2D) => {
      g.scale(across, up);
      draw(g);
      if (part === riderPartName('head')) paint(g, RIDER_FACE, coatOf(name).palette);
    };
    return [part!, fitted] as const;
  });
  const isHead = ({ name: slot }: Slot) => slot === 'head';
  return {
    parts: { ...steed.parts, ...Object.fromEntries(parts) },
    coarse: steed.coarse,
    bones: [...steed.bones, ...bones],
    // The mount's head is drawn over the rider.
    slots: [...steed.slots.filter((slot) => !isHead(slot)), ...slots, ...steed.slots.filter(isHead)],
    movements: Object.fromEntries(
      Object.entries(BEAST_MOVES).map(([action, { bones: below }]) => {
        const above = seated(RIDER_MOVES[action as Action], lengthOf(below), man.scale);
        return [action, { bones: { ...below, ...above } }];
      }),
    ),
    scale: [SCALE, SCALE],
    size: { width: 120 * SCALE, height: 160 * SCALE },
  };
}

const lengthOf = (bones: Movement['bones']): number =>
  Math.max(
    ...Object.values(bones).flatMap(({ turn = [], move = [], size = [] }) =>
      [...turn, ...move, ...size].map(([time]) => time),
    ),
  );

function seated(move: Move, seconds: number, [across, up]: Pair): Movement['bones'] {
  const poses = posesOf(move).map(([time, pose, ease]) => [time, { ...pose, ...SADDLE_POSE }, ease] as const);
  const { bones } = poseMovement(poses, seconds, { ...STANCE, ...SEAT });
  const smaller = (keys: Keys<Pair>): Keys<Pair> =>
    keys.map(([time, [x, y], ease]) => [time, [x * across, y * up], ease]);
  return Object.fromEntries(
    Object.entries(bones).map(([bone, { move: shift, ...track }]) => [
      riderPartName(bone),
      { ...track, ...(shift && { move: smaller(shift) }) },
    ]),
  );
}
