/*
 * Requests one fixed shop's articles on each refresh and fills the list when the answer arrives,
 * together with a countdown to the daily reset. Buying is left to a dialog that receives the
 * article's state, so no price is checked and no purchase is sent from here.
 */
import { timeUntilReset } from '../../core/time/periods';
import { TimeDisplay } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type ArticleState, articleCard, saleOf } from './merchant-goods';
import { SM_TAB_MAINTYPE, shenMiTab } from './merchant-shops';
import { merchantTable } from './merchant-tables';
import { MerchantView } from './merchant-view';

/** Tab of the merchant for Secret Realm currency. */
export class MiJingShopView extends MerchantView {
  override refresh(): void {
    this.announceShop(shenMiTab.MIJING_TAB1);
    this.requestArticles();
  }

  protected requestArticles(): void {
    queryServer(this, MsgId.C2S_226, { it1: SM_TAB_MAINTYPE.MIJING_TYPE, it2: 1 }, ({ limitlist }) => {
      // The answer may come after the player has left the tab; a hidden view must not start a
      // countdown.
      if (!this.visible) return;
      this.startCountdown(timeUntilReset('day'), TimeDisplay.DISPLAY_SPECIAL_1);
      this.showArticles(limitlist, merchantTable.get, (row, entry) => articleCard(row.shopId, saleOf(row, entry)));
    });
  }

  protected buy(entry: ArticleState): void {
    LayerManager.showDlgById(DialogName.ShenMiBuyDlg, entry);
  }
}
