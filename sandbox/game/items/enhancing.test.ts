/*
 * Exercises the enhancement of places and the chain built on it through one connected guest,
 * comparing the answers with money, stones and stats read straight from the role. World, guest and
 * role are shared, so levels and purchases carry over from test to test. The first test relies on
 * fresh levels, while the later ones set theirs with the enhance command.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ITEM_ID, ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { players } from '../server/player.ts';
import { ENTRY, Guest, openWorld } from '../world/testing/guest.ts';
import { bagsOf } from './bags.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { PubStrengthen, SelfStrengthen } = ITEM_ID;
let close: () => Promise<void>;
let guest: Guest;
let role: Role;

beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.enter('ava', ENTRY);
  // The guest who has just entered is the last of the players, so this has to follow the entry.
  role = [...players].at(-1)!.role;
});
afterAll(() => close());

const isDone = async <N extends RequestId>(id: N, body: RequestBody<N>) => (await guest.ask(id, body)).code === 0;
const enhance = (buwei: number, weidu: number = bodyEquip1) => isDone(MsgId.C2S_53, { weidu, buwei });
const ascend = () => isDone(MsgId.C2S_54, { it: bodyEquip1 });
const read = (name: 'net_bind_money' | 'net_zhanli' | 'net_attackStren') => role.netData.getNumber(NET_ATT[name]);
const own = () => [read('net_bind_money'), bagsOf(role).count(PubStrengthen), bagsOf(role).count(SelfStrengthen)];
const levelOf = (place: number) => role.extension.zbStrengLvs!.find(({ weidu }) => weidu === bodyEquip1)!.lvs[place];

test('a level takes bound stones first and makes the character stronger', async () => {
  bagsOf(role).give(SelfStrengthen, 1);
  const [gold, stones] = own();
  const before = [read('net_zhanli'), read('net_attackStren')];
  // The first level costs 20 gold and the single bound stone. The request is awaited before own()
  // runs, so the array shows the wealth after it.
  expect([await enhance(0), own()]).toEqual([true, [gold! - 20, stones, 0]]);
  // The second level costs 22 more, 42 in all, and takes an ordinary stone because the bound one
  // is gone.
  expect([await enhance(0), own()]).toEqual([true, [gold! - 42, stones! - 1, 0]]);
  expect([read('net_zhanli'), read('net_attackStren')]).toEqual([before[0]! + 10, before[1]! + 2]);
  expect(levelOf(0)).toEqual({ it1: 0, it2: 2 });
});

test('a refused request costs nothing', async () => {
  const refuses = async (place: number, set?: number) => {
    const before = own();
    expect([await enhance(place, set), own()]).toEqual([false, before]);
  };
  // Places run from 0 to 15, so 16 is the first one outside.
  await refuses(16);
  await refuses(0, bodyEquip2);
  // At level 12 the sum of all enhancement levels may reach 130.
  await guest.order('enhance,130');
  await refuses(3);
  await guest.order('enhance,600');
  await refuses(3);
  await guest.order('enhance,0');
  // The first test used up the bound stones, so this leaves none of either kind.
  bagsOf(role).change((draft) => draft.take(PubStrengthen, bagsOf(role).count(PubStrengthen)));
  await refuses(3);
  bagsOf(role).give(PubStrengthen, 5);
  bagsOf(role).pay({ net_bind_money: read('net_bind_money') });
  await refuses(3);
});

test('the chain rises by a tier when all slots have reached the level', async () => {
  await guest.order('enhance,9');
  expect(await ascend()).toBe(false);
  await guest.order('enhance,20');
  const before = read('net_zhanli');
  // Level 20 is enough for two tiers, one per request, and the third is refused.
  expect([await ascend(), await ascend(), await ascend()]).toEqual([true, true, false]);
  // Expected: 7.5 % of what 16 slots at level 20 are worth.
  expect(read('net_zhanli')).toBe(before + 120);
});
