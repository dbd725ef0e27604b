/*
 * Makes bound money from daily attempts that are free, paid or earned with a video, and exchanges
 * diamonds for bound ones. Used attempts are kept in daily tallies, and what is left is worked out
 * from them each time. The answers, the push at the end of a day and the login data all take their
 * numbers from describeAttempts.
 */
import { AlchemyPayment, CRITICAL_ATTEMPT, minimumGold } from '../../../../src/commerce/exchange/alchemy.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { VideoAd } from '../../../tables/adverts.ts';
import { costs, yields } from '../../../tables/alchemy.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { NO_MONEY } from '../../items/draft.ts';
import { characterData } from '../../login/character-data.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { players } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { useView } from '../welfare/video-ads.ts';

const USED_UP = addReason(10471, 'The still needs a rest until tomorrow.');

/** Attempts a day by kind, for all characters of an account together. */
const attemptsPerDay = { free: 1, videoAd: 3, paid: costs.length } as const;
type Way = keyof typeof attemptsPerDay;

/** Functions that return additional free attempts. Each feature that gives some adds a function. */
export const freeAttempts: ((role: Role) => number)[] = [];

/**
 * Characters without a family are counted by themselves.
 */
const attemptsToday = (role: Role, way: Way) => tallyOf(`alchemy ${way}`, familyOf(role) ?? role, 'day');

/**
 * Only the free way gets additions from other features. If those shrink during the day, the result
 * stops at 0: 1 free attempt with 3 used gives 0, not -2.
 */
function attemptsLeft(role: Role, way: Way): number {
  const more = way === 'free' ? freeAttempts.reduce((sum, count) => sum + count(role), 0) : 0;
  return Math.max(0, attemptsPerDay[way] + more - attemptsToday(role, way).count);
}

const describeAttempts = (role: Role) => ({
  free: attemptsLeft(role, 'free'),
  ad: attemptsLeft(role, 'videoAd'),
  count: attemptsLeft(role, 'paid'),
});

on(MsgId.C2S_472, ({ role }, { intValue }) => {
  const way =
    (Object.keys(attemptsPerDay) as Way[]).find((name) => AlchemyPayment[name] === intValue) ?? refuse(USED_UP);
  const left = attemptsLeft(role, way);
  if (!left) refuse(USED_UP);
  // Comes after the check for attempts left, so a used-up day doesn't cost a view.
  if (way === 'videoAd') useView(role, VideoAd.ALCHEMY);
  // The chance is a percentage, compared with a random number from 0 up to but not including 100.
  const times = Math.random() * 100 < CRITICAL_ATTEMPT.chance ? CRITICAL_ATTEMPT.times : 1;
  const money = minimumGold(yields, role.netData.getNumber(NET_ATT.net_lv)) * times;
  bagsOf(role).change((draft) => {
    // The index is the number of paid attempts used today. With three costs, three left means
    // index 0 and one left means index 2. As the limit is costs.length, the index stays inside the
    // table.
    if (way === 'paid') draft.spend(role, `${NET_ATT.net_gold}`, costs[costs.length - left]!.cost);
    draft.earn(role, `${NET_ATT.net_bind_money}`, money);
  });
  // Counted after the change to the bags, so an attempt whose payment throws isn't used up.
  attemptsToday(role, way).count++;
  return { money, times, ...describeAttempts(role) };
});

/** Tells the player that there are more attempts now. */
export function sendAttempts(role: Role): void {
  // Money and times are 0 because no attempt was made.
  role.player?.push(MsgId.S2C_472, { money: 0, times: 0, ...describeAttempts(role) });
}
atEndOf('day', 'alchemy', () => {
  for (const player of players) if (player.showsCharacter) sendAttempts(player.role);
});

/** Exchanges diamonds for the same number of bound diamonds. */
on(MsgId.C2S_471, ({ role }, { it: count }) => {
  const [diamonds, bound] = [NET_ATT.net_gold, NET_ATT.net_bind_gold].map((key) => role.netData.getNumber(key));
  // Written as a negated range so that NaN is refused too, since comparisons with it are false.
  if (!(count >= 1 && count <= diamonds!)) refuse(NO_MONEY);
  // Set directly, as the exchange doesn't count as spending diamonds.
  role.setAttributes(attributes({ net_gold: diamonds! - count, net_bind_gold: bound! + count }));
});

characterData.alchemy = (role) => {
  const { free, ad, count } = describeAttempts(role);
  return { freeBindGoldDianJinNum: free, guangGaoDianJinNum: ad, smDjCount: count };
};
