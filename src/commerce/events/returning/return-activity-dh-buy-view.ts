/*
 * Lets the player choose an amount for an exchange and sends the purchase. refresh must have
 * received an exchange before buy runs, because it stores the id that the request carries.
 */
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import type { Button } from '../../../ui/kit/button';
import { BuyDlg } from '../../shops/buy-dlg';
import { saleOf } from '../tabs/stall-view';
import type { Exchange } from './return-activity-dh-view';

/** How many of what the exchange gives. */
export class ReturnActivityDHBuyView extends BuyDlg<Exchange> {
  private strValue = '';

  override refresh(exchange?: Exchange): void {
    if (!exchange) return;
    this.strValue = exchange.row.id;
    this.offer(saleOf(exchange, exchange.fuId));
  }

  protected buy(button: Button, intValue: number): void {
    ask(button, MsgId.C2S_1341, { intValue, strValue: this.strValue }, () => {
      this.thank(intValue);
      // The answer to this request updates the balance and counts on the exchange page.
      NetClient.sendMsg(MsgId.C2S_1340);
      this.close();
    });
  }
}
