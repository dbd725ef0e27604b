import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { tallyOf } from '../../server/tallies.ts';

/** Refusals that all shops use. */
export const NOT_SOLD = addReason(11266, 'Nobody sells that.');
export const NOT_YET = addReason(11268, 'That is not for sale to you yet.');
const TOO_MANY = addReason(11267, 'Nobody sells so many at a time.');
const UNLIMITED = -1;

/**
 * Purchase limit: the purchases in a period, and the most that are possible. If `most` is 0 or less, there is no limit.
 */
export interface PurchaseLimit {
  tally: ReturnType<typeof tallyOf>;
  most: number;
}

export const leftOf = ({ tally, most }: PurchaseLimit): number =>
  most > 0 ? Math.max(0, most - tally.count) : UNLIMITED;

interface Deal {
  itemId: string;
  itemCount: number;
  /** Number of the currency's attribute, or id of an item that pays. */
  money: number | string;
  price: number;
  /** Most pieces in one purchase. */
  atOnce?: number;
  allowances: readonly PurchaseLimit[];
}

/** Takes the price and gives the items in one step, so that neither happens alone. */
export function sellItems(role: Role, deal: Deal, count: number): void {
  const { itemId, itemCount, money, price, atOnce = Number.POSITIVE_INFINITY, allowances } = deal;
  const left = allowances.map(leftOf).filter((one) => one !== UNLIMITED);
  if (!(count >= 1 && count <= Math.min(atOnce, ...left))) refuse(TOO_MANY);
  bagsOf(role).change((draft) => {
    draft.spend(role, `${money}`, price * count);
    draft.earn(role, itemId, itemCount * count);
  });
  for (const { tally } of allowances) tally.count += count;
}
