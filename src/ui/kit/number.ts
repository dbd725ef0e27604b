import type { BitmapText } from 'pixi.js';
import { glyphText, makeGlyphs } from '../../engine/texts/bitmap-label';
import { atlas } from './textures';
import { color as colors, type } from './theme';

const FONT = 'numbers';

makeGlyphs(
  FONT,
  { font: type.count, color: '#FFFFFF', outline: { color: colors.ink9, width: type.count.stroke } },
  atlas,
);

/** Digits on plates, which need no outline. */
export const PLATE_NUMBERS = 'plateNumbers';
makeGlyphs(PLATE_NUMBERS, { font: type.plate, color: '#FFFFFF' }, atlas);

/** Outlined digits on items, bars and figures. They may change every frame: nothing is drawn anew. */
export const numbers = (size: number = type.count.size, color = '#FFFFFF'): BitmapText => glyphText(FONT, size, color);
