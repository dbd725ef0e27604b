/*
 * Claims letters over a connection that is cut at once, first a single letter and then all the
 * others, and compares the number of things in the bags with the number at the start. Each claim
 * is touched twice, so an item that is given twice or lost changes the sum.
 */
import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';
import type { State } from './driver/state.ts';

/**
 * The function runs inside the page and can't see variables of the test, so the text is handed
 * over as an argument.
 */
const order = (game: Game, text: string) => game.page.evaluate((text) => window.game!.order(text), text);

/** How many things he has in his bags. */
const things = ({ items }: State): number =>
  [items[0], items[1]].flatMap((bag) => Object.values(bag ?? {})).reduce((sum, count) => sum + count, 0);

/** Touches it twice, and the line is cut before he hears what came of it. */
async function claimInHaste(game: Game, button: string): Promise<void> {
  // The long delay has to be set before the touches, so that the answer is still on its way when
  // the line is cut.
  await order(game, 'delay,6000,100');
  await game.tap(button);
  await game.tap(button);
  await order(game, 'kick');
}

road('what comes by mail comes once, on a bad line too', async (game) => {
  await game.open('/?account=gm-mail');
  for (const button of ['noticeBtnOk', 'btnEnter', 'tab0', 'btnStart', 'btn_go']) await game.tap(button);
  await game.until(({ mail }) => mail[0]?.full === 2);
  await order(game, 'mail,I0030001,7,0');
  await game.until(({ mail }) => mail[0]?.full === 3);
  const before = things(await game.state());
  await game.page.evaluate(() => window.game!.open('MailDlg'));

  await game.tap('Welcome to Fernhollow');
  await claimInHaste(game, 'MailComDlg/btnClaim');
  await game.until((state) => state.mail[0]?.full === 2 && things(state) === before + 3);
  await game.tap('MailComDlg/btnDelete');
  await game.until(({ mail }) => mail[0]?.count === 2);

  await claimInHaste(game, 'Claim All');
  // The first letter brought 3 things and the other two bring 10 together, which makes 13.
  // Deleting the letters afterwards must not change that.
  await game.until((state) => state.mail[0]?.full === 0 && things(state) === before + 13);
  await game.tap('Delete Read');
  await game.see('No letters yet');
  assert.equal(things(await game.state()), before + 13);
});
