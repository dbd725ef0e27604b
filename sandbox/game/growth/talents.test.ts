/*
 * Plays a guest called ava against an open world and checks talents from the client's side:
 * refusals, resets, bonuses, skills and the order of messages. GM orders bring the character into
 * a known state before each test, and requests then go through the same handlers that a client
 * uses. The helpers read the guest's collected messages, so a test looks for the last message of a
 * kind or counts those that are new.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../src/net/refusals.ts';
import { recommendedSets } from '../../tables/skill-sets.ts';
import { tables } from '../../tables/tables.ts';
import { talents } from '../../tables/talents/talents.ts';
import { players } from '../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

let close: () => Promise<void>;
let ava: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
});
afterAll(() => close());

const WHISTLE = '50101';
const HELD_BREATH = '50103';
const WHOLE_PAGE = 32;

async function order(...orders: readonly string[]): Promise<void> {
  // One after the other, because later orders build on earlier ones, such as points that are
  // lowered after talents were learned.
  for (const text of orders) await ava.order(text);
  await pass(0.4, ava);
}

// Setting the points to 0 resets each page on which something was spent, so no talents remain from
// the test before. Only then does the character get the 26 points that the tests start with.
beforeEach(() => order('setlv,60', 'points,0', 'page,1', 'points,26', 'attr,me,net_bind_gold,50'));

const use = (it: number) => ava.ask(MsgId.C2S_190, { it });
const raise = (str: string) => ava.ask(MsgId.C2S_191, { str });
const reset = (it: number) => ava.ask(MsgId.C2S_192, { it });
/**
 * Looks up the text for an answer's code, so that the tests can compare readable reasons. The ids
 * in the table are strings.
 */
const reasonOf = ({ code }: { code: number }) =>
  (tables.get(DataFileName.ErrorData) as readonly RefusalRow[]).find(({ id }) => id === `${code}`)?.desc;

// Each row brings about one refusal. The checks run in a fixed order, so the orders must satisfy
// those that come earlier: with 5 levels of talent 510 and 5 points in all, talent 511 gets as far
// as the last check, where 5 spent of 5 leaves nothing. The last row has 23 diamonds, one less
// than the 24 that a full page costs to reset.
test.each<[string, orders: string[], ask: () => Promise<{ code: number }>]>([
  ['There is no such page of talents.', [], () => use(4)],
  ['This page of talents is still locked.', ['setlv,19'], () => use(2)],
  ['Your class has no such talent.', [], () => raise('110')],
  ['Enable this page of talents first.', [], () => raise('520')],
  ['You know all about this talent.', ['talent,510,5'], () => raise('510')],
  ['Spend more talent Pts on this page first.', ['talent,510,3'], () => raise('512')],
  ['Another talent has to come first.', ['talent,510,5'], () => raise('513')],
  ['Not enough talent Pts!', ['talent,510,5', 'points,5'], () => raise('511')],
  ['No talent Pts spent yet!', [], () => reset(1)],
  ['Not enough bound diamonds!', ['talent,all,9', 'attr,me,net_bind_gold,23'], () => reset(1)],
])('%s', async (reason, orders, ask) => {
  await order(...orders);
  expect(reasonOf(await ask())).toBe(reason);
});

/** Value of an attribute in the last message that contains the attribute. */
const told = (key: number): number =>
  Number(
    ava
      .all(MsgId.S2C_11)
      .flatMap(({ attrs }) => attrs)
      .findLast((attr) => Number(attr.key) === key)?.value,
  );

