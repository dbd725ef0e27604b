import assert from 'node:assert/strict';
import { road } from './driver/road.ts';
import type { State } from './driver/state.ts';

const standsOn =
  (mapId: string, x: number, y: number) =>
  ({ map, player }: State) =>
    map.id === mapId && !map.isUnderWay && player.cell.x === x && player.cell.y === y;

const ENTRY = standsOn('m1001', 18, 17);

road('who is stuck gets free, and who finds the harbour on the world map sails there', async (game) => {
  await game.open('/?account=sailor');
  for (const button of ['noticeBtnOk', 'btnEnter', 'btn_go']) await game.tap(button);
  await game.until(ENTRY);
  await game.drag('Rock', { x: 0, y: 60 }, () => game.until((state) => !ENTRY(state)));
  for (const button of ['Settings', 'btnKasi', 'btnSolve']) await game.tap(button);
  await game.until(ENTRY);
  await game.tap('btnClose');

  // To the gate that leads to the harbour.
  for (const field of ['btnGm', 'zr/txtInput']) await game.tap(field);
  await game.type('map,m1001,31,33');
  for (const button of ['zr/btnUse', 'btnClose']) await game.tap(button);
  await game.until(standsOn('m1001', 31, 33));
  for (const button of ['openMap', 'btn_worldMap']) await game.tap(button);
  for (const words of ['Saltquay', 'Go']) await game.tap(words);
  await game.until(({ dialogs }) => dialogs.includes('TransferSceneDlg'));
  await game.until(({ dialogs }) => !dialogs.includes('TransferSceneDlg'));
  const { map, dialogs } = await game.state();
  assert.deepEqual([map.id, map.isUnderWay, dialogs], ['m1004', false, ['MainUI']]);
});
