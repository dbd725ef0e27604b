import shapes from 'virtual:game-icons';
import type { BitmapText } from 'pixi.js';
import { centredGlyphText, glyphText, registerGlyphs } from '../../engine/texts/bitmap-label';
import type { GlyphPicture } from '../../engine/texts/glyph-font';
import { type IconName, icons } from './icon-names';
import { paintIcon } from './icons';
import { atlas } from './textures';
import { color as colors, type } from './theme';

const OUTLINED_NUMBER_FONT = 'numbers';

registerGlyphs(
  OUTLINED_NUMBER_FONT,
  { font: type.count, color: '#FFFFFF', outline: { color: colors.ink9, width: type.count.stroke } },
  atlas,
);

/** Font for digits on plates, which need no outline. */
export const PLATE_NUMBER_FONT = 'plateNumbers';
registerGlyphs(PLATE_NUMBER_FONT, { font: type.plate, color: '#FFFFFF' }, atlas);

/**
 * Text with outlined digits for items, bars and figures. May change every frame, as its glyphs are painted only once.
 */
export const numberText = (size: number = type.count.size, color = '#FFFFFF'): BitmapText =>
  glyphText(OUTLINED_NUMBER_FONT, size, color);

/** Same as `numberText`, but centred at `x` and `y`. */
export const centredNumberText = (size: number = type.count.size): BitmapText =>
  centredGlyphText(OUTLINED_NUMBER_FONT, size);

/** Icon that stands among the characters of such a font. `size` is in font sizes. */
export const iconGlyph = (name: IconName, size: number): GlyphPicture => ({
  width: size,
  height: size,
  down: (size - 0.58) / 2,
  paint: (ctx, font) => paintIcon(ctx, shapes[icons[name][0]]!, size * font, { material: icons[name][1], outline: 90 }),
});
