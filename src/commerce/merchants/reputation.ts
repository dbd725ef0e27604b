import { whyNotForSaleYet } from '../shops/terms';
import type { ReputationArticleRow } from './reputation-tables';

/** Names of the reputation levels, by their number. */
export const levelNames = ['', 'Neutral', 'Friendly', 'Honored', 'Revered', 'Exalted'] as const;

/** Conditions that a customer of a reputation shop meets. */
export interface ReputationCustomer {
  lv: number;
  /** Level of the reputation. */
  standing: number;
  /** Day since the server was opened, from 1. */
  day: number;
}

/** Reason why the player can't buy an article yet; empty if he can. */
export function whyNotForSale(
  row: Pick<ReputationArticleRow, 'buyDay' | 'buylv' | 'sheangwangType'>,
  { standing, ...visitor }: ReputationCustomer,
): string {
  const { sheangwangType: needed } = row;
  if (needed > standing) return `Rep level: ${levelNames[needed] ?? ''}`;
  // Guild levels don't count in these shops.
  return whyNotForSaleYet(row, { ...visitor, guildLv: Number.POSITIVE_INFINITY }, 'Character Lv');
}

export const isForClass = ({ showClasss }: Pick<ReputationArticleRow, 'showClasss'>, vocation: number): boolean =>
  showClasss[0] === '0' || showClasss.includes(`${vocation}`);
