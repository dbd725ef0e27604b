/** Design pixels and colours of the whole interface. */

export const design = { width: 750, height: 1334 } as const;

export const color = {
  ink9: '#161C38',
  ink8: '#212A50',
  ink7: '#2D3966',
  ink6: '#3F4E82',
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

/** Text colours. `ink` and `vellum` say what the text stands on. */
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

export interface Material {
  rim: string;
  top: string;
  bottom: string;
  outline: string;
}

export const materials = {
  steel: { rim: '#FFFFFF', top: '#E9F0F7', bottom: '#8FA3B8', outline: '#1D2738' },
  gold: { rim: '#FFF6CF', top: '#FFD978', bottom: '#C97F22', outline: '#3B2208' },
  leather: { rim: '#F3CFA2', top: '#CF9259', bottom: '#7D4726', outline: '#2A150A' },
  cloth: { rim: '#FFD7DD', top: '#D9657A', bottom: '#8B2A48', outline: '#2C0A18' },
  vellum: { rim: '#FFFFFF', top: '#FFF3D8', bottom: '#D9BD8A', outline: '#33241A' },
  leaf: { rim: '#EAFFB8', top: '#A9DD63', bottom: '#3F8F3C', outline: '#10300F' },
  ruby: { rim: '#FFD9CF', top: '#F5705F', bottom: '#B3242F', outline: '#3A0810' },
  sapphire: { rim: '#DCF3FF', top: '#6FC0F5', bottom: '#2566B8', outline: '#0A1F44' },
  amethyst: { rim: '#F3DEFF', top: '#C58AF0', bottom: '#7236AD', outline: '#260C45' },
  ember: { rim: '#FFF2B0', top: '#FFB347', bottom: '#DD4F1F', outline: '#3D1004' },
  mint: { rim: '#E4FFF6', top: '#7FE0C4', bottom: '#23917D', outline: '#062A26' },
} as const satisfies Record<string, Material>;
export type MaterialName = keyof typeof materials;

export const fonts = {
  text: { family: 'Signika, "Noto Sans", sans-serif', middle: 0.325 },
  title: { family: 'Grenze, Signika, serif', middle: 0.36 },
} as const;

export interface TypeStyle {
  family: string;
  weight: '500' | '600' | '700';
  size: number;
  /** Distance of the lines, in font sizes. */
  lineHeight?: number;
  /** Where the middle of the letters lies above the baseline, in font sizes. */
  middle: number;
  /** Width of the outline. */
  stroke?: number;
}

export const type = {
  title: { ...fonts.title, weight: '700', size: 42, stroke: 6 },
  rules: { ...fonts.title, weight: '700', size: 36 },
  button: { ...fonts.text, weight: '600', size: 31 },
  buttonSmall: { ...fonts.text, weight: '600', size: 25 },
  buttonLarge: { ...fonts.text, weight: '700', size: 42 },
  tab: { ...fonts.text, weight: '600', size: 27 },
  heading: { ...fonts.text, weight: '600', size: 28 },
  popup: { ...fonts.text, weight: '500', size: 28, lineHeight: 1.45 },
  body: { ...fonts.text, weight: '500', size: 24, lineHeight: 1.3 },
  heavy: { ...fonts.text, weight: '600', size: 24 },
  toast: { ...fonts.text, weight: '500', size: 26 },
  toastBold: { ...fonts.text, weight: '600', size: 26 },
  caption: { ...fonts.text, weight: '500', size: 23 },
  chip: { ...fonts.text, weight: '600', size: 21 },
  count: { ...fonts.text, weight: '700', size: 23, stroke: 5 },
  mark: { ...fonts.text, weight: '700', size: 21, stroke: 5 },
  bar: { ...fonts.text, weight: '600', size: 20, stroke: 5 },
  nameTag: { ...fonts.text, weight: '600', size: 22, stroke: 5 },
  plate: { ...fonts.text, weight: '600', size: 23 },
  motto: { ...fonts.text, weight: '600', size: 27, stroke: 5 },
  small: { ...fonts.text, weight: '500', size: 21 },
  damage: { ...fonts.title, weight: '700', size: 44, stroke: 5 },
} as const satisfies Record<string, TypeStyle>;
export type TypeName = keyof typeof type;

export const space = [4, 8, 12, 16, 20, 26, 34] as const;
export const gap = { rows: 12, cells: 9, buttons: 24 } as const;
export const radius = { cover: 40, page: 26, button: 22, row: 20, cell: 18, checkbox: 12, chip: 10 } as const;
