import type { RuneRow } from './rune-table';

/** What runes do at a level and a rank. The server reckons with the same functions. */

export const HIGHEST_RANK = 5;

/** Each level adds this part to the attributes of the first one. */
const GROWTH = 0.25;

/** What begins with a part of a whole stays one, down to the hundredth of a percent. */
const FINE = 10_000;

/** What it adds to the attributes of its owner: ids as gear has them. `rate` is that of its rank. */
export const gainsOf = (
  { magics, magicsPars }: Pick<RuneRow, 'magics' | 'magicsPars'>,
  lv: number,
  rate: number,
): (readonly [id: string, value: number])[] =>
  magics.map((id, i) => {
    const first = magicsPars[i] ?? 0;
    const value = first * (1 + GROWTH * (lv - 1)) * rate;
    return [id, Number.isInteger(first) ? Math.round(value) : Math.round(value * FINE) / FINE];
  });

/** The part by which it changes its skill. */
export const shareOf = ({ change }: Pick<RuneRow, 'change'>, rate = 1): number => Number(change[0]?.[2] ?? 0) * rate;

export const percent = (part: number): string => `${Math.round(part * 1000) / 10}%`;

/** The same in a sentence. */
export const effectOf = (row: Pick<RuneRow, 'desc' | 'change'>, rate = 1): string =>
  row.desc.replace('%s', percent(shareOf(row, rate)));
