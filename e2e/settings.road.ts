import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const TUNE = '/sound/music';

async function openSettings(game: Game): Promise<void> {
  await game.tap('btn_go');
  await game.tap('mainui_setting');
  await game.see('Basic Settings');
}

async function enterServer(game: Game): Promise<void> {
  await game.tap('btnEnter');
  await openSettings(game);
}

road('music that is off stays off, and each way out of the game leads back into it', async (game) => {
  const tunes: string[] = [];
  game.page.on('request', (request) => request.url().includes(TUNE) && tunes.push(request.url()));

  await game.open('/?account=orla');
  await game.tap('noticeBtnOk');
  await enterServer(game);
  // On a busy machine it may have asked twice.
  const played = tunes.length;
  assert.ok(played);
  await game.tap('bgMusic');
  await game.tap('btnRename');
  await game.tap('inputName');
  await game.type('Olive');
  await game.tap('ChangeNameDlg/btnOk');
  await game.gone('Re-name');
  await game.see('Olive');

  await game.open('/?account=orla');
  await enterServer(game);
  await game.tap('btnChangeRole');
  await game.see('Olive');
  await openSettings(game);
  await game.tap('btnServer');
  await enterServer(game);
  assert.equal(tunes.length, played);
  await Promise.all([game.page.waitForRequest((request) => request.url().includes(TUNE)), game.tap('bgMusic')]);
});
