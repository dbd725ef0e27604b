/*
 * Goes through the login page with three servers: the first two must each explain why they can't
 * be entered, and the last one leads on to the start button. No page is loaded in between, so each
 * failure has to leave the server list usable.
 */
import { test } from 'vitest';
import { play } from './driver/play.ts';

test('a server that is closed or cannot be reached says so, and another one leads to a new character', async () => {
  const guest = await play('');
  const pick = async (server: string) => {
    for (const words of ['lastServer', '41-45 Server', server]) await guest.tap(words);
    await guest.gone('Select Server');
  };

  await guest.see('Welcome to Vellicorn');
  await guest.tap('noticeBtnOk');
  await guest.gone('Welcome to Vellicorn');

  await pick('44 · Tallowtree');
  await guest.tap('btnEnter');
  await guest.see('server is under maintenance');

  await pick('43 · Saffron');
  await guest.tap('btnEnter');
  await guest.see('Failed to connect to the server');

  await pick('45 · Silverbrook');
  await guest.tap('btnEnter');
  await guest.see('btnStart');
});
