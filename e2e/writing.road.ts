/*
 * Plays one scenario on the Dialogs page: a typed note must survive a confirming key and a change
 * of tab, and is lost only after the question that going back raises has been confirmed.
 */
import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

road('a player writes, and the phone’s back key closes what lies on top', async (game) => {
  await game.open('/gallery?page=Dialogs');
  await game.tap('Open its notes');
  await game.tap('note');
  await game.type('2 < 3 & <b>bold</b>');
  // In some browsers an input method has already finished its word when the key that confirms it is reported.
  await game.page.evaluate(() =>
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 })),
  );
  // Key code 229 marks a key that an input method handles, so this Enter must leave the focus in
  // the field.
  assert(await game.page.evaluate(() => document.activeElement instanceof HTMLInputElement));
  await game.tap('Things');
  await game.gone('2 < 3');
  await game.tap('Notes');
  await game.see('2 < 3 & <b>bold</b>');

  await game.page.goBack();
  await game.see('Forget your notes?');
  await game.page.keyboard.press('Escape');
  await game.gone('Forget your notes?');
  await game.see('2 < 3');
  await game.page.goBack();
  await game.tap('Confirm');
  await game.gone('2 < 3');
  assert.deepEqual((await game.state()).dialogs, []);
  await game.see('Dialogs by name');
});
