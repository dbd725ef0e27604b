/*
 * Turns shop articles into the two forms that the interface needs: a `Sale` with the terms for a
 * purchase dialog, and `Goods` for a card. The general functions take their terms as arguments,
 * while the store versions at the end add the customer's own price, the reason for a closed
 * article and the mark for new ones.
 */
import { getCfgById } from '../../items/model/item-rows';
import { qualityOf } from '../../items/widgets/item-cell';
import type { Goods } from '../../ui/offers/goods-card';
import { limitLine, remainingPurchases } from '../../ui/offers/limits';
import type { Sale } from './buy-dlg';
import { type Article, limitsOf, type PurchaseCounts, ShopManager } from './shop-manager';
import type { ShopRow } from './shop-table';
import { customerPrice, whyNotForSaleYet } from './terms';

type ArticleTerms = Pick<ShopRow, 'itemId' | 'itemCount' | 'moneyType' | 'currPrice' | 'maxBuyCount'> & PurchaseCounts;

/** Terms of an article, at its full price unless there is another one for the player. */
export const saleOf = (article: Readonly<ArticleTerms>, price = article.currPrice): Sale => ({
  itemId: article.itemId,
  itemCount: article.itemCount,
  money: article.moneyType,
  price,
  fullPrice: article.currPrice,
  limits: limitsOf(article),
  atOnce: article.maxBuyCount,
});

/** Describes something for sale on its card. `bar`: the reason why the player can't buy it yet. */
export function goodsCardOf(id: string, { itemId, itemCount, money, price, fullPrice, limits }: Sale, bar = ''): Goods {
  const row = getCfgById(itemId);
  // An exhausted limit wins over `bar`: with 0 purchases left the card is sold out, even if the
  // article also isn't for sale yet.
  const isUsedUp = remainingPurchases(limits) === 0;
  return {
    id,
    name: row?.name ?? '',
    quality: qualityOf(row?.quality ?? 0),
    item: { tempId: itemId, count: itemCount },
    money,
    price,
    fullPrice,
    status: isUsedUp ? 'Purchase limit reached' : bar || limitLine(limits),
    state: isUsedUp ? 'soldOut' : bar ? 'closed' : undefined,
  };
}

// Articles of the store

export const storeSaleOf = (article: Readonly<Article>): Sale =>
  saleOf(article, customerPrice(article, ShopManager.getInstance().customer));

export function storeGoodsOf(article: Readonly<Article>): Goods {
  const { shopId, buyDay } = article;
  const { customer, seenArticles: known } = ShopManager.getInstance();
  const goods = goodsCardOf(shopId, storeSaleOf(article), whyNotForSaleYet(article, customer));
  // New means that the article's `buyDay` is exactly the customer's current day and it hasn't been
  // seen. Articles with `buyDay` 1 are never marked, since they don't arrive later than the rest.
  const isNew = goods.state !== 'soldOut' && buyDay > 1 && buyDay === customer.day && !known.has(shopId);
  return { ...goods, isNew };
}
