import { OtherMoneyType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import type { ItemForSale } from '../../items/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { storeGoodsOf, storeSaleOf } from './articles';
import { ShopManager } from './shop-manager';

/** Group of articles in a shop that cost the same currency. */
export interface ShopShelf {
  type: number;
  /** Period after which the purchase limits begin anew. */
  period: 'day' | 'week';
  /** Text in the shopkeeper's speech bubble. */
  says: string;
}

interface Tab extends ShopShelf {
  label: string;
  isShown: () => boolean;
}

const always = () => true;
const isArenaOpen = () => services.isOpenById('so_arena');
const { jinbi, zuanshi, gonghui, youqing, jingji, zhengfudian, zhanchang } = OtherMoneyType;

/** Tabs of the store. */
// biome-ignore format: a table, one row to a line
export const storeShelves: readonly Tab[] = [
  { type: jinbi, label: 'Gold', period: 'day', isShown: always, says: 'Everything for the road. All your characters share the limits.' },
  { type: zuanshi, label: 'Diamond', period: 'day', isShown: always, says: 'The good shelf. I dust it myself.' },
  { type: gonghui, label: 'Guild', period: 'day', isShown: () => GlobalData.playerData.hasGuild, says: 'Your guild has written ahead. I know what you need.' },
  // Never shown, as players spend friendship tokens in the tavern.
  { type: youqing, label: 'Friendship', period: 'week', isShown: () => false, says: '' },
  { type: jingji, label: 'Arena', period: 'week', isShown: isArenaOpen, says: 'Honour, in coins? I have changed stranger money.' },
  { type: zhengfudian, label: 'Grand Arena', period: 'day', isShown: isArenaOpen, says: 'For those who fight three at a time.' },
];

/** Articles of the battleground shop. */
export const warShelf: ShopShelf = {
  type: zhanchang,
  period: 'week',
  says: 'You fight in the valley, I pay in supplies. All of it polished.',
};

export const articlesOn = ({ type }: ShopShelf) =>
  ShopManager.getInstance().allDatas.filter(
    (row) => row.isShow === 1 && row.type === type && (type !== youqing || row.updateLun === ShopManager.youqingLun),
  );

/** Finds the article with an item. Returns `undefined` if the store doesn't sell it to the player now. */
export function findItemForSale(tempId: string): ItemForSale | undefined {
  const articles = storeShelves.filter(({ isShown }) => isShown()).flatMap(articlesOn);
  const article = articles.find((row) => row.itemId === tempId && !storeGoodsOf(row).state);
  if (!article) return undefined;
  const { itemCount: count, money, price } = storeSaleOf(article);
  return {
    count,
    price: { tempId: `${money}`, count: price },
    buy: () => LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId: article.shopId }),
  };
}
