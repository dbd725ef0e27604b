/*
 * Tests using, wearing and storing items by sending requests as a hero and then reading the role
 * on the server. Most tests share one hero, whose items, level and attributes carry over from step
 * to step, so the expected counts depend on the order. Where the reason for a refusal matters, its
 * exact code is compared.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Hero } from '../quests/testing/hero.ts';
import { clock, openWorld } from '../world/testing/guest.ts';
import { bagsOf } from './bags.ts';
import { bagFor, makeItem } from './item.ts';

const { pteEquipBag, bodyEquip1, tuoguan } = ItemIndex;

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmuser', 1);
});
afterAll(() => close());

/**
 * Gives the first match in the container. A missing item makes callers fail when they read its
 * `uuid`, but the result can still be tested for absence with `Boolean`.
 */
const find = (tempId: string, container = bagFor(tempId)) =>
  bagsOf(hero.role)
    .slotsOf(container)
    .find((item) => item?.tempId === tempId)!;
const has = (tempId: string) => bagsOf(hero.role).count(tempId);
const read = (key: number) => hero.role.netData.getNumber(key);

test('items have their effects, cooldowns apply, and a refused item is not used up', async () => {
  const use = async (tid: string, count = 1, indexNum = 0) =>
    (await hero.guest.ask(MsgId.C2S_6, { tid, count, uuid: find(tid).uuid, indexNum })).code;
  for (const tempId of ['I0020030', 'I0020033', 'I0020034']) await hero.guest.order(`give,${tempId},12`);

  // At full health the potion is refused, and all 5 are still there.
  expect([await use('I0010001'), has('I0010001')]).toEqual([10874, 5]);
  await hero.guest.order('attr,me,health,100');
  // The second use falls into the cooldown of the first, so only one potion is gone.
  expect([await use('I0010001'), await use('I0010001'), has('I0010001')]).toEqual([0, 10864, 4]);
  expect(read(NET_ATT.net_currHp)).toBe(100 + read(NET_ATT.net_maxHp) * 0.2);
  // Moves the test clock past the cooldown instead of waiting.
  clock.now += 15_000;
  expect(await use('I0010001')).toBe(0);

  // Ten scrolls at level 1 bring 5 experience each, and 2 of the 12 remain.
  expect([await use('I0020030', 10), read(NET_ATT.net_exp), has('I0020030')]).toEqual([0, 50, 2]);

  // Each box also costs one I0020032. Without any, the whole use is undone and all 12 boxes stay;
  // with two, both are spent along with two boxes.
  expect([await use('I0020033', 2), has('I0020033')]).toEqual([10852, 12]);
  await hero.guest.order('give,I0020032,2');
  expect([await use('I0020033', 2), has('I0020033'), has('I0020032')]).toEqual([0, 10, 0]);
  expect(bagsOf(hero.role).slotsOf(pteEquipBag)).toHaveLength(2);

  // Choices are counted from 1. There is no ninth, while the second gives 5 for each item used, so
  // 10 for two.
  expect([await use('I0020034', 2, 9), await use('I0020034', 2, 2), has('I0020005')]).toEqual([10861, 0, 10]);
});

test('scrolls used together give as much experience as one after the other', async () => {
  const reach = async (account: string, atOnce: number) => {
    const { guest, role } = await Hero.create(account, 1);
    await guest.order('give,I0020030,60');
    const { uuid } = bagsOf(role)
      .slotsOf(bagFor('I0020030'))
      .find((item) => item?.tempId === 'I0020030')!;
    // Sends either one request for 60 scrolls or 60 requests for one, always from the same stack.
    for (let used = 0; used < 60; used += atOnce)
      await guest.ask(MsgId.C2S_6, { tid: 'I0020030', count: atOnce, uuid, indexNum: 0 });
    return [NET_ATT.net_lv, NET_ATT.net_exp].map((key) => role.netData.getNumber(key));
  };
  expect(await reach('gmscribe', 60)).toEqual(await reach('gmreader', 1));
});

test('gear for other classes or higher levels cannot be worn, and the bank refuses bound items', async () => {
  // With a `uuid` nothing is given first, so a piece that doesn't exist can be tried as well.
  const wear = async (tempId: string, uuid?: string) => {
    if (!uuid) await hero.guest.order(`give,${tempId}`);
    const wish = { uuid: uuid ?? find(tempId).uuid, currIndexX: pteEquipBag, tarIndexX: -1, tarIndexY: -1 };
    return (await hero.guest.ask(MsgId.C2S_52, wish)).code;
  };
  const [forMages, forLater, blade] = ['E2011008', 'E2201001', 'E2010001'];
  expect([await wear(forMages), await wear(forLater), await wear(blade), await wear(blade, 'gone')]).toEqual([
    10856, 10857, 0, 10850,
  ]);
  // The bank takes items from the gear bag, so the worn blade has to come off first.
  await hero.guest.ask(MsgId.C2S_51, find(blade, bodyEquip1));
  const store = async (tempId: string) =>
    (await hero.guest.ask(MsgId.C2S_551, { id: find(tempId).uuid, type: 0 })).code;
  // The blade, which has been worn, is refused as bound; the piece that could not be put on is
  // accepted.
  expect([await store(blade), await store(forLater)]).toEqual([10860, 0]);
});

test('gear from the AFK bag can be worn directly, and the old piece goes into the gear bag', async () => {
  const [old, better] = ['E2010000', 'E2011000'];
  await hero.guest.order(`give,${old}`);
  const wear = async (tempId: string, currIndexX: number) =>
    hero.guest.ask(MsgId.C2S_52, { uuid: find(tempId, currIndexX).uuid, currIndexX, tarIndexX: -1, tarIndexY: -1 });
  // Something has to be worn already, or there would be no old piece to replace.
  await wear(old, pteEquipBag);
  bagsOf(hero.role).change((draft) => draft.put(makeItem(better), tuoguan, 0));
  expect((await wear(better, tuoguan)).code).toBe(0);
  // The old piece must be in the gear bag and not in the AFK container from which the new one
  // came.
  expect([find(better, bodyEquip1), find(old), find(old, tuoguan)].map(Boolean)).toEqual([true, true, false]);
});

test('GM commands only give existing items in whole numbers', async () => {
  for (const count of ['Infinity', '-5', '1.5', 'many']) await hero.guest.order(`give,I0030002,${count}`);
  // The four orders bring 1002 in all: the infinite count is cut to 999, and the other three give
  // one each.
  expect(has('I0030002')).toBe(999 + 3);
  for (const quality of ['9', '-1', '1.5']) expect((await hero.guest.order(`gear,10,${quality},0`)).code).toBe(0);
});
