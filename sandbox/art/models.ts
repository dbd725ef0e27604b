import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { ship } from './crossings/ship.ts';
import { train } from './crossings/train.ts';
import { mapValues, wordIn } from './draw/tables.ts';
import { abyssArms } from './effects/abyss-arms.ts';
import { beltLights } from './effects/belt-lights.ts';
import { barShine, starBurst } from './effects/bursts.ts';
import { celebration } from './effects/celebration.ts';
import { effect } from './effects/effect.ts';
import { levelUpEdge, levelUpWreath } from './effects/level-up.ts';
import { padlock } from './effects/padlock.ts';
import { raidSign } from './effects/raid.ts';
import { treasureChest } from './effects/treasure-chest.ts';
import { waitingChest } from './effects/waiting-chest.ts';
import { envoy } from './embassies.ts';
import { COSTUMES } from './figures/costumes.ts';
import { figure } from './figures/figure.ts';
import { withLooks } from './figures/looks.ts';
import { mount } from './monsters/creatures.ts';
import { monster } from './monsters/monster.ts';
import { DENSITY, measure } from './rig/page.ts';
import { bonePosition, type Rig } from './rig/rig.ts';
import { withoutShadow } from './rig/shadow.ts';
import { type Model, toModel } from './rig/spine.ts';
import { drawStill } from './rig/still.ts';

const ENVOY_PREFIX = 'envoy_';

/** Functions that build the models of each folder. */
const MODEL_BUILDERS: Readonly<Record<string, (name: string) => Rig>> = {
  player: playerFigure,
  pifu: (name) => {
    const rig = playerFigure(name);
    const { idle, blink, walk, attack, die } = rig.movements;
    // Riders can't attack or die: their models walk instead.
    const deeds: Rig['movements'] = attack && die ? { attack, die } : { walk: walk! };
    return { ...rig, movements: { idle: idle!, blink: blink!, ...deeds } };
  },
  mounts: (name) => mount(name.replace(/_(ride2?|front)$/, ''), /_(ride2|front)$/.test(name) ? 'front' : 'whole'),
  monster,
  effect: (name) => (name.endsWith('_yc') ? afterImage(figure(name.slice(0, -'_yc'.length))) : effect('effect', name)),
  mapeffect: (name) => effect('mapeffect', name),
  other: (name) =>
    OTHER_MODELS[name]?.() ??
    (name.startsWith(ENVOY_PREFIX) ? envoy(name.slice(ENVOY_PREFIX.length)) : effect('other', name)),
};

/** Builds the figure of a player. Costumes hide all that is worn with them. */
function playerFigure(name: string): Rig {
  const riding = name.endsWith('_ride');
  const own = name.replace(/_ride$/, '');
  const rig = figure(own, { riding });
  return wordIn(own, COSTUMES) ? rig : withLooks(rig, figure(own, { bareheaded: true }).parts.head!);
}

const OTHER_MODELS: Readonly<Record<string, () => Rig>> = {
  gongxihuode: celebration,
  jueseshengji_up_1: () => levelUpEdge('up'),
  jueseshengji_down_2: () => levelUpEdge('down'),
  jueseshengji_L_1: () => levelUpEdge('left'),
  jueseshengji_R_1: () => levelUpEdge('right'),
  jueseshengji_zi: levelUpWreath,
  box: treasureChest,
  paihangbang_box01: () => waitingChest(),
  paihangbang_box02: () => waitingChest(true),
  jindutiao_tx: () => barShine(),
  ldj_choujiang: beltLights,
  suo: padlock,
  baofengchengzhanpao2: starBurst,
  ...Object.fromEntries([1, 2, 3, 4].map((number) => [`tuanben_donghua_${number}`, () => raidSign(number)])),
  ...Object.fromEntries(
    (['up', 'down', 'left', 'right'] as const).map((edge) => [`chushou_${edge}`, () => abyssArms(edge)]),
  ),
  chuan: ship,
  ditie: train,
  /** Unicorn that runs while the game loads. */
  loading: () => {
    const rig = mount('loading', 'whole');
    return { ...rig, movements: { animation: rig.movements.walk! } };
  },
};

