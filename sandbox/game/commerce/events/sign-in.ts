/*
 * Sets up the daily sign-in for each event plan that has a sign tab. Rewards for single days
 * depend on today's day of the event, and rewards for sums on how many days were claimed, so
 * claiming days is what opens the sums. The claimed days and sums of a plan are shared by its own
 * messages, the shared tab and the handing out of leftovers at the end.
 */
import { TabNumber, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastDayRow } from '../../../../src/commerce/events/tables.ts';
import type { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { VideoAd } from '../../../tables/adverts.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import { award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { refuse } from '../../server/refusals.ts';
import { useView } from '../welfare/video-ads.ts';
import {
  checkRunning,
  dayOfEvent,
  eventBookOf,
  isRunning,
  NOT_DUE,
  oneForEvent,
  unclaimedRewards,
} from './event-book.ts';
import { addSharedTab } from './shared.ts';

const State = { LATER: 1, DUE: 2, CLAIMED: 3, MISSED: 6 } as const;
const SUM_OF_DAYS = 1;

/** Days and sums of days whose rewards an account has claimed. */
const claimsOf = new Map(
  eventPlans.map((plan) => [plan, oneForEvent(plan, () => ({ days: new Set<number>(), sums: new Set<string>() }))]),
);
const rowsOf = (name: DataFileName) => (tables.get(name) ?? []) as readonly FeastDayRow[];

for (const plan of eventPlans) {
  const tab = tabOf(plan.feast, 'sign');
  if (!tab) continue;
  // claimsOf has an entry for each plan of eventPlans, so the lookup can't fail in this loop.
  const claims = (role: Role) => claimsOf.get(plan)!(role);
  const days = rowsOf(tab.table);
  const sums = tab.sums ? rowsOf(tab.sums) : [];

  // On day 3, an unclaimed day 2 is missed, day 3 is due and day 4 comes later. A claimed day
  // stays claimed whatever today is.
  const stateOf = (role: Role, day: number, today = dayOfEvent(plan, role)): number => {
    if (claims(role).days.has(day)) return State.CLAIMED;
    return day < today ? State.MISSED : day === today ? State.DUE : State.LATER;
  };
  // Counts claimed days, not days in a row: days 1, 3 and 4 make three and open the sum for 3.
  // Days claimed late count too.
  const sumStateOf = (role: Role, { id, day }: FeastDayRow): number => {
    const own = claims(role);
    return own.sums.has(id) ? State.CLAIMED : own.days.size >= day ? State.DUE : State.LATER;
  };

  const claimSum = (player: Player, id: string) => {
    const { role } = player;
    checkRunning(plan, role);
    const row = sums.find((one) => one.id === id);
    if (!row || sumStateOf(role, row) !== State.DUE) refuse(NOT_DUE);
    award(player, row.item);
    claims(role).sums.add(id);
  };

  const claimDay = (player: Player, id: string) => {
    const { role } = player;
    checkRunning(plan, role);
    const row = days.find((one) => one.id === id);
    const state = row && stateOf(role, row.day);
    if (!row || (state !== State.DUE && state !== State.MISSED)) refuse(NOT_DUE);
    // Only a missed day costs a video view, and it is taken before the award. The reward of the
    // current day is free.
    if (state === State.MISSED) useView(role, VideoAd.LATE_SIGN);
    award(player, row.item);
    claims(role).days.add(row.day);
  };

  if (tab.state)
    on(tab.state, ({ role }) => ({
      awards: days.map(({ id, day }) => ({ qdIndex: tab.sums ? day : Number(id), state: stateOf(role, day) })),
      leiJiAwards: sums.map((row) => ({ id: row.id, state: sumStateOf(role, row) })),
      loginDays: claims(role).days.size,
    }));
  if (tab.claim)
    on(tab.claim, (player, { intValue: kind, strValue: id }) => {
      // Any kind other than 1 is handled as a single day, and the answer then carries 0.
      (kind === SUM_OF_DAYS ? claimSum : claimDay)(player, id);
      return { id: kind === SUM_OF_DAYS ? SUM_OF_DAYS : 0, strs: [id] };
    });
  addSharedTab(plan.feast, TabNumber.SIGN, {
    describe: (role) => ({ huodongdata: days.map(({ id, day }) => ({ strValue: id, intValue: stateOf(role, day) })) }),
    claim: claimDay,
    // Lit only for today's reward. Missed days and reached sums don't light the tab.
    isLit: (role) => isRunning(plan, role) && days.some(({ day }) => stateOf(role, day) === State.DUE),
  });

  /** Returns the last day's reward if the player was in the game then, and the rewards for sums of days. */
  unclaimedRewards.add(`sign-in ${plan.feast.name}`, (which, role) => {
    // Each plan adds a listener, so each must ignore the other plans.
    if (which !== plan) return [];
    const own = claims(role);
    const last = days.at(-1)!;
    const isDue = eventBookOf(role, plan).seen.has(last.day) && !own.days.has(last.day);
    // Must come before the sums are checked, as this day counts towards them. With six days
    // claimed, the last one makes seven and can open a sum for 7.
    if (isDue) own.days.add(last.day);
    const reached = sums.filter((row) => sumStateOf(role, row) === State.DUE);
    for (const { id } of reached) own.sums.add(id);
    return [...(isDue ? last.item : []), ...reached.flatMap(({ item }) => item)];
  });
}
