/*
 * Connects purchases to the rest of the game: it registers their dialogs, an icon name, the pack
 * services for the growth feature and the list of open orders. At startup it also subscribes to
 * completed purchases, so that rewards appear without any dialog being open.
 */
import { provideServices } from '../../core/declare-services';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable, rechargeTable } from '../../core/tables/packs';
import { gameState } from '../../engine/game-state';
import { growthServices } from '../../growth/services';
import { itemServices } from '../../items/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { pictureNames } from '../../ui/kit/frames';
import { PopManager } from '../../ui/popups/pop-manager';
import '../../ui/rewards/icons';
import { YuanjingRechargeView, ZuanRechargeDlg } from './amount-list';
import { allAmountIds, legendPurchaseIds, purchaseRewards } from './amounts';
import { onBought } from './on-bought';
import { RechargeDlg } from './recharge-dlg';
import { PaymentItem, RechargeManager } from './recharge-manager';
import { RechargePopDlg } from './recharge-pop-dlg';
import { ShouChongDlg } from './shou-chong-dlg';

/**
 * A function rather than a constant, so the manager is requested when the startup step runs and
 * not when this module is loaded.
 */
const manager = () => RechargeManager.getInstance();

startup.add('RechargeManager', {
  on: 'INIT_MANAGER',
  step: 20,
  start: () => {
    // Shows what was bought, even if the dialog is closed already: payments may take a while.
    const thank = (id: string) => {
      // Leaves out a mount that the player owns already: money is sent by mail instead.
      const gains = purchaseRewards(rechargeTable.get(id)!).filter(
        ({ tempId }) => !itemServices.ownedMount(`${tempId}`),
      );
      PopManager.showRewardPanel(gains);
    };
    // The id in the event is looked up in `rechargeTable` without a check, so each id in this list
    // needs a row there.
    onBought(manager(), [...allAmountIds(), ...legendPurchaseIds()], ({ strValue }) => thank(strValue));
  },
});

dialogs.add(DialogName.RechargeDlg, () => new RechargeDlg());
dialogs.add(DialogName.ZuanRechargeDlg, () => new ZuanRechargeDlg());
dialogs.add(DialogName.YuanJingRechargeView, () => new YuanjingRechargeView());
// This name and the crystal one below share a class; the constructor argument alone decides which
// item pays.
dialogs.add(DialogName.RechargePopDlg, () => new RechargePopDlg(PaymentItem.VOUCHERS));
dialogs.add(DialogName.YuanjingRechargePopDlg, () => new RechargePopDlg(PaymentItem.CRYSTALS));
dialogs.add(DialogName.ShouChongDlg, () => new ShouChongDlg());
pictureNames.add('pub_yuanjing', 'originCrystal');

provideServices(growthServices, {
  buyPack: (id) => RechargeManager.sendRechargeById(id),
  priceOfPack: (id, usual) => {
    // Gift packs take precedence over recharge rows with the same id. If neither has a price, or
    // the price is 0, the caller's usual price is shown with a dollar sign.
    const price = giftTable.get(id)?.price ?? rechargeTable.get(id)?.rmb;
    return price ? ConfigManager.replaceHaiWaiPrice(price) : `$${usual}`;
  },
});

// Gives a new array on each call, so changing it doesn't affect the manager's own collection.
// Without a manager the list is empty.
gameState.set('orders', () => [...(SingletonManager.find(RechargeManager)?.underWay ?? [])]);