export const modelFolders: readonly string[] = Object.keys(MODEL_BUILDERS);

/** Pixels drawn for each game pixel of models that dialogs show several times as large as on the map. */
const CLOSE_UP_DENSITY = 6;

/** Builds the model that a path names, such as `player/dwarf_mage`, `monster/wolf3` or `effect/10019`. */
function buildModel(path: string): Rig {
  const [folder = '', name = ''] = path.split('/');
  const kind = MODEL_BUILDERS[folder];
  if (!kind) throw new Error(`no such kind of model: "${path}"`);
  return kind(name);
}

/** Rectangle that covers each part of a figure completely, to tint all of it. */
const WHOLE_AREA = [-200, -200, 400, 400] as const;

/** Pale copy of a figure, which the figure leaves behind. Things in its hands are at least tinted blue. */
const afterImage = (rig: Rig): Rig => ({
  ...rig,
  slots: withoutShadow(rig).slots.map((slot) => (slot.frame ? { ...slot, tint: '#a9c6ff' } : slot)),
  parts: mapValues(rig.parts, (draw) => (g: SKRSContext2D) => {
    draw(g);
    g.globalCompositeOperation = 'source-atop';
    g.fillStyle = '#c9dcffb8';
    g.fillRect(...WHOLE_AREA);
    g.globalCompositeOperation = 'source-over';
  }),
});

/** Returns the three files of a model. The same path always gives the same bytes. */
export function drawModel(path: string): Model {
  const file = path.slice(path.lastIndexOf('/') + 1);
  return toModel(file, buildModel(path), modelDensity(path));
}

function modelDensity(path: string): number {
  if (/^pifu\/|^other\/envoy_|^mounts\/.*(?<!_ride2?)$/.test(path)) return CLOSE_UP_DENSITY;
  // Soft shapes need only one pixel for each game pixel.
  return /^(effect|mapeffect|other)\//.test(path) &&
    !/(_yc|yujing|shanxing|\/(loading|chuan|ditie|box|paihangbang_box0\d|tuanben_donghua_\d|chushou_\w+))$/.test(path)
    ? 1
    : DENSITY;
}

/** Draws the bust of a model for head frames, 256 × 256 pixels. */
export const drawPortrait = (path: string): Buffer => drawBust(buildModel(path));

export function drawBust(whole: Rig): Buffer {
  const SIZE = 256;
  const rig = withoutShadow(whole);
  const { x, y, side } = portraitArea(rig);
  const picture = createCanvas(SIZE, SIZE);
  const g = picture.getContext('2d');
  g.translate(SIZE / 2, SIZE * 0.46); // more room below the face, for the shoulders
  g.scale(SIZE / side, SIZE / side);
  g.translate(-x, -y);
  drawStill(g, rig, 'idle');
  return picture.toBuffer('image/png');
}

/** Returns the part of a model that a portrait shows: its middle, y downward, and its side in game pixels. */
function portraitArea(rig: Rig): { x: number; y: number; side: number } {
  const [across, down] = rig.scale;
  if (rig.portrait) return { x: rig.portrait.x * across, y: -rig.portrait.y * down, side: rig.portrait.side * across };
  const slot =
    rig.slots.find(({ parts }) => /(^|_)head$/.test(parts[0]!)) ??
    rig.slots.find(({ name }) => name === 'body') ??
    rig.slots[0]!;
  const face = measure(rig.parts[slot.parts[0]!]!, rig.scale);
  const [x, y] = bonePosition(rig, slot.bone);
  // High hats rise above the frame, or the face would be too small.
  const height = Math.min(face.height, 1.2 * face.width);
  return {
    x: x * across + face.x + face.width / 2,
    y: -y * down + face.y + face.height - height / 2,
    side: 1.15 * Math.max(face.width, height),
  };
}

/** Figure whose bareheaded face stands for each race, by the race's number. */
const RACE_FACES = ['human8', 'sylvan13', 'dwarf10', 'tinker5', 'ashborn4', 'fenfolk13', 'stonehorn3'];

export const drawRace = (number: string): Buffer => drawPortrait(`monster/npc_${RACE_FACES[Number(number) - 1]}`);
