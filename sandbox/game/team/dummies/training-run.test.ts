/*
 * Plays a visit to the training dummies through requests, as a client would. One world and one
 * guest serve all tests, so their order matters: the first leaves behind the team that the second
 * takes along, and the third begins inside the yard that the second entered.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Body } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { dummies, YARD } from '../../../tables/dummies.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

let close: () => Promise<void>;
let self: Guest;
beforeAll(async () => {
  close = await openWorld();
  self = await Guest.enter('guard', ENTRY);
});
// Wrapped in a function because close is only assigned in beforeAll, after this line has run.
afterAll(() => close());

const KIND = 5;
const [STRAW, IRON] = dummies.map(({ id }) => id) as [string, string];
const mapOf = ({ id }: Guest) => findCharacter(id)!.place.mapId;
const figures = async () => ((await self.ask(MsgId.C2S_1080)).body as Answers[1080]).mzHarmList;
/**
 * The latest fight comes first in the list. There must have been one, or this throws.
 */
const damageDealt = async () => (await figures())[0]!.allPlayerSumHarm;
/** The dummy that the team is fighting, as all players are told. */
const currentDummy = async () => {
  // The state is pushed, not returned. So another request is awaited before the last push is read.
  await self.ask(MsgId.C2S_60);
  return self.all(MsgId.S2C_1078).at(-1)?.mzId;
};

test('partners join a training team', async () => {
  const { players: partners } = (await self.ask(MsgId.C2S_1072)).body as Body<'Partners'>;
  const [one, ...others] = partners.map(({ playerMsg }) => playerMsg!.id);
  const answers = [await self.ask(MsgId.C2S_1071, { it: KIND })];
  // The same partner is added twice, which must not make the team grow. With the leader the sizes
  // are 1, then 2, 2 and 3, and 2 after the removal.
  for (const strValue of [one!, one!, others[0]!])
    answers.push(await self.ask(MsgId.C2S_1073, { strValue, intValue: KIND, intValue2: 1 }));
  answers.push(await self.ask(MsgId.C2S_1074, { strValue: one!, intValue: KIND }));
  expect(answers.map(({ body }) => (body as Body<'MzTeam'>).playerInfo.length)).toEqual([1, 2, 2, 3, 2]);
  // One partner is left from above. These two make three, so four with the leader enter the yard
  // in the next test.
  for (const strValue of others.slice(1, 3)) await self.ask(MsgId.C2S_1073, { strValue, intValue: KIND, intValue2: 1 });
});

test('only the chosen training dummy is attacked, and only during a fight', async () => {
  await self.ask(MsgId.C2S_1075, { str: YARD.id });
  await self.ask(MsgId.C2S_23);
  const [team] = self.all(MsgId.S2C_1079);
  expect([mapOf(self), team!.playerInfo.length, team!.time, team!.mzId]).toEqual([YARD.id, 4, 30 * 60_000, '']);
  await pass(3, self);
  expect(self.creatures().map(({ tempId }) => tempId)).toEqual(expect.arrayContaining(dummies.map(({ id }) => id)));

  // An id that no dummy has is refused and starts no fight.
  expect((await self.ask(MsgId.C2S_1076, { str: 'M100001' })).code).not.toBe(0);
  await self.ask(MsgId.C2S_1076, { str: IRON });
  expect(await currentDummy()).toBe(IRON);
  await pass(20, self);
  const [fight] = await figures();
  expect([fight!.tempId, fight!.mzPlayerHarmList.length]).toEqual([IRON, 3]);
  expect(fight!.allPlayerSumHarm).toBeGreaterThan(0);

  // Ends the fight although another dummy is named.
  await self.ask(MsgId.C2S_1077, { str: STRAW });
  expect(await currentDummy()).toBe('');
  // Taken after the end of the fight. The same sum after more time shows that blows no longer
  // count.
  const sum = await damageDealt();
  await pass(10, self);
  expect([await damageDealt(), (await figures()).length]).toEqual([sum, 1]);

  await self.ask(MsgId.C2S_1076, { str: STRAW });
  // A new fight is listed first and starts at 0, while the figures of the earlier one stay.
  expect((await figures()).map(({ tempId, allPlayerSumHarm }) => [tempId, allPlayerSumHarm])).toEqual([
    [STRAW, 0],
    [IRON, sum],
  ]);
  await pass(20, self);
  // The armoured dummy takes less damage.
  expect(await damageDealt()).toBeGreaterThan(sum);
});

test('leaving the training ground or running out of time returns the player to his former position', async () => {
  await self.ask(MsgId.C2S_214, { str: YARD.id });
  expect(mapOf(self)).toBe('m1001');
  await self.ask(MsgId.C2S_1075, { str: YARD.id });
  await pass(1, self);
  const yard = runOf(findCharacter(self.id)!)!;
  // Brings the end forward to two seconds after the start, so the test needn't pass 30 minutes.
  yard.end = yard.start + 2000;
  await pass(2, self);
  expect(mapOf(self)).toBe('m1001');
});
