import { centredGlyphText, registerGlyphs } from '../../engine/texts/bitmap-label';
import type { GlyphLook } from '../../engine/texts/glyph-font';
import { iconGlyph } from '../../ui/kit/number';
import { atlas } from '../../ui/kit/textures';
import { color, type } from '../../ui/kit/theme';
import './icons';

/** Meaning of a floating number, which decides its colour. */
export const FontType = {
  /** Damage dealt to others. */
  PlayerAtk: 0,
  /** Damage that the player takes. */
  MonsterAtk: 1,
  /** Healing. */
  HuiFu: 2,
} as const;
export type FontType = (typeof FontType)[keyof typeof FontType];

const CRITICAL_SIGN = 'b';
const CRITICAL_FONT_SIZE = 66;

/** Colours of the upper and lower half of each digit. */
const digitTones = {
  struck: ['#FFF6C8', '#FFC63E'],
  critical: ['#FFE98A', '#FF8A2A'],
  suffered: ['#FFC9B8', '#F2503D'],
  wounded: ['#FFB09A', '#E0342B'],
  healed: ['#EEFFC8', '#7AD653'],
} as const;
type NumberTone = keyof typeof digitTones;

/** Pictures and words that replace letters in damage texts. They stand before the number or alone. */
const damageSigns: NonNullable<GlyphLook['signs']> = {
  [CRITICAL_SIGN]: iconGlyph('levelUp', 0.86),
  g: iconGlyph('blocked', 0.8),
  z: iconGlyph('arena', 0.8),
  h: iconGlyph('heart', 0.8),
  s: 'Dodge',
  m: 'Immune',
  x: 'Absorb',
};

const normalTones: readonly NumberTone[] = ['struck', 'suffered', 'healed'];
const criticalTones: readonly NumberTone[] = ['critical', 'wounded', 'healed'];
const fontSizeOf = (tone: NumberTone): number => (normalTones.includes(tone) ? type.damage.size : CRITICAL_FONT_SIZE);

for (const [tone, colors] of Object.entries(digitTones)) {
  const size = fontSizeOf(tone as NumberTone);
  const outline = { color: color.ink9, width: size * 0.17 };
  registerGlyphs(
    `damage_${tone}`,
    { font: { ...type.damage, size }, color: colors, outline, depth: 3, signs: damageSigns },
    atlas,
  );
}

/** Scale of words, which need less room than numbers, and of hits in which the player has no part. */
const DAMAGE_WORD_SCALE = 0.74;
const SCALE_OF_OTHERS_HITS = 0.56;

export interface NumberStyle {
  tone: NumberTone;
  size: number;
}

export function numberStyleFor(font: FontType, text: string, isByOthers = false): NumberStyle {
  const tone = (text.startsWith(CRITICAL_SIGN) ? criticalTones : normalTones)[font]!;
  const part =
    (isByOthers ? SCALE_OF_OTHERS_HITS : 1) * (typeof damageSigns[text] === 'string' ? DAMAGE_WORD_SCALE : 1);
  return { tone, size: Math.round(fontSizeOf(tone) * part) };
}

export const numberText = ({ tone, size }: NumberStyle) => centredGlyphText(`damage_${tone}`, size);
