/*
 * Connects the merchant dialogs and the reputation shops to the rest of the program, purely by the
 * side effects of being imported. Dialogs are created through the functions added here. Server
 * messages 223 to 225 go to the one manager, which stores them and emits events declared below,
 * and those make the open dialogs redraw.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { inquiries } from '../../net/inquiries';
import { type Answers, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MainCityShopDlg } from './main-city-shop-dlg';
import { ShenMiBuyDlg, ZhanlingShopBuyDlg } from './merchant-buy-dlg';
import { MiJingShopView } from './mi-jing-shop-view';
import { ShenMiShopView } from './shen-mi-shop-view';
import { ShengWangShopBuyDlg } from './sheng-wang-shop-buy-dlg';
import { ShengWangShopDlg } from './sheng-wang-shop-dlg';
import { ShengWangShopManager } from './sheng-wang-shop-manager';
import { ZhanlingShopView } from './zhanling-shop-view';

/**
 * Merges these events into the shared `EventArgs` type and changes nothing at run time. A tuple
 * lists the arguments that go with its event; an empty one means none.
 */
declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Key of the shop that was opened: one of `shenMiTab`. */
    SHENMI_SHOP_TAB: [shop: string];
    /** The player has bought something from the merchant. */
    SHENMI_SHOP_UPDATE: [];
    /** The purchase limits have changed: by a purchase, on a new day, or by a server message. */
    SHENGWANGSHOP_BUY_SUC: [];
    /** The level of a reputation has changed. */
    SHENGWANG_LV_CHANGE: [level: Answers[225]];
  }
}

/**
 * A function, so that the instance is looked up when it is needed and not while the modules are
 * still loading.
 */
const manager = () => ShengWangShopManager.getInstance();

startup.add('ShengWangShopManager', { on: 'INIT_MANAGER', step: 9, start: manager });
inquiries.add('ShengWangShopManager', {
  shownIn: [DialogName.ShengWangShopDlg],
  on: [EventType.DAY_UPDATE],
  ask: () => NetClient.sendMsg(MsgId.C2S_223),
});
dialogs.add(DialogName.MainCityShopDlg, () => new MainCityShopDlg());
dialogs.add(DialogName.ShenMiShopView, () => new ShenMiShopView());
dialogs.add(DialogName.MiJingShopView, () => new MiJingShopView());
dialogs.add(DialogName.ZhanlingShopView, () => new ZhanlingShopView());
dialogs.add(DialogName.ShenMiBuyDlg, () => new ShenMiBuyDlg());
dialogs.add(DialogName.ZhanlingShopBuyDlg, () => new ZhanlingShopBuyDlg());
dialogs.add(DialogName.ShengWangShopDlg, () => new ShengWangShopDlg());
dialogs.add(DialogName.ShengWangShopBuyDlg, () => new ShengWangShopBuyDlg());

// Message 223 carries a list of articles and 224 a single one, and both set purchase counts; 225
// carries the level of one reputation.
messages.add(MsgId.S2C_223, 'ShengWangShopManager', (all) => manager().handleAllCounts(all));
messages.add(MsgId.S2C_224, 'ShengWangShopManager', (one) => manager().handleCounts(one));
messages.add(MsgId.S2C_225, 'ShengWangShopManager', (level) => manager().handleLevel(level));
