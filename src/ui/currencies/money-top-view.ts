import { moneySets } from './currencies';
import { CurrencyStrip } from './currency-strip';
import { Purse } from './purse';

/** The money that counts where the player is: each shop and arena names its own. */
export class MoneyTopView extends CurrencyStrip {
  /** One of `OtherMoneyType`. Any other number shows nothing. */
  refreshMoneyType(type: number): void {
    this.refill((moneySets[type] ?? []).map((key) => new Purse(key, 'short')));
  }
}
