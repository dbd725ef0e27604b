import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { cards, INK } from '../../tables/collections.ts';
import { EMBER, SPARK } from '../../tables/souls.ts';
import { bagsOf } from '../items/bags.ts';
import { accounts } from '../login/accounts.ts';
import { Hero } from '../quests/testing/hero.ts';
import { openWorld } from '../world/testing/guest.ts';

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmcard', 1);
  await hero.guest.order('setlv,13');
});
afterAll(() => close());

const [card, other] = cards.filter(({ source }) => source[1] === 1) as [(typeof cards)[number], (typeof cards)[number]];
const give = (id: string, count: number) => hero.guest.order(`give,${id},${count}`);
const has = (id: string) => bagsOf(hero.role).count(id);
const ask = async (id: 81 | 82 | 83 | 85 | 1263 | 1264 | 1265 | 1267, str: string) =>
  (await hero.guest.ask(id, { str })).code;
const cardNow = () => hero.guest.all(MsgId.S2C_84).findLast(({ uuid }) => uuid === card.id);
const read = (key: number) => hero.role.netData.getNumber(key);

test('a card can be activated and raised, each step is paid once, and each refusal says why', async () => {
  expect([await ask(81, 'nobody'), await ask(82, card.id), await ask(81, card.id)]).toEqual([11000, 11001, 11002]);
  await hero.guest.order('setlv,60');
  expect(await ask(81, card.id)).toBe(10852);

  await give(card.Equipid, 2);
  expect(cardNow()).toMatchObject({ status: 1, lv: 0, star: 0 });
  const [health, power] = [read(NET_ATT.net_maxHp), read(NET_ATT.net_zhanli)];
  expect([await ask(81, card.id), await ask(81, card.id), has(card.Equipid)]).toEqual([0, 11003, 1]);
  expect(cardNow()).toMatchObject({ status: 2, lv: 0, star: 0 });
  expect(read(NET_ATT.net_maxHp)).toBeGreaterThan(health);
  expect(read(NET_ATT.net_zhanli)).toBeGreaterThan(power);

  expect(await ask(82, card.id)).toBe(10852);
  await hero.guest.order('attr,me,bind_money,99999');
  await give(INK, 500);
  expect([await ask(83, card.id), await ask(83, card.id), has(card.Equipid)]).toEqual([0, 10852, 0]);
  const codes: number[] = [];
  for (let i = 0; i < 11; i++) codes.push(await ask(82, card.id));
  expect(codes).toEqual([...Array(10).fill(0), 11003]);
  expect(cardNow()).toMatchObject({ lv: 10, star: 1 });
});

test('a reward is claimed once', async () => {
  expect(hero.guest.all(MsgId.S2C_85).findLast(({ id }) => id === '1001')).toMatchObject({ num: 1, status: 1 });
  const before = has(INK);
  expect([await ask(85, '1001'), await ask(85, '1001'), await ask(85, '1002')]).toEqual([0, 11005, 11004]);
  expect(has(INK)).toBe(before + 5);
});

test('gear becomes ink only if its card has all stars', async () => {
  await give(card.Equipid, 3);
  const use = async () => {
    const { uuid } = bagsOf(hero.role)
      .slotsOf(ItemIndex.pBag)
      .find((item) => item?.tempId === card.Equipid)!;
    return (await hero.guest.ask(MsgId.C2S_6, { tid: card.Equipid, count: 1, uuid, indexNum: 0 })).code;
  };
  expect([await use(), has(card.Equipid)]).toEqual([11006, 3]);
  await hero.guest.order(`card,${card.id},10`);
  const before = has(INK);
  expect([await use(), has(card.Equipid), has(INK) > before]).toEqual([0, 2, true]);
});

test('war souls unlock with earned points, cost their price, and a reset returns the items', async () => {
  expect([await ask(1263, '1'), (await hero.guest.ask(MsgId.C2S_1262)).code]).toEqual([11021, 11021]);
  await hero.guest.order('give,11005,150');
  await give(EMBER, 20);
  await give(SPARK, 1);
  expect([await ask(1263, '1'), await ask(1264, '1'), await ask(1264, '1'), await ask(1263, '2')]).toEqual([
    0, 0, 10852, 11021,
  ]);
  const { souls, badge, attrs } = (await hero.guest.ask(MsgId.C2S_1261)).body as Answers[1261];
  expect([souls[0], badge, attrs.map(({ type }) => type)]).toMatchObject([
    { lv: 1, zhanHunStar: 1, state: 0 },
    { wuHunLv: 0, state: 0 },
    [1, 2],
  ]);
  // Only one of eight war souls is ready, which isn't enough for the badge.
  expect((await hero.guest.ask(MsgId.C2S_1262)).code).toBe(11024);
  expect([await ask(1265, '201'), await ask(1265, '201'), await ask(1265, '101')]).toEqual([0, 11026, 11025]);
  const before = [has(EMBER), has(SPARK)] as const;
  expect([await ask(1267, '1'), has(EMBER), has(SPARK)]).toEqual([0, before[0] + 1, before[1] + 1]);
});

test('all characters of the account share cards and war souls', async () => {
  await hero.guest.order(`card,${other.id},4`);
  await hero.guest.order('soul,all,10');
  const account = accounts.get('gmcard')!;
  expect((await hero.guest.ask(MsgId.C2S_2, { name: 'Other', race: 1, vocation: 2 })).code).toBe(0);
  hero.guest.leave();
  const { guest } = await Hero.logIn('gmcard');
  expect(guest.id).not.toBe(hero.guest.id);
  const { cards: known } = guest.all(MsgId.S2C_4).at(-1)!;
  expect(known.find(({ uuid }) => uuid === other.id)).toMatchObject({ status: 2, lv: 4, star: 2 });
  const { souls } = (await guest.ask(MsgId.C2S_1261)).body as Answers[1261];
  expect(souls.every(({ lv }) => lv === 10)).toBe(true);
  expect(account.player!.role.netData.getNumber(NET_ATT.net_maxHp)).toBeGreaterThan(1000);
});
