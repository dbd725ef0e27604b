/** The colours that the interface and the texts of the game share. */

export const color = {
  ink9: '#161C38',
  ink8: '#212A50',
  ink7: '#2D3966',
  ink5: '#6474A6',
  ink3: '#A9B4D3',
  veil: '#0F1530',
  vellum0: '#FFFDF6',
  vellum1: '#FCF6E7',
  vellum2: '#F3E8CF',
  vellum3: '#E9DBBB',
  vellum4: '#D6C397',
  vellum5: '#8A7350',
  gold1: '#FFEFBF',
  gold3: '#F3CB6D',
  gold4: '#D8B26A',
  gold5: '#D2963A',
  gold7: '#8A591C',
} as const;

/** Text colours by background: `vellum` is a light background, `ink` a dark one. */
export const textColor = {
  vellum: {
    text: '#212A50',
    muted: '#6B6248',
    hint: '#7A6F57',
    link: '#11695E',
    good: '#2A7235',
    bad: '#B92F29',
    disabled: '#736B5A',
  },
  ink: {
    text: '#FFF7E2',
    muted: '#D5DCF0',
    hint: '#A9B4D3',
    link: '#FFE29A',
    good: '#9BE48A',
    bad: '#FF9B88',
    disabled: '#8A93B5',
    gold: '#FFE9B0',
    title: '#FFF3D2',
  },
} as const;

/** Name and colours of a quality, for the frames and the names of items. */
export interface Quality {
  name: string;
  rim: string;
  rimLight: string;
  face: string;
  edge: string;
  onVellum: string;
  onInk: string;
}

export const qualities = {
  1: {
    name: 'Common',
    rim: '#97A0AE',
    rimLight: '#E3E6EA',
    face: '#77818F',
    edge: '#454E5E',
    onVellum: '#5C6573',
    onInk: '#D5DAE2',
  },
  2: {
    name: 'Fine',
    rim: '#58A84B',
    rimLight: '#CFF3A4',
    face: '#4F8F4C',
    edge: '#24512F',
    onVellum: '#31742C',
    onInk: '#A9E38C',
  },
  3: {
    name: 'Rare',
    rim: '#3C86D6',
    rimLight: '#B6E1FF',
    face: '#3F77BD',
    edge: '#1D3F7C',
    onVellum: '#2566B0',
    onInk: '#9AD0FF',
  },
  4: {
    name: 'Epic',
    rim: '#9554D2',
    rimLight: '#EACDFF',
    face: '#7A4CAE',
    edge: '#43216F',
    onVellum: '#7A3CB5',
    onInk: '#D9B5FF',
  },
  5: {
    name: 'Legendary',
    rim: '#E48C28',
    rimLight: '#FFE6AE',
    face: '#B9682A',
    edge: '#6C3413',
    onVellum: '#A35208',
    onInk: '#FFC878',
  },
  6: {
    name: 'Mythic',
    rim: '#DB4249',
    rimLight: '#FFCDC2',
    face: '#B43E48',
    edge: '#641627',
    onVellum: '#BE2B38',
    onInk: '#FFA79C',
  },
} as const satisfies Record<number, Quality>;
export type QualityId = keyof typeof qualities;

/** Colours of texts and labels, by name. */
export const COLOR_CONST = {
  GREEN: textColor.ink.good,
  RED: textColor.ink.bad,
  WHITE: '#FFFFFF',
  YELLOW: textColor.ink.link,
  BLUE: qualities[3].onInk,
  GOLD: color.gold3,
  GRAY: textColor.ink.disabled,
  JUSE: qualities[5].onInk,
  CHENGSE: qualities[5].onInk,
  LANSE: qualities[3].onInk,
  ZISU: qualities[4].onInk,
  ANHONGSE: qualities[6].rim,
  BLACK: color.ink9,
} as const;

export const ccColor = {
  Green: COLOR_CONST.GREEN,
  Red: COLOR_CONST.RED,
  White: COLOR_CONST.WHITE,
  Gray: COLOR_CONST.GRAY,
  Blue: COLOR_CONST.BLUE,
  Gold: COLOR_CONST.GOLD,
} as const;

/** Indexes of some colours in `COLOR_PALETTE`. The others have no names. */
export const ColorId = { White: 0, Gray: 1, Green: 2, Red: 6 } as const;

export const COLOR_PALETTE: readonly string[] = [
  COLOR_CONST.WHITE,
  COLOR_CONST.GRAY,
  COLOR_CONST.GREEN,
  COLOR_CONST.BLUE,
  COLOR_CONST.ZISU,
  COLOR_CONST.YELLOW,
  COLOR_CONST.RED,
  COLOR_CONST.JUSE,
];

/** Text colours on a dark background, by quality from 0. */
export const QUALITY_COLOR: readonly string[] = Object.values(qualities).map(({ onInk }) => onInk);

export const QUALITY_PIC_NAME: readonly string[] = QUALITY_COLOR.map((_, quality) => `pub_quality_${quality}`);

/** Text colours by the quality of a rune. 0 is an empty slot. */
export const FUWEN_COLOR: readonly string[] = [COLOR_CONST.GRAY, ...QUALITY_COLOR.slice(1)];

/** Text colours in the chat, for links to positions and for the names of players in private messages. */
export const CHAT_CONTENT_COLOR = { GAINED: textColor.ink.link, PRIVATE_TARGET: qualities[4].onInk } as const;

export const FlutTextColor = { Exp: textColor.ink.gold } as const;
