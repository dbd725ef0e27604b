import { SHANGCHENG_TYPE } from '../../core/constants/codes';
import type { ShopRow } from './shop-table';

/** Who would like to buy. */
export interface Customer {
  lv: number;
  /** 0: he has no guild. */
  guildLv: number;
  /** Of the server; the first one is 1. */
  day: number;
}

type Terms = Pick<ShopRow, 'currPrice' | 'discount' | 'buyDay' | 'buylv'>;

/** How many tenths of the price he pays. Only the very level of his guild counts. */
export function tenthsFor({ discount }: Pick<Terms, 'discount'>, { guildLv }: Customer): number {
  const entry = discount.map((text) => text.split(':').map(Number)).find(([lv]) => lv === guildLv);
  return Math.min(entry?.[1] ?? 10, 10);
}

export const priceFor = (row: Terms, customer: Customer): number => (row.currPrice * tenthsFor(row, customer)) / 10;

/** Why it isn't for him yet. `ownLevel`: the shop's word for the character's level. */
export function barFor(
  { buyDay, buylv: [kind, lv = 0] }: Pick<Terms, 'buyDay' | 'buylv'>,
  customer: Customer,
  ownLevel = 'Lv',
): string {
  if (kind === SHANGCHENG_TYPE.SHANGCHENG_GONGHUI && lv > customer.guildLv) return `Guild Lv ${lv} required`;
  if (kind === SHANGCHENG_TYPE.SHANGCHENG_NOMAL && lv > customer.lv) return `${ownLevel}: ${lv}`;
  return buyDay > customer.day ? 'Server not yet open' : '';
}
