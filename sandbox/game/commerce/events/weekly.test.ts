/*
 * Plays the weekly goals and the rune summons in an opened sandbox world, mostly through the
 * messages and orders of a logged-in guest. Kills are reported directly to characterEvents. Both
 * tests share one world and one hero, and they move time on with an order, so the second starts
 * after the first has ended a cycle.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { PayWay } from '../../../../src/growth/runes/summon-tables.ts';
import { type Answers, MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { deeds, mentorGoods, supplies } from '../../../tables/cycle.ts';
import { goods } from '../../../tables/items.ts';
import { RUNE_DUST, runeGoods, runeTasks } from '../../../tables/rune-week.ts';
import { characterEvents } from '../../characters/events.ts';
import { accounts, issueToken, rolesOf } from '../../login/accounts.ts';
import { Hero } from '../../quests/testing/hero.ts';
import { mailsIn } from '../../social/mail.ts';
import { Guest, openWorld, pass } from '../../world/testing/guest.ts';

const ACCOUNT = 'gmweeks';

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  await Hero.create(ACCOUNT, 1);
  const birth = await Guest.connect();
  // A second character on the same account, which the first test needs for shared goals. Its guest
  // leaves before the hero logs in.
  await birth.ask(MsgId.C2S_1, { accountId: ACCOUNT, token: issueToken(ACCOUNT) });
  await birth.ask(MsgId.C2S_2, { name: 'Other', race: 2, vocation: 2 });
  birth.leave();
  hero = await Hero.logIn(ACCOUNT);
  await hero.guest.order('setlv,30');
});
afterAll(() => close());

/**
 * A refusal arrives as a code other than 0 and becomes false here, so the tests can compare lists
 * of outcomes.
 */
const isTaken = async <N extends RequestId>(number: N, body: RequestBody<N>) =>
  (await hero.guest.ask(number, body)).code === 0;
const sleep = async (until: 'day' | 'end') => {
  await hero.guest.order(`feast,cycle,${until}`);
  await pass(11, hero.guest);
};
const letters = (about: string) => mailsIn(hero.role, 1).filter(({ title }) => title === about).length;

test('characters of an account share weekly goals, and each reward can be claimed once', async () => {
  const other = rolesOf(accounts.get(ACCOUNT)!).find((role) => role !== hero.role)!;
  const take = ({ id: strValue }: { id: string }, intValue = 1) => isTaken(MsgId.C2S_651, { intValue, strValue });
  const look = async () => (await hero.guest.ask(MsgId.C2S_652)).body as Answers[652];

  const [hunt, longHunt] = [deeds[0]!, deeds.at(-1)!];
  // One kill short of the goal. The claim fails at 49, and the other character's kill makes it 50
  // for the account.
  for (let i = 0; i < 49; i++) characterEvents.performsAction.tell(hero.role, 'killed M100001');
  expect(await take(hunt)).toBe(false);
  characterEvents.performsAction.tell(other, 'killed M100001');
  expect([await take(hunt), await take(hunt)]).toEqual([true, false]);

  const [free, bait] = [supplies[0]!, supplies[1]!];
  // The free supply can be had once a day: the second try fails, and so does a negative count.
  // After the next day begins, it can be taken again.
  expect([await take(free), await take(free), await take(free, -1)]).toEqual([true, false, false]);
  // Refused: too many at once, and a purchase without a token.
  expect([await take(bait, 4), await take(mentorGoods[0]!)]).toEqual([false, false]);
  const { game } = await look();
  await sleep('day');
  expect(await take(free)).toBe(true);

  // Together with the 50 kills before, the account has 500. The long hunt is left unclaimed so
  // that its reward must come by letter.
  for (let i = 0; i < 450; i++) characterEvents.performsAction.tell(hero.role, 'killed M100001');
  await sleep('end');
  expect(letters('Veteran & Collections')).toBe(1);
  const next = await look();
  expect(next.game).not.toBe(game);
  expect(next.tasks.find(({ id }) => id === longHunt.id)).toMatchObject({ status: 1, list: [{ it2: 0 }] });
});

test('rune summons bring the rewards of the chosen class once, and purchases for dust respect all limits', async () => {
  // Twenty tickets pay for the two summons of ten in this test.
  await hero.guest.order(`give,${goods.runeTicket},20`);
  const summon = () => isTaken(MsgId.C2S_982, { intValue: 10, intValue2: PayWay.ticket, strValue: '' });
  const rowsOf = (vocation: number) => runeTasks.filter((row) => row.vocation === vocation).map(({ id }) => id);
  const claim = (str: string) => isTaken(MsgId.C2S_993, { str });
  await summon();
  const [first, second, third] = rowsOf(hero.role.vocation) as [string, string, string];
  // Ten summons reach the second number but not the third. The first is left unclaimed for the
  // check after the change of class, and a row of class 4 is refused until that class is chosen.
  expect([await claim(second), await claim(second), await claim(third), await claim(rowsOf(4)[0]!)]).toEqual([
    true,
    false,
    false,
    false,
  ]);

  // Switches to class 4. The old class's first row is now refused, class 4's second row is closed
  // because that number was already claimed, and its first row can still be taken.
  await isTaken(MsgId.C2S_982, { intValue: 0, intValue2: 0, strValue: '4' });
  expect([await claim(first), await claim(rowsOf(4)[1]!), await claim(rowsOf(4)[0]!)]).toEqual([false, false, true]);

  await hero.guest.order(`give,${RUNE_DUST},2000`);
  const star = runeGoods.find(({ vocation, lifeMaxCount, WeekLimitMaxCount }) => {
    return vocation === 4 && lifeMaxCount === 3 && WeekLimitMaxCount === 1;
  })!;
  const buy = (value: number) => isTaken(MsgId.C2S_995, { key: star.id, value });
  // Two at once exceed the weekly limit of 1. The refused purchase uses up nothing, as the single
  // one after it succeeds.
  expect([await buy(2), await buy(1), await buy(1)]).toEqual([false, true, false]);

  // Brings the count to 20, which reaches the third number and turns the red dot on.
  await summon();
  const isCalled = () => hero.guest.all(MsgId.S2C_996).at(-1)?.it;
  expect(isCalled()).toBe(1);
  await sleep('end');
  // Reward that the player has reached with the last ten summons.
  expect([letters('Rune Welfare'), isCalled()]).toEqual([1, 0]);
});
