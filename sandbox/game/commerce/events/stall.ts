import { currencyOf, Place, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { OfferRow } from '../../../../src/commerce/events/tables.ts';
import { constants } from '../../../tables/constants.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { closingOf } from '../../../tables/feasts/plan.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, sell } from '../shops/selling.ts';
import { birthOf, checkStall, constantsIn, feastBookOf, isOn, isStallOpen } from './feast-book.ts';
import { share } from './shared.ts';

const ENOUGH = addReason(11704, 'You have reached today’s exchange limit.');
const USELESS = addReason(11705, 'The draws are over. You don’t need this ticket any more.');
const ENDLESS = -1;

for (const plan of plans) {
  const tab = tabOf(plan.feast, 'stall');
  if (!tab) continue;
  const { name, ticket } = plan.feast;
  const currency = currencyOf(plan.feast, constantsIn(plan.feast.constants));
  const rows = tables.get(tab.table) as readonly OfferRow[];
  const most = tab.most ? Number(constants[tab.most as keyof typeof constants]) : ENDLESS;
  const todayOf = (role: Role) => tallyOf(`${name} exchanges`, familyOf(role) ?? role, 'day');
  const countOf = (role: Role, { id }: OfferRow) => tallyOf(`${name} exchange ${id}`, feastBookOf(role, plan), 'ever');

  /** What he would draw with is worth nothing any more once the feast is over. */
  const offered = (role: Role) => (isOn(plan, role) ? rows : rows.filter(({ awards }) => awards[0]?.[0] !== ticket));

  const describe = (role: Role) => ({
    ydcount: todayOf(role).count,
    ydAllcount: bagsOf(role).count(currency),
    huodongdata: offered(role).map((row) => ({ strValue: row.id, intValue: countOf(role, row).count })),
    hdEndTime: closingOf(plan, birthOf(role)),
  });

  const claim = (role: Role, id: string, count: number) => {
    checkStall(plan, role);
    const row = rows.find((one) => one.id === id) ?? refuse(NOT_SOLD);
    const [itemId = '', itemCount = 1] = row.awards[0] ?? [];
    if (itemId === ticket && !isOn(plan, role)) refuse(USELESS);
    const today = { tally: todayOf(role), most };
    if (!leftOf(today)) refuse(ENOUGH);
    const allowances = [{ tally: countOf(role, row), most: row.buyNum }, today];
    sell(role, { itemId, itemCount: Number(itemCount), money: currency, price: row.currPrice, allowances }, count);
  };

  /** There is something that he can pay today. */
  const canPay = (role: Role) =>
    leftOf({ tally: todayOf(role), most }) !== 0 &&
    offered(role).some(
      (row) =>
        leftOf({ tally: countOf(role, row), most: row.buyNum }) !== 0 && row.currPrice <= bagsOf(role).count(currency),
    );

  if (tab.state) on(tab.state, ({ role }) => describe(role));
  if (tab.claim) on(tab.claim, ({ role }, { intValue, strValue }) => claim(role, strValue, intValue));
  share(plan.feast, Place.STALL, {
    describe,
    claim: ({ role }, id, count) => claim(role, id, count),
    isLit: (role) => !isOn(plan, role) && isStallOpen(plan, role) && canPay(role),
  });
}
