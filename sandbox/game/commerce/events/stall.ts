import { tabOf } from '../../../../src/commerce/events/feast.ts';
import type { OfferRow } from '../../../../src/commerce/events/tables.ts';
import { constants } from '../../../tables/constants.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, sell } from '../shops/selling.ts';
import { checkStall } from './feast-book.ts';

const ENOUGH = addReason(11704, 'You have exchanged enough for today.');
const MOST = 100;

for (const plan of plans) {
  const tab = tabOf(plan.feast, 'stall');
  if (!tab) continue;
  const { name, currency } = plan.feast;
  const rows = tables.get(tab.table) as readonly OfferRow[];
  const most = Number(constants[tab.most as keyof typeof constants] ?? MOST);
  const todayOf = (role: Role) => tallyOf(`${name} exchanges`, familyOf(role) ?? role, 'day');
  const countOf = (role: Role, { id }: OfferRow) => tallyOf(`${name} exchange ${id}`, familyOf(role) ?? role, 'ever');

  on(tab.state, ({ role }) => ({
    ...{ ydcount: todayOf(role).count, ydAllcount: bagsOf(role).count(currency) },
    huodongdata: rows.map((row) => ({ strValue: row.id, intValue: countOf(role, row).count })),
  }));

  on(tab.claim, ({ role }, { intValue: count, strValue: id }) => {
    checkStall(plan);
    const row = rows.find((one) => one.id === id) ?? refuse(NOT_SOLD);
    const [itemId = '', itemCount = 1] = row.awards[0] ?? [];
    const today = { tally: todayOf(role), most };
    if (leftOf(today) < count) refuse(ENOUGH);
    const allowances = [{ tally: countOf(role, row), most: row.buyNum }, today];
    sell(role, { itemId, itemCount: Number(itemCount), money: currency, price: row.currPrice, allowances }, count);
  });
}
