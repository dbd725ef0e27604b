/*
 * Registers the `feast` command, which moves the server clock to shortly before a chosen moment of
 * an event, or reports daily points for an event with a pass. The name is looked up among the
 * event plans first and then among the weekly events, and each of the two groups has its own table
 * of moments. The answer carries the new time back in a heartbeat.
 */
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import { HEARTBEAT_NUMBER } from '../../../../src/net/frames.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, type EventPlan, endOf } from '../../../tables/feasts/plan.ts';
import { dailyPoints } from '../../quests/daily-round.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfDay, endOfWeek } from '../../server/days.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { accountStartOf } from './event-book.ts';

/** Milliseconds between the time to which the clock is set and the chosen moment of an event. */
const LEAD_MS = 10_000;
const eventMoments: Readonly<Record<string, (plan: EventPlan, birth: number, ms: number) => number>> = {
  begin: beginOf,
  // Halfway between both ends: an event of 48 hours gives the moment 24 hours after its beginning.
  middle: (...when) => (beginOf(...when) + endOf(...when)) / 2,
  day: () => endOfDay(),
  end: endOf,
  closed: closingOf,
};

/** Events that begin again each week. */
const weeklyEvents = ['runes', 'cycle'];
/**
 * Weekly events know only these two words, so "runes,begin" finds nothing and is refused below.
 */
const weeklyMoments: Readonly<Record<string, () => number>> = { day: () => endOfDay(), end: () => endOfWeek() };

const NO_FEAST = addReason(11706, 'Which feast, and which of its hours? Such as "feast,spring,begin".');
const desc = `${[...eventPlans.map(({ feast }) => feast.name), ...weeklyEvents].join(', ')}; then begin, middle, day, end or closed: it is ten seconds before that. Or points, and how many`;
addGmCommand({ cmd: 'feast', name: 'Feast', desc }, ([name = '', what = '', count = '0'], { player }) => {
  const plan = eventPlans.find(({ feast }) => feast.name === name);
  if (!plan && !weeklyEvents.includes(name)) refuse(NO_FEAST);
  const role = (player as Player | undefined)?.role;
  if (what === 'points') {
    // Text that isn't a number counts as 0 points. A weekly event has no plan, so nothing is
    // reported for it.
    if (role && plan && tabOf(plan.feast, 'pass')) dailyPoints.tell(role, Number(count) || 0);
    return [];
  }
  // Without a role, the account start is taken as 0.
  const moment = plan
    ? eventMoments[what]?.(plan, role ? accountStartOf(role) : 0, Date.now())
    : weeklyEvents.includes(name) && weeklyMoments[what]?.();
  // Catches an unknown word, for which the lookup gives undefined, before anything is subtracted
  // from it.
  if (!moment) refuse(NO_FEAST);
  const ms = moment - LEAD_MS;
  setSvrTime(ms);
  return [{ id: HEARTBEAT_NUMBER, body: { ms } }];
});
