/*
 * Answers the client's messages about the bell event and runs the event from start to end.
 * Handlers check the request, change the bags through a draft and then record the result in the
 * character's progress or the account's sign-in days. Materials given go two ways: as points to
 * the shared bell, which decides ranks and the last gate, and as experience to the giver's own
 * track. A world update starts the event by the calendar and a GM command starts it by hand; both
 * go through `startEvent`, which also schedules the mailing of unclaimed rewards.
 */
import { RewardState } from '../../../../src/core/constants/codes.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { DAYS, LATE_COST, packs, signSums, thingOf, week } from '../../../tables/bell.ts';
import { raids } from '../../../tables/dungeons/raids.ts';
import { goods } from '../../../tables/items.ts';
import type { Awards } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { sold } from '../../commerce/purchase/orders.ts';
import { type Sale, saleConditions } from '../../commerce/purchase/sales.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { on } from '../../server/handlers.ts';
import { endAt } from '../../server/periods.ts';
import { players } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { accountCharacters } from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { worldUpdates } from '../../world/world.ts';
import { bell, EVENT_DAYS, pointsByItem, rankRewardAt, startOfBell } from './bell.ts';
import { BellRewardState, bellProgressOf, isTrack, signInDaysOf } from './bell-progress.ts';

const OVER = addReason(11561, 'The bell has been cast. There is nothing left to do for it.');
const NOT_TODAY = addReason(11562, 'That day has no gift for you.');
const NOT_YET = addReason(11563, 'You have not earned that yet.');
const TOO_FEW = addReason(11564, "You don't have that many.");
const GONE = addReason(11565, 'You have already claimed this.');
const FOR_MONEY = addReason(11566, 'That is only sold in the store.');

/** Most and fewest ranks in the list. */
const MAX_RANKS = 50;
const MIN_RANKS = 10;
const FREE = '';
const DIAMONDS = '10003';

/**
 * The handlers count on `refuse` not returning: nothing after a failed check may run.
 */
const requireEvent = (): void => {
  if (!bell.isOn) refuse(OVER);
};

// State of the raids that the event locks

/** Describes which raids are open. Outside the event, raids are open for everybody with the required level. */
function describeStatus({ record }: Role): PartialBody<Answers[1216]> {
  // One raid stands for each place. Taking the number of places as the last place works only while
  // they are numbered from 1 without gaps, and it has to agree with `LAST_PLACE` of the bell.
  const first = raids.filter(({ raid }) => raid!.order === 1 && !raid!.isAbyss);
  const last = first.length;
  return {
    endTime: bell.isOn ? bell.end : 0,
    nextTime: bell.isOn ? 0 : next,
    list: first.map(({ raid, lv }) => {
      const { place } = raid!;
      // During the event only the gate decides and the level is ignored. Outside it `bell.isOpen`
      // is true, so nothing is shut and the level decides.
      const isShut = place === last && !bell.isOpen;
      const isOpen = bell.isOn ? !isShut : record.lv >= lv;
      return {
        mainType: place,
        type: place,
        isSy: 0,
        isOpen: Number(isOpen),
        openTime: isShut ? bell.gateTime : 0,
      };
    }),
  };
}

on(MsgId.C2S_1216, ({ role }) => describeStatus(role));

// Signing in each day

const days = Array.from({ length: DAYS }, (_, i) => i + 1);

/**
 * On event day 4, day 3 is missed, day 4 claimable and day 5 open, unless already claimed. A
 * number outside the list, or NaN from unreadable text, counts as open, which neither way of
 * claiming accepts.
 */
function stateOfDay(role: Role, day: number): number {
  if (!days.includes(day)) return BellRewardState.OPEN;
  if (signInDaysOf(role).signed.has(day)) return BellRewardState.CLAIMED;
  if (day === bell.day) return BellRewardState.CLAIMABLE;
  return day < bell.day ? BellRewardState.MISSED : BellRewardState.OPEN;
}

on(MsgId.C2S_1201, ({ role }) => {
  if (!bell.isOn) return {};
  const { signed, sums } = signInDaysOf(role);
  // Asking for this list is itself a deed, so each request advances the quests whose pattern
  // matches this text.
  characterEvents.performsAction.tell(role, 'came to the bell');
  return {
    awards: days.map((day) => ({ qdIndex: day, state: stateOfDay(role, day) })),
    leiJiAwards: signSums.map(({ id, days }) => ({
      id,
      state: sums.has(id)
        ? BellRewardState.CLAIMED
        : signed.size >= days
          ? BellRewardState.CLAIMABLE
          : BellRewardState.OPEN,
    })),
    loginDays: signed.size,
  };
});

