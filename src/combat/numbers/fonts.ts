import { centredGlyphs, makeGlyphs } from '../../engine/texts/bitmap-label';
import type { GlyphLook } from '../../engine/texts/glyph-font';
import { iconSign } from '../../ui/kit/number';
import { atlas } from '../../ui/kit/textures';
import { color, type } from '../../ui/kit/theme';
import './icons';

/** What a number tells. */
export const FontType = {
  /** The harm done to others. */
  PlayerAtk: 0,
  /** The harm that the player suffers. */
  MonsterAtk: 1,
  HuiFu: 2,
} as const;
export type FontType = (typeof FontType)[keyof typeof FontType];

const CRITICAL = 'b';
const GREAT = 66;

/** Cut from two papers: the upper half of each digit is lighter. */
const tones = {
  struck: ['#FFF6C8', '#FFC63E'],
  critical: ['#FFE98A', '#FF8A2A'],
  suffered: ['#FFC9B8', '#F2503D'],
  wounded: ['#FFB09A', '#E0342B'],
  healed: ['#EEFFC8', '#7AD653'],
} as const;
type Tone = keyof typeof tones;

/** What stands before a number, or alone in place of one. */
const signs: NonNullable<GlyphLook['signs']> = {
  [CRITICAL]: iconSign('levelUp', 0.86),
  g: iconSign('blocked', 0.8),
  z: iconSign('arena', 0.8),
  h: iconSign('heart', 0.8),
  s: 'Dodge',
  m: 'Immune',
  x: 'Absorb',
};

const usual: readonly Tone[] = ['struck', 'suffered', 'healed'];
const great: readonly Tone[] = ['critical', 'wounded', 'healed'];
const sizeOf = (tone: Tone): number => (usual.includes(tone) ? type.damage.size : GREAT);

for (const [tone, colors] of Object.entries(tones)) {
  const size = sizeOf(tone as Tone);
  const outline = { color: color.ink9, width: size * 0.17 };
  makeGlyphs(`damage_${tone}`, { font: { ...type.damage, size }, color: colors, outline, depth: 3, signs }, atlas);
}

/** Words need less room than numbers, and blows of strangers less than those in which the player has a part. */
const WORD = 0.74;
const STRANGE = 0.56;

export interface NumberLook {
  tone: Tone;
  size: number;
}

export function numberLook(font: FontType, text: string, isStrange = false): NumberLook {
  const tone = (text.startsWith(CRITICAL) ? great : usual)[font]!;
  const part = (isStrange ? STRANGE : 1) * (typeof signs[text] === 'string' ? WORD : 1);
  return { tone, size: Math.round(sizeOf(tone) * part) };
}

export const numberText = ({ tone, size }: NumberLook) => centredGlyphs(`damage_${tone}`, size);
