/*
 * Plays the bell event through the network messages of two guests in one shared world and checks
 * answers, gates and ranks. Three of the tests first restart the event with the GM command
 * `bell,<days since the start>,<percent>`, which also gives every character fresh progress. The
 * test of the packs for money sends no such command and goes on with the event of the test before
 * it, so the order of the tests matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  type AnswerId,
  type Answers,
  MsgId,
  type RequestBody,
  type RequestId,
} from '../../../../src/net/message-proto.ts';
import { Track } from '../../../../src/team/event/tables.ts';
import { CRYSTAL, SHELL } from '../../../tables/bell.ts';
import { goods } from '../../../tables/items.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';
import { raidEvent } from '../runs/raid-event.ts';
import { bell } from './bell.ts';

let close: () => Promise<void>;
let ava: Guest;
let bram: Guest;
beforeAll(async () => {
  close = await openWorld();
  [ava, bram] = [await Guest.enter('ava', ENTRY), await Guest.enter('bram', ENTRY)];
});
afterAll(() => close());

const { Jiake, JieJing } = Track;

/** Sends a request and returns the body of the answer. */
async function request<N extends AnswerId & RequestId>(id: N, wish?: RequestBody<N>): Promise<Answers[N]> {
  // Only the body is returned, so a refusal goes unnoticed here. Tests that expect one call `ask`
  // themselves and look at `code`.
  return (await ava.ask(id, wish)).body as Answers[N];
}

test('all donations fill one bar, and at 100 % the last gate opens for everybody', async () => {
  expect(raidEvent.isPlaceOpen(4, false)).toBe(true);
  await ava.order('bell,4,98');
  // 98 % on day 5 is before the gate day and below 100 %, so place 4 is shut while place 1 isn't
  // affected.
  expect([1, 4].map((place) => raidEvent.isPlaceOpen(place, false))).toEqual([true, false]);
  await ava.order(`give,${SHELL},40`);
  await bram.order(`give,${CRYSTAL},30`);
  expect((await ava.ask(MsgId.C2S_1207, { it1: Jiake, it2: 41 })).code).toBeGreaterThan(0);
  const { exp, list } = await request(MsgId.C2S_1207, { it1: Jiake, it2: 40 });
  expect([exp, list[0]]).toMatchObject([40, { it1: 1, it2: 2 }]);
  // 98 % of 4000 points are 3920. 40 shells at 1 point make 3960, which is 99 %. The 30 crystals
  // at 5 points then bring 4110, shown as 100 %.
  expect((await request(MsgId.C2S_1209)).count).toBe(99);
  await bram.ask(MsgId.C2S_1207, { it1: JieJing, it2: 30 });
  expect([(await request(MsgId.C2S_1216)).list.at(-1)!.isOpen, raidEvent.isPlaceOpen(4, false)]).toEqual([1, true]);
});

test('rewards for days and levels and packs can be claimed once', async () => {
  await ava.order('bell,3,10');
  const days = async () => (await request(MsgId.C2S_1201)).awards.slice(0, 5).map(({ state }) => state);
  // A start three days ago makes today day 4: days 1 to 3 are missed, 4 is claimable and 5 is
  // still to come.
  expect(await days()).toEqual([6, 6, 6, 2, 1]);
  await ava.ask(MsgId.C2S_1202, { strValue: '4', intValue: 0 });
  await ava.ask(MsgId.C2S_1202, { strValue: '2', intValue: 1 });
  // Refused in turn: a day already claimed, a future day, a missed day without the late flag, and
  // a number outside the event.
  for (const [strValue, intValue] of [
    ['4', 0],
    ['5', 0],
    ['1', 0],
    ['-6', 1],
  ] as const)
    expect((await ava.ask(MsgId.C2S_1202, { strValue, intValue })).code).toBeGreaterThan(0);
  expect(await days()).toEqual([6, 3, 6, 3, 1]);
  await ava.order(`give,${SHELL},40`);
  await ava.ask(MsgId.C2S_1207, { it1: Jiake, it2: 40 });
  const purse = () => findCharacter(ava.id)!.netData.getNumber(Number(goods.boundGold));
  const before = purse();
  await ava.ask(MsgId.C2S_1208, { it: Jiake });
  expect(purse()).toBe(before + 3000);
  const { tasks } = await request(MsgId.C2S_1206, { it: Jiake });
  // Claiming levels leaves quests alone, so the first quest is still claimable.
  expect(tasks.map(({ intValue }) => intValue)).toEqual([2, 1, 1, 1]);
  expect((await ava.ask(MsgId.C2S_1208, { it: Jiake })).code).toBeGreaterThan(0);
  expect((await request(MsgId.C2S_1212, { str: '11' })).gift[0]).toMatchObject({ it1: 11, it2: 0, it3: 1 });
  // Pack 11 has reached its limit, and pack 12 has a price in the group that is sold only through
  // orders.
  for (const str of ['11', '12']) expect((await ava.ask(MsgId.C2S_1212, { str })).code).toBeGreaterThan(0);
  // The character has a rank, but the bell is at 11 % on day 4, so the gate and with it the rank
  // reward are still shut.
  expect((await ava.ask(MsgId.C2S_1210)).code).toBeGreaterThan(0);
  expect(bell.rankOf(findCharacter(ava.id)!)).toBeGreaterThan(0);
});

test('packs for real money can be bought up to their limit', async () => {
  await ava.order('give,I0020020,20');
  const buy = async () => (await ava.ask(MsgId.C2S_476, { intValue: 8_000_012, intValue2: 12, intValue3: 1 })).code;
  expect([await buy(), await buy(), (await buy()) > 0]).toEqual([0, 0, true]);
  expect((await request(MsgId.C2S_1211, { it: 1 })).gift[1]).toMatchObject({ it1: 12, it2: 0, it3: 2 });
});

test('the first ranks stay free until somebody has given enough, and levels go on after the last row', async () => {
  await ava.order('bell,3,0');
  for (const count of [30, 970]) await ava.order(`give,${SHELL},${count}`);
  await ava.ask(MsgId.C2S_1207, { it1: Jiake, it2: 30 });
  const { myRank, list } = await request(MsgId.C2S_1215);
  const holders = list.slice(0, 5).map(({ playerInfo }) => playerInfo?.id ?? '');
  // With 0 % the simulated players have no points and drop out of the ranking. 30 points are too
  // few for ranks 1 to 3, so the only giver lands on rank 4.
  expect([myRank, holders]).toEqual([4, ['', '', '', ava.id, '']]);
  const { list: levels } = await request(MsgId.C2S_1207, { it1: Jiake, it2: 970 });
  // The experience is now 30 + 970 = 1000. The list ends with the first level that isn't reached
  // yet.
  expect(levels.slice(-3)).toMatchObject([
    { it1: 20, it2: 2 },
    { it1: 21, it2: 2 },
    { it1: 22, it2: 1 },
  ]);
});
