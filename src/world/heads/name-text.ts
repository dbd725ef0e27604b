import { centredGlyphText, registerGlyphs } from '../../engine/texts/bitmap-label';
import { atlas } from '../../ui/kit/textures';
import { color, type } from '../../ui/kit/theme';

const { nameTag } = type;

export const NAME_GLYPHS = 'names';
registerGlyphs(
  NAME_GLYPHS,
  { font: nameTag, color: '#FFFFFF', outline: { color: color.ink9, width: nameTag.stroke } },
  atlas,
);

/** Creates a short text in the world, such as a name, centred on its position. */
export const nameText = (size: number = nameTag.size) => centredGlyphText(NAME_GLYPHS, size);
