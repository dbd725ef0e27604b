/*
 * Plays the first-kill races through two guests who share one open world, using client requests
 * and world commands. Wins stay recorded from test to test, so the first two tests each pick a
 * contest that is not in the victory list yet. The last test must stay last, because it moves the
 * server clock past the end of the races, after which no race can be won and no reward claimed.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { contestRules, contests } from '../../../tables/first-kill-races.ts';
import { bagsOf } from '../../items/bags.ts';
import { setSvrTime } from '../../server/clock.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
let ward: Guest;
let mercy: Guest;
beforeAll(async () => {
  close = await openWorld();
  ward = await Guest.enter('guard', ENTRY);
  mercy = await Guest.enter('healer', ENTRY);
});
afterAll(() => close());

const ask = async (guest: Guest) => ((await guest.ask(MsgId.C2S_1471)).body as Answers[1471]).list;
/**
 * Gives undefined while nobody has won the race. In the pair, 0 means not entitled, 1 claimable
 * and 2 claimed.
 */
const stateFor = async (guest: Guest, race: string) => {
  const victory = (await ask(guest)).find(({ id }) => id === race);
  return victory && [victory.own, victory.all];
};
const stones = ({ id }: Guest) => bagsOf(findCharacter(id)!).count('I0020005');

test('the first party to win a race gets a reward, and so does everybody else, once', async () => {
  const open = new Set((await ask(ward)).map(({ id }) => id));
  const race = contests.find(({ id, mapId }) => !open.has(id) && mapId.startsWith('f2'))!;
  await ward.order(`run,${race.mapId},2`);
  await pass(0.4, ward);
  await ward.order('clear,3');
  await pass(1, ward, mercy);
  // Mercy has not asked for this list: it was pushed to her, so the win also reaches characters
  // who took no part.
  const victory = mercy
    .all(MsgId.S2C_1471)
    .at(-1)!
    .list.find(({ id }) => id === race.id)!;
  expect([victory.players[0]!.id, victory.players.length]).toEqual([ward.id, 3]);
  expect([await stateFor(ward, race.id), await stateFor(mercy, race.id)]).toEqual([
    [1, 1],
    [0, 1],
  ]);
  const before = [stones(ward), stones(mercy)];
  const codes = [];
  // One claim collects both kinds of reward, so ward's second request finds nothing due and is
  // refused.
  for (const guest of [ward, ward, mercy]) codes.push((await guest.ask(MsgId.C2S_1472, { str: race.id })).code);
  expect(codes).toEqual([0, expect.any(Number), 0]);
  expect(codes[1]).not.toBe(0);
  expect([stones(ward), stones(mercy)]).toEqual([before[0]! + 5, before[1]]);
  expect([await stateFor(ward, race.id), await stateFor(mercy, race.id)]).toEqual([
    [2, 2],
    [0, 2],
  ]);
  // A race that was won can't be won again.
  expect((await mercy.order(`race,${race.id}`)).code).not.toBe(0);
});

test('simulated players can win the race for a raid', async () => {
  const taken = new Set((await ask(ward)).map(({ id }) => id));
  const { id } = contests.find((race) => !taken.has(race.id) && race.mapId.startsWith('f4'))!;
  await mercy.order(`race,${id}`);
  // The command passes no members as present, so even a won race leaves the winners' reward at 0
  // for mercy.
  expect((await ask(mercy)).find((victory) => victory.id === id)!.players).toHaveLength(5);
  expect(await stateFor(mercy, id)).toEqual([0, 1]);
});

test('after the end of the races nothing can be claimed', async () => {
  setSvrTime(contestRules.end + 1000);
  const newcomer = await Guest.enter('bram', ENTRY);
  const codes = [];
  for (const { id } of await ask(newcomer)) codes.push((await newcomer.ask(MsgId.C2S_1472, { str: id })).code);
  // The length check keeps the test from passing just because the list was empty.
  expect([codes.length > 0, codes.includes(0)]).toEqual([true, false]);
});
