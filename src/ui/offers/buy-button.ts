import { amountOf } from '../currencies/currencies';
import { offerMore } from '../currencies/sources';
import type { Button } from '../kit/button';

/** How it looks in every dialog. */
export const BUY = { name: 'btnBuy', text: 'BUY', look: 'primary', grow: 1 } as const;

/** While the player has too little the button is disabled, and a tap leads to more. */
export function showPayable(button: Button, money: number | string, price: number): void {
  button.active = amountOf(money) >= price;
  button.onRefuse = () => offerMore(money, price);
}
