import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MoneyConsume } from '../../ui/currencies/money-consume';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** What something costs in each kind of money, beside what the player has of it. */
export class Fees extends Row {
  private costs: readonly MoneyConsume[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { height: 56, gap: 16, justifyContent: 'center' };
  }

  /** The same money may come more than once. */
  set prices(prices: readonly (readonly [money: string, amount: number])[]) {
    const sums = new Map<string, number>();
    for (const [money, amount] of prices) sums.set(money, (sums.get(money) ?? 0) + amount);
    this.costs = Array.from(sums, ([money, amount]) => {
      const cost = make(MoneyConsume, { style: {} });
      cost.init(amount, money);
      return cost;
    });
    this.refill([<Label color={textColor.vellum.muted} text="Cost:" />, ...this.costs]);
  }

  get areSatisfied(): boolean {
    return this.costs.every(({ isSatisfy }) => isSatisfy);
  }
}
