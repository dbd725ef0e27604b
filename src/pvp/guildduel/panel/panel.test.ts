/*
 * Checks the choices made by panelFor and duelDaysFrom against plain expectations. The first test
 * runs every combination of phase, job, registration, sign-up, bye and member count, and compares
 * the panel with the separate decision list in `expected`. The other tests try the two sign-up
 * requirements one at a time and follow the current day through a cycle of dates. `activityOf`
 * supplies a default answer, so that a case names just the fields it changes.
 */
import { describe, expect, test } from 'vitest';
import type { Answers } from '../../../net/message-proto';
import { GuildBattleStage } from '../../../social/guild/duel';
import { duelDaysFrom } from './dates';
import { panelFor } from './panel';

const { sign, battle, truce } = GuildBattleStage;
/**
 * Limits shared by the tests. The sign-up counts 0, 4 and 5 in `cases` are chosen around `signed`:
 * 4 just misses it and 5 meets it.
 */
const wants = { lv: 3, active: 10, signed: 5 };
const [LEADER, OFFICER, ELDER, MEMBER] = [1, 2, 3, 4] as const;
const officers = [LEADER, OFFICER];

const activityOf = (news: Partial<Answers[1101]>) =>
  ({
    activityPhase: sign,
    isLeaderJoinActivity: 0,
    isApplyGuildBattle: 0,
    isBye: 0,
    guildJoinCount: 0,
    activeMembers: 10,
    guildStar: 24,
    closeTime: 100,
    nextJoinTime: 200,
    ...news,
  }) as Answers[1101];

/** All combinations of phases, guild jobs and sign-ups. */
const cases = [sign, battle, truce].flatMap((activityPhase) =>
  [LEADER, OFFICER, ELDER, MEMBER].flatMap((job) =>
    [0, 1].flatMap((isLeaderJoinActivity) =>
      [0, 1].flatMap((isApplyGuildBattle) =>
        [0, 1].flatMap((isBye) =>
          [0, 4, 5].map((guildJoinCount) => ({
            job,
            activity: activityOf({
              activityPhase,
              isLeaderJoinActivity,
              isApplyGuildBattle,
              isBye,
              guildJoinCount,
            }),
          })),
        ),
      ),
    ),
  ),
);

/** Expected text of the main button. A star marks that the button can be tapped. */
function expected({ job, activity }: (typeof cases)[number]): string {
  const { activityPhase, isLeaderJoinActivity, isApplyGuildBattle, isBye, guildJoinCount } = activity;
  if (activityPhase === truce) return 'Truce';
  if (activityPhase === sign) {
    if (!isLeaderJoinActivity) return officers.includes(job as 1) ? 'Guild Registration*' : 'Sign up';
    return isApplyGuildBattle ? 'Signed' : 'Sign up*';
  }
  // The order matters: an unregistered guild can't win by a bye, while a registered one with a bye
  // wins even with no sign-ups.
  if (!isLeaderJoinActivity) return 'Cannot Participate';
  if (isBye) return 'Auto-Win';
  return guildJoinCount < wants.signed ? 'Cannot Participate' : 'Enter*';
}

test('the main button shows the next action, in every phase and for every guild job', () => {
  for (const one of cases) {
    const { deed, signed, hasGuildFormation, clock } = panelFor(one.activity, { job: one.job, lv: 3, wants });
    const { activityPhase, isLeaderJoinActivity, guildJoinCount } = one.activity;
    // Jobs 3 and 4 get here too; the cast only satisfies `includes`, which accepts 1 or 2.
    const leads = officers.includes(one.job as 1) && isLeaderJoinActivity === 1;
    // Passed to `expect` as its message, so a failure tells which of the 288 combinations broke.
    const about = JSON.stringify([one.job, activityPhase, isLeaderJoinActivity, one.activity]);
    expect(`${deed.text}${deed.isOpen ? '*' : ''}`, about).toBe(expected(one));
    expect(hasGuildFormation, about).toBe(leads && activityPhase !== truce);
    expect(signed, about).toBe(leads && activityPhase === sign ? guildJoinCount : undefined);
    // In the default activity 100 is `closeTime` and 200 is `nextJoinTime`, so the number tells
    // which of the two the clock received.
    expect(clock[1], about).toBe(activityPhase === sign || deed.text === 'Enter' ? 100 : 200);
  }
});

test.each([
  { lv: 3, activeMembers: 10, met: [true, true] },
  { lv: 2, activeMembers: 10, met: [false, true] },
  { lv: 3, activeMembers: 9, met: [true, false] },
])('level $lv with $activeMembers active members', ({ lv, activeMembers, met }) => {
  // The default activity is a sign-up phase without registration, for which a leader gets `needs`.
  // If they were missing, the empty default would fail the comparison.
  const { needs = [] } = panelFor(activityOf({ activeMembers }), { job: LEADER, lv, wants });
  expect(needs.map(({ has, wants }) => has >= wants)).toEqual(met);
});

describe('the days of the cycle', () => {
  // Months count from 0, so 4 is May. The phases alternate, starting with 0 on 3 May. The strip is
  // expected to show just the first four of the five dates.
  const dates = [3, 4, 6, 7, 10].map((day, i) => ({
    activityDate: new Date(2026, 4, day).getTime(),
    activityPhase: i % 2,
  }));
  // A day between two dates keeps the index of the earlier one: 5 May still gives 1, the battle of
  // 4 May.
  test.each([
    { today: 2, now: -1, part: 0 },
    { today: 3, now: 0, part: 0 },
    { today: 5, now: 1, part: 0.5 },
    { today: 6, now: 2, part: 0.75 },
    { today: 9, now: 3, part: 1 },
    { today: 10, now: 5, part: 1 },
  ])('on the $today. of May', ({ today, now, part }) => {
    const shown = duelDaysFrom({ guildWarDateInfo: dates, currentDate: new Date(2026, 4, today).getTime() } as never);
    expect(shown).toMatchObject({ now, part });
    expect(shown.days.map(({ name, date }) => `${name} ${date}`)).toEqual([
      'Signup May 3',
      'Battle May 4',
      'Signup May 6',
      'Battle May 7',
    ]);
  });
});
