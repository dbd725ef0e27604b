/*
 * Runs a sign-in calendar that the characters of an account share, with a reward for each day and
 * further rewards for the number of days signed. Requests are checked against the states that
 * describe derives from the calendar, and a successful claim is then noted in its sets. Calendars
 * begin on first use, through calendarOf. When a day closes, a finished round gives way to the
 * next, and rewards for day counts that were earned but not claimed go out by mail.
 */
import type { SignSumRow } from '../../../../src/commerce/welfare/tables.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { VideoAd } from '../../../tables/adverts.ts';
import { DAYS_PER_ROUND, ROUND_COUNT, signRows, signSums } from '../../../tables/sign-in.ts';
import { type Awards, award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { rewardPages, Welfare } from './reward-pages.ts';
import { useView } from './video-ads.ts';

const NOT_DUE = addReason(11618, 'You can not claim this now.');

const State = { LATER: 1, DUE: 2, CLAIMED: 3, MISSED: 6 } as const;
const LATE = 1;

/** Sign-in calendar of an account on a server. */
class Calendar {
  /** Day on which the current round has begun. */
  start = 0;
  readonly signed = new Set<number>();
  readonly sums = new Set<string>();
  private round = 0;

  /** Number of the current day in this round, beginning with 1. */
  get today(): number {
    return dayOf(svrTime()) - this.start + 1;
  }

  get qi(): number {
    // With two calendars in the tables, the rounds 0, 1 and 2 give 1, 2 and 1.
    return (this.round % ROUND_COUNT) + 1;
  }

  stateOf({ id, days }: SignSumRow): number {
    if (this.sums.has(id)) return State.CLAIMED;
    return this.signed.size >= days ? State.DUE : State.LATER;
  }

  /**
   * Starts the next round if the current one is over on that day. Returns the rewards that were earned and not claimed.
   */
  startNextRound(day: number): Awards {
    // A start of 0 means that the account has no calendar yet. With 28 days per round and a start
    // on day 100, the days 100 to 127 belong to the round, and day 128 begins the next.
    if (!this.start || day < this.start + DAYS_PER_ROUND) return [];
    // Collected before the sets are cleared, since stateOf reads both of them.
    const left = signSums.filter((sum) => this.stateOf(sum) === State.DUE);
    this.start += DAYS_PER_ROUND;
    this.round++;
    this.signed.clear();
    this.sums.clear();
    return left.flatMap(({ rewards }) => rewards);
  }
}

/** Characters from this level on begin with some days in the calendar, one of them missed. */
const EXPERIENCED_LEVEL = 20;
const [PAST_DAYS, MISSED_DAY] = [4, 3];

const calendars = oneForFamily(() => new Calendar());
function calendarOf(role: Role): Calendar {
  const calendar = calendars(role);
  if (calendar.start) return calendar;
  // From level 20 on, the calendar starts four days back: today is day 5, the days 1, 2 and 4 are
  // signed, and day 3 can be signed late.
  const past = role.record.lv >= EXPERIENCED_LEVEL ? PAST_DAYS : 0;
  calendar.start = dayOf(svrTime()) - past;
  for (let day = 1; day <= past; day++) if (day !== MISSED_DAY) calendar.signed.add(day);
  return calendar;
}

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Your four weeks',
  text: 'We have hung up a new calendar. Behind the old one was what your days had brought together.',
};

atEndOf('day', 'sign-in', (midnight) => {
  // Uses calendars directly, as calendarOf would start a calendar for accounts that have none.
  for (const role of mailReceivers())
    sendLeftovers(role, leftoversMail, calendars(role).startNextRound(dayOf(midnight)));
});

function describe(role: Role) {
  const calendar = calendarOf(role);
  const { today, qi, signed } = calendar;
  const stateOf = (day: number) => {
    if (signed.has(day)) return State.CLAIMED;
    return day < today ? State.MISSED : day === today ? State.DUE : State.LATER;
  };
  const awards = signRows
    .filter((row) => row.qi === qi)
    .map(({ id, day }) => ({ qdIndex: Number(id), state: stateOf(day) }));
  const leiJiAwards = signSums.map((sum) => ({ id: sum.id, state: calendar.stateOf(sum) }));
  return { awards, leiJiAwards, loginDays: signed.size };
}

/** Sets the attribute with the number of the round, by which the client chooses the days to show. */
function updateRoundNumber(role: Role): void {
  // Starts the calendar if there is none, so a character's first entry into the world begins the
  // round.
  const { qi } = calendarOf(role);
  for (const one of familyOf(role) ?? [role])
    if (one.netData.getNumber(NET_ATT.net_qiandaolunshu) !== qi)
      one.setAttributes([{ key: `${NET_ATT.net_qiandaolunshu}`, value: `${qi}` }]);
}

on(MsgId.C2S_451, ({ role }) => {
  const calendar = describe(role);
  updateRoundNumber(role);
  return calendar;
});

on(MsgId.C2S_452, (player, { intValue: how, strValue: id }) => {
  const { role } = player;
  const state = describe(role).awards.find(({ qdIndex }) => `${qdIndex}` === id)?.state;
  // The state is undefined for an unknown id or a day of another round, so those are refused too.
  // The check comes before useView, so that a request refused here doesn't cost a view.
  if (state !== (how === LATE ? State.MISSED : State.DUE)) refuse(NOT_DUE);
  if (how === LATE) useView(role, VideoAd.LATE_SIGN);
  const row = signRows.find((one) => one.id === id)!;
  award(player, row.rewards);
  calendarOf(role).signed.add(row.day);
  return { strs: [id] };
});

on(MsgId.C2S_453, (player, { str: id }) => {
  const { role } = player;
  if (describe(role).leiJiAwards.find((sum) => sum.id === id)?.state !== State.DUE) refuse(NOT_DUE);
  award(player, signSums.find((sum) => sum.id === id)!.rewards);
  calendarOf(role).sums.add(id);
  return { strs: [id] };
});

characterEvents.enters.add('sign-in', updateRoundNumber);

rewardPages.add(Welfare.SIGN, {
  system: 'so_qiandao',
  waits: (role) => {
    const { awards, leiJiAwards } = describe(role);
    // A missed day doesn't count here, so it can't turn on the red dot by itself.
    return [...awards, ...leiJiAwards].some(({ state }) => state === State.DUE);
  },
});
