import type { SKRSContext2D } from '@napi-rs/canvas';
import { darker, type Hex } from '../draw/colour.ts';
import type { Palette, Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { mapValues, wordIn } from '../draw/tables.ts';
import type { Bone, Movement, Rig, Slot } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf, hideOf } from './coats.ts';
import { greatFeatures, withGreatHead } from './great-monsters.ts';
import { BEAST_MOVES, beastWalk, evenSwing, HOPPER_MOVES, WINGED_MOVES } from './movements.ts';
import { BEAST, HOPPER, type MonsterRole, PINIONS, STEEDS, WINGED } from './outlines.ts';

type Drawing = Part<MonsterRole>;

/** Functions that draw near and far limbs. Far limbs are near ones in darker colours. */
export function limbPainters(palette: Palette<MonsterRole>, name = '') {
  const shaded = mapValues(palette, (colour) => darker(colour, 0.25));
  return {
    near:
      (...drawings: Drawing[]) =>
      (g: SKRSContext2D) =>
        paint(g, withGreatHead(drawings.flat(), name), palette),
    far:
      (...drawings: Drawing[]) =>
      (g: SKRSContext2D) =>
        paint(g, drawings.flat(), shaded),
  };
}

/** Small monster that hops. `chosen`: its variation; by default the name decides. */
export function hopper(name: string, chosen?: number): Rig {
  const coat = coatOf(name);
  const look = chosen ?? coat.look;
  const { near } = limbPainters(coat.palette, name);
  const { body: own, size = { width: 78, height: 85 } } = greatFeatures(name) ?? {};
  const [body, top] = own ? [own, []] : [HOPPER.body, HOPPER.tops[look]!];
  return withShadow({
    parts: { body: near(body), top: near(top), foot: near(HOPPER.foot) },
    bones: [
      { name: 'root' },
      { name: 'all', parent: 'root' },
      { name: 'foot_f', parent: 'all', x: 16, y: 2 },
      { name: 'body', parent: 'all', y: 5 },
      { name: 'top', parent: 'body', y: 55 },
      { name: 'foot_n', parent: 'all', x: -14 },
    ],
    slots: [
      { name: 'foot_f', bone: 'foot_f', parts: ['foot'] },
      { name: 'top', bone: 'top', parts: ['top'] },
      { name: 'body', bone: 'body', parts: ['body'] },
      { name: 'foot_n', bone: 'foot_n', parts: ['foot'] },
    ],
    movements: HOPPER_MOVES,
    scale: [0.95, 0.95],
    // The portrait includes the plant on the monster's head.
    ...(!own && { portrait: look > 2 ? { x: 0, y: 54, side: 130 } : { x: 0, y: 44, side: 104 } }),
    size,
  });
}

const CHEST: Bone = { name: 'chest', parent: 'body', x: 20 };
const HEAD: Bone = { name: 'head', parent: 'chest', x: 8, y: 14 };

const BEAST_BONES: readonly Bone[] = [
  { name: 'root' },
  { name: 'body', parent: 'root', y: 50 },
  { name: 'rump', parent: 'body', x: -20 },
  CHEST,
  { name: 'tail', parent: 'rump', x: -13, y: 9 },
  HEAD,
  ...(
    [
      ['hind_f', 'rump', 2],
      ['front_f', 'chest', 7],
      ['hind_n', 'rump', -5],
      ['front_n', 'chest', -1],
    ] as const
  ).flatMap(([name, parent, x]) => [
    { name, parent, x, y: -11 },
    { name: `${name}2`, parent: name, y: -17 },
  ]),
];

const BEAST_SLOTS: readonly Slot[] = [
  { name: 'tail', bone: 'tail', parts: ['tail'] },
  ...['hind_f', 'front_f'].flatMap((leg) => [
    { name: `${leg}2`, bone: `${leg}2`, parts: ['shank_f'] },
    { name: leg, bone: leg, parts: ['thigh_f'] },
  ]),
  ...['hind_n', 'front_n'].flatMap((leg) => [
    { name: leg, bone: leg, parts: ['thigh'] },
    { name: `${leg}2`, bone: `${leg}2`, parts: ['shank'] },
  ]),
  { name: 'body', bone: 'body', parts: ['body'], span: { from: 'rump', to: 'chest' } },
  { name: 'head', bone: 'head', parts: ['head'] },
];

/** Number of the rat's look. A rat is nearer to the ground than other beasts. */
const RAT_LOOK = 4;
const RAT_BONE_HEIGHTS: Readonly<Record<string, number>> = {
  body: 40,
  hind_f: -2,
  front_f: -2,
  hind_n: -2,
  front_n: -2,
};
const RAT_BONES = BEAST_BONES.map((bone) => ({ ...bone, y: RAT_BONE_HEIGHTS[bone.name] ?? bone.y }));

