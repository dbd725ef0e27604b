/*
 * Registers the `feast` order, which sets the server clock to ten seconds before a moment of a
 * feast, or reports daily points for a feast with a pass. Feasts with a plan take their moments
 * from `moments`, and weekly ones take theirs from `ends`. Names or moments that lead nowhere end
 * in the same refusal, before the clock is touched.
 */
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import { HEARTBEAT } from '../../../../src/net/frames.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, endOf, type FeastPlan } from '../../../tables/feasts/plan.ts';
import { dailyPoints } from '../../quests/daily-round.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfDay, endOfWeek } from '../../server/days.ts';
import { addOrder } from '../../server/orders.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { birthOf } from './feast-book.ts';

/** The clock stands so long before the moment, in the year that everybody has in his tables. */
const BEFORE = 10_000;
/**
 * Each entry is called with the same three arguments, and `day` ignores them, since the end of the
 * day is the same for all feasts.
 */
const moments: Readonly<Record<string, (plan: FeastPlan, birth: number, ms: number) => number>> = {
  begin: beginOf,
  middle: (...when) => (beginOf(...when) + endOf(...when)) / 2,
  day: () => endOfDay(),
  end: endOf,
  closed: closingOf,
};

/** They begin anew with each week. */
const weekly = ['runes', 'cycle'];
/**
 * Only these two words work for weekly feasts: "cycle,end" finds the end of the week, while
 * "cycle,middle" is refused.
 */
const ends: Readonly<Record<string, () => number>> = { day: () => endOfDay(), end: () => endOfWeek() };

const NO_FEAST = addReason(11706, 'Which feast, and which of its hours? Such as "feast,spring,begin".');
const desc = `${[...plans.map(({ feast }) => feast.name), ...weekly].join(', ')}; then begin, middle, day, end or closed: it is ten seconds before that. Or points, and how many`;
addOrder({ cmd: 'feast', name: 'Feast', desc }, ([name = '', what = '', count = '0'], { player }) => {
  const plan = plans.find(({ feast }) => feast.name === name);
  // A name must belong to a plan or to the weekly list, even when only points are asked for.
  if (!plan && !weekly.includes(name)) refuse(NO_FEAST);
  const role = (player as Player | undefined)?.role;
  if (what === 'points') {
    if (role && plan && tabOf(plan.feast, 'pass')) dailyPoints.tell(role, Number(count) || 0);
    return [];
  }
  // A player's role supplies the birth, and 0 stands in without one.
  const moment = plan
    ? moments[what]?.(plan, role ? birthOf(role) : 0, Date.now())
    : weekly.includes(name) && ends[what]?.();
  if (!moment) refuse(NO_FEAST);
  const ms = moment - BEFORE;
  setSvrTime(ms);
  // Sends back the same time that the server clock was set to.
  return [{ id: HEARTBEAT, body: { ms } }];
});
