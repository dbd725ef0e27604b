import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const setStatus = (game: Game, index: number, status: number) =>
  game.page.request.get(`/api/server-status?index=${index}&status=${status}`);

const pick = async (game: Game, server: string) => {
  await game.tap('lastServer');
  await game.tap('41-45 Server');
  await game.tap(server);
  await game.gone('Select Server');
};

road('a player chooses a server and enters it', async (game) => {
  await game.open('/');
  await game.see('Welcome to Vellicorn');
  await game.shot('notice');
  await game.tap('noticeBtnOk');
  await game.gone('Welcome to Vellicorn');
  await game.shot('server');
  await game.tap('lastServer');
  await game.see('45 · Silverbrook');
  await game.shot('servers');
  await game.tap('btnClose');

  await pick(game, '41 · Paperwing');
  await setStatus(game, 41, 0);
  // The client looks every few seconds.
  await game.page.waitForTimeout(4500);
  await game.tap('btnEnter');
  await game.see('server is under maintenance');
  await setStatus(game, 41, 2);

  game.allow('/closed/43');
  await pick(game, '43 · Saffron');
  await game.tap('btnEnter');
  await game.see('Failed to connect to the server');

  await pick(game, '45 · Silverbrook');
  await game.tap('btnEnter');
  await game.gone('Enter Game');
});

road('whoever is not let in can try again as somebody else', async (game) => {
  await game.open('/?account=frozen');
  await game.see('Account is frozen');
  await game.tap('btnOk');
  await game.tap('btnLogin');
  await game.see('Account is frozen');
  await game.tap('btnOk');
  await game.tap('btnAccount');
  await game.see('Enter Game');
});

road('other hosts ask for consent, each in its way', async (game) => {
  await game.open('/?host=huawei&failures=1');
  await game.see('Login failed error');
  await game.shot('huawei');
  await game.tap('btnLogin');
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.see('Please read and agree');

  await game.open('/?host=xiaomi');
  await game.tap('userxieyi');
  await game.see('Who we are');
  await game.shot('agreement');
  await game.tap('btnClose');
  await game.tap('btnYes');
  await game.see('Enter Game');

  await game.open('/?host=android');
  await game.tap('btnLogin');
  await game.see('Enter Game');
  await game.see('Fix');
});
