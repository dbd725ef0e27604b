import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { moneySets } from './currencies';
import { inLines } from './currency-strip';
import { Purse } from './purse';

/** The money that counts where the player is: each shop and arena names its own. */
export class MoneyTopView extends Row {
  constructor(node?: Node) {
    super(node);
    this.style = inLines;
  }

  /** One of `OtherMoneyType`. Any other number shows nothing. */
  refreshMoneyType(type: number): void {
    this.refill((moneySets[type] ?? []).map((key) => new Purse(key, 'short')));
  }
}
