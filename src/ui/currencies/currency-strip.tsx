import { Row } from '../kit/box';
import type { CurrencyKey } from './currencies';
import { Purse } from './purse';

/** Purses stand beside each other, in as many lines as they need. */
export const inLines = { flexWrap: 'wrap', justifyContent: 'center', gap: 8 } as const;

/** What everybody has: gold and diamonds, free and bound. */
const USUAL: readonly CurrencyKey[] = ['money', 'bMoney', 'gold', 'bGold'];

/** What money the player has. */
export class CurrencyStrip extends Row {
  /** For what would lie over the way to more of it. */
  onMore?: () => void;

  override view = () => {
    this.style = inLines;
    return this.makePurses(USUAL);
  };

  /** Another purse in place of those. */
  set only(key: CurrencyKey | undefined) {
    this.refill(this.makePurses(key ? [key] : USUAL));
  }

  private makePurses(keys: readonly CurrencyKey[]): Purse[] {
    return keys.map((key) => new Purse(key, 'full', () => this.onMore?.()));
  }
}

/** The same on one narrow plate of the main screen. */
export class PurseStrip extends Row {
  override view = () => {
    this.skin = 'plate';
    this.style = { width: 344, height: 44, justifyContent: 'space-between', paddingHorizontal: 8 };
    return USUAL.map((key) => new Purse(key, 'narrow'));
  };
}
