import { Row } from '../kit/box';
import type { CurrencyKey } from './currencies';
import { Purse } from './purse';

/** Style of a row of currencies that wraps into several lines. */
export const wrappedRowStyle = { flexWrap: 'wrap', justifyContent: 'center', gap: 8 } as const;

/** Gold and diamonds, free and bound: shown to every player. */
const DEFAULT_CURRENCIES: readonly CurrencyKey[] = ['money', 'bMoney', 'gold', 'bGold'];

/** Row with the amounts of gold and diamonds that the player has. */
export class CurrencyStrip extends Row {
  /** Called before the source dialog of a currency opens: closes a dialog that would cover it. */
  onMore?: () => void;

  override view = () => {
    this.style = wrappedRowStyle;
    return this.makePurses(DEFAULT_CURRENCIES);
  };

  /** Shows only this currency instead of the default ones. */
  set onlyCurrency(key: CurrencyKey | undefined) {
    this.replaceChildren(this.makePurses(key ? [key] : DEFAULT_CURRENCIES));
  }

  private makePurses(keys: readonly CurrencyKey[]): Purse[] {
    return keys.map((key) => new Purse(key, 'full', () => this.onMore?.()));
  }
}

/** Gold and diamonds of the player on one narrow plate of the main screen. */
export class PurseStrip extends Row {
  override view = () => {
    this.skin = 'plate';
    this.style = { width: 344, height: 44, justifyContent: 'space-between', paddingHorizontal: 8 };
    return DEFAULT_CURRENCIES.map((key) => new Purse(key, 'narrow'));
  };
}
