import { fubenTable } from '../../dungeon/tables';
import type { Answers } from '../../net/message-proto';
import type { Goods } from '../../ui/offers/goods-card';
import type { Limit } from '../../ui/offers/limits';
import { goodsCardOf } from '../shops/articles';
import type { Sale } from '../shops/buy-dlg';
import { RAID_CLEARED_CONDITION } from './merchant-shops';
import type { MerchantRow, PassArticleRow } from './merchant-tables';

/** State of an article as the server sends it, above all how often it can still be bought. */
export type ArticleState = Answers[226]['limitlist'][number];

/** Purchase limits of an article. The card shows the last one that applies. */
export const limitsOf = (row: Readonly<MerchantRow>, { type, countweek, count }: ArticleState): readonly Limit[] => [
  { label: 'Lifetime', left: type, of: row.lifeMaxCount },
  { label: 'Weekly', left: countweek, of: row.WeekLimitMaxCount },
  { label: 'Daily', left: count, of: row.personLimitMaxCount },
];

/** Purchases left. If the server sends a negative number, the limit of the table counts. */
const purchasesLeft = (left: number, of: number): number => (left < 0 && of > 0 ? of : left);

export const passLimitsOf = (row: Readonly<PassArticleRow>, entry: ArticleState): readonly Limit[] => [
  { label: 'Weekly', left: entry.countweek, of: 0 },
  { label: 'Daily', left: entry.count, of: 0 },
  { label: 'Monthly', left: entry.monthCount, of: 0 },
  { label: 'Lifetime', left: purchasesLeft(entry.type, row.lifelongMaxCount), of: row.lifelongMaxCount },
  {
    label: 'Current Purchase Limit',
    left: purchasesLeft(entry.currentPeriodLimit, row.phaseMaxCount),
    of: row.phaseMaxCount,
  },
];

export const saleOf = (row: Readonly<MerchantRow>, entry: ArticleState): Sale => ({
  itemId: row.itemShowId,
  itemCount: row.itemCount,
  money: row.moneyType,
  price: row.currPrice,
  limits: limitsOf(row, entry),
});

export const passSaleOf = (row: Readonly<PassArticleRow>, entry: ArticleState): Sale => ({
  itemId: row.itemShowId,
  itemCount: row.itemCount,
  money: row.itemType || row.moneyType,
  price: row.currPrice,
  limits: passLimitsOf(row, entry),
  atOnce: row.maxBuyCount,
});

/**
 * Data for the card of an article. `lock`: the reason why the article is locked, which the card shows even if purchases
 * are left.
 */
export function articleCard(id: string, sale: Sale, lock?: string): Goods {
  const goods = goodsCardOf(id, sale);
  if (lock !== undefined) return { ...goods, status: lock, state: 'closed' };
  return { ...goods, status: goods.status.replace('Limit:', 'Limit: ') };
}

/**
 * Reason why an article is locked: which dungeon has to be cleared first. `undefined`: unlocked; empty: locked without
 * a known reason.
 */
export function whyLocked(
  { jiesuo, jiesuoPar }: Readonly<MerchantRow>,
  { openStatus }: ArticleState,
): string | undefined {
  if (openStatus === 1) return undefined;
  const place = jiesuo.indexOf(RAID_CLEARED_CONDITION);
  const name = place >= 0 ? fubenTable.get(jiesuoPar[place]!)?.name : undefined;
  return name ? `Clear ${name}` : '';
}
