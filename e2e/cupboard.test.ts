import { expect, test } from 'vitest';
import { solve } from '../sandbox/game/commerce/events/cupboard/solver.ts';
import { type Move, moved } from '../src/commerce/events/cupboard/rules.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

async function tidy(player: Player, moves: readonly Move[]): Promise<void> {
  for (const move of moves) await tapAll(player, ...move.map((shelf) => `shelf${shelf}`));
}

test('a cupboard waits for whoever is cut off, its clock runs on, and it is paid for once', async () => {
  const ann = await play('account=patron&open');
  ann.order('feast,cycle,end');
  await pass(15);
  ann.open('XunHuanDlg');
  await tapAll(ann, 'Tidy Master', 'btnStart');
  const { board, shelves } = await ann.until(({ cupboard }) => (cupboard.board ? cupboard : null));
  const moves = solve(shelves!)!;
  ann.order('delay,150,100');
  ann.order('kick');
  await tidy(ann, moves.slice(0, 3));
  await pass(5);
  expect(ann.state().cupboard).toMatchObject({ board, shelves: moves.slice(0, 3).reduce(moved, shelves!) });
  const before = ann.state().cupboard.passed!;
  ann.close();
  await pass(3);

  const again = await play('account=patron&open');
  await again.until(({ cupboard }) => cupboard.board === board);
  again.open('XunHuanDlg');
  await tidy(again, moves.slice(0, 1));
  await tapAll(again, 'btn_reset');
  expect(again.state().cupboard).toMatchObject({ board, shelves });
  await tapAll(again, 'toggleKS');
  // Like things go together now.
  await tidy(again, moves.filter((move, i) => move !== moves[i - 1]).slice(0, -1));
  again.order('delay,150,100');
  await tidy(again, moves.slice(-1));
  again.order('kick');
  await again.see('Congratulations');
  await again.tap('Confirm');
  const { best, free, passed } = again.state().cupboard;
  expect([free, passed]).toEqual([0, undefined]);
  expect(best).toBeGreaterThanOrEqual(before + 3000);
  await again.see('Start');
});
