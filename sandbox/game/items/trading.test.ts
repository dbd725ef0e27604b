/*
 * Plays chests, orders and the shared bank through real requests to an opened world. The first
 * three tests share one guest, so what one leaves behind is there for the next; the bank test
 * enters guests of its own. Inventories are judged by the messages that a guest has received, as a
 * client would see them.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../../src/net/message-proto.ts';
import { players } from '../server/player.ts';
import { ENTRY, Guest, openWorld } from '../world/testing/guest.ts';
import { bagsOf } from './bags.ts';

/**
 * Refusals have codes above this one, so a test can expect any refusal without naming its reason.
 */
const DONE = 0;
let close: () => Promise<void>;
let guest: Guest;

beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.enter('ava', ENTRY);
});
afterAll(() => close());

const codeOf = async <N extends RequestId>(id: N, body: RequestBody<N>) => (await guest.ask(id, body)).code;
const answerOf = async <N extends RequestId>(id: N, body: RequestBody<N>) =>
  (await guest.ask(id, body)).body as AnswerBody<N>;

/** The character's items in a bag: those on entering, with all changes since. */
const carried = (bag: number) => {
  // Keyed by uuid, so that a later update replaces the earlier state of the same item.
  const items = new Map(
    guest
      .all(MsgId.S2C_8)
      .flatMap(({ weidu, items }) => (weidu === bag ? items : []))
      .map((one) => [one.uuid, one]),
  );
  // Changes are replayed in the order of arrival. Deleted uuids aren't checked for their bag, as
  // deleting an unknown key from a map does nothing.
  for (const { addList, uptList, delList } of guest.all(MsgId.S2C_10)) {
    for (const item of [...addList, ...uptList]) if (item.currIndexX === bag) items.set(item.uuid, item);
    for (const { uuid } of delList) items.delete(uuid);
  }
  return [...items.values()];
};

test('chests are opened ten at a time, and the milestone reward is claimed once', async () => {
  const claim = (it: number) => codeOf(MsgId.C2S_101, { it });
  expect(await codeOf(MsgId.C2S_102, { str: '2' })).toBeGreaterThan(DONE);
  await guest.order('chests');
  // Kind 0 is refused here because no chest has been opened yet; the same claim succeeds after the
  // openings below.
  for (const kind of [0, 9]) expect(await claim(kind)).toBeGreaterThan(DONE);
  const counts = [];
  for (let i = 0; i < 3; i++) counts.push((await answerOf(MsgId.C2S_102, { str: '2' })).count);
  // The answers tell how many chests are left: 25 become 15, then 5, and the last opening takes
  // the remaining 5.
  expect(counts).toEqual([15, 5, 0]);
  expect(await claim(0)).toBe(DONE);
  expect(await claim(0)).toBeGreaterThan(DONE);
  // Chests stay closed while there is no room for what they hold.
  await guest.order('bag,999');
  expect(await codeOf(MsgId.C2S_102, { str: '1' })).toBeGreaterThan(DONE);
});

test('an order takes the right piece once and pays for it', async () => {
  await guest.order('give,I0030001,2');
  await guest.order('give,I0030005,1');
  await guest.order('order,1001');
  const orders = async () => (await answerOf(MsgId.C2S_504, {})).orderInfos[0]!.infos;
  const { strValue2: id = '' } = (await orders())[0] ?? {};
  expect(await codeOf(MsgId.C2S_502, { intValue: 7, strValue: id })).toBeGreaterThan(DONE);
  const find = (tempId: string) => carried(ItemIndex.pBag).find((one) => one.tempId === tempId)!;
  const leaves = find('I0030001');
  const finish = (uuid: string) => codeOf(MsgId.C2S_503, { id, strs: [uuid] });
  const lock = () => guest.ask(MsgId.C2S_56, { intValue: ItemIndex.pBag, strValue: leaves.uuid });
  // The request toggles the lock, so this call locks the leaves and the same call after the loop
  // unlocks them.
  await lock();
  // A wrong item, the right item while locked, and an unknown uuid are all refused.
  for (const uuid of [find('I0030005').uuid, leaves.uuid, 'nothing']) expect(await finish(uuid)).toBeGreaterThan(DONE);
  await lock();
  // The array is evaluated from left to right, so the count is read after the order is finished,
  // while `leaves` still holds the old one.
  expect([await finish(leaves.uuid), find('I0030001').count]).toEqual([DONE, leaves.count - 1]);
  expect(await finish(leaves.uuid)).toBeGreaterThan(DONE);
  expect((await orders())[0]!.strValue2).toBe('');
});

test('after giving up an order the next one asks for something else', async () => {
  const [GIVE_UP, FACTION] = [2, 1];
  // With the random number fixed at 0, a plain random choice would give the same order twice, so a
  // different one shows that the last is left out.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { strValue: before, strValue2: id } = await answerOf(MsgId.C2S_501, { it1: FACTION, it2: 1 });
  expect(await codeOf(MsgId.C2S_502, { intValue: GIVE_UP, strValue: id })).toBe(DONE);
  expect((await answerOf(MsgId.C2S_501, { it1: FACTION, it2: 1 })).strValue).not.toBe(before);
  // The later tests need real random numbers again.
  vi.mocked(Math.random).mockRestore();
});

test('characters of one account share the bank', async () => {
  const two = await Guest.enter('two', ENTRY);
  await two.ask(MsgId.C2S_3, { str: two.all(MsgId.S2C_1)[0]!.players[1]!.id });
  // The guest who entered last is the last of `players`, so this is the second character's role.
  bagsOf([...players].at(-1)!.role).give('E0010003');
  await two.ask(MsgId.C2S_60);
  const { uuid } = two.all(MsgId.S2C_10).flatMap(({ addList }) => addList)[0]!;
  // Meanwhile the account's first character is played on another phone.
  const other = await Guest.enter('two', ENTRY);
  expect((await two.ask(MsgId.C2S_551, { id: uuid, type: 0 })).code).toBe(DONE);
  await other.ask(MsgId.C2S_60);
  expect(other.all(MsgId.S2C_10).flatMap(({ uptList }) => uptList)).toMatchObject([
    { uuid, tarIndexX: ItemIndex.bank },
  ]);
  const take = () => other.ask(MsgId.C2S_551, { id: uuid, type: 1 });
  expect((await take()).code).toBe(DONE);
  // The first take has already moved the item out of the bank, so it can't be taken twice.
  expect((await take()).code).toBeGreaterThan(DONE);
  await two.ask(MsgId.C2S_60);
  expect(two.all(MsgId.S2C_10).flatMap(({ delList }) => delList)).toMatchObject([{ uuid }]);
});
