import { barFor } from '../shops/terms';
import type { ReputationArticleRow } from './reputation-tables';

/** The names of a reputation's levels, by their numbers. */
export const levelNames = ['', 'Neutral', 'Friendly', 'Honored', 'Revered', 'Exalted'] as const;

/** Who would like to buy. */
export interface Visitor {
  lv: number;
  /** The level of the reputation. */
  standing: number;
  /** Of the server; the first one is 1. */
  day: number;
}

/** Why it isn't for him yet: the last reason that holds. */
export function refusalFor(
  row: Pick<ReputationArticleRow, 'buyDay' | 'buylv' | 'sheangwangType'>,
  { standing, ...visitor }: Visitor,
): string {
  const { sheangwangType: needed } = row;
  if (needed > standing) return `Rep level: ${levelNames[needed] ?? ''}`;
  // Guild levels don't count in these shops.
  return barFor(row, { ...visitor, guildLv: Number.POSITIVE_INFINITY }, 'Character Lv');
}

export const isFor = ({ showClasss }: Pick<ReputationArticleRow, 'showClasss'>, vocation: number): boolean =>
  showClasss[0] === '0' || showClasss.includes(`${vocation}`);
