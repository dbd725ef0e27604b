import { tabOf } from '../../../../src/commerce/events/feast.ts';
import { HEARTBEAT } from '../../../../src/net/frames.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, endOf, type FeastPlan } from '../../../tables/feasts/plan.ts';
import { dailyPoints } from '../../quests/daily-round.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfDay } from '../../server/days.ts';
import { addOrder } from '../../server/orders.ts';
import type { Player } from '../../server/player.ts';

/** The clock stands so long before the moment. */
const BEFORE = 10_000;
const moments: Readonly<Record<string, (plan: FeastPlan) => number>> = {
  begin: beginOf,
  day: () => endOfDay(),
  end: endOf,
  closed: closingOf,
};

const desc = `${plans.map(({ feast }) => feast.name).join(', ')}; then begin, day, end or closed: it is ten seconds before that. Or points, and how many`;
addOrder({ cmd: 'feast', name: 'Feast', desc }, ([name = '', what = '', count = '0'], { player }) => {
  const plan = plans.find(({ feast }) => feast.name === name);
  if (!plan) return [];
  if (what === 'points') {
    const role = (player as Player | undefined)?.role;
    if (role && tabOf(plan.feast, 'pass')) dailyPoints.tell(role, Number(count) || 0);
    return [];
  }
  const momentOf = moments[what];
  if (!momentOf) return [];
  const ms = momentOf(plan) - BEFORE;
  setSvrTime(ms);
  return [{ id: HEARTBEAT, body: { ms } }];
});
