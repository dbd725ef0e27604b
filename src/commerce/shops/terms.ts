import { SHANGCHENG_TYPE } from '../../core/constants/codes';
import type { ShopRow } from './shop-table';

/** Conditions of a customer that decide about prices and locked articles. */
export interface Customer {
  lv: number;
  /** Level of the player's guild; 0: no guild. */
  guildLv: number;
  /** Day since the opening of the server, from 1. */
  day: number;
}

type ArticleConditions = Pick<ShopRow, 'currPrice' | 'discount' | 'buyDay' | 'buylv'>;

/**
 * Tenths of the price that the player pays. A discount counts only at exactly the guild level for which it is written.
 */
export function priceTenths({ discount }: Pick<ArticleConditions, 'discount'>, { guildLv }: Customer): number {
  const entry = discount.map((text) => text.split(':').map(Number)).find(([lv]) => lv === guildLv);
  return Math.min(entry?.[1] ?? 10, 10);
}

export const customerPrice = (row: ArticleConditions, customer: Customer): number =>
  (row.currPrice * priceTenths(row, customer)) / 10;

/**
 * Reason why the player can't buy an article yet; empty if he can. `ownLevel`: the word for the character's level in
 * this shop.
 */
export function whyNotForSaleYet(
  { buyDay, buylv: [kind, lv = 0] }: Pick<ArticleConditions, 'buyDay' | 'buylv'>,
  customer: Customer,
  ownLevel = 'Lv',
): string {
  if (kind === SHANGCHENG_TYPE.SHANGCHENG_GONGHUI && lv > customer.guildLv) return `Guild Lv ${lv} required`;
  if (kind === SHANGCHENG_TYPE.SHANGCHENG_NOMAL && lv > customer.lv) return `${ownLevel}: ${lv}`;
  return buyDay > customer.day ? 'Server not yet open' : '';
}
