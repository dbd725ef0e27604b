import { ownedAmount } from '../currencies/currencies';
import { offerMoreCurrency } from '../currencies/sources';
import type { Button } from '../kit/button';

/** Properties of the buy button, which looks the same in every dialog. */
export const BUY_BUTTON = { name: 'btnBuy', text: 'BUY', look: 'primary', grow: 1 } as const;

/** Disables the button while the player has too little. A tap on it then offers more of the currency. */
export function showPayable(button: Button, money: number | string, price: number): void {
  button.active = ownedAmount(money) >= price;
  button.onRefuse = () => offerMoreCurrency(money, price);
}
