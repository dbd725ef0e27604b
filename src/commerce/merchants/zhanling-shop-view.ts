/*
 * Shows the articles of one shop tab, which the server sends together with the time at which they
 * end. A refresh requests them only once that time has passed. The answer stores the new end,
 * restarts the countdown and redraws the rows, and buying hands the chosen entry to a separate
 * dialog.
 */
import { MyLog } from '../../core/my-log';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type ArticleState, articleCard, passSaleOf } from './merchant-goods';
import { shenMiTab } from './merchant-shops';
import { passArticleTable } from './merchant-tables';
import { MerchantView } from './merchant-view';

/** Tab of the merchant for battle pass currency. Its articles change with each battle pass. */
export class ZhanlingShopView extends MerchantView {
  protected override readonly hasLongLimits = true;
  /** Server time in milliseconds at which the shown articles end. */
  private endTime = 0;

  override refresh(): void {
    this.announceShop(shenMiTab.ZHANLING_TAB1);
    // `endTime` starts at 0, so a refresh before any answer sends a request.
    if (SvrTimeUtils.svrCurTime >= this.endTime) this.requestArticles();
  }

  protected requestArticles(): void {
    queryServer(this, MsgId.C2S_228, {}, (state) => {
      this.endTime = state.endTime;
      this.startCountdown(this.endTime - SvrTimeUtils.svrCurTime, TimeDisplay.DISPLAY_SPECIAL_1);
      // Entries of type 0 are dropped before the check below, so they neither log an error nor get
      // a card.
      const entries = state.limitlist.filter(({ type }) => type !== 0);
      for (const { itemId } of entries) if (!passArticleTable.get(itemId)) MyLog.error('no such article:', itemId);
      this.showArticles(entries, passArticleTable.get, (row, entry) => articleCard(row.shopId, passSaleOf(row, entry)));
    });
  }

  protected buy(entry: ArticleState): void {
    LayerManager.showDlgById(DialogName.ZhanlingShopBuyDlg, entry);
  }
}
