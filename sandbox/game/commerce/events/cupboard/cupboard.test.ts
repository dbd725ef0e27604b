/*
 * Tests dealing and solving directly, and then the whole game through the requests of a guest in
 * an opened world. The last two tests share this guest and the server time, so their order
 * matters. `state` asks for the board, which the tests solve and send back as moves.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  applyMove,
  canMove,
  isTidy,
  readShelves,
  writeMoves,
} from '../../../../../src/commerce/events/cupboard/rules.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { GLOVES } from '../../../../tables/cycle.ts';
import { bagsOf } from '../../../items/bags.ts';
import { setSvrTime } from '../../../server/clock.ts';
import { endOfDay, endOfWeek } from '../../../server/days.ts';
import { mailsIn } from '../../../social/mail.ts';
import { findCharacter } from '../../../social/simulated-players.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../../world/testing/guest.ts';
import { deal } from './deal.ts';
import { solve } from './solver.ts';

const [GIVE_UP, BEGIN, ASK] = [0, 1, 2];

let close: () => Promise<void>;
let ava: Guest;
/**
 * A function, as `ava` is only set in `beforeAll`.
 */
const role = () => findCharacter(ava.id)!;
const gloves = () => bagsOf(role()).count(GLOVES);
const ask = async (it: number) => (await ava.ask(MsgId.C2S_663, { it })).code;
const state = async () => {
  // `ASK` neither starts nor ends a game, so the handler only sends the state.
  await ask(ASK);
  // The message is sent after the answer.
  await pass(0, ava);
  const { intValue: free, intValue2: passed, intValue3: best, strValue: board } = ava.all(MsgId.S2C_661).at(-1)!;
  return { free, passed, best, board };
};
const send = async (moves: Parameters<typeof writeMoves>[0]) =>
  (await ava.ask(MsgId.C2S_664, { str: writeMoves(moves) })).code;

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  await pass(0.4, ava);
});
afterAll(async () => {
  setSvrTime(clock.now);
  await close();
});

test('every cupboard can be solved', () => {
  for (let i = 0; i < 1000; i++) {
    let shelves = deal();
    for (const move of solve(shelves)!) {
      // `applyMove` is only called after this check, so an impossible move of the solver fails
      // here.
      expect(canMove(shelves, move)).toBe(true);
      shelves = applyMove(shelves, move);
    }
    expect(isTidy(shelves)).toBe(true);
  }
});

test('a cupboard costs its price once, is timed by the server, and can be finished after the end of the week', async () => {
  expect(await ask(BEGIN)).not.toBe(0);
  // The two games take turns by week, so the refusal above turns into a week of tidying.
  setSvrTime(endOfWeek() + 1000);
  await ava.order(`give,${GLOVES},2`);
  expect(await state()).toMatchObject({ free: 1, passed: -1 });
  // The first start uses the free game, the second changes nothing while one runs, and giving up
  // costs nothing: both gloves are left.
  expect([await ask(BEGIN), await ask(BEGIN), await ask(GIVE_UP), gloves()]).toEqual([0, 0, 0, 2]);
  // The next start is paid with one glove, and repeating it doesn't take the other.
  expect([await ask(BEGIN), await ask(BEGIN), gloves()]).toEqual([0, 0, 1]);
  const { board, free } = await state();
  const moves = solve(readShelves(board))!;
  expect(free).toBe(0);
  // A move must take at least 100 ms, so 12 seconds are enough for up to 120 moves.
  await pass(12, ava);
  // Shelves that aren't tidy, and moves that aren't possible, are refused.
  expect([await send(moves.slice(0, -1)), await send([[0, 0], ...moves])]).not.toContain(0);
  setSvrTime(endOfWeek() + 1000);
  // The second attempt is refused, as finishing has removed the cupboard.
  expect([await send(moves), await send(moves)]).toEqual([0, expect.any(Number)]);
  const { best, passed } = await state();
  expect([passed, Math.round(best / 1000)]).toEqual([-1, 12]);
  expect(await ask(BEGIN)).not.toBe(0);
});

test('at midnight the best players get their rewards once, and a free try is back', async () => {
  await ava.order('tidy,9');
  await ava.order('tidy,30');
  const ranking = async () => (await ava.ask(MsgId.C2S_662)).body as Answers[662];
  const letters = () => mailsIn(role(), 1).filter(({ sender }) => sender === 'The Third Shelf').length;
  // The slower 30 seconds don't replace the 9 seconds, which count as 9000 ms.
  expect(await ranking()).toMatchObject({ diaoyuRank: 1, diaoyuSorce: 9000 });
  setSvrTime(endOfDay() + 1000);
  expect(await state()).toMatchObject({ free: 1, best: 0 });
  expect(await ranking()).toMatchObject({ diaoyuRank: 0 });
  expect(letters()).toBe(1);
});
