/*
 * Plays one guest through both first-purchase gifts, paying with vouchers and moving the shared
 * clock on by whole days. The steps build on each other: gift 402 is bought and claimed first, and
 * only then does a diamond purchase start gift 401. A claim counts as successful when the answer
 * has code 0.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
let ava: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
});
afterAll(() => close());

const VOUCHERS = 1;
/** Ids of the purchases for the two gifts, and for diamonds. */
const [first, second, diamonds] = [8000401, 8000402, 1001];

const buy = async (intValue: number) => (await ava.ask(MsgId.C2S_476, { intValue, intValue3: VOUCHERS })).code;
const claim = async (gift: string, day: number) =>
  (await ava.ask(MsgId.C2S_477, { strValue: gift, intValue: day })).code === 0;

/** Last state of each day of a gift that the player was sent. */
function days(gift: string): (number | undefined)[] {
  // The server pushes a day only when its state changes, so the last message for a day holds its
  // present state, and undefined means that none was sent.
  const told = ava.all(MsgId.S2C_478).filter(({ strValue }) => strValue === gift);
  return [0, 1, 2].map((day) => told.findLast(({ intValue }) => intValue === day)?.intValue2);
}

test('a first-purchase gift comes over three days, once, and the smallest one with any top-up', async () => {
  await ava.order('give,I0020020,30');
  expect([await buy(second), days('402')]).toEqual([0, [1, 0, 0]]);
  expect([await claim('402', 0), await claim('402', 0), await claim('402', 1)]).toEqual([true, false, false]);
  clock.now += DAY;
  await pass(0.2, ava);
  expect(days('402')).toEqual([2, 1, 0]);
  clock.now += DAY;
  await pass(0.2, ava);
  expect([await claim('402', 2), days('402')]).toEqual([true, [2, 1, 2]]);

  expect([days('401')[0], await buy(diamonds), days('401')]).toEqual([undefined, 0, [1, 0, 0]]);
  // The top-up above counted as a purchase of the smallest gift, so 401 is refused although it was
  // not bought itself.
  expect([await buy(first), await buy(second)]).toEqual([11601, 11601]);
});
