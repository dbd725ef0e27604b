import { getCfgById } from '../../items/model/item-rows';
import { qualityOf } from '../../items/widgets/item-cell';
import type { Goods } from '../../ui/offers/goods-card';
import { cap, limitLine } from '../../ui/offers/limits';
import { type Article, limitsOf, ShopManager } from './shop-manager';
import { barFor, priceFor } from './terms';

/** What its card shows. */
export function goodsOf(article: Readonly<Article>): Goods {
  const { shopId, itemId, itemCount, moneyType, currPrice, buyDay } = article;
  const { customer, known } = ShopManager.getInstance();
  const row = getCfgById(itemId);
  const limits = limitsOf(article);
  const isUsedUp = cap(limits) === 0;
  const bar = isUsedUp ? 'Purchase limit reached' : barFor(article, customer);
  return {
    id: shopId,
    name: row?.name ?? '',
    quality: qualityOf(row?.quality ?? 0),
    item: { tempId: itemId, count: itemCount },
    money: moneyType,
    price: priceFor(article, customer),
    fullPrice: currPrice,
    status: bar || limitLine(limits),
    state: isUsedUp ? 'soldOut' : bar ? 'closed' : undefined,
    isNew: !isUsedUp && buyDay > 1 && buyDay === customer.day && !known.has(shopId),
  };
}
