import { OtherMoneyType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { storeGoodsOf } from './articles';
import { ShopManager } from './shop-manager';

/** The articles for one currency. */
export interface Shelf {
  type: number;
  /** How long its limits last. */
  period: 'day' | 'week';
  /** What its keeper has to say of it. */
  says: string;
}

interface Tab extends Shelf {
  label: string;
  isShown: () => boolean;
}

const always = () => true;
const isArenaOpen = () => services.isOpenById('so_arena');
const { jinbi, zuanshi, gonghui, youqing, jingji, zhengfudian, zhanchang } = OtherMoneyType;

/** The tabs of the store. */
// biome-ignore format: a table, one row to a line
export const shelves: readonly Tab[] = [
  { type: jinbi, label: 'Gold', period: 'day', isShown: always, says: 'Everything that gets used up on the road. Gold is fine.' },
  { type: zuanshi, label: 'Diamond', period: 'day', isShown: always, says: 'The good shelf. I dust it myself.' },
  { type: gonghui, label: 'Guild', period: 'day', isShown: () => GlobalData.playerData.hasGuild, says: 'Your guild has written ahead. I know what you need.' },
  // Friends don't pay each other yet.
  { type: youqing, label: 'Friendship', period: 'week', isShown: () => false, says: '' },
  { type: jingji, label: 'Arena', period: 'week', isShown: isArenaOpen, says: 'Honour, in coins? I have changed stranger money.' },
  { type: zhengfudian, label: 'Grand Arena', period: 'day', isShown: isArenaOpen, says: 'For those who fight three at a time.' },
];

/** The quartermaster's, in the valley. */
export const warShelf: Shelf = {
  type: zhanchang,
  period: 'week',
  says: 'You fight in the valley, I pay in supplies. All of it polished.',
};

export const articlesOn = ({ type }: Shelf) =>
  ShopManager.getInstance().allDatas.filter(
    (row) => row.isShow === 1 && row.type === type && (type !== youqing || row.updateLun === ShopManager.youqingLun),
  );

/** Opens what he can buy of that item now, in the first tab that has it. */
export function buyMissing(tempId: string): (() => void) | undefined {
  const articles = shelves.filter(({ isShown }) => isShown()).flatMap(articlesOn);
  const article = articles.find((row) => row.itemId === tempId && !storeGoodsOf(row).state);
  return article && (() => LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId: article.shopId }));
}
