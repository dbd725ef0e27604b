import { moneySets } from './currencies';
import { CurrencyStrip } from './currency-strip';

/** The money that counts where the player is: each shop and arena names its own. */
export class MoneyTopView extends CurrencyStrip {
  /** One of `OtherMoneyType`. Any other number shows nothing. */
  refreshMoneyType(type: number): void {
    const purses = this.pursesOf(moneySets[type] ?? []);
    for (const purse of purses) purse.isShort = true;
    this.refill(purses);
  }
}
