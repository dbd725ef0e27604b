import { COST_MONEY_TYPE } from '../../core/constants/codes';
import type { IconName } from '../../ui/kit/icon-names';

/** Currencies of the auction. The `type` of an offer is an index into this list. */
export const currencies = [
  { text: 'Diamond', icon: 'diamonds', money: COST_MONEY_TYPE.GOLD },
  { text: 'Gold', icon: 'coins', money: COST_MONEY_TYPE.MONEY },
] as const satisfies readonly { text: string; icon: IconName; money: number }[];

export const DIAMOND_TYPE = 0;
export const GOLD_TYPE = 1;

export const currencyOf = (type: number) => currencies[type === DIAMOND_TYPE ? DIAMOND_TYPE : GOLD_TYPE];

const { MONEY, GOLD: FREE, GOLD_B: BOUND } = COST_MONEY_TYPE;

/** Money that the seller gets. Gold: a tenth is kept as a fee. Diamonds: a fifth is paid in bound diamonds. */
export function proceedsOf(price: number, type: number): { it1: number; it2: number }[] {
  if (type !== DIAMOND_TYPE) return [{ it1: MONEY, it2: Math.floor((price * 9) / 10) }];
  const free = Math.floor((price * 4) / 5);
  const list = [
    { it1: FREE, it2: free },
    { it1: BOUND, it2: price - free },
  ];
  return list.filter(({ it2 }) => it2 > 0);
}
