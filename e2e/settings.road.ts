import assert from 'node:assert/strict';
import type { Request } from 'playwright-core';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const isTune = (request: Request): boolean => request.url().includes('/sound/music');

async function openSettings(game: Game): Promise<void> {
  await game.tap('btn_go');
  await game.tap('mainui_setting');
  await game.see('Basic Settings');
}

async function enterServer(game: Game): Promise<void> {
  await game.tap('btnEnter');
  await openSettings(game);
}

road(
  'music that is switched off stays off, and the player can log in again after each kind of logout',
  async (game) => {
    await game.open('/?account=orla');
    await game.tap('noticeBtnOk');
    await Promise.all([game.page.waitForRequest(isTune), enterServer(game)]);
    await game.tap('bgMusic');
    await game.tap('btnRename');
    await game.tap('inputName');
    await game.type('Olive');
    await game.tap('ChangeNameDlg/btnOk');
    await game.gone('Re-name');
    await game.see('Olive');

    const tunes: string[] = [];
    game.page.on('request', (request) => isTune(request) && tunes.push(request.url()));
    await game.open('/?account=orla');
    await enterServer(game);
    await game.tap('btnChangeRole');
    await game.see('Olive');
    await openSettings(game);
    await game.tap('btnServer');
    await enterServer(game);
    assert.deepEqual(tunes, []);
    await Promise.all([game.page.waitForRequest(isTune), game.tap('bgMusic')]);
  },
);
