import { qualities } from '../../../src/core/constants/colours.ts';
import type { Hex } from '../draw/colour.ts';
import { oval, type Part, roundedBox } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Keys, Movement, Pair, Rig } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

/** Colours of the chests' boards, by the material in their names. */
const BOARDS = { mu: '#a5673b', tong: '#d3a551', tie: '#8fa0b8' } as const satisfies Record<string, Hex>;
type ChestKind = keyof typeof BOARDS;
const kinds = Object.keys(BOARDS) as ChestKind[];
/** Colours of the fittings, which show the chest's quality. */
const FITTINGS = [qualities[2], qualities[3], qualities[4], qualities[5]].map(({ rim }) => rim as Hex);

/** Half the width at the bottom and at the lid, and the lid's height. */
const [HALF_BOTTOM, HALF_LID, LID_HEIGHT] = [57, 62, 44];
const bandPath = (x: number, top: number, bottom: number) => `M${x} ${top}H${x + 13}V${bottom}H${x}Z`;
const archPath = (grow: number) =>
  `M${-HALF_LID - grow} ${4 + grow}V-16Q${-HALF_LID - grow} ${-LID_HEIGHT - grow} -34 ${-LID_HEIGHT - grow}H34Q${HALF_LID + grow} ${-LID_HEIGHT - grow} ${HALF_LID + grow} -16V${4 + grow}Z`;

/** Boards of the chest, seen from the front: the box, the closed lid, and the inside of the open lid. */
const boards = {
  front: [
    [
      'form',
      'board',
      `M${-HALF_LID} -48H${HALF_LID}L${HALF_BOTTOM} 0H${-HALF_BOTTOM}Z`,
      { light: [4, -6], on: [['line', 'board-35', 2.4, 'M-70 -33H70M-70 -17H70']] },
    ],
  ],
  lid: [
    ['form', 'board+8', archPath(0), { light: [4, -7], on: [['line', 'board-30', 2.4, 'M-70 -28H70M-70 -12H70']] }],
  ],
  raised: [['form', 'board-15', archPath(0), { light: [3, -4], on: [['fill', 'board-60', archPath(-8)]] }]],
} satisfies Record<string, Part<'board'>>;

const fittings = {
  frontBands: [
    ['form', 'white', bandPath(-44, -48, 1) + bandPath(31, -48, 1), { edge: 2.4, light: [2, -2] }],
    ['form', 'white', `M${-HALF_LID - 2} -50H${HALF_LID + 2}V-42H${-HALF_LID - 2}Z`, { edge: 2.4, light: [1, -2] }],
  ],
  lidBands: [
    [
      'form',
      'white',
      bandPath(-44, -LID_HEIGHT - 1, 4) + bandPath(31, -LID_HEIGHT - 1, 4),
      { edge: 2.4, light: [2, -2] },
    ],
    ['form', 'white', `M${-HALF_LID - 2} -3H${HALF_LID + 2}V5H${-HALF_LID - 2}Z`, { edge: 2.4, light: [1, -2] }],
  ],
  raisedBands: [['line', 'white', 5, archPath(-3)]],
} satisfies Record<string, Part<never>>;

const GOLD = { gold: '#f3b83f' } as const;
const lock: Part<'gold'> = [
  ['form', 'gold', roundedBox(-12, -11, 24, 28, 6), { edge: 2.8, light: [2, -3] }],
  ['fill', 'ink', `${oval(0, 0, 4)}M-2 1H2L3.4 10H-3.4Z`],
];
/** Shining treasure in the open chest. */
const mouth: Part<'gold'> = [
  ['form', '#3a2118', `M${-HALF_LID + 4} 4Q0 -30 ${HALF_LID - 4} 4Z`, { edge: 3 }],
  ['fill', 'gold', 'M-52 4Q-40 -15 -24 -11Q-8 -25 8 -15Q24 -23 36 -9Q48 -10 52 4Z'],
  ['fill', 'white@0.6', oval(-26, -6, 3) + oval(0, -14, 3.4) + oval(27, -10, 2.6)],
];

const chestParts = (kind: ChestKind) =>
  Object.entries(boards).map(([name, part]) => [
    `${name}_${kind}`,
    (g: Parameters<typeof paint>[0]) => paint(g, part as Part<'board'>, { board: BOARDS[kind] }),
  ]);

const parts: Rig['parts'] = {
  ...Object.fromEntries(kinds.flatMap(chestParts)),
  ...Object.fromEntries(
    Object.entries(fittings).map(([name, part]) => [name, (g) => paint(g, part as Part<never>, {})]),
  ),
  lock: (g) => paint(g, lock, GOLD),
  mouth: (g) => paint(g, mouth, GOLD),
  shine: SHAPES.glow,
  glint: SHAPES.star,
};

const defaultPart = (name: keyof typeof boards) => `${name}_mu`;

/** A skin for each material and quality, such as `baoxiang_tong_03`. */
const skins: NonNullable<Rig['skins']> = Object.fromEntries(
  kinds.flatMap((kind) =>
    FITTINGS.map((tint, i) => [
      `baoxiang_${kind}_0${i + 1}`,
      {
        ...Object.fromEntries(Object.keys(boards).map((name) => [`${name}_mu`, { part: `${name}_${kind}` }])),
        ...Object.fromEntries(Object.keys(fittings).map((name) => [name, { part: name, tint }])),
      },
    ]),
  ),
);

