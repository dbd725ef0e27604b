import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { accounts, rolesOf } from '../../login/accounts.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { mailsIn } from '../../social/mail.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
let guest: Guest;
let self: Role;
let team: readonly Role[];

/** Moves the clock to this many days after the start of next week. */
const nextWeek = endOfWeek();
async function onDay(day: number): Promise<void> {
  setSvrTime(nextWeek + day * DAY);
  await guest.ask(MsgId.C2S_7);
  // Old mail is removed with the next steps of the world.
  await pass(1, guest);
}

beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.enter('champion', ENTRY);
  await onDay(0.5);
  [self, ...team] = rolesOf(accounts.get('champion')!).slice(0, 4) as [Role, ...Role[]];
  for (const role of team) {
    await guest.ask(MsgId.C2S_3, { str: role.id });
    await guest.ask(MsgId.C2S_963);
  }
  await guest.ask(MsgId.C2S_3, { str: self.id });
  await guest.ask(MsgId.C2S_7);
  await guest.ask(MsgId.C2S_633);
  await guest.ask(MsgId.C2S_23);
});
afterAll(async () => {
  await close();
  setSvrTime(Date.now());
});

const lettersOf = (role: Role) =>
  mailsIn(role, 1)
    .filter(({ sender }) => sender === 'Master of the Ring')
    .map(({ title }) => title);

test('rewards are sent once for each day and week, and then the counters begin anew', async () => {
  const status = () => {
    const { tiaozhanCount, winCount, isBaoMing } = guest.all(MsgId.S2C_640).at(-1)!;
    return [tiaozhanCount, winCount, isBaoMing];
  };
  for (const change of ['points,5000', 'attempts,4', 'wins,3']) await guest.order(`arena,${change}`);
  expect(status()).toEqual([4, 3, 1]);
  const [boxes, day, week] = ['Your boxes', 'Your day in the arena', 'Your week in the arena'];
  for (const [time, letters, now] of [
    [0.9, [], [4, 3, 1]],
    [1.1, [day, boxes], [10, 0, 1]],
    [0.9, [day, boxes], [10, 0, 1]],
    [2.5, [day, boxes, day], [10, 0, 1]],
    // Two weeks end at once, and the player hasn't signed up for the second. Mail is kept for seven days.
    [14.5, [day, day, day, day, day, week], [10, 0, -1]],
    [3000, [], [10, 0, -1]],
  ] as const) {
    await onDay(time);
    expect([lettersOf(self), status()]).toEqual([letters, now]);
    // Rewards go to the first character of the team.
    if (time === 14.5) expect(team.map(lettersOf)).toEqual([['Your week in the Grand Arena'], [], []]);
  }
});
