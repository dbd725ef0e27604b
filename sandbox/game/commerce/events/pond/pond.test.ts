/*
 * Tests the fishing game from the outside: a guest sends the real requests while the test moves
 * the clock, and the answers are compared with what the shared rules give for the same seed. The
 * tests run in order on one guest, so the free cast and the points of the second test are still
 * there when the third begins. Only the first test needs no server, as it compares simulated
 * casts.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  canThrow,
  catchesOf,
  fishIn,
  ROUND_MS,
  THROW_PAUSE_MS,
} from '../../../../../src/commerce/events/pond/rules.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { BAIT } from '../../../../tables/cycle.ts';
import { pools } from '../../../../tables/pond.ts';
import { bagsOf } from '../../../items/bags.ts';
import { setSvrTime } from '../../../server/clock.ts';
import { endOfDay } from '../../../server/days.ts';
import { mailsIn } from '../../../social/mail.ts';
import { findCharacter } from '../../../social/simulated-players.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../../world/testing/guest.ts';
import { playCast } from './simulated-players.ts';

const [BEGIN, THROW] = [1, 2];
const [first, second] = pools;

let close: () => Promise<void>;
let ava: Guest;
const role = () => findCharacter(ava.id)!;
/**
 * Returns the code of the answer, where 0 means that the request was accepted.
 */
const begin = async (strValue = first!.id) => (await ava.ask(MsgId.C2S_669, { intValue: BEGIN, strValue })).code;
const cast = async (time: number) => (await ava.ask(MsgId.C2S_669, { intValue: THROW, intValue2: time })).code;
/**
 * The state comes as a separate message after the answer, so the newest one received is read.
 */
const state = async () => {
  await ava.ask(MsgId.C2S_670, { it: 0 });
  return ava.all(MsgId.S2C_668).at(-1)!;
};

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  await pass(0.4, ava);
});
afterAll(async () => {
  setSvrTime(clock.now);
  await close();
});

test('choosing the fish brings three times the points of random throws', () => {
  // Fixed seeds (1, 7920, 15839 and so on) give the same sums on each run.
  const casts = Array.from({ length: 400 }, (_, i) => i * 7919 + 1);
  const sum = (patience: number) => casts.reduce((points, seed) => points + playCast(seed, first!, patience), 0);
  expect(sum(0.8)).toBeGreaterThan(3 * sum(0));
});

test('the server calculates the catch, and refuses impossible throws', async () => {
  // A newcomer has no points for the second pool, and a throw needs a cast; both must be refused.
  expect([await begin(second!.id), await cast(0)]).not.toContain(0);
  expect(await begin()).toBe(0);
  const { seed, pool, left } = await state();
  expect([pool, left]).toEqual([first!.id, ROUND_MS]);
  // The seed is enough to work out the same fish as the server.
  const fish = fishIn(seed, first!.rates);
  const throws: number[] = [];
  let refused = 0;
  for (let time = 400; time < ROUND_MS; time += 400) {
    await pass(0.4, ava);
    // Half of the throws come too soon, and no throw can lie in the future.
    if ((await cast(time)) === 0) throws.push(time);
    else refused++;
    // Five seconds ahead is far more than the permitted lag, so this must fail whatever the pause
    // between throws.
    expect(await cast(time + 5000)).not.toBe(0);
  }
  expect([throws.length, refused > 0, throws.every((time, i) => canThrow(throws.slice(0, i), time))]).toEqual([
    5,
    true,
    true,
  ]);
  const caught = catchesOf(fish, throws).map((one) => (one ? first!.fish[fish[one.fish]!.kind] : ''));
  // Throws that caught nothing are reported as well, with an empty name, so both lists have the
  // same length.
  expect(ava.all(MsgId.S2C_667).map(({ strValue }) => strValue)).toEqual(caught);
  // Lets the pause after the fifth throw go by, so that the cast can end.
  await pass(THROW_PAUSE_MS / 1000, ava);
  const points = ava.all(MsgId.S2C_667).reduce((sum, { intValue }) => sum + intValue, 0);
  expect(await state()).toMatchObject({ free: 0, points, total: points, pool: '' });
  // Another cast needs bait.
  bagsOf(role()).change((draft) => draft.spend(role(), BAIT, bagsOf(role()).count(BAIT)));
  expect(await begin()).not.toBe(0);
});

test('at midnight the best players get their rewards once, and a cast counts for the day on which it ends', async () => {
  await ava.order('fish,5000');
  await ava.order(`give,${BAIT},5`);
  const ranking = async () => (await ava.ask(MsgId.C2S_665)).body as Answers[665];
  const letters = () => mailsIn(role(), 1).filter(({ sender }) => sender === 'The Landing Stage').length;
  // The 5000 points from the command are enough for first place.
  expect(await ranking()).toMatchObject({ diaoyuRank: 1, diaoyuSorce: (await state()).points });
  // Ten seconds before midnight, so that the cast begins on one day and ends on the next.
  setSvrTime(endOfDay() - 10_000);
  expect(await begin()).toBe(0);
  const { seed } = await state();
  const fish = fishIn(seed, first!.rates);
  let time = 0;
  // Waits until a throw at this moment would catch something, as the cast must bring points.
  for (; !catchesOf(fish, [time])[0]; time += 200) await pass(0.2, ava);
  expect([await cast(time), letters()]).toEqual([0, 0]);
  // The two extra seconds exceed the lag, so the world update ends the cast without a request.
  await pass((ROUND_MS - time) / 1000 + 2, ava);
  const { points, free } = await state();
  // Fewer than 100 points show that yesterday's 5000 don't count today, and the free cast is back.
  expect([letters(), free, points > 0 && points < 100]).toEqual([1, 1, true]);
  expect(await ranking()).toMatchObject({ diaoyuSorce: points });
  await pass(1, ava);
  // Later updates on the new day must not send the reward again.
  expect(letters()).toBe(1);
});
