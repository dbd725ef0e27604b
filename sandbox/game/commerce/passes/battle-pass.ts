/*
 * Runs the battle pass of each season: daily points raise an account's progress, and a
 * `LadderBook` decides which rewards are due and remembers the claimed ones. When a season ends,
 * the old pass becomes `last`, a new one takes its place, and unclaimed rewards go out by mail.
 * The old pass is kept because a payment for it can still arrive afterwards.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { passLevels, periods } from '../../../tables/passes.ts';
import { award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { dailyPoints } from '../../quests/daily-round.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfSeason, seasonOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { LadderBook, PAID_TRACK } from '../ladder-book.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';

const NOTHING_TO_CLAIM = addReason(10427, 'There is nothing to claim.');
const HAS_ALL_POINTS = addReason(10430, 'You have all its points already.');

/** The current season. Changes only when the last season's rewards are sent, even if the clock is set back. */
const season = { number: seasonOf(svrTime()), end: endOfSeason() };

class SeasonPass {
  /**
   * Copied, because `season` is changed in place at the turn of the season. Late payments are
   * compared with this value.
   */
  readonly end = season.end;
  readonly type: number;
  readonly rows: typeof passLevels;
  readonly book: LadderBook;
  points = 0;

  constructor() {
    // The periods take turns: with three of them, season 7 gets the one at index 1.
    const { type } = periods[season.number % periods.length]!;
    this.type = type;
    this.rows = passLevels.filter((row) => row.type === type);
    this.book = new LadderBook(this.rows);
  }

  describe() {
    return { type: this.type, endTime: this.end, ...this.book.describe(this.points) };
  }
}

const passesOf = oneForFamily((): { now: SeasonPass; last?: SeasonPass } => ({ now: new SeasonPass() }));
const passOf = (role: Role): SeasonPass => passesOf(role).now;

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Your battle pass',
  text: 'Its season is over. These were yours, and nobody had come for them.',
};

atEndOf(endOfSeason, 'battle pass', (end) => {
  // The old passes are collected before `season` changes, since a pass takes its number and end
  // from there when it is made.
  const over = mailReceivers().map((role) => [role, passOf(role)] as const);
  Object.assign(season, { number: seasonOf(end), end: endOfSeason(end) });
  for (const [role, last] of over) {
    Object.assign(passesOf(role), { now: new SeasonPass(), last });
    sendLeftovers(role, leftoversMail, last.book.claimAll(last.points));
  }
});

dailyPoints.add('battle pass', (role, points) => {
  passOf(role).points += points;
});

on(MsgId.C2S_426, ({ role }) => passOf(role).describe());

on(MsgId.C2S_427, (player, { it2: track }) => {
  const { book, points } = passOf(player.role);
  // Nothing is marked as claimed if `award` throws. With nothing due it isn't called, and the list
  // of ids is empty.
  const ids = book.claim(track, points, (awards) => award(player, awards));
  if (!ids.length) refuse(NOTHING_TO_CLAIM);
  return { id: track === PAID_TRACK ? 1 : 0, strs: ids };
});

/** Buys points, at one bound diamond each. */
on(MsgId.C2S_430, ({ role }, { it: count }) => {
  const pass = passOf(role);
  // The last row has the highest requirement. If that is 5000 and the account has 4900 points, it
  // can buy 1 to 100.
  const missing = Number(pass.rows.at(-1)!.conditionPara) - pass.points;
  // Written as a negation so that a missing count or NaN is refused as well.
  if (!(count >= 1 && count <= missing)) refuse(HAS_ALL_POINTS);
  // Payment comes first, so that no points are added if it throws.
  bagsOf(role).pay({ net_bind_gold: count });
  pass.points += count;
});

const isPass = (id: string) => periods.some(({ rechargeId }) => rechargeId === id);
saleConditions.add('battle pass', (role, { row }) => !isPass(row.id) || !passOf(role).book.isPaid);
/** A pass that was ordered in the last season counts for that season, and the rewards are sent by mail. */
sold.add('battle pass', (role, { row }, { at }) => {
  if (!isPass(row.id)) return;
  const { now, last } = passesOf(role);
  // The time of the order decides, not the arrival of the payment. The free rewards that were due
  // went out at the season's end, so `claimAll` now finds those of the paid track.
  if (last && at < last.end) {
    last.book.isPaid = true;
    sendLeftovers(role, leftoversMail, last.book.claimAll(last.points));
  } else now.book.isPaid = true;
});

addWorldCommand('pass', 'Battle pass', 'So many points more', ({ role }, [points = '0']) => {
  // Text that isn't a number adds nothing.
  passOf(role).points += Number(points) || 0;
  role.player?.pushAny(MsgId.S2C_426, passOf(role).describe());
});
