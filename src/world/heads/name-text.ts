import { centredGlyphs, makeGlyphs } from '../../engine/texts/bitmap-label';
import { atlas } from '../../ui/kit/textures';
import { color, type } from '../../ui/kit/theme';

const { nameTag } = type;

export const NAMES = 'names';
makeGlyphs(NAMES, { font: nameTag, color: '#FFFFFF', outline: { color: color.ink9, width: nameTag.stroke } }, atlas);

/** A name over a figure, or any other short text in the world, with its middle at its place. */
export const nameText = (size: number = nameTag.size) => centredGlyphs(NAMES, size);
