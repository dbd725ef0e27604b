/*
 * Sends crafting requests as a connected player and compares the holdings before and after. The
 * materials suffice for three coins but the money for only two, so that a request can fail at its
 * last cost. The refused requests come first, because the successful one uses up the money.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { recipes } from '../../tables/crafting.ts';
import { goods } from '../../tables/items.ts';
import { Hero } from '../quests/testing/hero.ts';
import { openWorld } from '../world/testing/guest.ts';
import { bagsOf } from './bags.ts';

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmcraft', 1);
});
afterAll(() => close());

const LUCKY = recipes.find(({ tempId }) => tempId === goods.luckyCoin)!;

test('crafting takes all materials and the money, or makes nothing', async () => {
  const { guest, role } = hero;
  const bags = bagsOf(role);
  const craft = async (intValue: number, strValue = LUCKY.tempId) =>
    (await guest.ask(MsgId.C2S_1054, { intValue, strValue })).code;
  const gold = () => role.netData.getNumber(NET_ATT.net_bind_money);
  // The last entry of the recipe is the money, and those before it are materials.
  const [things, [, price = '']] = [LUCKY.synthesisWupin.slice(0, -1), LUCKY.synthesisWupin.at(-1)!];
  const holdings = () => [...things.map(([id = '']) => bags.count(id)), gold(), bags.count(LUCKY.tempId)];
  for (const [id, need] of things) await guest.order(`give,${id},${3 * Number(need)}`);
  await guest.order(`attr,me,bind_money,${2 * Number(price)}`);
  const before = holdings();

  expect([await craft(1, 'I0010003'), await craft(0), await craft(-1), await craft(3)]).not.toContain(0);
  expect(await craft(LUCKY.synthesisCeiling + 1)).toBeGreaterThan(0);
  expect(holdings()).toEqual(before);

  expect([await craft(2), await craft(1)]).toEqual([0, 10854]);
  // Materials for three minus two leave one portion, the money is gone, and two coins are there.
  expect(holdings()).toEqual([...things.map(([, need]) => Number(need)), 0, 2]);
});
