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
  await ava.order('setlv,12');
  await pass(0.4, ava);
});
afterAll(() => close());

const [one] = recommendedSets.filter(({ vocation }) => vocation === 5);
const RECOMMENDED = 0;
const OWN = 1;

const use = (it1: number, it2: number) => ava.ask(MsgId.C2S_196, { it1, it2 });
const told = (answer: unknown) => answer as Answers[196];

/** What lies in the slots, as the last message about all of them says. */
const slots = (guest = ava) =>
  guest
    .all(MsgId.S2C_188)
    .findLast(({ list }) => list.length === 10)!
    .list.map(({ skillId }) => Number(skillId));

test('the set in use becomes what is recommended; what he has not learned yet stays out', async () => {
  const { body } = await use(RECOMMENDED, one!.id);
  const learned = one!.skillIds.map((id) => (skills.get(id)!.from <= 12 ? id : 0));
  expect(slots().slice(0, learned.length)).toEqual(learned);
  // Its page of talents is locked until level 20.
  expect(told(body).plans[0]).toMatchObject({ name: 'Set 1', talentIdx: 0 });
});

test('each own set keeps its arrangement, also for who comes back', async () => {
  const before = slots();
  await use(OWN, 1);
  expect(slots()).not.toEqual(before);
  await ava.ask(MsgId.C2S_188, { list: [{ index: 7, skillId: '50001' }] });
  await use(OWN, 0);
  expect(slots()).toEqual(before);
  await use(OWN, 1);
  expect(slots()[7]).toBe(50001);
  const again = await Guest.enter('ava', ENTRY);
  const { index, plans } = again.all(MsgId.S2C_196).at(-1)!;
  expect([index, plans.length]).toEqual([1, 3]);
  expect(plans[1]!.skillQuicks).toContainEqual(expect.objectContaining({ index: 7, skillId: '50001' }));
  ava = again;
});

test.each([
  ['a set that is still locked', () => use(OWN, 2)],
  ['one that nobody has', () => use(OWN, 7)],
  ['what is recommended to others', () => use(RECOMMENDED, 11)],
  ['an empty name', () => ava.ask(MsgId.C2S_198, { intValue: 0, strValue: '  ' })],
  ['a long one', () => ava.ask(MsgId.C2S_198, { intValue: 0, strValue: 'Thirteen long' })],
])('%s is refused', async (_what, ask) => {
  expect((await ask()).code).toBeGreaterThan(0);
});

test('a skill that comes before its time stays with the next level', async () => {
  const lists = ava.all(MsgId.S2C_193).length;
  for (const order of ['newskill,50006', 'setlv,13']) {
    await ava.order(order);
    await pass(0.4, ava);
  }
  expect(ava.all(MsgId.S2C_181).map(({ id }) => id)).toEqual(['50006']);
  expect(ava.all(MsgId.S2C_193)).toHaveLength(lists + 1);
});