on(MsgId.C2S_1202, ({ role }, { strValue, intValue: isLate }) => {
  requireEvent();
  const day = Number(strValue);
  if (stateOfDay(role, day) !== (isLate ? BellRewardState.MISSED : BellRewardState.CLAIMABLE)) refuse(NOT_TODAY);
  // The gifts repeat after the last entry: with seven entries, day 8 takes index (8 - 1) % 7 = 0,
  // the gift of day 1.
  const [item, count] = week[(day - 1) % week.length]!;
  bagsOf(role).change((draft) => {
    if (isLate) draft.spend(role, goods.boundDiamonds, LATE_COST);
    draft.earn(role, item, Number(count));
  });
  // Marked only after the bags have changed. If the change throws, for example over the payment
  // for a late day, the day stays as it was.
  signInDaysOf(role).signed.add(day);
  return { strs: [strValue] };
});

on(MsgId.C2S_1203, ({ role }, { str }) => {
  requireEvent();
  const { signed, sums } = signInDaysOf(role);
  const row = signSums.find(({ id }) => id === str);
  // Days claimed late count as well, and they needn't follow one another.
  if (!row || signed.size < row.days) return refuse(NOT_YET);
  if (sums.has(str)) refuse(GONE);
  sums.add(str);
  giveAll(role, [row.award]);
  return { strs: [str] };
});

// Giving materials for the bell

const requireTrack = (track: number) => (isTrack(track) ? track : refuse(NOT_YET));

on(MsgId.C2S_1206, ({ role }, { it }) => (bell.isOn ? bellProgressOf(role).describe(requireTrack(it)) : { type: it }));

on(MsgId.C2S_1207, ({ role }, { it1, it2: count }) => {
  requireEvent();
  const track = requireTrack(it1);
  const item = thingOf[track];
  // The lower bound matters as much as the stock: a count of 0 or less would pass the comparison
  // with the bag.
  if (count < 1 || bagsOf(role).count(item) < count) refuse(TOO_FEW);
  bagsOf(role).change((draft) => draft.take(item, count));
  // Points and experience differ: 30 crystals bring the bell 30 * 5 = 150 points but the track 30
  // experience. Giving stays possible after 100 % while the event runs, and still improves the
  // rank.
  bell.give(role, count * pointsByItem[item]!);
  bellProgressOf(role).addExp(track, count);
  return bellProgressOf(role).describe(track);
});

function giveAll(role: Role, awards: readonly (readonly [item: string, count: string])[]): void {
  // Claiming methods return an empty list when nothing is due, so this is also what refuses a
  // second claim.
  if (!awards.length) refuse(NOT_YET);
  bagsOf(role).change((draft) => {
    for (const [item, count] of awards) draft.earn(role, item, Number(count));
  });
}

on(MsgId.C2S_1208, ({ role }, { it }) => giveAll(role, bellProgressOf(role).claimLevels(requireTrack(it))));
on(MsgId.C2S_1204, ({ role }, { intValue, strValue }) =>
  giveAll(role, bellProgressOf(role).claimQuest(requireTrack(intValue), strValue)),
);

// Progress of the bell on this server

on(MsgId.C2S_1209, () => ({ count: bell.percent }));

/** Returns the state of the reward for the character's rank. The reward can be claimed as soon as the gate is open. */
function rankRewardState(role: Role): number {
  // Has to come first, because a character who has claimed usually still holds a rank with a
  // reward. The value after `CLAIMABLE` tells the client that it is claimed.
  if (bellProgressOf(role).hasPrize) return RewardState.CLAIMABLE + 1;
  return bell.isOpen && rankRewardAt(bell.rankOf(role)) ? RewardState.CLAIMABLE : RewardState.UNCLAIMED;
}

on(MsgId.C2S_1215, ({ role }) => {
  if (!bell.isOn) return {};
  return {
    count: bell.percent,
    myRank: bell.rankOf(role),
    myNum: bell.pointsByRole.get(role) ?? 0,
    status: rankRewardState(role),
    list: describeRanking(),
  };
});

/** Describes the ranking, with the ranks that nobody has. */
function describeRanking() {
  // Ranks can have gaps, so they are looked up by number and not by position. A single giver on
  // rank 4 yields ten entries with only the fourth filled. Somebody beyond rank 50 is missing from
  // the list but still sees `myRank`.
  const held = new Map(bell.ranking.map((place) => [place.rank, place]));
  const last = Math.max(MIN_RANKS, ...held.keys());
  return Array.from({ length: Math.min(MAX_RANKS, last) }, (_, i) => {
    const { role, points = 0 } = held.get(i + 1) ?? {};
    // Undefined for a free rank; spreading it adds no fields, so the entry has neither name nor
    // player.
    const giver = role && { name: role.record.name, playerInfo: describeRole(role).playerMsg };
    return { rank: i + 1, gongxian: points, ...giver };
  });
}

// The gate can open before the event ends, and the ranking goes on changing. The reward is that of
// the rank held at this moment, and a later rise brings nothing more.
on(MsgId.C2S_1210, ({ role }) => {
  if (rankRewardState(role) !== RewardState.CLAIMABLE) refuse(NOT_YET);
  bellProgressOf(role).hasPrize = true;
  giveAll(role, rankRewardAt(bell.rankOf(role))!.awards);
  return { it: rankRewardState(role) };
});

// Packs of the event

