/*
 * Sells the articles of the fishing shop and reports how many of each were bought this week. Both
 * use the same tally, so the numbers shown are those that limit the next purchase.
 */
import type { Body, PartialBody } from '../../../../../src/net/bodies.ts';
import { fishShop } from '../../../../tables/pond.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { NOT_SOLD, sellItems } from '../../shops/selling.ts';

/** Tally of an article's purchases this week, by all characters of the account. */
const purchaseTally = (role: Role, id: string) => tallyOf(`fishing shop ${id}`, familyOf(role) ?? role, 'week');

export const purchases = (role: Role): PartialBody<Body<'IntStrMsg'>>[] =>
  fishShop.map(({ id }) => ({ strValue: id, intValue: purchaseTally(role, id).count }));

export function buyArticle(role: Role, id: string, count: number): void {
  const { awards, currPrice, buyNum } = fishShop.find((row) => row.id === id) ?? refuse(NOT_SOLD);
  // Only the first award of a row is sold; further ones would be ignored.
  const [itemId = '', itemCount] = awards[0] ?? [];
  const [money, price] = currPrice;
  // The purchase isn't counted here: `sellItems` receives the tally together with its limit.
  const allowances = [{ tally: purchaseTally(role, id), most: buyNum }];
  sellItems(role, { itemId, itemCount: Number(itemCount), money, price: Number(price), allowances }, count);
}
