/*
 * Tests alchemy and gift codes through the messages that a client would send. Both tests share one
 * world and one hero, made before them and closed after them, and the first moves the shared clock
 * a day ahead. That is why money and mails are compared with their amounts before the step, not
 * with fixed totals.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { AlchemyPayment } from '../../../../src/commerce/exchange/alchemy.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { describeRecord } from '../../login/character-data.ts';
import { Hero } from '../../quests/testing/hero.ts';
import { mailsIn } from '../../social/mail.ts';
import { clock, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmalchemist', 1);
});
afterAll(() => close());

const read = (key: number) => hero.role.netData.getNumber(key);

test('alchemy gives the stated amount until the attempts are used up, and has new ones the next day', async () => {
  const tryWith = (intValue: number) => hero.guest.ask(MsgId.C2S_472, { intValue, strValue: '' });
  const before = read(NET_ATT.net_bind_money);
  const { code, body } = await tryWith(AlchemyPayment.free);
  const { money, free, count } = body as Answers[472];
  expect([code, read(NET_ATT.net_bind_money) - before, free]).toEqual([0, money, 0]);
  expect((await tryWith(AlchemyPayment.free)).code).not.toBe(0);
  // New characters have a hundred diamonds, and each attempt costs more than the last one.
  const codes: number[] = [];
  // Failed attempts are recorded too, so the loop ends after five requests whatever their result.
  // Four succeed and use up the diamonds, and the fifth is refused.
  while (codes.length < 5) codes.push((await tryWith(AlchemyPayment.paid)).code);
  expect([codes.map((each) => each === 0), read(NET_ATT.net_gold), count]).toEqual([
    [true, true, true, true, false],
    0,
    10,
  ]);
  // After a lost connection the client gets the attempts again.
  expect(describeRecord(hero.role)).toMatchObject({ freeBindGoldDianJinNum: 0, smDjCount: 6 });
  // Four paid attempts brought the count from 10 to 6. A new day has to restore it to 10 and bring
  // back the free attempt.
  clock.now += DAY;
  await pass(1, hero.guest);
  expect(hero.guest.all(MsgId.S2C_472)).toMatchObject([{ free: 1, ad: 3, count: 10 }]);
});

test('a gift code works once for each account', async () => {
  const redeem = async (str: string) => (await hero.guest.ask(MsgId.C2S_761, { str })).code;
  const letters = () => mailsIn(hero.role, 1).length;
  const before = letters();
  const codes = [
    await redeem('constructor'),
    await redeem('STALEBREAD'),
    await redeem(' pancakes '),
    await redeem('PANCAKES'),
  ];
  // "constructor" is a name that plain JavaScript objects inherit, so a careless lookup would find
  // it. Spaces and case don't matter in a code, which makes the last one a repetition of the
  // third.
  expect(codes.map((code) => code === 0)).toEqual([false, false, true, false]);
  expect(letters() - before).toBe(1);
});
