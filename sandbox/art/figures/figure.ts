import type { SKRSContext2D } from '@napi-rs/canvas';
import { darker, lighter, mixColours } from '../draw/colour.ts';
import type { Palette, Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { keyInNameOrRandom, mapValues, wordIn } from '../draw/tables.ts';
import { drawLance, drawSickle } from '../effects/shapes.ts';
import type { Bone, Keys, Movement, Rig, Slot } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import {
  CLASS_LOOKS,
  type ClassLook,
  classLook,
  EYE_COLOURS,
  HAIR_COLOURS,
  RACES,
  raceLook,
  TINTS,
} from './classes-and-races.ts';
import { EPAULETTE, HALO } from './costume-outlines.ts';
import { COSTUMES } from './costumes.ts';
import {
  EARS,
  FACE,
  type FigureRole,
  FOREARMS,
  HAIRCUTS,
  LIDS,
  MARKS,
  SHIN,
  SHOULDER_PLATE,
  THIGH,
  UPPER_ARM,
  WEAPON_FRAME,
} from './outlines.ts';
import { poseMovement } from './pose-movement.ts';
import { ACTIONS, type Move, type Pose, posesOf, RIDER_ACTIONS, STANCE } from './poses.ts';
import { wardrobe } from './wardrobe.ts';

const SCALE = 0.8;

interface Options {
  /** The figure sits, with its origin on the seat. */
  riding?: boolean;
  /** The figure wears no hat, so that townsfolk show their hair. */
  bareheaded?: boolean;
}

/**
 * Numbers of a costume's stars from which it has shoulder plates, and a halo. The number stands at the end of its name.
 */
const SHOULDER_PLATE_STARS = 3;
const HALO_STARS = 5;

function lookFromName(name: string) {
  const costume = wordIn(name, COSTUMES);
  // The costume's stars don't change the face: a race has one face in all costumes.
  const random = new Random(costume ? name.replace(/_.*/, '_costume') : name);
  const stars = costume ? Number(/\d+$/.exec(name)?.[0] ?? 0) : 0;
  const people = raceLook(keyInNameOrRandom(name, RACES, random));
  const inborn = classLook(keyInNameOrRandom(name, CLASS_LOOKS, random));
  const vocation: ClassLook = costume ? COSTUMES[costume] : inborn;
  const tint = random.pick(TINTS);
  const strength = costume ? 0 : random.between(0, 0.16) * (vocation.white ? 0.35 : 1);
  const { colours } = vocation;
  const plate = vocation.chest === 'plate';
  const palette: Palette<FigureRole> = {
    ...colours,
    cloth: mixColours(colours.cloth, tint, strength),
    cloth2: mixColours(colours.cloth2, tint, strength * 0.6),
    sleeve: plate ? colours.metal : colours.cloth2,
    cuff: plate ? colours.trim : lighter(colours.boot, 0.35),
    skin: random.pick(people.skins),
    hair: random.pick(HAIR_COLOURS),
    eye: random.pick(EYE_COLOURS),
  };
  const haircut = random.pick(HAIRCUTS);
  return { people, vocation, stars, palette, haircut, stance: { ...STANCE, ...random.pick(vocation.stances) } };
}

export function figure(name: string, { riding = false, bareheaded = false }: Options = {}): Rig {
  const { people, vocation, stars, palette, haircut, stance } = lookFromName(name);
  const shaded = mapValues(palette, (colour) => darker(colour, 0.26));
  const near =
    (...drawings: Part<FigureRole>[]) =>
    (g: SKRSContext2D) =>
      paint(g, drawings.flat(), palette);
  const far = (drawing: Part<FigureRole>) => (g: SKRSContext2D) => paint(g, drawing, shaded);

  const hat = bareheaded ? 'none' : vocation.hat;
  const covered = hat === 'hood' || hat === 'veil' || hat === 'moon';
  const marked = (...marks: (keyof typeof MARKS)[]) =>
    people.mark && marks.includes(people.mark) ? MARKS[people.mark] : [];
  const head = near(
    covered ? [] : haircut.behind,
    FACE,
    marked('beard', 'embers'),
    covered ? [] : EARS[people.ears],
    covered ? [] : haircut.front,
    marked('fins', 'horns'),
    wardrobe.hats[hat],
    marked('goggles'),
  );
  const forearm = FOREARMS[vocation.chest === 'robe' ? 'wide' : 'tight'];
  const { mainHand, offHand, shield, back } = vocation;
  const isArcher = vocation.bow === true;
  const hasHalo = stars >= HALO_STARS;
  const weapons = [mainHand, offHand, shield, ...(isArcher ? (['bow', 'spear'] as const) : [])];

  const rig: Rig = {
    parts: {
      head: enlarged(head),
      lids: enlarged(near(LIDS)),
      torso: near(wardrobe.chests[vocation.chest]),
      skirt: near(wardrobe.skirts[vocation.skirt]),
      arm_n: near(UPPER_ARM, stars >= SHOULDER_PLATE_STARS ? EPAULETTE : vocation.shoulderPlate ? SHOULDER_PLATE : []),
      arm_f: far(UPPER_ARM),
      fore_n: near(forearm),
      fore_f: far(forearm),
      leg_n: near(THIGH),
      leg_f: far(THIGH),
      shin_n: near(SHIN),
      shin_f: far(SHIN),
      ...(back && { back: near(wardrobe.backs[back]) }),
      ...(hasHalo && { halo: enlarged(near(HALO)) }),
      ...Object.fromEntries(weapons.flatMap((weapon) => (weapon ? [[weapon, near(wardrobe.weapons[weapon])]] : []))),
      blank: () => {},
      sickle: (g) => drawSickle(g, 88, 34),
      lance: drawLance,
    },
    coarse: { sickle: 0.5, lance: 0.5 },
    bones: bones(riding, isArcher),
    slots: slots({
      riding,
      longSkirt: vocation.skirt === 'robe',
      mainHand,
      offHand,
      shield,
      isArcher,
      hasBack: back !== undefined,
      hasHalo,
    }),
    movements: movements(riding, isArcher, riding ? STANCE : stance),
    scale: [SCALE * people.build[0], SCALE * people.build[1]],
    size: { width: 90, height: 125 },
    rage: vocation.rage,
  };
  return riding ? rig : withShadow(rig);
}

/** Enlarges a head, so that its face can be read on a phone. */
export const enlarged = (draw: (g: SKRSContext2D) => void) => (g: SKRSContext2D) => {
  g.scale(1.2, 1.2);
  draw(g);
};

function bones(riding: boolean, isArcher: boolean): Bone[] {
  return [
    { name: 'root' },
    { name: 'body', parent: 'root' },
    { name: 'hip', parent: 'body', y: riding ? 2 : 50 },
    { name: 'skirt', parent: 'hip' },
    { name: 'torso', parent: 'hip', y: 4 },
    { name: 'cape', parent: 'torso', x: -9, y: 33 },
    { name: 'head', parent: 'torso', x: 2, y: 38 },
    { name: 'arm_f', parent: 'torso', x: 12, y: 30 },
    { name: 'fore_f', parent: 'arm_f', y: -17 },
    { name: 'hand_f', parent: 'fore_f', y: -18 },
    { name: 'leg_f', parent: 'hip', x: 6, y: -1 },
    { name: 'shin_f', parent: 'leg_f', y: -22 },
    { name: 'leg_n', parent: 'hip', x: -6, y: -1 },
    { name: 'shin_n', parent: 'leg_n', y: -22 },
    { name: 'arm_n', parent: 'torso', x: -12, y: 30 },
    { name: 'fore_n', parent: 'arm_n', y: -17 },
    { name: 'hand_n', parent: 'fore_n', y: -18 },
    { name: 'ren_kongzhidian', parent: 'hand_f' },
    ...(isArcher ? [{ name: 'jiankongzhidian', parent: 'hand_f' }] : []),
    { name: 'trail', parent: 'body', y: 70 },
  ];
}

interface Outfit {
  riding: boolean;
  longSkirt: boolean;
  hasBack: boolean;
  hasHalo: boolean;
  mainHand?: string;
  offHand?: string;
  shield?: string;
  isArcher: boolean;
}

function slots({ riding, longSkirt, hasBack, hasHalo, mainHand, offHand, shield, isArcher }: Outfit): Slot[] {
  const own = (name: string): Slot => ({ name, bone: name, parts: [name] });
  const held = (name: string, bone: string, part = 'blank'): Slot => ({
    name,
    bone,
    parts: [part],
    frame: WEAPON_FRAME,
  });
  const onBack = (name: string, part: string): Slot => ({ ...held(name, 'torso', part), offset: [-12, 22], turn: 32 });
  const archery = (...list: Slot[]) => (isArcher ? list : []);
  const farArm = [
    held('wq_fu', 'hand_f', offHand),
    own('arm_f'),
    own('fore_f'),
    { ...held('dun', 'hand_f', shield), offset: [4, 2] as const },
  ];
  const farLeg = [own('leg_f'), own('shin_f')];
  const nearLeg = [own('leg_n'), own('shin_n')];
  const skirt = [own('skirt')];
  return [
    { name: 'trail', bone: 'trail', parts: ['sickle', 'lance'], hidden: true, glow: true },
    ...archery(onBack('changbing_h', 'spear'), { ...onBack('gong_h', 'bow'), hidden: true }),
    ...(hasHalo ? [{ name: 'halo', bone: 'head', parts: ['halo'] }] : []),
    ...(hasBack ? [{ name: 'cape', bone: 'cape', parts: ['back'] }] : []),
    ...(riding ? [...farLeg, ...farArm] : [...farArm, ...farLeg]),
    ...archery(held('gong', 'hand_f', 'bow')),
    ...(riding && !longSkirt ? [...skirt, ...nearLeg] : [...nearLeg, ...skirt]),
    own('torso'),
    own('head'),
    { name: 'lids', bone: 'head', parts: ['lids'], hidden: true },
    own('arm_n'),
    held('wq_zhu', 'hand_n', mainHand),
    ...archery({ ...held('changbing', 'hand_n', 'spear'), hidden: true }),
    own('fore_n'),
  ];
}

function movements(riding: boolean, isArcher: boolean, stance: Pose): Record<string, Movement> {
  const actions = Object.entries(riding ? RIDER_ACTIONS : ACTIONS).map(([action, [move, seconds]]) => {
    const { bones } = poseMovement(posesOf(move, stance), seconds, stance);
    const trail = TRAILS[move] ?? NO_TRAIL;
    const lids = { part: CLOSED_EYES[move] ?? keepPart(null) };
    const isDrawn = WITH_SPEAR.has(move);
    const spear = isArcher && {
      changbing: { part: keepPart(isDrawn ? 'spear' : null) },
      changbing_h: { part: keepPart(isDrawn ? null : 'spear') },
    };
    return [action, { bones: { ...bones, ...trail.bones }, slots: { ...trail.slots, lids, ...spear } }] as const;
  });
  return { ...Object.fromEntries(actions), blink: BLINK };
}

const keepPart = (part: string | null): Keys<string | null> => [[0, part]];

/** Blinking, which is played over other movements now and then. */
const BLINK: Movement = {
  bones: {},
  slots: {
    lids: {
      part: [
        [0, 'lids'],
        [0.12, 'lids'],
      ],
    },
  },
};
const CLOSED_EYES: Partial<Record<Move, Keys<string | null>>> = {
  channel: keepPart('lids'),
  die: [
    [0, null],
    [0.14, 'lids'],
  ],
};
/** Movements for which hunters take the spear off their backs. */
const WITH_SPEAR = new Set<Move>(['chop', 'thrust']);

const NO_TRAIL: Movement = { bones: {}, slots: { trail: { part: [[0, null]] } } };

/** Trails of light behind weapons, which make an attack readable at this size. */
// biome-ignore format: a table, one key or row to a line
const TRAILS: Partial<Record<Move, Movement>> = {
  chop: {
    bones: { trail: { turn: [[0, 26], [0.225, 26, 'out'], [0.275, -8], [0.375, -20]], move: [[0, [4, 4]]] } },
    slots: { trail: { part: [[0, null], [0.225, 'sickle'], [0.385, null]],
      colour: [[0, '#fff2d0e6'], [0.225, '#fff2d0e6'], [0.375, '#ffc87000']] } },
  },
  thrust: {
    bones: { trail: { turn: [[0, 0]], move: [[0, [40, -2]], [0.18, [40, -2], 'out'], [0.32, [74, -2]]] } },
    slots: { trail: { part: [[0, null], [0.18, 'lance'], [0.34, null]],
      colour: [[0, '#fff2d0e6'], [0.18, '#fff2d0e6'], [0.33, '#ffc87000']] } },
  },
};
