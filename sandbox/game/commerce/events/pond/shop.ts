import type { Body, Given } from '../../../../../src/net/bodies.ts';
import { fishShop } from '../../../../tables/pond.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { NOT_SOLD, sell } from '../../shops/selling.ts';

/** All of an account share what there is in a week. */
const boughtBy = (role: Role, id: string) => tallyOf(`fishing shop ${id}`, familyOf(role) ?? role, 'week');

export const purchases = (role: Role): Given<Body<'IntStrMsg'>>[] =>
  fishShop.map(({ id }) => ({ strValue: id, intValue: boughtBy(role, id).count }));

export function buy(role: Role, id: string, count: number): void {
  const { awards, currPrice, buyNum } = fishShop.find((row) => row.id === id) ?? refuse(NOT_SOLD);
  const [itemId = '', itemCount] = awards[0] ?? [];
  const [money, price] = currPrice;
  const allowances = [{ tally: boughtBy(role, id), most: buyNum }];
  sell(role, { itemId, itemCount: Number(itemCount), money, price: Number(price), allowances }, count);
}
