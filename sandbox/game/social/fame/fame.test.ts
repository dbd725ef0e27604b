/*
 * Tests the records through two guests in one world that is opened once for all tests. Records
 * that a test sets stay for the next ones, so the test that counts the records has to run before
 * those that add some. The later tests compare the messages each guest has heard with the list and
 * the diamonds.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { firsts, RecordKind } from '../../../tables/fame.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { findCharacter } from '../simulated-players.ts';
import { recordFirst } from './record-first.ts';

let close: () => Promise<void>;
let ward: Guest;
let mercy: Guest;
beforeAll(async () => {
  close = await openWorld();
  // Ward is a paladin, Mercy is a priest; both have level 30.
  ward = await Guest.enter('guard', ENTRY);
  mercy = await Guest.enter('healer', ENTRY);
});
afterAll(() => close());

const list = async (guest: Guest) => ((await guest.ask(MsgId.C2S_621)).body as Answers[621]).list;
const heard = (guest: Guest) => guest.all(MsgId.S2C_623).map(({ id, state }) => [id, state]);
const diamondsOf = ({ id }: Guest) => findCharacter(id)!.netData.getNumber(NET_ATT.net_gold);

test('two thirds of the records are set, and the first of all is also the first of a class', async () => {
  const done = await list(ward);
  expect(done).toHaveLength(Math.floor((firsts.length * 2) / 3));
  const rows = new Map(firsts.map((row) => [row.id, row]));
  for (const { id, time, playerInfo, state } of done) {
    const { type1, jobLimit, finishConditionPars } = rows.get(id)!;
    expect(state).toBe(0);
    // Leaves the records open to all classes, whose first hero has a class and so must also hold
    // the row of that class.
    if (type1 >= RecordKind.HEROIC || jobLimit) continue;
    const { id: hero, vocation } = playerInfo[0]!.playerMsg!;
    const own = firsts.find(
      (row) =>
        row.type1 === type1 && row.jobLimit === vocation && row.finishConditionPars[0] === finishConditionPars[0],
    )!;
    const ofClass = done.find((one) => one.id === own.id)!;
    expect([ofClass.time, ofClass.playerInfo[0]!.playerMsg!.id]).toEqual([time, hero]);
  }
});

test('only the first player to reach a level gets the reward, and only once', async () => {
  // The level check records nothing unless the level has risen since its last run, so it gets a
  // run before the levels change.
  await pass(0.4, ward, mercy);
  // Sets level 41, so that level 40 is skipped.
  await ward.order('setlv,41');
  await mercy.order('setlv,31');
  await pass(0.4, ward, mercy);
  // From 30 to 41, Ward is tried for each level from 1 to 41, including 40. State 2 means the
  // reward is waiting; Mercy, who hasn't won, hears 0.
  expect([heard(ward), heard(mercy)]).toEqual([[['1603', 2]], [['1603', 0]]]);
  // The record belongs to a class, so the banner names the class instead of "player".
  expect(mercy.all(MsgId.S2C_353).at(-1)!.strs).toEqual(['Ward', 'Paladin', 'Lv 40']);
  const before = diamondsOf(ward);
  const codes = [];
  // Mercy is refused, Ward succeeds with code 0, and Ward's second try is refused.
  for (const guest of [mercy, ward, ward]) codes.push((await guest.ask(MsgId.C2S_622, { str: '1603' })).code);
  expect(codes).toEqual([expect.any(Number), 0, expect.any(Number)]);
  expect([codes[0], codes[2]]).not.toContain(0);
  // The difference spans all three requests, so it also shows that the second try paid nothing.
  expect(diamondsOf(ward) - before).toBe(60);
  expect((await list(ward)).find(({ id }) => id === '1603')!.state).toBe(3);
});

test('a record lists the whole party; only characters with players get the reward, also after being offline', async () => {
  const [leader, priest] = [ward, mercy].map(({ id }) => findCharacter(id)!) as [never, never];
  const connection = (priest as { player?: object }).player;
  // Without `player` the priest counts as offline; the connection is kept to be put back
  // afterwards.
  Object.assign(priest, { player: undefined });
  // The third hero is missing from the winners, so he is listed without a reward.
  recordFirst(RecordKind.HEROIC, 'f2004', [leader, priest, findCharacter('q9')!], [leader, priest]);
  Object.assign(priest, { player: connection });
  expect(heard(mercy)).not.toContainEqual(['3004', 2]);
  const { playerInfo, leaderId } = (await list(mercy)).find(({ id }) => id === '3004')!;
  expect([playerInfo.length, leaderId]).toEqual([3, ward.id]);
  // This request brings the message that Mercy missed while she was offline.
  await mercy.ask(MsgId.C2S_60);
  expect(heard(mercy)).toContainEqual(['3004', 2]);
});