const describePacks = (role: Role, kind: number) => ({
  gift: (packs[kind - 1] ?? []).map(({ id, limit }) => {
    const bought = bellProgressOf(role).bought.get(id) ?? 0;
    return { it1: Number(id), it2: Number(bought < limit), it3: bought };
  }),
});

// Kinds begin with 1, while `packs` begins with 0. An unknown kind gives an empty list.
on(MsgId.C2S_1211, ({ role }, { it }) => (bell.isOn ? describePacks(role, it) : {}));

on(MsgId.C2S_1212, ({ role }, { str }) => {
  requireEvent();
  // An unknown id gives -1, for which `packs` has no entry, so `row` is undefined and the request
  // is refused.
  const kind = packs.findIndex((some) => some.some(({ id }) => id === str));
  const row = packs[kind]?.find(({ id }) => id === str);
  if (!row) return refuse(NOT_YET);
  const { bought } = bellProgressOf(role);
  const before = bought.get(str) ?? 0;
  if (before >= row.limit) refuse(GONE);
  // Packs with a price in the first group are paid for through orders. Without this check they
  // could be had here for diamonds.
  if (kind === 0 && row.price !== FREE) refuse(FOR_MONEY);
  bagsOf(role).change((draft) => {
    if (row.price !== FREE) draft.spend(role, DIAMONDS, Number(row.price));
    for (const [item, count] of row.items) draft.earn(role, item, Number(count));
  });
  // Counted after the bags have changed, so a failed payment doesn't use up the limit.
  bought.set(str, before + 1);
  return describePacks(role, kind + 1);
});

const findPack = ({ pack }: Sale) => packs[0]!.find(({ id }) => id === pack?.id);

// Runs for other sales too, and has to let through those that aren't packs of the first group.
saleConditions.add('bell', (role, sale) => {
  const row = findPack(sale);
  return !row || (bell.isOn && (bellProgressOf(role).bought.get(row.id) ?? 0) < row.limit);
});
// Uses the same counter as the condition above, so a pack with limit 2 can be ordered twice and is
// then turned down.
sold.add('bell', (role, sale) => {
  const row = findPack(sale);
  const { bought } = bellProgressOf(role);
  if (row) bought.set(row.id, (bought.get(row.id) ?? 0) + 1);
});

// End of the event

const letter = {
  sender: 'The bell founder',
  title: 'Your part in the bell',
  text: 'It rings, and it rings well. What you have earned with it stood in my workshop to the end.',
};

/** Claims the rewards for signing in on several days. Each account gets them once. */
function claimSums(role: Role): Awards {
  // Days and sums belong to the account. Marking them here leaves nothing for a second character
  // of the same account.
  const { signed, sums } = signInDaysOf(role);
  const reached = signSums.filter(({ id, days }) => signed.size >= days && !sums.has(id));
  for (const { id } of reached) sums.add(id);
  return reached.map(({ award }) => award);
}

/**
 * Doesn't ask whether the gate is open, as it always is once the event is over.
 */
function claimRankReward(role: Role): Awards {
  if (bellProgressOf(role).hasPrize) return [];
  bellProgressOf(role).hasPrize = true;
  return rankRewardAt(bell.rankOf(role))?.awards ?? [];
}

/**
 * Has to run before the next restart, since a new end time makes `bellProgressOf` and
 * `signInDaysOf` return empty records. Levels and ranks belong to characters and sums to accounts,
 * hence two loops over different receivers.
 */
function finishEvent(): void {
  for (const role of accountCharacters())
    sendLeftovers(role, letter, [...bellProgressOf(role).claimAll(), ...claimRankReward(role)]);
  for (const role of mailReceivers()) sendLeftovers(role, letter, claimSums(role));
}

// Start of the event

function startEvent(start: number, percent?: number): void {
  // Comes before `endAt`, because `bell.end` is derived from the new start. Without a percentage,
  // the bell estimates it from the time passed: two days after the start it's 2 / 8 = 25 %.
  bell.restart(start, percent);
  endAt(bell.end, 'bell', finishEvent);
}

const desc = 'The event has run for so many days, and all have given so many percent; 14 days end it';
addGmCommand({ cmd: 'bell', name: 'Bell', desc }, ([days, percent]) => {
  startEvent(svrTime() - Number(days ?? 4) * DAY, Number(percent ?? 63));
  // The restart can lock or open the last raids, so clients are told at once.
  for (const player of players) if (player.showsCharacter) player.push(MsgId.S2C_1216, describeStatus(player.role));
  return [];
});

/**
 * Start that clients are shown while no event runs, and the time before which the update below
 * does nothing. If the server comes up during an event, this lies in the past, so the first update
 * starts it.
 */
let next = startOfBell(svrTime());
worldUpdates.add('next bell', () => {
  const now = svrTime();
  if (now < next) return;
  const start = startOfBell(now);
  // During an event `start` is its own beginning, so the search goes on from its end to find the
  // following one.
  next = start > now ? start : startOfBell(start + EVENT_DAYS * DAY);
  // An event that is already running, for example one begun by the GM command, is left alone.
  if (!bell.isOn && start <= now) startEvent(start);
});
