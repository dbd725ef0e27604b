import { color, type QualityId, qualities, radius } from './theme';

/**
 * Flat colour, gradient from top to bottom, gradient with stops (in pixels from the top, or from the bottom if
 * negative), or radial gradient (centre as shares of the box, radius as a share of its width).
 */
export type Fill =
  | string
  | readonly [top: string, bottom: string]
  | { stops: readonly (readonly [at: number, colour: string])[] }
  | { round: readonly [centre: string, edge: string]; at: readonly [x: number, y: number]; reach: number };

/** Layer of a skin. Has the shape of the skin; `grow` makes it larger on every side. */
export type Layer =
  | { kind: 'shape'; fill: Fill; grow?: number; down?: number }
  | { kind: 'top' | 'lip'; fill: Fill; size: number }
  | { kind: 'ring'; fill: Fill; size: number; grow?: number }
  | { kind: 'wire'; fill: string; size: number; inset: number; curve: number }
  | { kind: 'path'; d: string; line?: string; size?: number; fill?: string; alpha?: number };

export interface Skin {
  radius: number;
  /** Pixels on each side that never stretch, if more than the radius. `head`: the same at the top, if more still. */
  corner?: number;
  head?: number;
  /** Radii of corners that differ: upper left, upper right, lower right, lower left. */
  corners?: readonly [number, number, number, number];
  /** Only the upper corners are round. */
  standing?: boolean;
  /** If one of these is set, the skin keeps that size and only stretches in the other direction. */
  width?: number;
  height?: number;
  layers: readonly Layer[];
}

export const shape = (fill: Fill, grow = 0, down = 0): Layer => ({ kind: 'shape', fill, grow, down });
export const top = (size: number, fill: Fill): Layer => ({ kind: 'top', size, fill });
export const lip = (size: number, fill: Fill): Layer => ({ kind: 'lip', size, fill });
export const ring = (size: number, fill: Fill, grow = 0): Layer => ({ kind: 'ring', size, fill, grow });

const buttonLooks = {
  primary: [
    shape('#0B3B3C54', 3, 5),
    shape('#0B3B3C', 3),
    shape(['#3DC2A6', '#17857A']),
    lip(9, '#0F625C'),
    top(5, '#8CE8CF'),
    ring(3, '#F6D482'),
  ],
  secondary: [
    shape('#212A5033', 3, 5),
    shape(color.ink7, 3),
    shape(['#FFFDF5', '#EBDDBD']),
    lip(8, '#D2BE91'),
    ring(3, '#FFFFFF'),
  ],
  danger: [
    shape('#4F121954', 3, 5),
    shape('#4F1219', 3),
    shape(['#EF7C64', '#C23F37']),
    lip(8, '#8E2529'),
    top(5, '#FFB7A2'),
  ],
  disabled: [shape('#9A907B', 3), shape(['#DDD5C3', '#CBC1AB']), lip(8, '#B5AA92')],
} as const;
export type ButtonLook = keyof typeof buttonLooks;

const buttonSkin = (look: ButtonLook): Skin => ({ radius: radius.button, height: 80, layers: buttonLooks[look] });
const smallButtonSkin = (look: ButtonLook): Skin => ({ radius: radius.cell, height: 60, layers: buttonLooks[look] });

const cellSkin = (
  id: QualityId,
  [face, edge]: readonly [string, string] = [qualities[id].face, qualities[id].edge],
): Skin => {
  const { rim, rimLight } = qualities[id];
  return {
    radius: radius.cell,
    width: 102,
    height: 102,
    layers: [
      shape(color.ink9, 3),
      shape({ round: [face, edge], at: [0.5, 0.42], reach: 0.6 }),
      top(8, '#00000026'),
      ring(4, rim),
      top(4, rimLight),
    ],
  };
};

/** Background of an item's name, in the colour of the item's quality. */
const headSkin = (id: QualityId): Skin => {
  const { rim, rimLight, face, edge } = qualities[id];
  return {
    radius: 14,
    height: 110,
    layers: [shape(color.ink9, 2), shape([face, edge]), lip(5, rim), top(3, rimLight)],
  };
};

