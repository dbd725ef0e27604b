/*
 * Tests when timed offers appear and how long they last, by moving the shared clock and reading
 * the messages that a guest was sent. The steps of the first test build on each other: the
 * victory, the days and the offers already shown all carry over to the next expectation.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { DAY, HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { HEIRLOOM_OFFER } from '../../../tables/heirloom-gifts.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

const BARROW = 'f1001';

let close: () => Promise<void>;
beforeAll(async () => {
  // Tests that play whole games switch offers off, and may have run in this process before.
  vi.stubEnv('OFFERS', '');
  close = await openWorld();
});
afterAll(async () => {
  vi.unstubAllEnvs();
  await close();
});

test('one offer a day is shown, from the day after the first victory, and not in a dungeon or right after the login', async () => {
  const arrive = async () => {
    const guest = await Guest.enter('ava', ENTRY);
    await guest.ask(MsgId.C2S_7);
    return guest;
  };
  const ava = await arrive();
  /** Lets time pass, and returns the duration in hours of all offers that the player was sent in this time. */
  const newOffersAfter = async (minutes: number, from = ava) => {
    const before = from.all(MsgId.S2C_602).length;
    clock.now += minutes * MINUTE;
    await pass(0.4, from);
    const offers = from.all(MsgId.S2C_602).slice(before);
    return offers.flatMap(({ list }) => list.map(({ endTime }) => Math.round((Number(endTime) - clock.now) / HOUR)));
  };
  const goIn = async () => {
    await ava.order(`run,${BARROW}`);
    await pass(0.4, ava);
  };
  const leave = () => ava.ask(MsgId.C2S_214, { str: BARROW });

  // Offers for levels that a character starts with count as over, so the level has to rise after
  // the login to unlock some.
  await ava.order('setlv,40');
  expect(await newOffersAfter(2)).toEqual([]);
  await goIn();
  await ava.order('clear');
  await pass(0.4, ava);
  await leave();
  // The victory was won today, and offers need one from an earlier day.
  expect(await newOffersAfter(2)).toEqual([]);

  clock.now += DAY;
  // The first pack lasts two hours. Two minutes later nothing follows, because the day's offer is
  // used up.
  expect([await newOffersAfter(0), await newOffersAfter(2)]).toEqual([[2], []]);
  await goIn();
  clock.now += DAY;
  // A new day allows another offer, but the dungeon holds it back until the player leaves.
  expect(await newOffersAfter(0)).toEqual([]);
  await leave();
  expect(await newOffersAfter(0)).toEqual([2]);

  ava.leave();
  clock.now += DAY;
  const again = await arrive();
  // Half a minute after the login falls into the quiet minute. One more minute makes 1.5, and the
  // offer comes.
  expect([await newOffersAfter(0.5, again), await newOffersAfter(1, again)]).toEqual([[], [2]]);
});

test('an heirloom is offered for a day', async () => {
  const heir = await Guest.enter('smith', ENTRY);
  // The command shows the offer at once, without a victory or a wait.
  await heir.order(`deal,${HEIRLOOM_OFFER}`);
  await pass(0.4, heir);
  const [offer] = heir.all(MsgId.S2C_602).flatMap(({ list }) => list);
  expect(Math.round((Number(offer!.endTime) - clock.now) / HOUR)).toBe(DAY / HOUR);
});
