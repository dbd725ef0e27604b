/*
 * Takes one character through buying, raising and resetting a shirt, and checks at each stage what
 * has left his bags. The steps build on each other: the refused requests have to come before the
 * goods are given, and the resets are compared with the stock right after the first purchase.
 */
import { expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { bagsOf } from '../items/bags.ts';
import { playAlone } from '../world/testing/alone.ts';

const SILK = 'I0030003';
const { guest, role } = await playAlone('smith');

const own = () => [
  bagsOf(role).count(SILK),
  bagsOf(role).count(goods.starDust),
  role.netData.getNumber(NET_ATT.net_bind_money),
];
/**
 * Gives false for a refused request, otherwise the new level or number of stars.
 */
const ask = async (id: typeof MsgId.C2S_561 | typeof MsgId.C2S_562) => {
  const { code, body } = await guest.ask(id);
  return code === 0 && (body as Answers[561]).it;
};

test('the bonfire reduces the price of a shirt, and a reset returns what its steps have cost', async () => {
  const { C2S_561, C2S_562, C2S_564 } = MsgId;
  expect(await ask(C2S_562)).toBe(false);
  expect(await ask(C2S_561)).toBe(false);
  await guest.order('bonfire,60000,5');
  bagsOf(role).change((draft) => {
    draft.give(SILK, 60);
    draft.give(goods.starDust, 60);
    draft.earn(role, goods.boundGold, 50_000);
  });
  const [silk, dust, gold] = own() as [number, number, number];
  expect(await ask(C2S_561)).toBe(1);
  // The bonfire reduces the price by a fifth, and the rest is rounded up.
  const before = own();
  expect(before).toEqual([silk - 3, dust, gold - 400]);
  expect(await ask(C2S_561)).toBe(2);
  expect(await ask(C2S_562)).toBe(2);
  // These are totals since the goods were given: after the first 3 silk and 400 gold, the second
  // level and the star together took 2 silk, 12 dust and 320 gold.
  expect(own()).toEqual([silk - 5, dust - 12, gold - 400 - 120 - 200]);
  expect(await guest.ask(C2S_564)).toMatchObject({ code: 0, body: { it1: 1, it2: 1 } });
  expect(own()).toEqual(before);
  // The first reset has emptied the record of costs, so another one succeeds but returns nothing.
  expect(await guest.ask(C2S_564)).toMatchObject({ code: 0 });
  expect(own()).toEqual(before);
});