/** Colours of the dark tile for gear from the abyss. */
const ABYSS_COLOURS = ['#4A2A78', '#160B2C'] as const;

const STAR_PATH = 'M15.0 4.0L18.5 11.1L26.4 12.3L20.7 17.9L22.1 25.7L15.0 22.0L7.9 25.7L9.3 17.9L3.6 12.3L11.5 11.1Z';

const UPGRADE_ARROW_PATH = 'M14 2L25 14H19V25H9V14H3Z';

const barSkin = (light: string, from: string, to: string): Skin => ({
  radius: 11,
  height: 22,
  layers: [
    shape({
      stops: [
        [0, light],
        [5, light],
        [6, from],
        [22, to],
      ],
    }),
  ],
});

const medallionSkin = (light: string, dark: string): Skin => ({
  radius: 48,
  width: 96,
  height: 96,
  layers: [shape(color.ink9, 4), shape({ round: [light, dark], at: [0.5, 0.35], reach: 0.7 })],
});

const discSkin = (light: string, dark: string): Skin => ({
  radius: 13,
  width: 26,
  height: 26,
  layers: [shape(color.vellum0, 3), shape({ round: [light, dark], at: [0.5, 0.35], reach: 0.6 })],
});

/** Studded ring around the head of a dangerous enemy on a map. */
const studdedSkin = (rim: string, light: string): Skin => ({
  radius: 40,
  width: 80,
  height: 80,
  layers: [
    ring(2, color.ink9, 2),
    ring(6, rim),
    ring(2, light, -1),
    ...[0, 1, 2, 3, 4, 5, 6, 7].map((i): Layer => {
      const [x, y] = [40 + 36 * Math.cos((i * Math.PI) / 4), 40 + 36 * Math.sin((i * Math.PI) / 4)];
      return { kind: 'path', d: `M${x} ${y - 5}L${x + 5} ${y}L${x} ${y + 5}L${x - 5} ${y}Z`, fill: light };
    }),
  ],
});

/** Paths of the signs of quests in a box of 44 pixels: can be accepted, in progress, can be handed in. */
const questSigns = {
  New: 'M22 9.8c-2.6 0-4 1.5-3.8 3.9l1.1 10.6c.2 3.1 5.2 3.1 5.4 0l1.1-10.6c.2-2.5-1.2-3.9-3.8-3.9ZM22 28.4a2.8 2.8 0 1 0 .1 0Z',
  Busy: 'M13 19.4a2.7 2.7 0 1 0 .1 0ZM22 19.4a2.7 2.7 0 1 0 .1 0ZM31 19.4a2.7 2.7 0 1 0 .1 0Z',
  Done:
    'M22 9.5c-5.5 0-9.6 3.1-9.6 7.3c0 2.6 4.9 2.6 5.2 0c.1-1.5 2-2.6 4.5-2.6s4.4 1 4.4 2.5s-2 2-4.1 3.1' +
    's-2.9 2.6-2.9 4.7c0 3.1 5.2 3.1 5.4 0c.1-2.5 6.9-2.7 6.9-7.8c0-4.1-4.1-7.2-9.6-7.2ZM22 29.1a2.7 2.7 0 1 0 .1 0Z',
} as const;

const plainQuestSign = (d: string): Layer[] => [{ kind: 'path', d, fill: color.ink9 }];
const outlinedQuestSign = (d: string): Layer[] => [
  { kind: 'path', d, line: color.ink9, size: 5 },
  { kind: 'path', d, fill: '#FFFDF5' },
];

/**
 * Coin that marks a quest. Its colour tells the kind of quest, its sign whether the quest is new, in progress or done.
 */
