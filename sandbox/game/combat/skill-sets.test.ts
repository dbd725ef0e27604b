/*
 * Plays through sets of skills as a guest in an opened world, and judges them by the messages that
 * come back. The tests share one guest and build on each other: level, set in use and slots carry
 * over, so they must run in this order.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { recommendedSets } from '../../tables/skill-sets.ts';
import { skills } from '../../tables/skills.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
let ava: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  // The tests below count on level 12: it decides which skills are learned and which sets are
  // open.
  await ava.order('setlv,12');
  await pass(0.4, ava);
});
afterAll(() => close());

/**
 * The server takes a recommended set only from a character of the same class, so this must be the
 * guest's.
 */
const [one] = recommendedSets.filter(({ vocation }) => vocation === 5);
const RECOMMENDED = 0;
const OWN = 1;

const use = (it1: number, it2: number) => ava.ask(MsgId.C2S_196, { it1, it2 });
const told = (answer: unknown) => answer as Answers[196];

/** Skills in the slots, by the last message with all slots. */
const slots = (guest = ava) =>
  guest
    .all(MsgId.S2C_188)
    .findLast(({ list }) => list.length === 10)!
    .list.map(({ skillId }) => Number(skillId));

test('a recommended set replaces the one in use, without skills that are not learned yet', async () => {
  const { body } = await use(RECOMMENDED, one!.id);
  // Skills from above level 12 are expected as 0, which is how `slots` reports an empty slot.
  const learned = one!.skillIds.map((id) => (skills.get(id)!.from <= 12 ? id : 0));
  expect(slots().slice(0, learned.length)).toEqual(learned);
  // The talent page of this set is locked until level 20.
  expect(told(body).plans[0]).toMatchObject({ name: 'Set 1', talentIdx: 0 });
});

test('each set keeps its skills, also after a new login', async () => {
  const before = slots();
  await use(OWN, 1);
  expect(slots()).not.toEqual(before);
  // Changes set 1 while it is in use. The skill must survive the switch to set 0 and back, and
  // then the new login.
  await ava.ask(MsgId.C2S_188, { list: [{ index: 7, skillId: '50001' }] });
  await use(OWN, 0);
  expect(slots()).toEqual(before);
  await use(OWN, 1);
  expect(slots()[7]).toBe(50001);
  const again = await Guest.enter('ava', ENTRY);
  const { index, plans } = again.all(MsgId.S2C_196).at(-1)!;
  expect([index, plans.length]).toEqual([1, 3]);
  expect(plans[1]!.skillQuicks).toContainEqual(expect.objectContaining({ index: 7, skillId: '50001' }));
  // Later tests go on with the guest of the second login.
  ava = again;
});

// The long name has 13 characters with its space, one more than allowed.
test.each([
  ['a set that is still locked', () => use(OWN, 2)],
  ['a set that does not exist', () => use(OWN, 7)],
  ['the recommended set of another class', () => use(RECOMMENDED, 11)],
  ['an empty name', () => ava.ask(MsgId.C2S_198, { intValue: 0, strValue: '  ' })],
  ['a long one', () => ava.ask(MsgId.C2S_198, { intValue: 0, strValue: 'Thirteen long' })],
])('%s is refused', async (_what, ask) => {
  expect((await ask()).code).toBeGreaterThan(0);
});

test('a skill given before its level is kept at the next level', async () => {
  const lists = ava.all(MsgId.S2C_193).length;
  for (const order of ['newskill,50006', 'setlv,13']) {
    await ava.order(order);
    await pass(0.4, ava);
  }
  // The skill is announced once, when it is given. Reaching level 13 must neither take it away nor
  // announce it again.
  expect(ava.all(MsgId.S2C_181).map(({ id }) => id)).toEqual(['50006']);
  expect(ava.all(MsgId.S2C_193)).toHaveLength(lists + 1);
});
