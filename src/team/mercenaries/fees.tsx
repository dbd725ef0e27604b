/*
 * Adds up prices by currency and shows one `MoneyConsume` for each, which also tells whether the
 * player has enough. Setting `prices` replaces what was shown before.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MoneyConsume } from '../../ui/currencies/money-consume';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Price in one or more currencies, each beside the amount that the player has. */
export class HiringFees extends Row {
  private costs: readonly MoneyConsume[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { height: 56, gap: 16, justifyContent: 'center' };
  }

  /** Amounts of the same currency are added up. */
  set prices(prices: readonly (readonly [money: string, amount: number])[]) {
    // Amounts of 1200 and 300 in one currency become a single 1500, so they can't each pass the
    // check alone. The map keeps the currencies in the order of their first appearance.
    const sums = new Map<string, number>();
    for (const [money, amount] of prices) sums.set(money, (sums.get(money) ?? 0) + amount);
    this.costs = Array.from(sums, ([money, amount]) => {
      const cost = make(MoneyConsume, { style: {}, isWorded: true });
      cost.init(amount, money);
      return cost;
    });
    this.replaceChildren([<Label color={textColor.vellum.muted} text="Cost:" />, ...this.costs]);
  }

  /**
   * True while there are no prices, since nothing has to be paid.
   */
  get canAfford(): boolean {
    return this.costs.every(({ isSatisfy }) => isSatisfy);
  }
}
