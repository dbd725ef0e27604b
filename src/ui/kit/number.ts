import type { BitmapText } from 'pixi.js';
import { glyphText, makeGlyphs } from '../../engine/bitmap-label';
import { color as colors, type } from './theme';

const FONT = 'numbers';

/** Call once, after the fonts have loaded. */
export const drawDigits = (resolution: number): void =>
  makeGlyphs(
    FONT,
    '0123456789+-,./%:KM',
    { font: type.count, color: '#FFFFFF', outline: { color: colors.ink9, width: type.count.stroke } },
    resolution,
  );

/** Outlined digits on items, bars and figures. They may change every frame: nothing is drawn anew. */
export const numbers = (size: number = type.count.size, color = '#FFFFFF'): BitmapText => glyphText(FONT, size, color);
