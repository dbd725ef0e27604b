/*
 * Gives returning players a reward for each day of their homecoming. A day's state is derived from
 * the current day and the set of claimed days, and both the list and the claim rely on `stateOf`.
 * A second set notes the days on which the player was in the game, which decides whether the last
 * day's reward is still handed out at the end.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { VideoAd } from '../../../../tables/adverts.ts';
import { returnDays } from '../../../../tables/returning.ts';
import { award } from '../../../characters/awards.ts';
import { characterEvents } from '../../../characters/events.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { useView } from '../../welfare/video-ads.ts';
import { NOT_DUE } from '../event-book.ts';
import {
  Choice,
  checkHomecoming,
  type Homecoming,
  homecomingOf,
  returnEventOf,
  unclaimedReturnRewards,
} from './homecoming.ts';

const State = { LATER: 1, DUE: 2, CLAIMED: 3, MISSED: 6 } as const;
/** Ways to claim a day's reward. */
const Claim = { PLAIN: 0, LATE: 1, TWICE: 2 } as const;

/**
 * Kept for each homecoming, so another one starts with no claimed days.
 */
const claimedDaysOf = oneForEach((_home: Homecoming) => new Set<number>());

/**
 * On day 3, day 2 is missed, day 3 is due and day 4 comes later. Claimed days are checked first,
 * or they would turn into missed ones.
 */
function stateOf(home: Homecoming, day: number): number {
  if (claimedDaysOf(home).has(day)) return State.CLAIMED;
  return day < home.day ? State.MISSED : day === home.day ? State.DUE : State.LATER;
}

function describe(role: Role) {
  const home = returnEventOf(role);
  return { awards: home ? returnDays.map(({ day }) => ({ qdIndex: day, state: stateOf(home, day) })) : [] };
}

on(MsgId.C2S_1332, ({ role }) => describe(role));

on(MsgId.C2S_1333, (player, { intValue: kind, strValue: id }) => {
  const { role } = player;
  const home = checkHomecoming(role);
  const row = returnDays.find((one) => one.id === id) ?? refuse(NOT_DUE);
  // A late claim needs a missed day; the other two kinds need today's.
  if (stateOf(home, row.day) !== (kind === Claim.LATE ? State.MISSED : State.DUE)) refuse(NOT_DUE);
  // Late and double claims both cost a view of the advert. It is taken before the award, so
  // without a view nothing is given.
  if (kind !== Claim.PLAIN) useView(role, VideoAd.LATE_SIGN);
  award(player, kind === Claim.TWICE ? [...row.item, ...row.item] : row.item);
  claimedDaysOf(home).add(row.day);
  return { strs: [id] };
});

/** Days of the event on which the player was in the game. */
const seenDaysOf = oneForEach((_home: Homecoming) => new Set<number>());
const markDayAsSeen = (role: Role): void => {
  // Events can also reach a role without a player, which doesn't count as being in the game.
  const home = role.player && homecomingOf(role);
  if (home?.isOn) seenDaysOf(home).add(home.day);
};
characterEvents.becomesReady.add('homecoming days', markDayAsSeen);
// Actions count too, so a player who stays on past midnight is noted for the new day without
// entering again.
characterEvents.performsAction.add('homecoming days', markDayAsSeen);

/**
 * Returns the last day's reward if the player was in the game on that day. Earlier days that were missed stay missed.
 */
unclaimedReturnRewards.add('days', (home) => {
  const { day, item } = returnDays.at(-1)!;
  if (home.choice !== Choice.HOMECOMING || !seenDaysOf(home).has(day) || claimedDaysOf(home).has(day)) return [];
  // Marked before the item is returned, so that a second call returns nothing.
  claimedDaysOf(home).add(day);
  return item;
});
