/*
 * Tests the prize ring in two ways: a bare `Ring` is drawn from many times to compare the results
 * with the table, and then a hero goes through payment, daily limit and grand prize by messages.
 * The second part moves the clock to the next day and then past the end of the event, so its steps
 * build on each other.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { goods } from '../../../../tables/items.ts';
import { cards } from '../../../../tables/returning-ring.ts';
import { bagsOf } from '../../../items/bags.ts';
import { Hero } from '../../../quests/testing/hero.ts';
import { endOfDay } from '../../../server/days.ts';
import { mailboxOf } from '../../../social/mail.ts';
import { clock, openWorld, pass } from '../../../world/testing/guest.ts';
import { homecomingOf } from './homecoming.ts';
import { Ring, ringOf } from './ring.ts';

const DRAWS = 100_000;
/**
 * Each draw adds 4 luck and 100 is full, so 25 draws fill it.
 */
const FULL = 25;

test('prize draws match the list of chances, and full luck never brings a common prize', () => {
  const ring = new Ring();
  // Grand prizes are left out. If a usual draw brought one, its count would become NaN, and the
  // comparison at the end would fail.
  const found = new Map(cards.filter(({ bigReward }) => !bigReward).map((card) => [card, 0]));
  for (let i = 0; i < DRAWS; i++) {
    const isLucky = ring.luck === 100;
    // Draws 0 to 24 fill the luck, and draw 25 uses it. That draw adds 4 again, so the next lucky
    // one is draw 50.
    expect(isLucky).toBe(i > 0 && i % FULL === 0);
    const card = ring.draw();
    if (isLucky) expect(card.rewardType).toBeGreaterThan(1);
    else found.set(card, found.get(card)! + 1);
  }
  expect(cards.reduce((sum, { chance }) => sum + chance, 0)).toBeCloseTo(100);
  // One draw in 25 is lucky and isn't counted, which leaves 96,000. A prize with a chance of 10
  // should come about 9,600 times, give or take 336.
  for (const [{ chance }, count] of found)
    expect(Math.abs((count / (DRAWS * (1 - 1 / FULL))) * 100 - chance)).toBeLessThan(0.35);
});

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmring', 1);
});
afterAll(() => close());

test('draws cost diamonds, are limited to fifty a day, and sixty bring the grand prize', async () => {
  const { guest, role } = hero;
  const draw = async (it: number) => (await guest.ask(MsgId.C2S_1339, { it })).code === 0;
  const stand = async () => (await guest.ask(MsgId.C2S_1343)).body;
  const held = () => role.netData.getNumber(Number(goods.boundDiamonds));
  const earn = (count: number) => bagsOf(role).change((draft) => draft.earn(role, goods.boundDiamonds, count));

  earn(30);
  // The diamonds are there, but no event is running yet.
  expect(await draw(0)).toBe(false);
  await guest.order('home,2');
  await guest.ask(MsgId.C2S_1345, { it: 2 });

  const before = held();
  const told = await hero.numbersDuring(() => draw(0));
  const inOrder: readonly number[] = [MsgId.S2C_44, MsgId.S2C_1339, MsgId.S2C_1343];
  expect(told.filter((number) => inOrder.includes(number))).toEqual(inOrder);
  expect([before - held(), await stand()]).toEqual([30, expect.objectContaining({ todayCountDraw: 1, curLuckly: 4 })]);
  // The grand prize isn't due after one draw, and 3 stands for no option.
  expect([await draw(2), await draw(3)]).toEqual([false, false]);

  const drawTen = async (times: number) => {
    const done: boolean[] = [];
    for (let i = 0; i < times; i++) done.push(await draw(1));
    return done.filter(Boolean).length;
  };
  // Enough for six times ten draws: four today and two tomorrow.
  earn(270 * 6);
  // One draw and four tens make 41. A fifth ten would make 51, above the limit of 50, and 41 draws
  // are too few for the grand prize.
  expect([await drawTen(5), await draw(2)]).toEqual([4, false]);
  clock.now = endOfDay() + 1000;
  expect(await drawTen(2)).toBe(2);
  expect(await stand()).toMatchObject({ todayCountDraw: 20, drawCount: 61, bigRecard: 1 });
  const home = homecomingOf(role)!;
  // Keeps the state before the claim, so that the same event can be tested once more with the
  // prize unclaimed. The spread copies the fields but not the getter `grand`, which couldn't be
  // assigned back.
  const ring = { ...ringOf(home) };
  expect([await draw(2), await draw(2)]).toEqual([true, false]);
  expect(await stand()).toMatchObject({ bigRecard: 2 });

  // A prize that the player forgets to claim is sent by mail.
  Object.assign(ringOf(home), ring);
  clock.now = home.end + 1000;
  await pass(3, guest);
  const letters = mailboxOf(role).letters.filter(({ title }) => title === 'Homecoming rewards');
  const [[prize] = []] = cards.find(({ bigReward }) => bigReward)!.reward01;
  const came = letters.flatMap(({ items }) => items).filter(({ tempId }) => tempId === prize);
  // The list must match in full, so the prize has to come exactly once.
  expect(came).toMatchObject([{ count: 1 }]);
});
