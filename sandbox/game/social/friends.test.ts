/*
 * Plays friend lists through with two guests, Ava and Bram, who share one open world: they send
 * messages, and the tests check the answers, the pushed messages and the stored contacts. Friends
 * and applicants are cleared before each test, but ignored players aren't, so a test that blocks
 * somebody has to undo it. The last test deletes Bram's character, which the setup looks up, so no
 * test can follow it.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { MsgId } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';
import { contactsOf } from './contacts.ts';
import { makeFriends } from './friends.ts';
import { findCharacter, isOnline, simulatedPlayers } from './simulated-players.ts';

const { C2S_371, C2S_373, C2S_375, C2S_377, C2S_378 } = MsgId;
/**
 * Used for both C2S_371 and C2S_373: 0 concerns the Ignore List, 1 the friend list.
 */
const [BLOCK, APPLY] = [0, 1];
const [ACCEPT, REJECT] = [1, 2];
let close: () => Promise<void>;
let ava: Guest;
let bram: Guest;

beforeAll(async () => {
  close = await openWorld();
  [ava, bram] = await Promise.all([Guest.enter('ava', ENTRY), Guest.enter('bram', ENTRY)]);
});
afterAll(() => close());
// Removes friends and requests that simulated players have caused.
beforeEach(() => {
  for (const { id } of [ava, bram]) {
    const { friends, applicants } = contactsOf(findCharacter(id)!);
    friends.clear();
    applicants.clear();
  }
});

/**
 * Asking for the list also stores each friend's online state as seen, so later S2C_380 messages
 * only report changes from there.
 */
const friendsOf = async (guest: Guest) =>
  ((await guest.ask(C2S_377)).body as { friendlist: { id: string }[] }).friendlist.map(({ id }) => id);
const apply = (from: Guest, to: string, id = APPLY) => from.ask(C2S_371, { strs: [to], id });

test('friends see each other come online and leave, until one ignores the other', async () => {
  const found = await ava.ask(C2S_378, { strValue: 'BRAM', intValue: 1 });
  // Letter case doesn't matter in a search, and other players may match too, so Bram only has to
  // be among the results.
  expect(found.body).toMatchObject({ list: expect.arrayContaining([expect.objectContaining({ id: bram.id })]) });
  await apply(ava, bram.id);
  await pass(0, bram);
  expect(bram.all(MsgId.S2C_372).at(-1)).toMatchObject({ id: ava.id });
  expect(await bram.ask(C2S_375, { strs: [ava.id], id: ACCEPT })).toMatchObject({ body: { id: ava.id, type: 1 } });
  await pass(0, ava);
  expect(ava.all(MsgId.S2C_376)).toMatchObject([{ id: bram.id, type: 1 }]);
  expect([await friendsOf(ava), await friendsOf(bram)]).toEqual([[bram.id], [ava.id]]);
  expect((await apply(ava, bram.id)).code).not.toBe(0);

  bram.leave();
  await vi.waitFor(() => expect(isOnline(findCharacter(bram.id)!)).toBe(false));
  // A friend counts as offline 4000 ms after first being found missing. This wait ends before
  // that, the next one goes past it.
  await pass(3, ava);
  expect(ava.all(MsgId.S2C_380)).toEqual([]);
  await pass(3, ava);
  bram = await Guest.enter('bram', ENTRY);
  await pass(2, ava);
  expect(ava.all(MsgId.S2C_380)).toMatchObject([0, 1].map((intValue2) => ({ strValue: bram.id, intValue2 })));

  expect(await apply(ava, bram.id, BLOCK)).toMatchObject({ body: { type: 0, info: { id: bram.id } } });
  expect([await friendsOf(ava), await friendsOf(bram)]).toEqual([[], []]);
  // Ignored players aren't told that they are ignored.
  expect((await apply(bram, ava.id)).code).toBe(0);
  await pass(1, ava);
  // Counts the requests received so far, so that the slice below only holds what arrives after the
  // block is lifted.
  const heard = ava.all(MsgId.S2C_372).length;
  await ava.ask(C2S_373, { strValue: bram.id, intValue: BLOCK });
  await apply(bram, ava.id);
  await pass(0, ava);
  expect(ava.all(MsgId.S2C_372).slice(heard)).toMatchObject([{ id: bram.id }]);
  expect(await ava.ask(C2S_375, { strs: [bram.id], id: REJECT })).toMatchObject({ body: { type: 2 } });
});

test('a friend request ends when its sender ignores the receiver or does not exist', async () => {
  await apply(ava, bram.id);
  await apply(ava, bram.id, BLOCK);
  // Blocking Bram withdrew Ava's request, so accepting it gives a rejection, as for the unknown
  // id. The last answer is the reply, the one for "nobody" is pushed before it.
  const { body } = await bram.ask(C2S_375, { strs: ['nobody', ava.id], id: ACCEPT });
  expect(body).toMatchObject({ id: ava.id, type: REJECT });
  expect([await friendsOf(ava), await friendsOf(bram)]).toEqual([[], []]);
  await ava.ask(C2S_373, { strValue: bram.id, intValue: BLOCK });
});

test('friend requests stay open while the list is full', async () => {
  const role = findCharacter(ava.id)!;
  const strangers = simulatedPlayers().map((person) => person.role);
  // Leaves room for exactly one friend. Of the two requests below, the first takes that place and
  // is confirmed by a push, while the second makes the whole answer a refusal and stays open.
  for (const friend of strangers.slice(0, constants.FriendMaxLimit - 1)) makeFriends(role, friend);
  await ava.order('apply,2');
  const waiting = [...contactsOf(role).applicants];
  expect((await ava.ask(C2S_375, { strs: waiting, id: ACCEPT })).code).not.toBe(0);
  expect(ava.all(MsgId.S2C_375)).toMatchObject([{ id: waiting[0], type: 1 }]);
  expect([...contactsOf(role).applicants]).toEqual([waiting[1]]);
  expect((await apply(ava, strangers.at(-1)!.id)).code).not.toBe(0);
});

test('a deleted character disappears from all friend lists', async () => {
  makeFriends(findCharacter(ava.id)!, findCharacter(bram.id)!);
  await bram.ask(MsgId.C2S_27, { str: bram.id });
  await pass(1, ava);
  expect(ava.all(MsgId.S2C_374).at(-1)).toMatchObject({ strValue: bram.id, intValue: 1 });
  expect(contactsOf(findCharacter(ava.id)!).friends).not.toContain(bram.id);
});
