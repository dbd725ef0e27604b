import shapes from 'virtual:game-icons';
import type { BitmapText } from 'pixi.js';
import { centredGlyphs, glyphText, makeGlyphs } from '../../engine/texts/bitmap-label';
import type { GlyphPicture } from '../../engine/texts/glyph-font';
import { type IconName, icons } from './icon-names';
import { paintIcon } from './icons';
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

/** The same, but they stand with their middle where `x` and `y` say. */
export const centredNumbers = (size: number = type.count.size): BitmapText => centredGlyphs(FONT, size);

/** An icon among the characters of a glyph set, so large in font sizes. */
export const iconSign = (name: IconName, size: number): GlyphPicture => ({
  width: size,
  height: size,
  down: (size - 0.58) / 2,
  paint: (ctx, font) => paintIcon(ctx, shapes[icons[name][0]]!, size * font, { material: icons[name][1], outline: 90 }),
});
