/*
 * Plays one character through two changes of race, the first within his faction and the second
 * into the other one. The steps build on each other: the token left over from the first change
 * pays for the second, and the quest accepted in between shows what is carried across.
 */
import { expect, test } from 'vitest';
import { RACE_TOKEN } from '../../../src/growth/race/race-token.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { quests } from '../../tables/quests.ts';
import { bagsOf } from '../items/bags.ts';
import { issueToken } from '../login/accounts.ts';
import { questbookOf } from '../quests/questbook.ts';
import { playAlone } from '../world/testing/alone.ts';
import { Guest } from '../world/testing/guest.ts';

const { guest, role } = await playAlone('smith');

/**
 * Tells only whether the change was accepted, not why it was refused.
 */
const go = async (race: number) => (await guest.ask(MsgId.C2S_48, { str: `${race}` })).code === 0;

test('a token changes the character’s race, keeps his quests, and takes him to the race’s first map', async () => {
  expect(await go(3)).toBe(false);
  bagsOf(role).give(RACE_TOKEN, 2);
  // The two refusals cost nothing, so one of the two tokens is left.
  expect([await go(1), await go(9), await go(3)]).toEqual([false, false, true]);
  expect([bagsOf(role).count(RACE_TOKEN), role.race, role.place.mapId]).toEqual([1, 3, 'm1001']);
  // A client that has missed the answer has to log in again: otherwise the client would go on with the old race.
  const again = await Guest.connect();
  const comeBack = { accountId: 'smith', token: issueToken('smith'), roleId: guest.id };
  expect((await again.ask(MsgId.C2S_35, comeBack)).code).not.toBe(0);
  again.leave();

  const watch = quests.find(({ name }) => name === 'Night Watch')!;
  const book = questbookOf(role);
  book.accept(watch.id, Date.now());
  // Gives the quest some progress, which its twin has to take over.
  for (let i = 0; i < 5; i++) book.countDeed('killed M100001');
  const before = book.describe(Date.now())!;
  expect(await go(5)).toBe(true);
  const { finishTasks, acceptTasks } = book.describe(Date.now()) as NonNullable<Answers[4]['taskInfo']>;
  // The same quest has an id with TB2 instead of TB1 in the other faction.
  const twin = watch.id.replace('TB1', 'TB2');
  expect(acceptTasks).toEqual([expect.objectContaining({ id: twin, list: [{ it1: 0, it2: 5 }] })]);
  // One quest has no counterpart in the other faction.
  expect(finishTasks.length).toBeGreaterThanOrEqual(before.finishTasks!.length - 1);
  expect(finishTasks.every((id) => /^T.2/.test(id))).toBe(true);
  expect(role.place.mapId).toBe('m2001');
});
