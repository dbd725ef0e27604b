/*
 * Connects the shops to the rest of the game by registering callbacks when the module is imported.
 * Purchase counts travel from the server's messages 221 and 222 into ShopManager. The manager then
 * emits SHOP_BUY_SUC, declared here without arguments, on which ShopPage and ShopBuyDlg draw
 * themselves again.
 */
import { soonWanted } from '../../core/content/soon-wanted';
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { itemPicture } from '../../items/model/item-rows';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { modelFileUrls } from '../../ui/model/spine-data-manager';
import { BattlefrontShopDlg } from './battlefront-shop-dlg';
import { BuyPackDlg } from './buy-pack-dlg';
import { articlesOn, findItemForSale, storeShelves } from './shelves';
import { ShopBuyDlg } from './shop-buy-dlg';
import { storekeeper } from './shop-counter';
import { ShopDlg } from './shop-dlg';
import { ShopManager } from './shop-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The purchase limits have changed: by a purchase, on a new day, or by a server message. */
    SHOP_BUY_SUC: [];
  }
}

/** Number of articles in view before the player scrolls. Their pictures are loaded in advance. */
const PRELOADED_ARTICLES = 12;
/**
 * A function, so that the manager is looked up at each use and not while this module loads.
 */
const shop = () => ShopManager.getInstance();

startup.add('ShopManager', { on: 'INIT_MANAGER', step: 8, start: shop });
inquiries.add('ShopManager', {
  shownIn: [DialogName.ShopDlg],
  on: [EventType.DAY_UPDATE],
  // On a new day ShopManager resets the counts from the table by itself; the answer to this
  // request replaces them with the server's numbers.
  ask: () => NetClient.sendMsg(MsgId.C2S_221),
});
dialogs.add(DialogName.ShopDlg, () => new ShopDlg());
dialogs.add(DialogName.ShopBuyDlg, () => new ShopBuyDlg());
dialogs.add(DialogName.BuyPackDlg, () => new BuyPackDlg());
dialogs.add(DialogName.BattlefrontShopDlg, () => new BattlefrontShopDlg());
provideServices(itemServices, { findItemForSale });
soonWanted.add('store', () => {
  // ShopDlg falls back to the first shelf if the wanted tab isn't shown. A shelf with fewer than
  // 12 articles gives all it has.
  const goods = articlesOn(storeShelves[0]!).slice(0, PRELOADED_ARTICLES);
  return [...modelFileUrls(storekeeper.model), ...goods.map(({ itemId }) => itemPicture(itemId))];
});

// Stores the counts of the whole list before it emits SHOP_BUY_SUC once, so a long list doesn't
// cause a redraw for each article.
messages.add(MsgId.S2C_221, 'ShopManager', (all) => shop().handleCounts(all));
// The answer updates the limits, whichever dialog has sent the request.
messages.add(MsgId.S2C_222, 'ShopManager', ({ strValue, intValue, intValue2, intValue3, intValue4 }) =>
  shop().setShopData(strValue, intValue, intValue2, intValue3, intValue4, true),
);
