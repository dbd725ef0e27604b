import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Node } from '../../engine/node';
import { CostView } from '../kit/cost';
import { TipsViewType } from '../tips/tips-const';
import { TipsManager } from '../tips/tips-manager';
import { coinPicture } from './coin';
import { ownedAmount } from './currencies';
import { offerMoreCurrency } from './sources';

/** Price of an action in one currency, beside the amount that the player has. */
export class MoneyConsume extends MyComponent {
  /** Shows "2,670 · you have 200K" in place of "200K / 2,670". */
  isWorded = false;
  private currency: number | string = 0;
  private amount = 0;
  private shown = '';

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, this.updatePrice, this);
    this.on.addEvent(EventType.ITEM_CHANGE, this.updatePrice, this);
  }

  /** `currency` is one of `COST_MONEY_TYPE`, or the id of the item that stands for the currency. */
  init(amount: number, currency: number | string): void {
    this.currency = currency;
    this.setNeedMoney(amount);
  }

  setNeedMoney(amount: number): void {
    this.amount = amount;
    this.updatePrice();
  }

  /** Whether the player has enough to pay the price. */
  get isSatisfy(): boolean {
    return ownedAmount(this.currency) >= this.amount;
  }

  private updatePrice(): void {
    const { currency, amount } = this;
    const have = currency ? ownedAmount(currency) : 0;
    const shown = `${currency}: ${have}/${amount}`;
    if (shown === this.shown) return;
    this.shown = shown;
    const onShort = () => offerMoreCurrency(currency, amount);
    const onTell = (target: Node) =>
      TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: `${currency}` }, target });
    const cost = { ...coinPicture(currency), have, need: amount, isWorded: this.isWorded, onShort, onTell };
    this.replaceChildren(currency && <CostView {...cost} />);
  }
}
