/*
 * Runs the pass of each event that has one: a ladder of rewards that open as points come in, with
 * a paid track beside the plain one. Points come from daily quests or are bought, and are kept
 * with the `LadderBook` in one object for each account and event. Claims, purchases and the final
 * payout all read that object through `passOf`.
 */
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastLevelRow } from '../../../../src/commerce/events/tables.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import { award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { dailyPoints } from '../../quests/daily-round.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { LadderBook, PAID_TRACK } from '../ladder-book.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';
import { checkRunning, isRunning, NOT_DUE, oneForEvent, sendUnclaimed, unclaimedRewards } from './event-book.ts';

const HAS_ALL_POINTS = addReason(11702, 'Your pass has all its points already.');

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'pass');
  if (!tab) continue;
  const { name } = plan.feast;
  const rows = tables.get(tab.table) as readonly FeastLevelRow[];
  // Takes the last row as the top of the ladder, so the rows must be in ascending order of points.
  const most = Number(rows.at(-1)!.conditionPara);
  const passOf = oneForEvent(plan, () => ({ book: new LadderBook(rows), points: 0 }));
  const describe = (role: Role) => passOf(role).book.describe(passOf(role).points);

  /** Claims all rewards that the account has reached. */
  const takeAll = (role: Role) => passOf(role).book.claimAll(passOf(role).points);

  // Points earned while the event isn't running are dropped, not saved for later.
  dailyPoints.add(`feast ${name}`, (role, points) => {
    if (isRunning(plan, role)) passOf(role).points += points;
  });

  on(tab.state, ({ role }) => describe(role));

  on(tab.claim, (player, { it2: track }) => {
    checkRunning(plan, player.role);
    const { book, points } = passOf(player.role);
    const ids = book.claim(track, points, (awards) => award(player, awards));
    // An empty list means that nothing was left to claim on this track.
    if (!ids.length) refuse(NOT_DUE);
    return { id: track === PAID_TRACK ? 1 : 0, strs: ids };
  });

  /** Buys points for the pass, at one bound diamond each. */
  on(tab.points, ({ role }, { it: count }) => {
    checkRunning(plan, role);
    const pass = passOf(role);
    // Written as a negated range so that NaN is refused too. With `most` at 1000 and 990 points,
    // 10 more are accepted and 11 are refused.
    if (!(count >= 1 && count <= most - pass.points)) refuse(HAS_ALL_POINTS);
    // Payment comes first, so a refusal here leaves the points as they were.
    bagsOf(role).pay({ net_bind_gold: count });
    pass.points += count;
    return describe(role);
  });

  saleConditions.add(
    `feast ${name}`,
    (role, { row }) => row.id !== tab.rechargeId || (isRunning(plan, role) && !describe(role).status),
  );
  // A player who has paid gets all rewards, even if the payment arrives after the end of the event.
  sold.add(`feast ${name}`, (role, { row }) => {
    if (row.id !== tab.rechargeId) return;
    // Must be set before `takeAll`, which otherwise would work on a book that isn't paid yet.
    passOf(role).book.isPaid = true;
    if (!isRunning(plan, role)) sendUnclaimed(plan, role, takeAll(role));
  });
  unclaimedRewards.add(`pass ${name}`, (which, role) => (which === plan ? takeAll(role) : []));
}
