import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { BuyDlg, type Sale } from '../shops/buy-dlg';
import { type Entry, passSaleOf, saleOf } from './merchant-goods';
import { merchantTable, passArticleTable } from './merchant-tables';

/** How many of what the merchant has. */
abstract class MerchantBuyDlg extends BuyDlg<Entry> {
  protected abstract readonly request: 227 | 229;
  protected abstract find(entry: Entry): Sale | undefined;
  private key = '';

  override refresh(entry?: Entry): void {
    const sale = entry && this.find(entry);
    if (!sale) return;
    this.key = entry.itemId;
    this.offer(sale);
  }

  protected buy(button: Button, value: number): void {
    ask(button, this.request, { key: this.key, value }, () => {
      this.thank(value);
      EventCenter.instance.emit(EventType.SHENMI_SHOP_UPDATE);
      this.close();
    });
  }
}

/** For coins of the realm. */
export class ShenMiBuyDlg extends MerchantBuyDlg {
  protected readonly request = MsgId.C2S_227;

  protected find(entry: Entry): Sale | undefined {
    const row = merchantTable.get(entry.itemId);
    return row && saleOf(row, entry);
  }
}

/** For coins of the battle pass. */
export class ZhanlingShopBuyDlg extends MerchantBuyDlg {
  protected readonly request = MsgId.C2S_229;

  protected find(entry: Entry): Sale | undefined {
    const row = passArticleTable.get(entry.itemId);
    return row && passSaleOf(row, entry);
  }
}