const questMarkSkin = (sign: keyof typeof questSigns, light: string, dark: string, rim: string): Skin => ({
  radius: 22,
  width: 44,
  height: 44,
  layers: [
    shape(color.ink9, 3),
    shape({ round: [light, dark], at: [0.5, 0.32], reach: 0.62 }),
    ring(3, rim),
    ...(sign === 'Busy' ? plainQuestSign : outlinedQuestSign)(questSigns[sign]),
  ],
});
const mainQuestSkin = (sign: keyof typeof questSigns) => questMarkSkin(sign, '#F7C65E', '#B26A17', '#FFEFBF');
const sideQuestSkin = (sign: keyof typeof questSigns) => questMarkSkin(sign, '#8CCB6A', '#3B7A38', '#DDF6BE');
const dailyQuestSkin = (sign: keyof typeof questSigns) => questMarkSkin(sign, '#6FB6EE', '#25609F', '#CBE9FF');

const plateShade = shape('#0D1228AB', 2);
const plateLayers = [plateShade, shape(['#26305ADE', '#1A2146DE']), ring(2, '#FFFFFF1C')];

/** Skins that several features use. The others stand in a `skins.ts` beside their feature. */
const sharedSkins = {
  cover: {
    radius: radius.cover,
    head: 120,
    layers: [
      shape(color.ink9, 7),
      shape(color.gold3, 3),
      shape({
        stops: [
          [0, '#45548D'],
          [120, '#2C376A'],
          [-40, '#222B56'],
        ],
      }),
      lip(6, '#171E3F'),
      top(3, '#8796CB'),
    ],
  },
  page: {
    radius: radius.page,
    corner: 30,
    layers: [
      shape(color.ink8, 4),
      shape({
        stops: [
          [0, color.vellum1],
          [30, color.vellum1],
          [-30, color.vellum2],
        ],
      }),
      lip(6, '#DCC99F'),
      ring(2, '#FFFFFF'),
      { kind: 'wire', fill: color.gold4, size: 2, inset: 9, curve: 16 },
    ],
  },
  sunk: { radius: radius.cell, layers: [shape(color.vellum3), ring(2, color.vellum4), top(3, '#CDB88A')] },
  sunkInk: { radius: radius.cell, layers: [shape(color.ink9, 2), shape('#1D2650E6'), ring(2, '#FFFFFF26')] },
  /** Line below the head of a sunk area. */
  rule: { radius: 0, height: 2, layers: [shape(color.vellum4)] },
  sunkRing: { radius: radius.cell, layers: [ring(2, color.vellum4), top(3, '#CDB88A')] },

  roundButton: {
    radius: 30,
    width: 60,
    height: 60,
    layers: [
      shape(color.ink9, 6),
      shape(color.gold3, 3),
      shape(['#55659F', '#2F3B6B']),
      lip(4, '#222C57'),
      top(2, '#97A5D2'),
    ],
  },
  cross: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M4 4L24 24M24 4L4 24', line: '#FFF6E0', size: 6 }],
  },
  /** Arrow for "more". Tinted by the component that shows it. */
  more: {
    radius: 0,
    width: 13,
    height: 22,
    layers: [{ kind: 'path', d: 'M3 3L10 11L3 19', line: '#FFFFFF', size: 4 }],
  },
  /** Arrows that unfold and fold a section. Tinted by the component that shows them. */
  unfold: {
    radius: 0,
    width: 24,
    height: 14,
    layers: [{ kind: 'path', d: 'M3 3L12 11L21 3', line: '#FFFFFF', size: 4 }],
  },
  fold: {
    radius: 0,
    width: 24,
    height: 14,
    layers: [{ kind: 'path', d: 'M3 11L12 3L21 11', line: '#FFFFFF', size: 4 }],
  },
  /** Background of every second line on a dark ground. */
  band: { radius: 8, layers: [shape('#FFFFFF12')] },
  /** Backgrounds of the text that says whether gear is better or worse on the whole. */
  gain: { radius: 26, height: 52, layers: [shape(color.ink9, 3), shape(['#6CC95B', '#2F7C3A']), ring(2, '#D9F7B8')] },
  loss: { radius: 26, height: 52, layers: [shape(color.ink9, 3), shape(['#E2695F', '#9C2A2F']), ring(2, '#FFD0C2')] },
  /** Lozenge for a part of a gear set, or for a step that is done or not. Tinted by the component that shows it. */
  lozenge: {
    radius: 0,
    width: 22,
    height: 22,
    layers: [{ kind: 'path', d: 'M11 1L21 11L11 21L1 11Z', fill: '#FFFFFF' }],
  },
  /** Arrows beside values that have risen or fallen. Tinted by the component that shows them. */
  up: { radius: 0, width: 18, height: 20, layers: [{ kind: 'path', d: 'M9 1L17 10H12V19H6V10H1Z', fill: '#FFFFFF' }] },
  down: {
    radius: 0,
    width: 18,
    height: 20,
    layers: [{ kind: 'path', d: 'M9 19L17 10H12V1H6V10H1Z', fill: '#FFFFFF' }],
  },
  /** Arrow from the current value of an attribute to the next one. */
  becomes: {
    radius: 0,
    width: 34,
    height: 20,
    layers: [{ kind: 'path', d: 'M2 10H30M22 3L31 10L22 17', line: '#FFFFFF', size: 4 }],
  },
  star: {
    radius: 0,
    width: 30,
    height: 30,
    layers: [
      { kind: 'path', d: STAR_PATH, line: '#3B2208', size: 6 },
      { kind: 'path', d: STAR_PATH, line: '#FFE9A8', fill: '#F2B33D', size: 1.6 },
      {
        kind: 'path',
        d: 'M15 4L17.8 11.9L15 16Z M26.4 12.3L15 16L20.7 17.9Z M22.1 25.7L15 16L15 22Z',
        fill: '#D98A26',
      },
    ],
  },
  /** Star that isn't earned yet. */
  starOff: {
    radius: 0,
    width: 30,
    height: 30,
    layers: [{ kind: 'path', d: STAR_PATH, line: '#0F1530', fill: '#4A5890', size: 3, alpha: 0.75 }],
  },
  /** Effects for something that becomes better: a ring that widens, and a spark that flies. */
  shock: { radius: 150, width: 300, height: 300, layers: [ring(5, '#FFE9B0'), ring(3, '#F49A3C', -5)] },
  spark: { radius: 3, width: 34, height: 6, layers: [shape('#FFFFFF')] },
  plus: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M4 14H24M14 4V24', line: color.ink7, size: 6 }],
  },
  /** Plus sign for dark grounds. */
  plusLight: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M5 14H23M14 5V23', line: '#FFF6E0', size: 5 }],
  },
  minus: { radius: 0, width: 28, height: 28, layers: [{ kind: 'path', d: 'M4 14H24', line: color.ink7, size: 6 }] },
  back: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M18 4L8 14L18 24', line: color.ink7, size: 6 }],
  },
  next: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M10 4L20 14L10 24', line: color.ink7, size: 6 }],
  },
  lozenges: {
    radius: 0,
    width: 41,
    height: 17,
    layers: [
      { kind: 'path', d: 'M8.5 0L17 8.5L8.5 17L0 8.5Z', fill: color.gold3 },
      { kind: 'path', d: 'M25 3.5L30 8.5L25 13.5L20 8.5Z', fill: color.gold3, alpha: 0.7 },
      { kind: 'path', d: 'M37.5 6L40 8.5L37.5 11L35 8.5Z', fill: color.gold3, alpha: 0.5 },
    ],
  },

  /** Mark on the thing that the character wears or uses. */
  inUse: {
    radius: 16,
    width: 32,
    height: 32,
    layers: [
      shape(color.ink9, 3),
      shape('#FFFDF6', 1),
      shape({ round: ['#7FD58C', '#2C8A50'], at: [0.5, 0.35], reach: 0.7 }),
      { kind: 'path', d: 'M9 17L14 22L23 11', line: '#FFFFFF', size: 5 },
    ],
  },
  /** Tile for a thing that the player doesn't own yet. */
  sketch: {
    radius: radius.cell,
    width: 102,
    height: 102,
    layers: [shape('#8A7350', 2), shape(['#F3E8CF', '#DCCBA3']), ring(3, '#F7EFDC')],
  },
  /** Speck of dust in the light of a stage. */
  mote: { radius: 0, width: 14, height: 14, layers: [{ kind: 'path', d: 'M7 0L14 7L7 14L0 7Z', fill: '#FFF3C9' }] },

  primary: buttonSkin('primary'),
  secondary: buttonSkin('secondary'),
  danger: buttonSkin('danger'),
  disabled: buttonSkin('disabled'),
  primarySmall: smallButtonSkin('primary'),
  secondarySmall: smallButtonSkin('secondary'),
  dangerSmall: smallButtonSkin('danger'),
  disabledSmall: smallButtonSkin('disabled'),
  primaryLarge: { radius: 30, height: 104, layers: buttonLooks.primary },

  tabOn: {
    radius: radius.row,
    standing: true,
    height: 64,
    layers: [shape(color.ink8, 3), shape(color.vellum1), top(5, color.gold3)],
  },
  tabOff: {
    radius: radius.row,
    standing: true,
    height: 52,
    layers: [shape(color.ink9, 3), shape(['#4C5B93', '#36437A']), top(2, '#8190C4')],
  },
  segmentOn: {
    radius: 14,
    height: 52,
    layers: [shape(color.ink7, 2), shape(['#FFFDF5', '#EBDDBD']), lip(5, '#D2BE91'), ring(2, '#FFFFFF')],
  },
  segmentOff: { radius: 14, height: 52, layers: [shape('#FFFDF600')] },

  cell1: cellSkin(1),
  cell2: cellSkin(2),
  cell3: cellSkin(3),
  cell4: cellSkin(4),
  cell5: cellSkin(5),
  cell6: cellSkin(6),
  head1: headSkin(1),
  head2: headSkin(2),
  head3: headSkin(3),
  head4: headSkin(4),
  head5: headSkin(5),
  head6: headSkin(6),
  cellAbyss1: cellSkin(1, ABYSS_COLOURS),
  cellAbyss2: cellSkin(2, ABYSS_COLOURS),
  cellAbyss3: cellSkin(3, ABYSS_COLOURS),
  cellAbyss4: cellSkin(4, ABYSS_COLOURS),
  cellAbyss5: cellSkin(5, ABYSS_COLOURS),
  cellAbyss6: cellSkin(6, ABYSS_COLOURS),
  /** Arrow on gear that is better than what the player wears. */
  better: {
    radius: 0,
    width: 28,
    height: 27,
    layers: [
      { kind: 'path', d: UPGRADE_ARROW_PATH, line: color.ink9, size: 6, fill: color.ink9 },
      { kind: 'path', d: UPGRADE_ARROW_PATH, fill: '#56B947' },
      { kind: 'path', d: 'M14 2L3 14H9V25H14Z', fill: '#C9F79A' },
    ],
  },
  cellEmpty: {
    radius: radius.cell,
    width: 102,
    height: 102,
    layers: [shape('#DCCBA3'), ring(2, '#CDB98C'), top(4, '#C3AE7F')],
  },
  slotEmpty: { radius: radius.cell, width: 102, height: 102, layers: [shape('#1D2650CC'), ring(2, '#FFFFFF26')] },
  /** Plus sign in an empty slot for which something can be chosen. */
  add: {
    radius: 0,
    width: 52,
    height: 52,
    layers: [
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.ink9, size: 16 },
      { kind: 'path', d: 'M8 26H44M26 8V44', line: color.gold3, size: 9 },
    ],
  },
  window: {
    radius: radius.cell,
    layers: [ring(3, color.ink9, 3), top(8, '#161C3833'), ring(3, '#161C3866', -3), ring(3, color.gold5)],
  },
  selection: {
    radius: 25,
    width: 118,
    height: 118,
    layers: [ring(2, '#5B3A10', 2), ring(5, '#FFF3C9'), ring(3, color.gold5, -5)],
  },

  bar: { radius: 14, height: 28, layers: [shape('#0D1228', 2), shape('#141A35'), top(3, '#080B1C')] },
  barThin: { radius: 10, height: 20, layers: [shape('#0D1228', 2), shape('#141A35'), top(3, '#080B1C')] },
  health: barSkin('#FF9C86', '#E9533F', '#C7362F'),
  mana: barSkin('#94D5FF', '#3C94E0', '#2670BD'),
  rage: barSkin('#FFC48A', '#E8772B', '#BF5516'),
  energy: barSkin('#FFF0A8', '#EDBE3B', '#CC9420'),
  progress: barSkin('#B8F3E2', '#3DC2A6', '#1B8C7A'),
  vigour: barSkin('#D0F5A6', '#76CB52', '#4C9A3A'),
  /** Part of a bar that has just been lost. */
  lost: barSkin('#FFF6E0', '#FFE0B0', '#EFC98C'),
  /** Colours of the upper layers of a giant's health bar. The lowest layer has the skin `health`. */
  layerGold: barSkin('#FFE9A8', '#EDAE3B', '#C07A1C'),
  layerViolet: barSkin('#E0BEFF', '#9A5AD6', '#6C3AA6'),

  /** Ring that pulses around what a beginner should tap. */
  beckon: { radius: 60, width: 120, height: 120, layers: [ring(2, '#5B3A1078', 2), ring(6, '#FFF3C9')] },
  /** Ring that fills while the player has to wait. */
  waiting: {
    radius: 28,
    width: 56,
    height: 56,
    layers: [ring(10, color.ink9, 1), ring(6, color.gold3, -1), ring(2, color.gold1, -1)],
  },

  row: {
    radius: radius.row,
    height: 124,
    layers: [shape(color.vellum4, 2), shape(['#FFFDF6', '#F7EDD7']), lip(4, '#E6D7B4')],
  },
  rowOwn: {
    radius: radius.row,
    height: 124,
    layers: [shape('#7DB98A', 2), shape(['#E9F6E6', '#D5EBD2']), lip(4, '#B9D9B8')],
  },
  /** Speech bubble, with a sharp corner at the speaker's head. */
  speech: {
    radius: 18,
    corners: [5, 18, 18, 18],
    layers: [shape(color.vellum4, 2), shape('#FFFDF6'), lip(3, '#EADDBF')],
  },
  speechOwn: {
    radius: 18,
    corners: [18, 5, 18, 18],
    layers: [shape('#0B3B3C', 2), shape('#1C7F74'), lip(3, '#0F625C'), top(2, '#5CC3AE')],
  },
  chip: { radius: radius.chip, height: 32, layers: [shape('#E7DABA')] },
  /** Background of a price that the player can't pay. */
  short: { radius: 14, height: 48, layers: [shape('#F8DCCF'), ring(2, '#D9917F')] },
  chipGreen: { radius: radius.chip, height: 32, layers: [shape('#D8EBC6')] },
  serverPlate: {
    radius: 26,
    height: 88,
    layers: [shape(color.ink9, 7), shape(color.gold3, 3), shape(['#FFFBF0', '#EBDDBD']), lip(6, '#D2BE91')],
  },

  input: { radius: radius.cell, height: 60, layers: [shape(color.vellum0), ring(2, '#BFA678'), top(4, '#E4D6B4')] },
  inputFocused: {
    radius: radius.cell,
    height: 60,
    layers: [shape(color.vellum0), top(4, '#E4D6B4'), ring(3, '#1B8C7A')],
  },
  inputWrong: {
    radius: radius.cell,
    height: 60,
    layers: [shape(color.vellum0), top(4, '#E4D6B4'), ring(3, '#B92F29')],
  },
  toggleOn: {
    radius: 24,
    width: 88,
    height: 48,
    layers: [shape('#0B3B3C', 3), shape(['#17857A', '#3DC2A6']), top(3, '#0F625C')],
  },
  toggleOff: {
    radius: 24,
    width: 88,
    height: 48,
    layers: [shape(color.vellum5, 3), shape('#CDBD97'), top(3, '#AD9A6E')],
  },
  knob: {
    radius: 20,
    width: 40,
    height: 40,
    layers: [shape('#161C3866', 2), shape(['#FFFDF5', '#EBDDBD']), lip(4, '#D2BE91')],
  },
  checkbox: {
    radius: radius.checkbox,
    width: 40,
    height: 40,
    layers: [shape(color.vellum0), ring(3, color.vellum5), top(3, '#E4D6B4')],
  },

  tooltip: {
    radius: 20,
    layers: [
      shape(color.ink9, 5),
      shape(color.gold5, 2),
      shape({
        stops: [
          [0, color.ink7],
          [20, color.ink7],
          [-20, '#1D2650'],
        ],
      }),
    ],
  },
  toast: {
    radius: 32,
    height: 64,
    layers: [shape(color.ink9, 5), shape(color.gold3, 2), shape(['#33407A', '#1D2650']), top(2, '#7C8BC2')],
  },
  seal: {
    radius: 12,
    width: 24,
    height: 24,
    layers: [
      shape('#7A1D2487', 5),
      shape('#FFF6E0', 3),
      shape({ round: ['#FF8B70', '#DB3B2E'], at: [0.5, 0.35], reach: 0.6 }),
    ],
  },
  sealNumber: {
    radius: 16,
    height: 32,
    layers: [shape('#7A1D2487', 5), shape('#FFF6E0', 3), shape(['#F4705A', '#DB3B2E'])],
  },
  thumb: { radius: 3, width: 6, layers: [shape(color.ink5)] },
  track: { radius: 3, width: 6, layers: [shape('#CDB98C')] },
  sunkFade: { radius: 0, height: 18, layers: [shape(['#E9DBBB00', color.vellum3])] },
  pageFade: { radius: 0, height: 18, layers: [shape(['#F4EAD300', '#F4EAD3'])] },
  /** Fade at the lower end of a tooltip. */
  inkFade: { radius: 0, height: 18, layers: [shape(['#1F285200', '#1F2852'])] },

  /** Dots on maps, for NPCs and for the two sides of a battle. Dangerous enemies have studded rings. */
  folkDot: discSkin('#FFE9A8', '#D2963A'),
  redDot: discSkin('#FF9C86', '#C7362F'),
  blueDot: discSkin('#94D5FF', '#2670BD'),
  hardRing: studdedSkin('#E48C28', '#FFE6AE'),
  hardestRing: studdedSkin('#DB4249', '#FFCDC2'),

  online: discSkin('#A5EE8C', '#3E9E3F'),
  offline: discSkin('#C9C1B0', '#8E8675'),
  busy: discSkin('#FFA38C', '#CF3A31'),
  arrow: {
    radius: 0,
    width: 16,
    height: 24,
    layers: [{ kind: 'path', d: 'M3 3L12 12L3 21', line: '#11695E', size: 5 }],
  },

  plate: { radius: 18, layers: plateLayers },
  /** Badge with the level, below a portrait. */
  levelBadge: {
    radius: 12,
    height: 34,
    layers: [shape(color.ink9, 4), shape(['#FFF4D6', '#E3B565']), lip(4, '#B98431'), ring(2, '#FFF9E8')],
  },
  pill: { radius: 22, height: 44, layers: plateLayers },
  activity: {
    radius: 20,
    width: 62,
    height: 62,
    layers: [shape(color.ink9, 3), shape(['#4A598F', '#27315C']), ring(2, '#F3CB6D99')],
  },
  bottomBar: { radius: 0, corner: 10, height: 120, layers: [shape(['#36437A', '#1F284F'])] },
  /** Sea around the continents of the world map. */
  sea: { radius: radius.row, layers: [shape(color.ink8, 3), shape('#6CAFBE'), top(5, '#4E8C9E'), ring(2, '#A3D8D3')] },
  /** Upper edge of a map that fills the screen. */
  mapEdge: {
    radius: 0,
    corner: 10,
    height: 96,
    layers: [shape(['#45548D', '#2C376A']), lip(7, color.ink9), lip(4, color.gold3)],
  },
  openTab: {
    radius: 50,
    width: 100,
    height: 100,
    layers: [shape(color.ink9, 4), shape(['#56D3B8', '#14736A']), ring(4, color.gold3), ring(2, '#5B3A1078', -4)],
  },
  /** Shade over a skill that shrinks until the skill is ready. */
  cooldown: { radius: 48, width: 96, height: 96, layers: [shape('#0F1530C4')] },
  medallionRing: { radius: 48, width: 96, height: 96, layers: [ring(4, color.gold3), ring(2, '#5B3A1078', -4)] },
  /** Ring that spreads from a skill that has become ready, and stays around the skill that comes next. */
  readyRing: { radius: 54, width: 108, height: 108, layers: [ring(5, '#FFF3C9')] },
  /** Empty skill slot over the map. */
  skillEmpty: { radius: 48, width: 96, height: 96, layers: [shape('#0F153026'), ring(2, '#FFF6DF33')] },
  /** Disc of a skill that isn't learned yet. */
  skillSketch: {
    radius: 48,
    width: 96,
    height: 96,
    layers: [shape('#B9A273', 2), shape({ round: ['#F3E9D0', '#DFCFA6'], at: [0.5, 0.35], reach: 0.7 })],
  },
  portraitTeal: medallionSkin('#8FE0CD', '#1E7C72'),
  portraitInk: medallionSkin('#98A8DC', '#34427A'),
  portraitRose: medallionSkin('#F6B7AA', '#A83E4E'),
  portraitGold: medallionSkin('#FCE0A0', '#BD7A26'),
  portraitViolet: medallionSkin('#D3B6F0', '#65409A'),
  portraitMoss: medallionSkin('#C4E29C', '#4E8244'),
  skillAttack: medallionSkin('#6C7EBD', '#2A3564'),
  skillGuard: medallionSkin('#7FB6F0', '#28539A'),
  skillWind: medallionSkin('#6FD9C4', '#17726D'),
  skillHoly: medallionSkin('#F7C56B', '#B0641C'),
  skillFire: medallionSkin('#F28C77', '#9C2A38'),
  skillShadow: medallionSkin('#B58BE0', '#4C2A7E'),

  /** Badge with the level of a skill: highest, partly raised, not raised. */
  rateFull: { radius: 14, height: 28, layers: [shape('#5B3A10', 3), shape(['#FFE9A8', '#E0A43C']), top(2, '#FFF8DE')] },
  ratePart: {
    radius: 14,
    height: 28,
    layers: [shape(color.ink9, 3), shape(['#3F4E82', '#27315C']), top(2, '#6474A6')],
  },
  rateNone: { radius: 14, height: 28, layers: [shape('#B9A273', 2), shape('#F3E9D0')] },
  /** Price on the upper edge of a button. */
  price: {
    radius: 17,
    height: 34,
    layers: [shape(color.ink9, 3), shape(['#FFFDF5', '#EBDDBD']), ring(2, color.gold3)],
  },

  questMainNew: mainQuestSkin('New'),
  questMainBusy: mainQuestSkin('Busy'),
  questMainDone: mainQuestSkin('Done'),
  /** Next main quest while the player's level is too low for it. */
  questMainLater: questMarkSkin('New', '#98A3C4', '#4B5680', '#D5DCF0'),
  questSideNew: sideQuestSkin('New'),
  questSideBusy: sideQuestSkin('Busy'),
  questSideDone: sideQuestSkin('Done'),
  questDailyNew: dailyQuestSkin('New'),
  questDailyBusy: dailyQuestSkin('Busy'),
  questDailyDone: dailyQuestSkin('Done'),

  /** Spark that flying things leave behind. */
  twinkle: {
    radius: 0,
    width: 24,
    height: 24,
    layers: [{ kind: 'path', d: 'M12 0L14.4 9.6L24 12L14.4 14.4L12 24L9.6 14.4L0 12L9.6 9.6Z', fill: color.gold1 }],
  },
} as const satisfies Record<string, Skin>;
type SharedSkins = typeof sharedSkins;

export interface Skins extends SharedSkins {}
export type SkinName = keyof Skins;

/** All skins by name. */
export const skins = { ...sharedSkins } as Skins;

/** Adds the skins of a feature, which also has to declare them in `Skins`. */
export function addSkins<const Rows extends Record<string, Skin>>(rows: Rows): Rows {
  for (const name of Object.keys(rows)) if (name in skins) throw new Error(`two skins are called "${name}"`);
  Object.assign(skins, rows);
  return rows;
}
