/*
 * Builds a three-column list whose cards show goods and report to one shared handler with the
 * article's id.
 */
import type { Button } from '../../ui/kit/button';
import { type Goods, GoodsCard } from '../../ui/offers/goods-card';
import { List } from '../../ui/widgets/list';

/** Creates a list of articles in three columns. */
export const makeGoodsList = (name: string, onBuy: (id: string, button: Button) => void): List<GoodsCard, Goods> =>
  new List<GoodsCard, Goods>({
    name,
    columns: 3,
    gap: 12,
    sunk: false,
    cell: GoodsCard,
    renderCallback: (card, _index, goods) => {
      // Without goods, the card keeps its content and handler.
      if (!goods) return;
      card.goods = goods;
      card.onBuy = (button) => onBuy(goods.id, button);
    },
  });
