import { fubenTable } from '../../dungeon/tables';
import type { Answers } from '../../net/message-proto';
import type { Goods } from '../../ui/offers/goods-card';
import type { Limit } from '../../ui/offers/limits';
import { cardOf } from '../shops/articles';
import type { Sale } from '../shops/buy-dlg';
import { CLEARED } from './merchant-shops';
import type { MerchantRow, PassArticleRow } from './merchant-tables';

/** What the server tells of an article: above all how often it can still be bought. */
export type Entry = Answers[226]['limitlist'][number];

/** In the order in which the last one that applies is written. */
export const limitsOf = (row: Readonly<MerchantRow>, { type, countweek, count }: Entry): readonly Limit[] => [
  { label: 'Lifetime', left: type, of: row.lifeMaxCount },
  { label: 'Weekly', left: countweek, of: row.WeekLimitMaxCount },
  { label: 'Daily', left: count, of: row.personLimitMaxCount },
];

/** Where the server names no number, that of the table holds. */
const leftOf = (left: number, of: number): number => (left < 0 && of > 0 ? of : left);

export const passLimitsOf = (row: Readonly<PassArticleRow>, entry: Entry): readonly Limit[] => [
  { label: 'Weekly', left: entry.countweek, of: 0 },
  { label: 'Daily', left: entry.count, of: 0 },
  { label: 'Monthly', left: entry.monthCount, of: 0 },
  { label: 'Lifetime', left: leftOf(entry.type, row.lifelongMaxCount), of: row.lifelongMaxCount },
  { label: 'Current Purchase Limit', left: leftOf(entry.currentPeriodLimit, row.phaseMaxCount), of: row.phaseMaxCount },
];

export const saleOf = (row: Readonly<MerchantRow>, entry: Entry): Sale => ({
  itemId: row.itemShowId,
  itemCount: row.itemCount,
  money: row.moneyType,
  price: row.currPrice,
  limits: limitsOf(row, entry),
});

export const passSaleOf = (row: Readonly<PassArticleRow>, entry: Entry): Sale => ({
  itemId: row.itemShowId,
  itemCount: row.itemCount,
  money: row.itemType || row.moneyType,
  price: row.currPrice,
  limits: passLimitsOf(row, entry),
  atOnce: row.maxBuyCount,
});

/** What its card shows. With a reason it is locked, whatever is left of it. */
export function goodsFor(id: string, sale: Sale, lock?: string): Goods {
  const goods = cardOf(id, sale);
  if (lock !== undefined) return { ...goods, status: lock, state: 'closed' };
  return { ...goods, status: goods.status.replace('Limit:', 'Limit: ') };
}

/** What has to be cleared before. */
export function lockOf({ jiesuo, jiesuoPar }: Readonly<MerchantRow>, { openStatus }: Entry): string | undefined {
  if (openStatus === 1) return undefined;
  const place = jiesuo.indexOf(CLEARED);
  const name = place >= 0 ? fubenTable.get(jiesuoPar[place]!)?.name : undefined;
  return name ? `Clear ${name}` : '';
}
