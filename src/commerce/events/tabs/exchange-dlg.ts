import { EventCenter } from '../../../core/events/event-center';
import type { Button } from '../../../ui/kit/button';
import { BuyDlg } from '../../shops/buy-dlg';
import type { Feast } from '../feast';
import { managerOf } from '../managers';
import type { Offer } from '../offer-list';
import { saleOf } from './stall-view';

/** How many of what a feast's stall gives. */
export class ExchangeDlg extends BuyDlg<Offer> {
  private rowId = '';

  constructor(private readonly feast: Feast) {
    super();
  }

  override refresh(offer?: Offer): void {
    if (!offer) return;
    this.rowId = offer.row.id;
    this.offer(saleOf(offer, this.feast.currency));
  }

  protected buy(button: Button, count: number): void {
    managerOf(this.feast).talk.exchange(button, this.rowId, count, () => {
      this.thank(count);
      EventCenter.instance.emit(this.feast.refresh);
      this.close();
    });
  }
}
