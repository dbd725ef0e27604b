/*
 * Tests the card game in two ways: the odds by drawing directly many times, and the rules by
 * playing through requests to a running world. The second test is one long story in which each
 * step relies on the state left by the steps before it, ending with another character of the same
 * account.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { tabOf } from '../../../../src/commerce/events/feast.ts';
import { spring } from '../../../../src/commerce/events/feasts/spring.ts';
import type { FeastChanceRow, FeastTileRow } from '../../../../src/commerce/events/tables.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import { accounts, issueToken, rolesOf } from '../../login/accounts.ts';
import { Hero } from '../../quests/testing/hero.ts';
import { Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { drawCard } from './boards.ts';

const ACCOUNT = 'gmboards';
const DRAWS = 100_000;
const { state, choose, turn, reset, ...tab } = tabOf(spring, 'board')!;
const tiles = () => tables.get(tab.tiles) as readonly FeastTileRow[];

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create(ACCOUNT, 1);
  await hero.guest.order('feast,spring,begin');
  await pass(11, hero.guest);
});
afterAll(() => close());

test('prizes on the cards are as likely as the list of chances says', () => {
  const found = new Map<string, number>();
  for (let i = 0; i < DRAWS; i++) {
    // An empty map means that no card is gone, so each draw is made from the full set and the
    // draws are independent.
    const thing = `${drawCard(tiles(), new Map()).award[0] ?? ''}`;
    found.set(thing, (found.get(thing) ?? 0) + 1);
  }
  const chances = tables.get(tab.chances!) as readonly FeastChanceRow[];
  expect(chances.reduce((sum, { chance }) => sum + chance, 0)).toBeCloseTo(100, 0);
  // Together with the loop below, this also catches prizes that are drawn but not listed.
  expect(found.size).toBe(chances.length);
  // For a chance of 50 %, the standard deviation over 100,000 draws is about 0.16 percentage
  // points, so a tolerance of 0.7 leaves ample room for luck.
  for (const { item, chance } of chances)
    expect(Math.abs(((found.get(`${item}`) ?? 0) / DRAWS) * 100 - chance)).toBeLessThan(0.7);
});

test('the card game enforces its rules, and all characters of an account share one game', async () => {
  // Code 0 means that the request was accepted; a refusal has another code.
  const isTaken = async (number: typeof choose | typeof turn | typeof reset, body?: object) =>
    (await hero.guest.ask(number, body as never)).code === 0;
  const look = async (guest = hero.guest) => (await guest.ask(state)).body as Answers[738];

  expect(await isTaken(turn, { it: 1 })).toBe(false);
  // The second prize can only be chosen from the third round on.
  expect([await isTaken(choose, { str: '2' }), await isTaken(choose, { str: '1' })]).toEqual([false, true]);
  // A prize is chosen now, but there is no ticket yet.
  expect(await isTaken(turn, { it: 1 })).toBe(false);
  await hero.guest.order(`give,${spring.ticket},${tiles().length}`);
  const told = await hero.numbersDuring(() => isTaken(turn, { it: 1 }));
  // The client must get these in this order: the answer to the turn comes before the message with
  // the items. Other messages in between are ignored.
  const inOrder: readonly number[] = [MsgId.S2C_10, turn, MsgId.S2C_44];
  expect(told.filter((number) => inOrder.includes(number))).toEqual(inOrder);
  // Card 1 is turned already, and no card has position 99.
  expect([await isTaken(turn, { it: 1 }), await isTaken(turn, { it: 99 })]).toEqual([false, false]);

  const isFound = async () => (await look()).prize!.list.some(({ strValue }) => strValue === tiles().at(-1)!.id);
  // Starts at 2, as card 1 is turned. Until the grand prize shows up, a reset must fail; if card 1
  // was the grand prize, the loop doesn't run.
  for (let it = 2; !(await isFound()); it++) {
    expect(await isTaken(reset)).toBe(false);
    expect(await isTaken(turn, { it })).toBe(true);
  }
  expect(await isTaken(choose, { str: '3' })).toBe(false);

  const before = await look();
  const other = await Guest.connect();
  await other.ask(MsgId.C2S_1, { accountId: ACCOUNT, token: issueToken(ACCOUNT) });
  await other.ask(MsgId.C2S_2, { name: 'Other', race: 2, vocation: 2 });
  await other.ask(MsgId.C2S_3, { str: rolesOf(accounts.get(ACCOUNT)!).at(-1)!.id });
  expect(await look(other)).toEqual(before);
  expect((await other.ask(reset)).code).toBe(0);
  expect(await look(other)).toMatchObject({ curLun: 2, bigRewardId: '', prize: { list: [] } });
  // The new round has no grand prize found yet, so it is the limit on wins that refuses prize 1:
  // it was won once in round 1.
  expect((await other.ask(choose, { str: '1' })).code).not.toBe(0);
  other.leave();
});
