/*
 * Checks the box and belt hunts in two ways. The first two tests call the draw code directly and
 * compare many random results with the chances in the tables. The other two send requests as a
 * hero in an opened world and follow tickets, boxes, rewards and mail. Those two share the hero
 * and the clock, so the clock must only move forward from one to the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { tabOf } from '../../../../../src/commerce/events/feast.ts';
import { aprilFools } from '../../../../../src/commerce/events/feasts/april-fools.ts';
import { labourDay } from '../../../../../src/commerce/events/feasts/labour-day.ts';
import {
  type GradeRow,
  type JackpotRow,
  type RoundRow,
  TreasureType,
} from '../../../../../src/commerce/events/hunts/tables.ts';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../../../../src/net/message-proto.ts';
import { aprilFoolsPlan } from '../../../../tables/feasts/april-fools.ts';
import { multipliers } from '../../../../tables/feasts/hunts.ts';
import { labourDayPlan } from '../../../../tables/feasts/labour-day.ts';
import { beginOf, endOf } from '../../../../tables/feasts/plan.ts';
import { isSingle } from '../../../../tables/feasts/things.ts';
import { tables } from '../../../../tables/tables.ts';
import { bagsOf } from '../../../items/bags.ts';
import { Hero } from '../../../quests/testing/hero.ts';
import { mailsIn } from '../../../social/mail.ts';
import { clock, openWorld, pass } from '../../../world/testing/guest.ts';
import { drawBoxes, VaultProgress } from './draws.ts';

/**
 * With this many draws, a chance of 10 percent may be off by 5 * sqrt(10 * 90 / 100,000), about
 * 0.47 percentage points.
 */
const DRAWS = 100_000;
/** Deviation in percent that a result can have by chance: five standard deviations. */
const allowedDeviation = (chance: number, draws = DRAWS) => 5 * Math.sqrt((chance * (100 - chance)) / draws);

/** Expects each row to be drawn as often as the row's chance says, within the possible deviation. */
function expectRates<Row extends { chance: number }>(rows: readonly Row[], drawn: readonly Row[]): void {
  // Rows are counted by object identity, so `drawn` must hold the very objects of `rows`, not
  // copies.
  const counts = new Map<Row, number>();
  for (const row of drawn) counts.set(row, (counts.get(row) ?? 0) + 1);
  // The rates below are percentages of all draws, so they match the chances only if these add up
  // to 100.
  expect(rows.reduce((sum, { chance }) => sum + chance, 0)).toBeCloseTo(100);
  const off = rows.filter((row) => {
    const rate = (100 * (counts.get(row) ?? 0)) / drawn.length;
    return Math.abs(rate - row.chance) > allowedDeviation(row.chance, drawn.length);
  });
  // Comparing with an empty list makes a failure show the rows that are off.
  expect(off).toEqual([]);
}

const boxes = tabOf(aprilFools, 'boxes')!;
const belt = tabOf(labourDay, 'belt')!;

test('boxes contain prizes with the chances in their list', () => {
  const grades = tables.get(boxes.grades) as readonly GradeRow[];
  // Single draws only: ten at once raise the grade to at least 2, which would distort the rates.
  const hauls = Array.from({ length: DRAWS }, () => drawBoxes(grades, 1));
  expectRates(
    grades,
    hauls.map(({ grade }) => grades[grade - 1]!),
  );
  expectRates(
    multipliers,
    hauls.map((haul) => multipliers.find(({ times }) => times === haul.times)!),
  );
  for (const { grade, times, items } of hauls.slice(0, 1000)) {
    // The multiplier applies to the number of ordinary items: 2 pieces with `times` 3 become 6. A
    // single item stays at 1.
    const known = grades[grade - 1]!.awards.map(([tempId, count]) => {
      return { tempId, count: isSingle(tempId) ? 1 : Number(count) * times };
    });
    expect(known).toContainEqual(items[0]);
  }
  const tenfold = Array.from({ length: 1000 }, () => drawBoxes(grades, 10));
  expect(tenfold.filter(({ grade, items }) => grade < 2 || items.length !== 10)).toEqual([]);
  // A single item leaves the pool once drawn, so it may not occur twice among ten boxes.
  const looks = tenfold.map(({ items }) => items.map(({ tempId }) => tempId).filter(isSingle));
  expect(looks.filter((ids) => new Set(ids).size < ids.length)).toEqual([]);
});

test('draws give prizes with the chances in their lists, and a full bar opens the premium vault', () => {
  const prizes = tables.get(belt.prizes) as readonly JackpotRow[];
  const game = new VaultProgress(tables.get(belt.rounds) as readonly RoundRow[], prizes);
  const drawn = Array.from({ length: DRAWS }, () => game.draw());
  for (const vault of Object.values(TreasureType)) {
    const isThere = ({ treasureType }: JackpotRow) => treasureType === vault;
    // The chances of each vault add up to 100 on their own, so each is measured only against its
    // own draws.
    expectRates(prizes.filter(isThere), drawn.filter(isThere));
  }
  const opened = drawn.flatMap(({ treasureType }, i) => (treasureType === TreasureType.PREMIUM ? [i + 1] : []));
  // The gaps are 8, 10, 12, 15 and then 20 again and again, because the last round repeats.
  expect(opened.slice(0, 7)).toEqual([8, 18, 30, 45, 65, 85, 105]);
});

