/*
 * Sets up the exchange of event currency for goods for each plan that has a stall tab. An exchange
 * is bounded twice: by a number a day for everything together, and by a number for each offer that
 * is kept with the event book. The tab's own messages and the shared tab use the same describe and
 * claim. The exchange has its own check for being open, apart from whether the event is running.
 */
import { currencyOf, TabNumber, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { OfferRow } from '../../../../src/commerce/events/tables.ts';
import { constants } from '../../../tables/constants.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { closingOf } from '../../../tables/feasts/plan.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, sellItems } from '../shops/selling.ts';
import {
  accountStartOf,
  checkExchangeOpen,
  constantsIn,
  eventBookOf,
  isExchangeOpen,
  isRunning,
} from './event-book.ts';
import { addSharedTab } from './shared.ts';

const LIMIT_REACHED = addReason(11704, 'You have reached today’s exchange limit.');
const NO_MORE_DRAWS = addReason(11705, 'The draws are over. You don’t need this ticket any more.');
const NO_LIMIT = -1;

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'stall');
  if (!tab) continue;
  const { name, ticket } = plan.feast;
  const currency = currencyOf(plan.feast, constantsIn(plan.feast.constants));
  const rows = tables.get(tab.table) as readonly OfferRow[];
  // The tab names a constant that holds the daily limit. Without that name, the number for no
  // limit is used.
  const most = tab.most ? Number(constants[tab.most as keyof typeof constants]) : NO_LIMIT;
  // Characters of one family share this tally. A character without a family has its own.
  const todayOf = (role: Role) => tallyOf(`${name} exchanges`, familyOf(role) ?? role, 'day');
  const countOf = (role: Role, { id }: OfferRow) => tallyOf(`${name} exchange ${id}`, eventBookOf(role, plan), 'ever');

  /** Offers of the exchange. After the event there are no more tickets, as nothing can be drawn. */
  const offered = (role: Role) =>
    isRunning(plan, role) ? rows : rows.filter(({ awards }) => awards[0]?.[0] !== ticket);

  // The numbers sent for the offers are how many were taken so far, not how many are left.
  const describe = (role: Role) => ({
    ydcount: todayOf(role).count,
    ydAllcount: bagsOf(role).count(currency),
    huodongdata: offered(role).map((row) => ({ strValue: row.id, intValue: countOf(role, row).count })),
    hdEndTime: closingOf(plan, accountStartOf(role)),
  });

  const claim = (role: Role, id: string, count: number) => {
    checkExchangeOpen(plan, role);
    // Searches all rows and not only the offered ones, so that a ticket asked for after the event
    // is refused with its own message.
    const row = rows.find((one) => one.id === id) ?? refuse(NOT_SOLD);
    const [itemId = '', itemCount = 1] = row.awards[0] ?? [];
    if (itemId === ticket && !isRunning(plan, role)) refuse(NO_MORE_DRAWS);
    const today = { tally: todayOf(role), most };
    // Tested before the sale so that a used-up day gives its own message. The same limit goes into
    // the allowances too, because the request may ask for several.
    if (!leftOf(today)) refuse(LIMIT_REACHED);
    const allowances = [{ tally: countOf(role, row), most: row.buyNum }, today];
    sellItems(role, { itemId, itemCount: Number(itemCount), money: currency, price: row.currPrice, allowances }, count);
  };

  /** Whether the player can buy something today. */
  const canPay = (role: Role) =>
    leftOf({ tally: todayOf(role), most }) !== 0 &&
    offered(role).some(
      (row) =>
        leftOf({ tally: countOf(role, row), most: row.buyNum }) !== 0 && row.currPrice <= bagsOf(role).count(currency),
    );

  if (tab.state) on(tab.state, ({ role }) => describe(role));
  if (tab.claim) on(tab.claim, ({ role }, { intValue, strValue }) => claim(role, strValue, intValue));
  addSharedTab(plan.feast, TabNumber.STALL, {
    describe,
    claim: ({ role }, id, count) => claim(role, id, count),
    // Dark while the event runs, even if the player could pay. It lights up afterwards, as long as
    // the exchange is open and something is affordable.
    isLit: (role) => !isRunning(plan, role) && isExchangeOpen(plan, role) && canPay(role),
  });
}
