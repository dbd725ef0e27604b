/*
 * Plays through privileges, video ads, the sign-in calendar and funds with one character, by
 * sending requests to an open world. The tests share that character, its account and the clock,
 * which moves forward and isn't set back. They therefore depend on their order: views, levels and
 * days left by one test are the starting point of the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { AlchemyPayment } from '../../../../src/commerce/exchange/alchemy.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { VideoAd } from '../../../tables/adverts.ts';
import { bagsOf } from '../../items/bags.ts';
import { Hero } from '../../quests/testing/hero.ts';
import { clock, openWorld, pass } from '../../world/testing/guest.ts';

const { pteEquipBag } = ItemIndex;
/** Helmet for level 20. */
const HELM = 'E2201001';

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmwelfare', 1);
  await hero.guest.order('setlv,20');
});
afterAll(() => close());

const order = (text: string) => hero.guest.order(text);
const read = (key: number) => hero.role.netData.getNumber(key);
/** Answer to a request. Some answers have no body, only a code. */
type Told<N extends RequestId> = AnswerBody<N> extends undefined ? object : AnswerBody<N>;
async function ask<N extends RequestId>(id: N, body: RequestBody<N>) {
  const { code, body: answer } = await hero.guest.ask(id, body);
  return { isDone: code === 0, ...(answer as Told<N>) };
}
/**
 * Ids of video ads have four characters before the number that the request takes.
 */
const watch = (id: string) => ask(MsgId.C2S_496, { it: Number(id.slice(4)) });
const tomorrow = () => {
  // The clock jumps first, so that the world already runs on the new day in pass.
  clock.now += DAY;
  return pass(1, hero.guest);
};
const statusOf = async (id: number) => {
  const { list } = await ask(MsgId.C2S_494, { it: -1 });
  // A privilege that isn't in the list counts as -1, the value that the server pushes for one that
  // has ended.
  return list.find(({ intValue }) => intValue === id)?.intValue2 ?? -1;
};

test('a privilege brings diamonds each day, and ends when its time is up', async () => {
  const claim = () => ask(MsgId.C2S_498, { it: 1 });
  expect([await statusOf(1), (await claim()).isDone]).toEqual([-1, false]);
  await order('privilege,1');
  const before = read(NET_ATT.net_bind_gold);
  expect([(await claim()).isDone, (await claim()).isDone, await statusOf(1)]).toEqual([true, false, 0]);
  expect(read(NET_ATT.net_bind_gold) - before).toBe(60);
  const tryAlchemy = async () => (await ask(MsgId.C2S_472, { intValue: AlchemyPayment.free, strValue: '' })).isDone;
  // Two of the three free attempts come from the privilege.
  expect([await tryAlchemy(), await tryAlchemy(), await tryAlchemy(), await tryAlchemy()]).toEqual([
    true,
    true,
    true,
    false,
  ]);
  await tomorrow();
  expect(await statusOf(1)).toBe(1);
  // Together with the day before, 31 days have gone by since the grant, and the privilege is over.
  clock.now += 30 * DAY;
  await pass(1, hero.guest);
  expect(await statusOf(1)).toBe(-1);
});

test('with the privilege SOLO a character can wear gear for three levels more', async () => {
  const wear = async (lv: number) => {
    await order(`setlv,${lv}`);
    const [item] = bagsOf(hero.role)
      .slotsOf(pteEquipBag)
      .filter((one) => one?.tempId === HELM);
    const wish = { uuid: item?.uuid ?? '', currIndexX: pteEquipBag, tarIndexX: -1, tarIndexY: -1 };
    return (await ask(MsgId.C2S_52, wish)).isDone;
  };
  await order(`give,${HELM}`);
  expect(await wear(17)).toBe(false);
  await order('privilege,2');
  // The helmet is for level 20, so with three levels less 17 is just enough and 16 is one too low.
  expect([await wear(16), await wear(17)]).toEqual([false, true]);
  // The fund test below needs level 20 again for its third reward.
  await order('setlv,20');
});

test('a feature that costs a video ad needs a new view each time', async () => {
  const tryAlchemy = async () => (await ask(MsgId.C2S_472, { intValue: AlchemyPayment.videoAd, strValue: '' })).isDone;
  expect(await tryAlchemy()).toBe(false);
  await watch(VideoAd.ALCHEMY);
  expect([await tryAlchemy(), await tryAlchemy()]).toEqual([true, false]);
  const views = [];
  // The view watched above counts for the day too. Two of these three are accepted, and the last
  // would be the fourth where three are allowed.
  for (let i = 0; i < 3; i++) views.push((await watch(VideoAd.ALCHEMY)).isDone);
  expect(views).toEqual([true, true, false]);
});

test('a missed day costs a video ad, and after four weeks the next round begins', async () => {
  const days = async () => (await ask(MsgId.C2S_451, {})).awards;
  const sign = async (state: number, late: number) => {
    const day = (await days()).find((one) => one.state === state);
    return (await ask(MsgId.C2S_452, { intValue: late, strValue: `${day?.qdIndex}` })).isDone;
  };
  const [TODAY, MISSED, LATE] = [2, 6, 1];
  // The current day can't be signed as a late one. Once it is signed, no day is in the state
  // TODAY, so the last request carries the id "undefined" and is refused.
  expect([await sign(TODAY, LATE), await sign(TODAY, 0), await sign(TODAY, 0)]).toEqual([false, true, false]);
  await tomorrow();
  await tomorrow();
  // The first attempt fails because a missed day has to be signed as late, the second because no
  // ad has been watched for it.
  expect([await sign(MISSED, 0), await sign(MISSED, LATE)]).toEqual([false, false]);
  await watch(VideoAd.LATE_SIGN);
  expect([await sign(MISSED, LATE), await sign(MISSED, LATE)]).toEqual([true, false]);
  const round = read(NET_ATT.net_qiandaolunshu);
  clock.now += 28 * DAY;
  // This request also updates the attribute that is read next. Round numbers alternate between 1
  // and 2, so 3 minus the old number is the new one.
  expect((await days()).filter(({ state }) => state === 3)).toEqual([]);
  expect(read(NET_ATT.net_qiandaolunshu)).toBe(3 - round);
});

test('a fund pays all rewards that are due on a track, once', async () => {
  const claim = async (it3: number) => {
    const { isDone, strs } = await ask(MsgId.C2S_492, { it1: 1, it2: -1, it3 });
    return isDone && strs;
  };
  // The first three rewards are for levels 10, 15 and 20. There is no third track.
  expect([await claim(1), await claim(2), await claim(0), await claim(0)]).toEqual([
    false,
    false,
    ['101', '102', '103'],
    false,
  ]);
  await order('give,11003,10');
  const buy = () => ask(MsgId.C2S_476, { intValue: 2106, intValue2: 0, intValue3: 2, strValue: '', strValue2: '' });
  expect([(await buy()).isDone, await claim(1), await claim(1)]).toEqual([true, ['101', '102', '103'], false]);
  // The items are given again, so that the second purchase isn't refused merely for want of them.
  await order('give,11003,10');
  expect((await buy()).isDone).toBe(false);
});
