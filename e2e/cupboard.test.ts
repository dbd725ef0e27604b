/*
 * Plays the cupboard game with the moves that the sandbox's own solver finds, and disturbs it by
 * lost connections and a change of client. Each test opens the cupboard through `openCupboard`,
 * which returns the board, the shelves and a full solution. What the client shows later is
 * compared with these, or with what the rules make of them.
 */
import { expect, test } from 'vitest';
import { solve } from '../sandbox/game/commerce/events/cupboard/solver.ts';
import { Game } from '../sandbox/game/commerce/events/cycle/cycle.ts';
import { constantOf } from '../sandbox/tables/cycle.ts';
import { goods } from '../sandbox/tables/items.ts';
import { applyMove, type Move } from '../src/commerce/events/cupboard/rules.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

async function tidy(player: Player, moves: readonly Move[]): Promise<void> {
  // A move is a list of shelves, tapped in their order: `[2, 5]` taps "shelf2" and then "shelf5".
  for (const move of moves) await tapAll(player, ...move.map((shelf) => `shelf${shelf}`));
}

/** Opens the player's cupboard, in a week in which the tavern plays the cupboard game. */
async function openCupboard(account: string) {
  const player = await play(`account=${account}&open`);
  const game = await player.until(({ cycle }) => cycle.game);
  // The running game is ended only if it is another one. The taps below rely on the tidying game
  // coming next.
  if (game !== Game.TIDYING) {
    player.order('feast,cycle,end');
    await pass(15);
  }
  player.open('XunHuanDlg');
  await tapAll(player, 'Tidy Master', 'btnStart');
  const { board, shelves = [] } = await player.until(({ cupboard }) => (cupboard.board ? cupboard : null));
  return { player, board, shelves, moves: solve(shelves)! };
}

test('a lost connection leaves a half tidied cupboard as it is, and "Reset" puts everything back', async () => {
  const { player, board, shelves, moves } = await openCupboard('patron');
  const some = moves.slice(0, 3);
  player.order('delay,150,100');
  player.order('kick');
  await tidy(player, some);
  await pass(5);
  // The expected shelves come from applying the same three moves to the starting position, so a
  // move that was lost or made twice would show.
  expect(player.state().cupboard).toMatchObject({ board, shelves: some.reduce(applyMove, shelves) });
  await player.tap('btn_reset');
  expect(player.state().cupboard).toMatchObject({ board, shelves });
});

test('the same cupboard waits on another phone, and its clock has run on meanwhile', async () => {
  const { player, board, shelves } = await openCupboard('champion');
  const before = player.state().cupboard.passed!;
  player.close();
  await pass(60);
  const again = await play('account=champion&open');
  const cupboard = await again.until(({ cupboard }) => (cupboard.board ? cupboard : null));
  expect(cupboard).toMatchObject({ board, shelves });
  // The minute passes while no client is open, so the clock can't depend on one.
  expect(cupboard.passed).toBeGreaterThanOrEqual(before + 60_000);
});

test('a tidied cupboard is rewarded once, also when the connection is lost at that moment', async () => {
  const { player, moves } = await openCupboard('rival');
  const { bMoney: before } = player.state().purse;
  await player.tap('toggleKS');
  // With this switch equal things move together, so repeated moves are left out.
  await tidy(player, moves.filter((move, i) => move !== moves[i - 1]).slice(0, -1));
  player.order('delay,150,100');
  // The last move, which wins the game, is kept for the delayed line. For moves A, B, B the line
  // above plays only A, and this one plays B.
  await tidy(player, moves.slice(-1));
  player.order('kick');
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.see('Start');
  const { free, passed } = player.state().cupboard;
  expect([free, passed]).toEqual([0, undefined]);
  const reward = Object.fromEntries(constantOf('guinaReward'));
  // The purse must grow by exactly one reward; a second payment would fail here.
  expect(player.state().purse.bMoney - before).toBe(Number(reward[goods.boundGold]));
});
