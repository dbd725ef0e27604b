import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { BuyDlg, type Sale } from '../shops/buy-dlg';
import { type ArticleState, passSaleOf, saleOf } from './merchant-goods';
import { merchantTable, passArticleTable } from './merchant-tables';

/** Dialog in which the player chooses how many of a merchant's articles to buy. */
abstract class MerchantBuyDlg extends BuyDlg<ArticleState> {
  protected abstract readonly request: 227 | 229;
  protected abstract findSale(entry: ArticleState): Sale | undefined;
  private key = '';

  override refresh(entry?: ArticleState): void {
    const sale = entry && this.findSale(entry);
    if (!sale) return;
    this.key = entry.itemId;
    this.showSale(sale);
  }

  protected buy(button: Button, value: number): void {
    sendRequest(button, this.request, { key: this.key, value }, () => {
      this.showBought(value);
      EventCenter.instance.emit(EventType.SHENMI_SHOP_UPDATE);
      this.close();
    });
  }
}

/** Purchase dialog for articles that cost Secret Realm currency. */
export class ShenMiBuyDlg extends MerchantBuyDlg {
  protected readonly request = MsgId.C2S_227;

  protected findSale(entry: ArticleState): Sale | undefined {
    const row = merchantTable.get(entry.itemId);
    return row && saleOf(row, entry);
  }
}

/** Purchase dialog for articles that cost battle pass currency. */
export class ZhanlingShopBuyDlg extends MerchantBuyDlg {
  protected readonly request = MsgId.C2S_229;

  protected findSale(entry: ArticleState): Sale | undefined {
    const row = passArticleTable.get(entry.itemId);
    return row && passSaleOf(row, entry);
  }
}
