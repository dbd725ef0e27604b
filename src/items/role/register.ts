import { ItemIndex } from '../../core/constants/codes';
import { soonWanted } from '../../core/content/soon-wanted';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { isBetterNow } from '../model/compare-with-worn';
import { ItemManager } from '../model/item-manager';
import { itemPicture } from '../model/item-rows';
import { RoleInfoView } from './role-info-view';
import { RoleZhuangBeiView } from './role-zhuang-bei-view';

dialogs.add(DialogName.RoleInfoView, () => new RoleInfoView());
dialogs.add(DialogName.RoleZhuangBeiView, () => new RoleZhuangBeiView());

/** Number of items in a bag that are visible without scrolling. */
const VISIBLE_ITEMS = 30;
soonWanted.add('bag', () => {
  const { bodyEquip1, pteEquipBag, pBag } = ItemIndex;
  const items = [bodyEquip1, pteEquipBag, pBag].flatMap((bag) => ItemManager.getRealItems(bag).slice(0, VISIBLE_ITEMS));
  return items.map(({ tempId }) => itemPicture(tempId));
});

redDots.add('checkBagNewItem', {
  ids: [RedPointId.bagNewItem, RedPointId.bagNewBetter],
  on: [EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv],
  check: () => {
    const { pteEquipNewItemsMap: gear, pBagNewItemsMap: goods } = ItemManager.getInstance();
    const found = ItemManager.getRealItems().filter(({ uuid }) => gear.has(uuid));
    return [gear.size + goods.size > 0, found.some(isBetterNow)];
  },
});
redDots.add('checkKuaijieEquip', {
  ids: [RedPointId.kuaijieEquip],
  on: [EventType.ITEM_CHANGE, EventType.OPEN_DIALOG, EventType.CLOSE_DIALOG],
  check: () => ItemManager.newPieces().hasKuaiJieEquip(),
});
featureDots.add('so_juese', [RedPointId.bagNewBetter]);
