/*
 * Checks both ways of sweeping against one test world: a single dungeon that costs gold and a
 * broom, and all free dungeons at once, whose loot waits for a claim. The `sweep` order supplies
 * the past victories that sweeping requires, so no test has to fight. Each test uses an account of
 * its own, because bags and today's victories belong to the character.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';

const [MILL, BARROW] = ['f1002', 'f1001'];
const [NOT_NOW, NO_REWARDS] = [11192, 11195];

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

async function arrive(account: string, lv: number): Promise<{ guest: Guest; role: Role }> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.order(`setlv,${lv}`);
  return { guest, role: [...players].find((player) => player.role.id === guest.id)!.role };
}

const gearIn = (role: Role) => bagsOf(role).slotsOf(ItemIndex.pteEquipBag).filter(Boolean).length;
/**
 * The server lists dungeons that can't be swept too, so these are filtered out.
 */
const sweepsOf = async (guest: Guest) =>
  ((await guest.ask(MsgId.C2S_326)).body as Answers[326]).list.filter(({ isSatisfy }) => isSatisfy);

test('a known dungeon can be swept once a day, at a price until the player’s level is high enough', async () => {
  const { guest, role } = await arrive('ava', 16);
  const sweep = async (str: string) => (await guest.ask(MsgId.C2S_325, { str })).code;
  // The level is high enough for the Mill, but no boss has been defeated yet.
  expect([await sweepsOf(guest), await sweep(MILL)]).toEqual([[], NOT_NOW]);
  await guest.order('sweep');
  expect(await sweepsOf(guest)).toMatchObject([{ mapId: MILL, isFree: 0, count: 1 }]);
  // Without a broom the player keeps the gold, and can sweep later.
  const purse = () => role.netData.getNumber(NET_ATT.net_bind_money);
  const [gold, gear] = [purse(), gearIn(role)];
  // The exact code doesn't matter here, only that gold and gear are unchanged after the refusal.
  expect([await sweep(MILL), purse(), gearIn(role)]).toEqual([expect.any(Number), gold, gear]);
  bagsOf(role).give(goods.broom, 2);
  // The first sweep uses up the Mill for today, so its repeat is refused. The Barrow's bosses
  // count as defeated too, but level 16 is too low for it.
  expect(await Promise.all([sweep(MILL), sweep(MILL), sweep(BARROW)])).toEqual([0, NOT_NOW, NOT_NOW]);
  // Three bosses give one piece of gear each, and one of the two brooms is left.
  expect([gold - purse(), gearIn(role) - gear, bagsOf(role).count(goods.broom)]).toEqual([500, 3, 1]);
  expect(guest.all(MsgId.S2C_202).at(-1)!.items.length).toBeGreaterThan(3);
  guest.leave();
});

test('the loot of a sweep through all dungeons waits until it is claimed, once', async () => {
  const { guest, role } = await arrive('bram', 40);
  await guest.order('sweep');
  const isThere = async () => ((await guest.ask(MsgId.C2S_338)).body as Answers[338]).it;
  const clear = async () => (await guest.ask(MsgId.C2S_337)).body as Answers[337];
  const claim = async () => (await guest.ask(MsgId.C2S_339)).code;
  const before = gearIn(role);
  expect([await isThere(), await claim()]).toEqual([1, NO_REWARDS]);
  const found = await clear();
  expect(found).toMatchObject({ state: 0, qinjiaoResult: [{ mapId: MILL }, { mapId: BARROW }, { mapId: 'f1003' }] });
  // Asking again returns the same loot and doesn't roll anew. The dungeons are already used up for
  // today, though no gear has reached the bag.
  expect([await clear(), await isThere(), gearIn(role), await sweepsOf(guest)]).toEqual([found, 1, before, []]);
  expect(await Promise.all([claim(), claim()])).toEqual([0, NO_REWARDS]);
  // Three dungeons with three bosses each make 9 pieces.
  expect([gearIn(role) - before, await isThere()]).toEqual([9, 0]);
  guest.leave();
});

test('a sweep stops when the bag is full, and leaves the other dungeons for later', async () => {
  const { guest, role } = await arrive('orla', 40);
  await guest.order('sweep');
  const bags = bagsOf(role);
  const piece = 'E0010005';
  // Leaves 4 free places for gear. The Mill needs 3 of them, and the 1 that remains is too few for
  // the next dungeon.
  bags.give(piece, bags.capacityOf(ItemIndex.pteEquipBag) - gearIn(role) - 4);
  const { body } = await guest.ask(MsgId.C2S_337);
  expect(body).toMatchObject({ state: 1, qinjiaoResult: [{ mapId: MILL }] });
  expect(await sweepsOf(guest)).toHaveLength(2);
  guest.leave();
});
