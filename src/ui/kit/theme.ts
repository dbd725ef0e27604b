/** Design pixels and colours of the whole interface. */

import { color, qualities, textColor } from '../../core/constants/colours';

export const design = { width: 750, height: 1334 } as const;

export type { Quality, QualityId } from '../../core/constants/colours';
export { color, qualities, textColor };

const { vellum, ink } = textColor;

/** Colours that the game's texts contain, and their replacements on vellum and on ink. */
const textTones: readonly (readonly [onVellum: string, onInk: string, ...inTexts: string[]])[] = [
  [vellum.text, ink.text, '#FFFFFF'],
  [vellum.muted, ink.muted],
  [vellum.good, ink.good, '#2EEF15', '#2EE814', '#00FF00', '#81EA5C'],
  [vellum.bad, ink.bad, '#FF0000', '#FF5A75', '#FF7878'],
  [vellum.link, ink.link],
  [vellum.disabled, ink.disabled],
  [color.gold7, ink.gold, '#F1FF57', '#FFFC00', '#FFFF00', '#FFCC00', color.gold3],
  [qualities[3].onVellum, qualities[3].onInk, '#47A4FF', '#1897FE', '#8BE7FF'],
  [qualities[4].onVellum, qualities[4].onInk, '#B850FF', '#EE94FE'],
  [qualities[5].onVellum, qualities[5].onInk, '#FFA64C', '#F38C3F'],
  [qualities[6].onVellum, qualities[6].onInk, qualities[6].rim],
  [qualities[1].onVellum, qualities[1].onInk],
  [qualities[2].onVellum, qualities[2].onInk],
];
const textTonesByColour = new Map(
  textTones.flatMap(([onVellum, onInk, ...inTexts]) =>
    [onInk, ...inTexts].map((light) => [light.toLowerCase(), { vellum: onVellum, ink: onInk }] as const),
  ),
);

/** Returns a readable variant of a colour that was chosen for a dark background. */
export const readableColor = (ground: 'vellum' | 'ink', light: string): string =>
  textTonesByColour.get(light.toLowerCase())?.[ground] ?? light;

export interface MaterialColours {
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
} as const satisfies Record<string, MaterialColours>;
export type MaterialName = keyof typeof materials;

export const fonts = {
  text: { family: 'Signika, "Noto Sans", sans-serif', middle: 0.325 },
  title: { family: 'Grenze, Signika, serif', middle: 0.29 },
} as const;

export interface TypeStyle {
  family: string;
  weight: '500' | '600' | '700';
  size: number;
  /** Height of a line in font sizes. */
  lineHeight?: number;
  /** Height of the middle of the letters above the baseline, in font sizes. */
  middle: number;
  /** Width of the outline in pixels. */
  stroke?: number;
}

/** Text styles of the whole interface, by their use. */
export const type = {
  title: { ...fonts.title, weight: '700', size: 42, stroke: 6 },
  rules: { ...fonts.title, weight: '700', size: 36 },
  button: { ...fonts.text, weight: '600', size: 31 },
  buttonSmall: { ...fonts.text, weight: '600', size: 25 },
  buttonLarge: { ...fonts.text, weight: '700', size: 42 },
  tab: { ...fonts.text, weight: '600', size: 27 },
  heading: { ...fonts.text, weight: '600', size: 28 },
  step: { ...fonts.text, weight: '700', size: 34 },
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
  triumph: { ...fonts.title, weight: '700', size: 62, stroke: 8 },
  damage: { ...fonts.title, weight: '700', size: 46, stroke: 7 },
} as const satisfies Record<string, TypeStyle>;
export type TypeName = keyof typeof type;

export const gap = { rows: 12, cells: 9, buttons: 24 } as const;
export const radius = { cover: 40, page: 26, button: 22, row: 20, cell: 18, checkbox: 12, chip: 10 } as const;
