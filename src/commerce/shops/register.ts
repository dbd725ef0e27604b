import { EventType } from '../../core/events/event-type';
import { answer } from '../../core/questions';
import { startup } from '../../core/start/main-manager';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { BattlefrontShopDlg } from './battlefront-shop-dlg';
import { BuyPackDlg } from './buy-pack-dlg';
import { buyMissing } from './shelves';
import { ShopBuyDlg } from './shop-buy-dlg';
import { ShopDlg } from './shop-dlg';
import { ShopManager } from './shop-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    SHOP_BUY_SUC: [];
  }
}

const shop = () => ShopManager.getInstance();

startup.add('ShopManager', { on: 'INIT_MANAGER', step: 8, start: shop });
inquiries.add('ShopManager', {
  shownIn: [DialogName.ShopDlg],
  on: [EventType.DAY_UPDATE],
  ask: () => NetClient.sendMsg(MsgId.C2S_221),
});
dialogs.add(DialogName.ShopDlg, () => new ShopDlg());
dialogs.add(DialogName.ShopBuyDlg, () => new ShopBuyDlg());
dialogs.add(DialogName.BuyPackDlg, () => new BuyPackDlg());
dialogs.add(DialogName.BattlefrontShopDlg, () => new BattlefrontShopDlg());
answer(itemServices, { buyMissing });

messages.add(MsgId.S2C_221, 'ShopManager', (all) => shop().hearAll(all));
// Whoever has bought it.
messages.add(MsgId.S2C_222, 'ShopManager', ({ strValue, intValue, intValue2, intValue3, intValue4 }) =>
  shop().setShopData(strValue, intValue, intValue2, intValue3, intValue4, true),
);