test('resetting a talent page costs the price on its button, and leaves the other pages alone', async () => {
  await order('talent,all,9');
  expect((await reset(1)).code).toBe(0);
  // A full page has 32 points spent, and the expected price is 2 for each point above 20: 2 * 12 =
  // 24, which leaves 26 of the 50 diamonds.
  expect(told(NET_ATT.net_bind_gold)).toBe(50 - 2 * (WHOLE_PAGE - 20));
  expect((await raise('510')).code).toBe(0);
  // Entering again makes the server describe the talents anew, which shows what it has kept.
  const again = await Guest.enter('ava', ENTRY);
  const { page, talents } = again.all(MsgId.S2C_183).at(-1)!;
  // Page 1 holds just the talent that was raised after the reset; the other 20 are on the pages
  // that the reset left alone.
  expect([page, talents.length]).toEqual([1, 21]);
  expect(talents).toContainEqual(expect.objectContaining({ id: '510', lv: 1 }));
  ava = again;
});

test('a talent’s bonuses count only while its page is in use', async () => {
  const before = told(NET_ATT.net_maxHp);
  await order('talent,515,3');
  // Level 3 is expected to be the last row of this talent, whose first value is the added health.
  expect(told(NET_ATT.net_maxHp)).toBe(before + talents.get('515')!.at(-1)!.magicsPars[0]!);
  await use(2);
  expect(told(NET_ATT.net_maxHp)).toBe(before);
});

test('other players see the talent page in use and its talents', async () => {
  await order('talent,510,4');
  const { body } = await ava.ask(MsgId.C2S_25, { strValue: '', strValue2: ava.id });
  const { currSkillIndex, vTalents, skillList } = body as Answers[25];
  expect(currSkillIndex).toBe(1);
  // In this answer the level of a talent is called exp, not lv.
  expect(vTalents).toContainEqual(expect.objectContaining({ id: '510', exp: 4 }));
  expect(skillList.map(({ id }) => id)).toContain(WHISTLE);
});

const skills = () =>
  ava
    .all(MsgId.S2C_193)
    .at(-1)!
    .list.map(({ id }) => id);
const slots = () =>
  ava
    .all(MsgId.S2C_188)
    .at(-1)!
    .list.map(({ skillId }) => skillId);

test('the skill of a talent page is announced once, and is there only while the page is in use', async () => {
  // The skill depends on the points that the character has, not on those spent: 3 are too few and
  // 4 are enough, though no talent is learned here.
  await order('points,3');
  expect(skills()).not.toContain(WHISTLE);
  await order('points,4');
  // Whistle has been announced by now, so messages from this index on show what the page switches
  // add.
  const before = ava.all(MsgId.S2C_181).length;
  const place = slots().indexOf(WHISTLE);
  expect(place).toBeGreaterThanOrEqual(0);
  await use(3);
  // The request itself doesn't update the skills, so some time has to pass before the new lists
  // can be read.
  await pass(0.4, ava);
  expect(skills()).not.toContain(WHISTLE);
  // The skill of the new page takes over the slot of the old one.
  expect(slots()[place]).toBe(HELD_BREATH);
  await use(1);
  await pass(0.4, ava);
  expect(skills()).toContain(WHISTLE);
  const greeted = ava.all(MsgId.S2C_181).map(({ id }) => id);
  // Going back to page 1 brings Whistle back without a second announcement.
  expect(greeted.slice(before)).toEqual([HELD_BREATH]);
});

test('a skill set switches the talent page, and the client is told the page before the skills', async () => {
  const [patient] = recommendedSets.filter(({ vocation }) => vocation === 5);
  await ava.ask(MsgId.C2S_196, { it1: 0, it2: patient!.id });
  const player = [...players].find(({ account }) => account?.id === 'ava')!;
  const numbers = player.messageLog.map(({ number }) => number);
  // Positions of the last message of each kind, listed in the order in which they should have been
  // sent. They must therefore be ascending already.
  const order = [MsgId.S2C_183, MsgId.S2C_193, MsgId.S2C_188, MsgId.S2C_196].map((id) => numbers.lastIndexOf(id));
  expect(order).toEqual(order.toSorted((a, b) => a - b));
  expect(ava.all(MsgId.S2C_183).at(-1)!.page).toBe(3);
  expect(slots()).toContain(HELD_BREATH);
});
