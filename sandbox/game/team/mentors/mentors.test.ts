/*
 * Plays one mentor's progress through an opened world: two guests finish the same dungeon four
 * times, while the test changes the mentor's level, identity and points in between. Points and the
 * task count are read from messages, tokens directly from the server's role. The steps build on
 * each other, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { soloParty, startFreeRun } from '../../dungeon/runs/runs.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { mentorPostsIn } from './trainees.ts';

const PLACE = 'f2002';
let close: () => Promise<void>;
let old: Guest;
let young: Guest;
beforeAll(async () => {
  close = await openWorld();
  [old, young] = [await Guest.enter('ava', ENTRY), await Guest.enter('guard', ENTRY)];
});
afterAll(() => close());

const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;
const tokens = () => roleOf(old).netData.getNumber(NET_ATT.net_youqingCoin);
const points = async () => ((await old.ask(MsgId.C2S_1063)).body as Answers[1063]).it1;

/** Number of newcomers that the first task has counted. */
const countedNewcomers = () => old.all(MsgId.S2C_1062).findLast(({ id }) => id === 'ds0131')?.list[0]?.it2;

/** Completes a dungeon with both players. */
async function completeDungeon(): Promise<void> {
  const roles = [old, young].map(roleOf);
  // The party is built from the mentor alone, so its players are replaced with both roles to put
  // the newcomer into the same run.
  startFreeRun({ ...soloParty(roles[0]!, PLACE), players: roles });
  await pass(0.4, old, young);
  await old.order('clear,3');
  await pass(1, old, young);
  for (const guest of [old, young]) await guest.ask(MsgId.C2S_214, { str: '' });
  await pass(0.4, old, young);
}

test('a mentor with an identity gets points for leading newcomers, up to the weekly limit', async () => {
  await old.order('setlv,45');
  await young.order('setlv,30');
  const party = [old, young].map(roleOf);
  // The lead of 45 - 30 = 15 levels is enough, but without an active identity nobody holds a post.
  expect(mentorPostsIn(party)).toEqual([]);
  await completeDungeon();
  expect([await points(), countedNewcomers()]).toEqual([0, 1]);
  expect((await old.ask(MsgId.C2S_1061, { str: 'ds041' })).code).toBe(0);
  expect((await old.ask(MsgId.C2S_1061, { str: 'ds041' })).code).toBeGreaterThan(0);
  expect((await old.ask(MsgId.C2S_1061, { str: 'ds051' })).code).toBeGreaterThan(0);
  expect(mentorPostsIn(party).map(({ post }) => post)).toEqual([1, 2]);
  const before = tokens();
  await completeDungeon();
  expect([await points(), tokens() - before]).toEqual([50, 50]);
  expect(old.all(MsgId.S2C_1063).map(({ it1 }) => it1)).toContain(50);
  await old.order('mentor,points,980');
  await completeDungeon();
  // From 980 only 20 points fit below 1000, and the tokens follow: 50 + 20 = 70 since the reading
  // before the second run.
  expect([await points(), tokens() - before]).toEqual([1000, 70]);
  await old.order('setlv,60');
  await old.order('mentor,points,0');
  await completeDungeon();
  // The lead is now 60 - 30 = 30 levels, yet the run brings no points.
  expect(await points()).toBe(0);
  expect(countedNewcomers()).toBe(2);
});
