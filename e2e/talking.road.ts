import assert from 'node:assert/strict';
import { openSmallGame } from './driver/browser.ts';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const PRIVATE = 4;
/** It has attributes of its own. */
const BLADE = 'E2203001';

async function enter(game: Game, account: string): Promise<Game> {
  await game.open(`/?account=${account}&open`);
  await game.until(({ player }) => player);
  await game.page.evaluate(() => window.game!.open('ChatDlg'));
  return game;
}

/** Another player, with a phone of his own. */
async function join(game: Game, account: string): Promise<Game> {
  const { origin } = new URL((await game.page.request.get('/')).url());
  return enter(await openSmallGame(game.page.context().browser()!, origin), account);
}

/** As soon as the line before allows it. */
async function send(game: Game, button = 'btnSend'): Promise<void> {
  await game.gone('Send (');
  await game.tap(button);
  await game.see('Send (');
}

async function say(game: Game, words: string): Promise<void> {
  await game.tap('inputMsg');
  await game.type(words);
  await send(game);
}

/** What the tip of the piece in the newest line tells about it. */
async function study(game: Game): Promise<string[]> {
  await game.tap('item');
  await game.see('Additional');
  const texts = await game.texts();
  return texts.slice(texts.lastIndexOf('Base'));
}

road('players talk: aloud, in whispers, and about what they have found', async (ava) => {
  const [, bram, third] = await Promise.all([enter(ava, 'ava'), join(ava, 'bram'), join(ava, 'gm-listens')]);
  await ava.page.evaluate((id) => window.game!.order(`give,${id},1`), BLADE);
  await say(ava, 'Does anybody have bread?');

  await bram.tap('head Ava');
  await bram.tap('PlayerMenuTips/PM');
  await say(bram, 'I have a crumb.');

  // On the tab, and on the line of the main screen behind it.
  const seals = async () => [await ava.find('PM/redPoint'), await ava.find('btn_chat/redPoint')];
  await ava.until(async () => (await seals()).every(Boolean));
  await ava.tap('PM');
  await ava.see('I have a crumb.');
  await ava.until(async () => !(await seals()).some(Boolean));

  await ava.tap('whisper Bram');
  await ava.tap('btnEnjoy');
  await ava.tap('img_biaoqing04');
  await send(ava);
  await ava.tap('Items');
  await send(ava, `item_${BLADE}`);
  await ava.tap('btnPos');
  await send(ava);
  await bram.see('I am moving to');
  assert.deepEqual(await study(bram), await study(ava));

  await third.see('Does anybody have bread?');
  assert.deepEqual((await third.state()).chat[PRIVATE], []);
  for (const { errors } of [bram, third]) assert.deepEqual(errors, []);
});
