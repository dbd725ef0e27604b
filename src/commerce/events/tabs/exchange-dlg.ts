import { EventCenter } from '../../../core/events/event-center';
import { ask } from '../../../net/ask';
import type { Button } from '../../../ui/kit/button';
import { BuyDlg } from '../../shops/buy-dlg';
import type { Feast, StallTab } from '../feast';
import type { Offer } from '../offer-list';
import { saleOf } from './stall-view';

/** How many of what a feast's stall gives. */
export class ExchangeDlg extends BuyDlg<Offer> {
  private rowId = '';

  constructor(
    private readonly feast: Feast,
    private readonly tab: StallTab,
  ) {
    super();
  }

  override refresh(offer?: Offer): void {
    if (!offer) return;
    this.rowId = offer.row.id;
    this.offer(saleOf(offer, this.feast.currency));
  }

  protected buy(button: Button, intValue: number): void {
    ask(button, this.tab.claim, { intValue, strValue: this.rowId }, () => {
      this.thank(intValue);
      EventCenter.instance.emit(this.feast.refresh);
      this.close();
    });
  }
}
