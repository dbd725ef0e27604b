/*
 * Takes a new hero through one round of daily tasks: deeds finish all six, claims fill the bars
 * and open the chests, and moving the server time ends the day and then the week. The steps build
 * on each other, as the expected points add up.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { quests } from '../../tables/quests.ts';
import { characterEvents } from '../characters/events.ts';
import { setSvrTime } from '../server/clock.ts';
import { openWorld, pass } from '../world/testing/guest.ts';
import { Hero } from './testing/hero.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const { C2S_422, C2S_424, C2S_425, S2C_423, S2C_424 } = MsgId;
const { TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const NOT_DONE = 10144;
const idOf = (place: number) => `TD10000${place}`;

test('daily tasks fill the bars, are rewarded once, and begin anew at midnight', async () => {
  const hero = await Hero.create('gmday', 1);
  const { guest, role } = hero;
  const look = async () => (await guest.ask(C2S_424)).body as Answers[424];
  const claim = async (str: string) => (await guest.ask(C2S_422, { str })).code;

  // Leaves the first task one kill short. The 30th kill is a different monster, which counts as
  // well.
  for (let i = 0; i < 29; i++) characterEvents.performsAction.tell(role, 'killed M100001');
  expect(await claim(idOf(1))).toBe(NOT_DONE);
  characterEvents.performsAction.tell(role, 'killed M100002');
  for (const plant of ['1', '2', '1', '3', '1']) characterEvents.performsAction.tell(role, `gathered Cj10000${plant}`);
  const watch = quests.find(({ name }) => name === 'Night Watch')!;
  await guest.order('setlv,4');
  await pass(0.4, guest);
  await hero.take(watch);
  await guest.order('quest,done');
  await hero.handIn(watch);
  // The last quest has already counted the talk with Captain Hale, so another talk with him changes nothing.
  for (const npc of ['N1001002', 'N1001001']) await hero.goToNpc(npc);
  expect((await look()).tasks[4]).toMatchObject({ list: [{ it2: 2 }] });
  await hero.goToNpc('N1001003');
  // Ordinary quests such as the Night Watch use the same message, so only ids of daily tasks are
  // kept.
  const done = guest.all(S2C_423).filter(({ id, status }) => id.startsWith('TD') && status === TASK_STATE_COMPLETE);
  // Each task must be reported as complete exactly once, in whatever order.
  expect(done.map(({ id }) => id).sort()).toEqual([1, 2, 3, 4, 5, 6].map(idOf));

  expect([await claim(idOf(1)), await claim(idOf(1))]).toEqual([0, NOT_DONE]);
  expect(guest.all(S2C_424).at(-1)).toMatchObject({ day: 20, week: 20 });
  expect((await guest.ask(C2S_425, { it: 2 })).code).toBe(NOT_DONE);
  // With 0, the other five tasks are claimed first. Their 80 points raise both bars from 20 to
  // 100, which fills all five chests in the same request.
  expect(await guest.ask(C2S_425, { it: 0 })).toMatchObject({ code: 0, body: { strs: ['1', '2', '3', '4', '5'] } });
  expect((await guest.ask(C2S_425, { it: 0 })).code).toBe(NOT_DONE);
  const evening = await look();
  expect(evening).toMatchObject({ day: 100, week: 100, claimed: [1, 2, 3, 4, 5] });
  expect(evening.tasks.map(({ status }) => status)).toEqual(Array(6).fill(TASK_STATE_PASSED));

  const today = Date.now();
  setSvrTime(evening.dayEnd);
  await pass(0.2, guest);
  const morning = guest.all(S2C_424).at(-1)!;
  // On the last day of a week both ends coincide, so the points of the week are gone as well.
  const isSunday = evening.dayEnd === evening.weekEnd;
  expect(morning).toMatchObject({ day: 0, week: isSunday ? 0 : 100, claimed: [] });
  expect(morning.tasks.map(({ list }) => list[0]!.it2)).toEqual(Array(6).fill(0));
  setSvrTime(evening.weekEnd);
  await pass(0.2, guest);
  expect(guest.all(S2C_424).at(-1)).toMatchObject({ week: 0 });
  // Restores the time that was noted before the jumps.
  setSvrTime(today);
  guest.leave();
});
