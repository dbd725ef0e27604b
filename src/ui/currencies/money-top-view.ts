import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { currenciesByMoneyType } from './currencies';
import { wrappedRowStyle } from './currency-strip';
import { Purse } from './purse';

/** Row with the player's amounts of the currencies that the current shop or arena uses. */
export class MoneyTopView extends Row {
  constructor(node?: Node) {
    super(node);
    this.style = wrappedRowStyle;
  }

  /** Shows the currencies of a money bar (`OtherMoneyType`). An unknown type shows nothing. */
  refreshMoneyType(type: number): void {
    this.replaceChildren((currenciesByMoneyType[type] ?? []).map((key) => new Purse(key, 'short')));
  }
}
