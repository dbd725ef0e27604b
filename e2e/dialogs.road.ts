/*
 * Drives three gallery pages about dialogs: opening and going back, red dots, and the GM dialog.
 * What a player sees is checked by texts, and which dialogs are open by the list of names in the
 * game's state.
 */
import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

/**
 * The function runs in the page and can't see variables of the test, so the path of the dot is
 * passed as an argument.
 */
const lit = (game: Game, dot: string) => game.page.waitForFunction((dot) => window.game!.find(dot), dot);

road('dialogs open by name, keep what was done in them, and go back step by step', async (game) => {
  const dialogs = async () => (await game.state()).dialogs;
  await game.open('/gallery?page=Dialogs');
  await game.tap('Open the bag');
  await game.see('Opened 1 times');
  await game.tap('Open it again');
  await game.see('Opened 2 times');
  // Opening the bag twice counts two openings but leaves one dialog.
  assert.deepEqual(await dialogs(), ['BagDlg']);

  await game.tap('Friends');
  await game.drag('3. Sable', { x: 0, y: -400 });
  await game.gone('1. Tamsin');
  await game.tap('Notes');
  await game.tap('note');
  await game.type('Bring potions');
  await game.tap('Friends');
  // The first row is still out of sight, so the list has kept its scroll position while the other
  // tab was shown.
  await game.gone('1. Tamsin');
  await game.tap('Notes');
  await game.see('Bring potions');

  // The phone's back key, then Escape: each is a tap on the close button of what lies on top.
  await game.page.goBack();
  await game.see('Forget your notes?');
  await game.shot('question over a dialog');
  // Closing the question counts as a no: the dialog and the note stay. Only "Confirm" after the
  // second step back closes them.
  await game.page.keyboard.press('Escape');
  await game.gone('Forget your notes?');
  await game.see('Bring potions');
  await game.page.goBack();
  await game.tap('Confirm');
  await game.gone('Bring potions');
  await game.page.keyboard.press('Escape');
  assert.deepEqual(await dialogs(), []);
  await game.see('Dialogs by name');
});

road('red dots are lit, also in dialogs that open later', async (game) => {
  await game.open('/gallery?page=Red dots');
  await game.tap('New things');
  await lit(game, 'Bag/redPoint');
  await game.tap('Bag');
  // The dot in the bag was due before the bag was opened, so the dialog has to pick up its state
  // when it opens.
  await game.see('Opened 1 times');
  await lit(game, 'Things/redPoint');
  await game.shot('red dots');
  await game.tap('btnClose');
  await game.gone('Opened 1 times');

  await game.tap('A gift');
  await game.tap('Unlocked');
  await lit(game, 'Spring feast/redPoint');
});

road('the GM dialog changes the world, for those who may', async (game) => {
  const order = async (word: string, input: string) => {
    await game.tap(`${word}/txtInput`);
    await game.type(input);
    await game.tap(`${word}/btnUse`);
  };
  await game.open('/gallery?page=GM');
  await game.tap('Open the GM dialog');
  await order('addmoney', '250');
  await game.see('X250');
  await order('zr', 'reddot,4,1');
  await game.shot('GM dialog');
  await game.tap('btnClose');
  await game.see('12,750');
  await lit(game, 'Funds/redPoint');

  // After this switch none of the three ways may open a dialog, hence the empty list at the end.
  await game.tap('operator');
  for (const way of ['Open the GM dialog', 'Open it by a command', 'a link of the server']) await game.tap(way);
  assert.deepEqual((await game.state()).dialogs, []);
});
