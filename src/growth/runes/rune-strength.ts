import type { RuneRow } from './rune-table';

/** Effects of runes at a level and a rank. The server uses the same functions. */

export const HIGHEST_RANK = 5;

/** Share of the first level's attributes that each further level adds. */
const GROWTH_PER_LEVEL = 0.25;

/** Attributes that begin as fractions are rounded to a hundredth of a percent. */
const FRACTION_STEPS = 10_000;

/** Attributes that a rune gives the character, with the ids that gear uses. `rate`: strength of the rank. */
export const attributesOfRune = (
  { magics, magicsPars }: Pick<RuneRow, 'magics' | 'magicsPars'>,
  lv: number,
  rate: number,
): (readonly [id: string, value: number])[] =>
  magics.map((id, i) => {
    const first = magicsPars[i] ?? 0;
    const value = first * (1 + GROWTH_PER_LEVEL * (lv - 1)) * rate;
    return [id, Number.isInteger(first) ? Math.round(value) : Math.round(value * FRACTION_STEPS) / FRACTION_STEPS];
  });

/** Share by which a rune changes its skill. */
export const skillChangeShare = ({ change }: Pick<RuneRow, 'change'>, rate = 1): number =>
  Number(change[0]?.[2] ?? 0) * rate;

export const formatPercent = (part: number): string => `${Math.round(part * 1000) / 10}%`;

/** Sentence about what a rune does to its skill. */
export const runeEffectText = (row: Pick<RuneRow, 'desc' | 'change'>, rate = 1): string =>
  row.desc.replace('%s', formatPercent(skillChangeShare(row, rate)));
