import { MyLog } from '../../core/my-log';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type Entry, goodsFor, passSaleOf } from './merchant-goods';
import { shenMiTab } from './merchant-shops';
import { passArticleTable } from './merchant-tables';
import { MerchantView } from './merchant-view';

/** What coins of the battle pass buy, as long as it lasts. */
export class ZhanlingShopView extends MerchantView {
  protected override readonly isWordy = true;
  /** When what he has shown is over. */
  private end = 0;

  override refresh(): void {
    this.tellShop(shenMiTab.ZHANLING_TAB1);
    if (SvrTimeUtils.svrCurTime >= this.end) this.look();
  }

  protected look(): void {
    look(this, MsgId.C2S_228, {}, (state) => {
      this.end = state.endTime;
      this.countDown(this.end - SvrTimeUtils.svrCurTime, TimeDisplay.DISPLAY_SPECIAL_1);
      const entries = state.limitlist.filter(({ type }) => type !== 0);
      for (const { itemId } of entries) if (!passArticleTable.get(itemId)) MyLog.error('no such article:', itemId);
      this.lay(entries, passArticleTable.get, (row, entry) => goodsFor(row.shopId, passSaleOf(row, entry)));
    });
  }

  protected buy(entry: Entry): void {
    LayerManager.showDlgById(DialogName.ZhanlingShopBuyDlg, entry);
  }
}
