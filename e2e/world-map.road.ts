import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

interface State {
  map: { id: string; isUnderWay: boolean };
  /** Not there before he is in the world. */
  player?: { cell: { x: number; y: number } };
  dialogs: string[];
}

const stateOf = async (game: Game) => (await game.state()) as unknown as State;

async function until(game: Game, isSo: (state: State) => boolean): Promise<void> {
  const end = Date.now() + 40_000;
  while (!isSo(await stateOf(game))) {
    if (Date.now() > end) {
      const { map, player, dialogs } = await stateOf(game);
      throw new Error(`It stays like this: ${JSON.stringify({ map, player, dialogs })}`);
    }
    await game.page.waitForTimeout(20);
  }
}

const standsOn =
  (mapId: string, x: number, y: number) =>
  ({ map, player }: State) =>
    map.id === mapId && !map.isUnderWay && player?.cell.x === x && player.cell.y === y;

const ENTRY = standsOn('m1001', 18, 17);

road('who is stuck gets free, and who finds the harbour on the world map sails there', async (game) => {
  await game.open('/?account=bram');
  for (const button of ['noticeBtnOk', 'btnEnter', 'btn_go']) await game.tap(button);
  await until(game, ENTRY);
  await game.drag('Rock', { x: 0, y: 60 }, () => until(game, (state) => !ENTRY(state)));
  for (const button of ['Settings', 'btnKasi', 'btnSolve']) await game.tap(button);
  await until(game, ENTRY);
  await game.tap('btnClose');

  // To the gate that leads to the harbour.
  for (const field of ['btnGm', 'zr/txtInput']) await game.tap(field);
  await game.type('map,m1001,31,33');
  for (const button of ['zr/btnUse', 'btnClose']) await game.tap(button);
  await until(game, standsOn('m1001', 31, 33));
  for (const button of ['openMap', 'btn_worldMap']) await game.tap(button);
  for (const words of ['Saltquay', 'Go']) await game.tap(words);
  await until(game, ({ dialogs }) => dialogs.includes('TransferSceneDlg'));
  await until(game, ({ dialogs }) => !dialogs.includes('TransferSceneDlg'));
  const { map, dialogs } = await stateOf(game);
  assert.deepEqual([map.id, map.isUnderWay, dialogs], ['m1004', false, ['MainUI']]);
});
