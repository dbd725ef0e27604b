import type { SKRSContext2D } from '@napi-rs/canvas';
import { type Hex, withAlpha } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import { keyInNameOrRandom, wordIn } from '../draw/tables.ts';
import type { Bone, Keys, Movement, Pair, Rig, Slot, SlotTrack, Track } from '../rig/rig.ts';
import { KINDS, type KindName, type Layer, SCALE } from './kinds.ts';
import { CHIPS, type Element, PAPER, type Papers } from './paper.ts';
import { SHAPES } from './shapes.ts';

const BEAM_LENGTH = 300;
const BEAM_HEIGHTS = { shade: 60, main: 52, light: 28, white: 28, cover: 52, paper: 28 };

const ELEMENT_COLOURS = {
  fire: { main: '#ff6a1f', light: '#ffd65a', shade: '#7a1f2e' },
  frost: { main: '#3aa8ff', light: '#d2f6ff', shade: '#233a8a' },
  leaf: { main: '#58c83a', light: '#eeffa0', shade: '#1f5a44' },
  sun: { main: '#ffb82e', light: '#fff6cc', shade: '#8a4a1f' },
  dusk: { main: '#a24aff', light: '#f6b4ff', shade: '#3a1f70' },
  rose: { main: '#ff3f5e', light: '#ffc0a0', shade: '#701f40' },
} satisfies Record<Element, Papers>;

const SIDE_COLOURS = {
  friend: { main: '#7fd4ff', light: '#d2f6ff', shade: '#233a8a' },
  enemy: { main: '#ff8a6e', light: '#ffd0c0', shade: '#701f40' },
} satisfies Record<string, Papers>;

const COLOURS = { ...ELEMENT_COLOURS, ...SIDE_COLOURS };

/** Effects that the game requests by these names. */
const KNOWN_EFFECTS = new Map(
  Object.entries<readonly [kind: KindName, colours: keyof typeof COLOURS]>({
    chuansong: ['portal', 'frost'],
    likeqianwang: ['portal', 'sun'],
    siwang: ['burst', 'dusk'],
    shengji: ['rise', 'sun'],
    zhuangbeiqianghua: ['rise', 'sun'],
    zhizhen: ['tap', 'sun'],
    renwuxuanzhong: ['ring', 'friend'],
    guaiwuxuanzhong_dibu: ['ring', 'enemy'],
    guaiwuxuanzhong_jiantou: ['arrow', 'enemy'],
    yuanxingyujing: ['spot', 'rose'],
    juxingyujing: ['lane', 'rose'],
    shanxing: ['sweep', 'rose'],
    fangxingyujing: ['yard', 'rose'],
    jinseyujing: ['spot', 'sun'],
    luckyrefine: ['burst', 'sun'],
    xingyunjingzaomanzhi: ['drift', 'sun'],
    jingzaojicheng: ['spinner', 'sun'],
  }),
);

/** Kinds of effects for names without a known word, by folder. One of them is picked at random. */
const FALLBACK_KINDS = {
  effect: ['slash', 'burst', 'heal'],
  mapeffect: ['circle', 'portal'],
  other: ['burst', 'rise', 'circle'],
} satisfies Record<string, readonly KindName[]>;

/**
 * Actions of the arm for which the effect of a weapon skill needs an animation. Such an effect is named after the
 * skill's number.
 */
const WEAPON_ACTIONS = [
  'attack',
  'attack01',
  'one_handed',
  'skill',
  'skill1',
  'skill3',
  'mengci',
  'shield_strike',
  'gridblock',
  'sprint',
];

export function effect(folder: keyof typeof FALLBACK_KINDS, name: string): Rig {
  const random = new Random(name);
  const usual = random.pick<KindName>(FALLBACK_KINDS[folder]);
  const [kind, colours] = KNOWN_EFFECTS.get(name) ?? [
    wordIn(name, KINDS) ?? usual,
    keyInNameOrRandom(name, ELEMENT_COLOURS, random),
  ];
  const { seconds, layers } = KINDS[kind];
  const element = colours in CHIPS ? (colours as Element) : 'sun';
  const list = layers(random, element);
  const papers = COLOURS[colours];
  const movement = buildMovement(list, seconds, papers);
  const names =
    folder === 'other'
      ? ['animation', 'animation01', 'animation02']
      : ['animation', ...(/^\d{5}/.test(name) ? WEAPON_ACTIONS.map((action) => `${action}_tx`) : [])];
  return {
    parts: Object.fromEntries(
      list.map(([shape]) => [shape, shape in PAPER ? drawPaper(shape, papers, element) : SHAPES[shape as LightName]]),
    ),
    bones: [
      { name: 'root' },
      { name: 'ground', parent: 'root' },
      { name: 'chest', parent: 'root', y: 70 },
      ...(list.some(([, , place]) => place === 'beam')
        ? [{ name: 'kongzhidian', parent: 'root', x: BEAM_LENGTH }]
        : []),
      ...list.flatMap(([, , place], i): Bone[] =>
        place === 'beam' ? [] : [{ name: `layer${i}`, parent: PARENT_BONES[place] }],
      ),
    ],
    slots: list.map(buildSlot),
    movements: Object.fromEntries(names.map((action) => [action, movement])),
    scale: [SCALE, SCALE],
    size: { width: 160, height: 160 },
  };
}

type LightName = keyof typeof SHAPES;

const drawPaper = (shape: string, papers: Papers, element: Element) => (g: SKRSContext2D) =>
  PAPER[shape as keyof typeof PAPER](g, papers, element);

const PARENT_BONES = { feet: 'root', ground: 'ground', chest: 'chest', tip: 'kongzhidian' };

function buildSlot([shape, colour, place]: Layer, i: number): Slot {
  const glow = colour === 'main' || colour === 'light' || colour === 'white';
  if (place !== 'beam') return { name: `layer${i}`, bone: `layer${i}`, parts: [shape], glow };
  const width = BEAM_LENGTH * SCALE;
  const height = BEAM_HEIGHTS[colour] * SCALE;
  const area = { x: width / 2, y: 0, width, height };
  return { name: `layer${i}`, bone: 'root', parts: [shape], glow, span: { from: 'root', to: 'kongzhidian', area } };
}

function buildMovement(layers: readonly Layer[], seconds: number, colours: Papers): Movement {
  const white: Hex = '#ffffff';
  const all = { ...colours, cover: colours.main, white, paper: white };
  const factor = seconds / Math.max(...layers.map(([, , , moments]) => moments.at(-1)![0]));
  const bones: Record<string, Track> = { ground: { size: [[0, [1, 0.5]]] } };
  const slots: Record<string, SlotTrack> = {};
  layers.forEach(([, colour, place, moments], i) => {
    const keys = <Value>(read: (state: (typeof moments)[number][1]) => Value): Keys<Value> =>
      moments.map(([time, state, ease]) => [time * factor, read(state), ease]);
    if (place !== 'beam') {
      bones[`layer${i}`] = {
        turn: keys(({ turn = 0 }) => turn),
        move: keys(({ x = 0, y = 0 }): Pair => [x, y]),
        size: keys(({ size = 1 }): Pair => (typeof size === 'number' ? [size, size] : size)),
      };
    }
    slots[`layer${i}`] = { colour: keys(({ alpha = 1 }) => withAlpha(all[colour], alpha)) };
  });
  return { bones, slots };
}
