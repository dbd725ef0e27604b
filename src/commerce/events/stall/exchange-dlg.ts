import { EventCenter } from '../../../core/events/event-center';
import type { Button } from '../../../ui/kit/button';
import { BuyDlg } from '../../shops/buy-dlg';
import type { Feast } from '../feast';
import { managerOf } from '../managers';
import type { Offer } from '../offer-list';
import type { StallState } from './stall-state';
import type { StallTab } from './tab';

/** Dialog in which the player chooses how many of an article to get from an event's stall. */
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
    this.showSale(this.state.saleOf(offer));
  }

  protected buy(button: Button, count: number): void {
    this.state.exchange(button, this.rowId, count, () => {
      this.showBought(count);
      EventCenter.instance.emit(this.tab.refresh);
      this.close();
    });
  }

  private get state(): StallState {
    return managerOf(this.feast).stateOf<StallState>(this.tab);
  }
}