/** Answer to a request. Some answers have no body, only a code. */
type Told<N extends RequestId> = AnswerBody<N> extends undefined ? object : AnswerBody<N>;

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmhunts', 1);
  await hero.guest.order('setlv,20');
});
afterAll(() => close());

/**
 * Merges the success flag with the answer's fields, so a test can read both from one object.
 * Refusals show up as `isDone: false` and don't throw.
 */
async function ask<N extends RequestId>(id: N, body: RequestBody<N>) {
  const { code, body: answer } = await hero.guest.ask(id, body);
  return { isDone: code === 0, ...(answer as Told<N>) };
}
const held = (id: string) => bagsOf(hero.role).count(id);

test('boxes stay closed until they are opened, and their contents are sent by mail at the end of the event', async () => {
  const { ticket } = aprilFools;
  clock.now = beginOf(aprilFoolsPlan) + 1000;
  await pass(1, hero.guest);
  const draw = (it1: number, it2: number) => ask(MsgId.C2S_912, { it1, it2 });
  // Refused, as the hero has no ticket yet.
  expect((await draw(1, 0)).isDone).toBe(false);
  // Twelve tickets cover the three paid draws below: 1, 10 and 1.
  await hero.guest.order(`give,${ticket},12`);

  const shut = await draw(1, 0);
  expect([shut.items, shut.xunBaoState, held(ticket)]).toEqual([[], 1, 11]);
  // The boxes from the first draw are still shut, so the second is refused before it takes a
  // ticket.
  expect([(await draw(1, 1)).isDone, held(ticket)]).toEqual([false, 11]);
  const { baoXiangCount, baoXiangQuality } = await ask(MsgId.C2S_914, {});
  expect([baoXiangCount, baoXiangQuality]).toEqual([1, shut.baoXiangQuality]);
  expect((await ask(MsgId.C2S_913, { it: 0 })).items).toHaveLength(1);
  expect((await ask(MsgId.C2S_913, { it: 0 })).isDone).toBe(false);

  const open = await draw(10, 1);
  // The total is 1 + 10 = 11, as draws count whether or not the boxes are opened at once.
  expect([open.items.length, open.xunBaoState, open.xunBaoSumCount]).toEqual([10, 0, 11]);
  const claim = async () => (await ask(MsgId.C2S_910, { str: '1' })).isDone;
  expect([await claim(), await claim()]).toEqual([true, false]);

  // Left shut on purpose, so that the end of the event finds boxes to send.
  const { baoXiangQuality: last } = await draw(1, 0);
  clock.now = endOf(aprilFoolsPlan) + 1000;
  // After the end the boxes can't be opened by request any more; their contents must come by mail.
  expect((await ask(MsgId.C2S_913, { it: 0 })).isDone).toBe(false);
  const grades = tables.get(boxes.grades) as readonly GradeRow[];
  const posted = mailsIn(hero.role, 1).flatMap(({ items = [] }) => items.map(({ tempId }) => tempId));
  // The shut boxes never told their items, so the mail is compared with all awards of their grade.
  expect(grades[last - 1]!.awards.some(([tempId]) => posted.includes(tempId))).toBe(true);
  expect((await ask(MsgId.C2S_909, {})).xunBaoState).toBe(0);
});

test('a draw takes tickets and gives prizes in one step, and rewards for the number of draws can be claimed once', async () => {
  const { ticket } = labourDay;
  // The earlier test may have moved the clock past this event's beginning, and `Math.max` keeps it
  // from going back.
  clock.now = Math.max(clock.now, beginOf(labourDayPlan) + 1000);
  await pass(1, hero.guest);
  const draw = (it: number) => ask(MsgId.C2S_927, { it });
  await hero.guest.order(`give,${ticket},10`);
  // 3 is not an allowed number of draws, and -1 asks for a reward that no draw has earned yet.
  expect([(await draw(3)).isDone, (await draw(-1)).isDone]).toEqual([false, false]);
  const { items, tanBaoLunCi, tanBaoCount, xunBaoSumCount } = await draw(10);
  // The eighth draw fills the first round and sets the count to 0, so draws 9 and 10 leave round 2
  // at a count of 2.
  expect([items.length, tanBaoLunCi, tanBaoCount, xunBaoSumCount]).toEqual([10, 2, 2, 10]);
  // Removes the tickets that were won, so that the next draw can't be paid.
  bagsOf(hero.role).change((draft) => draft.take(ticket, held(ticket)));
  // In turn: a draw without tickets, the first reward, the same reward again, and a second reward
  // that ten draws don't reach.
  expect([(await draw(1)).isDone, (await draw(-1)).isDone, (await draw(-1)).isDone, (await draw(-2)).isDone]).toEqual([
    false,
    true,
    false,
    false,
  ]);
});