const sizeOf = (size: number): Pair => [size, size];
const NO_SIZE = sizeOf(0.01);
const [CLEAR, GOLDEN]: readonly Hex[] = ['#ffcf6000', '#ffcf60c0'];
/** Seconds until the lid begins to rise, and until it is up. */
const [RISE_START_SECONDS, OPEN_SECONDS] = [0.32, 0.5];
const HALF_OPEN_SECONDS = (RISE_START_SECONDS + OPEN_SECONDS) / 2;

const lidSlots = (isOpen: boolean): NonNullable<Movement['slots']> => ({
  raised: { part: [[0, isOpen ? defaultPart('raised') : null]] },
  raisedBands: { part: [[0, isOpen ? 'raisedBands' : null]] },
  mouth: { part: [[0, isOpen ? 'mouth' : null]] },
  lid: { part: [[0, isOpen ? null : defaultPart('lid')]] },
  lidBands: { part: [[0, isOpen ? null : 'lidBands']] },
  lock: { part: [[0, isOpen ? null : 'lock']] },
  shine: { colour: [[0, isOpen ? GOLDEN! : CLEAR!]] },
});

const swapKeys = (from: string | null, to: string | null): { part: Keys<string | null> } => ({
  part: [
    [0, from],
    [HALF_OPEN_SECONDS, to],
  ],
});

// biome-ignore format: a table, one bone to a line
const movements: Rig['movements'] = {
  /** The closed chest is set down. */
  animation: {
    bones: {
      all: { size: [[0, [0.9, 1.12], 'out'], [0.12, [1.07, 0.92]], [0.26, [0.98, 1.03]], [0.4, sizeOf(1)]],
        move: [[0, [0, 10], 'in'], [0.1, [0, 0]]] },
      glint: { size: [[0, NO_SIZE], [0.3, NO_SIZE, 'out'], [0.45, sizeOf(1)], [0.7, NO_SIZE]], turn: [[0, 0], [0.7, 90]] },
    },
    slots: lidSlots(false),
  },
  /** The chest jumps twice, and its lid flies open. */
  animation01: {
    bones: {
      all: { move: [[0, [0, 0], 'out'], [0.075, [0, 6], 'in'], [0.15, [0, 0], 'out'], [0.225, [0, 6], 'in'], [0.3, [0, 0]]],
        turn: [[0, 0], [0.075, -3], [0.15, 0], [0.225, 3], [0.3, 0]] },
      lid: { size: [[0, sizeOf(1)], [RISE_START_SECONDS, sizeOf(1), 'in'], [HALF_OPEN_SECONDS, [1, 0.08]]] },
      raised: { size: [[0, [1, 0.08]], [HALF_OPEN_SECONDS, [1, 0.08], 'out'], [OPEN_SECONDS, [1, 1.12]], [OPEN_SECONDS + 0.12, sizeOf(1)]] },
      shine: { size: [[0, NO_SIZE], [RISE_START_SECONDS, NO_SIZE, 'out'], [OPEN_SECONDS + 0.1, sizeOf(2.6)], [1.2, sizeOf(2.2)], [2.2, sizeOf(2.4)]] },
      glint: { size: [[0, NO_SIZE], [OPEN_SECONDS, NO_SIZE, 'out'], [OPEN_SECONDS + 0.2, sizeOf(1.3)], [1.2, NO_SIZE]], turn: [[0, 0], [1.2, 120]] },
    },
    slots: {
      raised: swapKeys(null, defaultPart('raised')),
      raisedBands: swapKeys(null, 'raisedBands'),
      mouth: swapKeys(null, 'mouth'),
      lid: swapKeys(defaultPart('lid'), null),
      lidBands: swapKeys('lidBands', null),
      lock: swapKeys('lock', null),
      shine: { colour: [[0, CLEAR!], [RISE_START_SECONDS, CLEAR!], [OPEN_SECONDS, GOLDEN!]] },
    },
  },
  /** The chest stays open. */
  animation02: {
    bones: {
      shine: { size: [[0, sizeOf(2.4)], [1, sizeOf(2.1)], [2, sizeOf(2.4)]] },
      glint: { size: [[0, NO_SIZE], [0.4, NO_SIZE, 'out'], [0.7, sizeOf(1)], [1.1, NO_SIZE], [2, NO_SIZE]],
        turn: [[0, 0], [2, 180]] },
    },
    slots: lidSlots(true),
  },
};

/** Chest of the vault, with a skin for each material and quality. */
export const treasureChest = (): Rig => ({
  parts,
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root' },
    { name: 'lid', parent: 'all', y: 48 },
    { name: 'raised', parent: 'all', y: 52 },
    { name: 'shine', parent: 'all', y: 62 },
    { name: 'glint', parent: 'all', x: -38, y: 74 },
  ],
  slots: [
    { name: 'raised', bone: 'raised', parts: [defaultPart('raised')], hidden: true },
    { name: 'raisedBands', bone: 'raised', parts: ['raisedBands'], hidden: true },
    { name: 'mouth', bone: 'lid', parts: ['mouth'], hidden: true },
    { name: 'shine', bone: 'shine', parts: ['shine'], glow: true, tint: CLEAR },
    { name: 'front', bone: 'all', parts: [defaultPart('front')] },
    { name: 'frontBands', bone: 'all', parts: ['frontBands'] },
    { name: 'lid', bone: 'lid', parts: [defaultPart('lid')] },
    { name: 'lidBands', bone: 'lid', parts: ['lidBands'] },
    { name: 'lock', bone: 'lid', parts: ['lock'] },
    { name: 'glint', bone: 'glint', parts: ['glint'], glow: true },
  ],
  movements,
  skins: { ...skins, default: skins.baoxiang_mu_04! },
  scale: sizeOf(2.8),
  size: { width: 350, height: 270 },
});