export function beast(name: string, chosen?: number): Rig {
  const coat = coatOf(name, ['#8c6a54', 0.38]); // in full colour beasts would look like toys
  const look = chosen ?? coat.look;
  const { near, far } = limbPainters(coat.palette, name);
  const { chest = [], tail = BEAST.tails[look]! } = greatFeatures(name) ?? {};
  return withShadow({
    parts: {
      body: near(BEAST.body, chest),
      head: near(BEAST.heads[look]!),
      tail: near(tail),
      thigh: near(BEAST.thigh),
      thigh_f: far(BEAST.thigh),
      shank: near(BEAST.shanks[look]!),
      shank_f: far(BEAST.shanks[look]!),
    },
    bones: look === RAT_LOOK ? RAT_BONES : BEAST_BONES,
    slots: BEAST_SLOTS,
    movements: BEAST_MOVES,
    scale: [0.92, 0.92],
    size: { width: 100, height: [95, 95, 135, 120, 85][look]! },
  });
}

/** Natural colour of each mount, and how far its hide is shifted towards that colour. */
const HIDES: Readonly<Record<keyof typeof STEEDS, readonly [to: Hex, amount: number]>> = {
  unicorn: ['#fff2dc', 0.62],
  stag: ['#b9794a', 0.66],
  wolf: ['#8f9ab4', 0.66],
  boar: ['#7d5247', 0.66],
};

/**
 * Mount with a saddle. Its front layer, which is drawn over the rider, is a separate model that hangs on the bone
 * `body`: so that bone is the root of the front layer.
 */
export function mount(name: string, layer: 'whole' | 'front'): Rig {
  const kind = wordIn(name, STEEDS) ?? 'unicorn';
  const steed = STEEDS[kind];
  const { near, far } = limbPainters(hideOf(name, HIDES[kind]));
  const { idle } = BEAST_MOVES;
  const walk = beastWalk(0.5);
  const common = { scale: [1, 1] as const, size: { width: 110, height: 110 } };
  if (layer === 'front') {
    const alike = ({ bones: { chest, head } }: Movement): Movement => ({ bones: { chest: chest!, head: head! } });
    const rest = alike(idle);
    return {
      ...common,
      parts: { head: near(steed.head) },
      bones: [{ name: 'root' }, { ...CHEST, parent: 'root' }, HEAD],
      slots: [{ name: 'head', bone: 'head', parts: ['head'] }],
      movements: { idle: rest, walk: alike(walk), animation: rest },
    };
  }
  const hasWings = name.includes('winged');
  const flapping = (movement: Movement, seconds: number): Movement => ({
    bones: { ...movement.bones, ...(hasWings && beat(seconds)) },
  });
  const rest = flapping(idle, 1.6);
  return withShadow({
    ...common,
    parts: {
      body: near(steed.body),
      head: near(steed.head),
      tail: near(steed.tail),
      thigh: near(BEAST.thigh),
      thigh_f: far(BEAST.thigh),
      shank: near(steed.shank),
      shank_f: far(steed.shank),
      ...(hasWings && { wing_n: near(PINIONS.near), wing_f: near(PINIONS.far) }),
    },
    bones: [...BEAST_BONES, { name: 'seat', parent: 'body', x: -9, y: 26 }, ...(hasWings ? PINION_BONES : [])],
    slots: [...(hasWings ? PINION_SLOTS : []), ...BEAST_SLOTS],
    movements: { idle: rest, walk: flapping(walk, 0.5), animation: rest },
  });
}

const PINION_BONES: readonly Bone[] = [
  { name: 'wing_f', parent: 'chest', x: 4, y: 14 },
  { name: 'wing_n', parent: 'chest', x: -4, y: 12 },
];
const PINION_SLOTS: readonly Slot[] = PINION_BONES.map(({ name }) => ({ name, bone: name, parts: [name] }));

const beat = (seconds: number): Movement['bones'] => ({
  wing_n: { turn: evenSwing(seconds, (phase) => 7 * Math.sin(phase)) },
  wing_f: { turn: evenSwing(seconds, (phase) => 9 * Math.sin(phase + 0.5)) },
});

export function winged(name: string, chosen?: number): Rig {
  const coat = coatOf(name);
  const look = chosen ?? coat.look;
  const { near, far } = limbPainters(coat.palette, name);
  const { wings } = greatFeatures(name) ?? {};
  const { idle, walk, skill3 } = WINGED_MOVES;
  return withShadow({
    parts: {
      body: near(WINGED.bodies[look]!),
      tail: near(WINGED.tails[look]!),
      wing: near(wings ?? WINGED.wings[look]!),
      wing_f: far(wings ?? WINGED.wings[look]!),
    },
    bones: [
      { name: 'root' },
      { name: 'all', parent: 'root' },
      { name: 'body', parent: 'all', y: 66 },
      { name: 'wing_f', parent: 'body', x: 8, y: 10 },
      { name: 'tail', parent: 'body', x: -18, y: -4 },
      { name: 'wing_n', parent: 'body', x: -10, y: 6 },
    ],
    slots: [
      { name: 'wing_f', bone: 'wing_f', parts: ['wing_f'] },
      { name: 'tail', bone: 'tail', parts: ['tail'] },
      { name: 'body', bone: 'body', parts: ['body'] },
      { name: 'wing_n', bone: 'wing_n', parts: ['wing'] },
    ],
    movements: { ...WINGED_MOVES, idle_fly: idle, fly: walk, dragon_fire: skill3 },
    scale: [0.95, 0.95],
    size: wings ? { width: 140, height: 142 } : { width: 95, height: 110 },
  });
}
