/*
 * Tries three servers in turn from the login page: one under maintenance, one that can't be
 * reached and one that works. Each failure must leave the page usable, because the next server is
 * picked from there.
 */
import { road } from './driver/road.ts';

road('a player chooses a server and enters it', async (game) => {
  const pick = async (server: string) => {
    await game.tap('lastServer');
    await game.tap('41-45 Server');
    await game.tap(server);
    // Waits for the list to close, so that the next tap reaches the button to enter.
    await game.gone('Select Server');
  };

  await game.open('/');
  await game.see('Welcome to Vellicorn');
  await game.tap('noticeBtnOk');
  await game.gone('Welcome to Vellicorn');

  await pick('44 · Tallowtree');
  await game.tap('btnEnter');
  await game.see('server is under maintenance');

  game.allow('/closed/43');
  await pick('43 · Saffron');
  await game.tap('btnEnter');
  await game.see('Failed to connect to the server');

  await pick('45 · Silverbrook');
  await game.tap('btnEnter');
  await game.gone('Enter Game');
});
