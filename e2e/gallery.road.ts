/*
 * Taps, types, drags and scrolls through the pages of the gallery, and waits for the text that
 * answers each action. Pictures of chosen moments are taken only after such a text has appeared or
 * gone, so that they show a settled screen.
 */
import { road } from './driver/road.ts';

road('pieces, questions and messages answer to touches', async (game) => {
  await game.open('/gallery');
  await game.tap('Panels');
  await game.tap('Toast');
  await game.see('Friend request sent to');
  await game.tap('Popup');
  await game.see('Join the hunt');
  await game.shot('popup');
  await game.tap('Accept');
  await game.gone('Join the hunt');
  await game.tap('btnClose');
  await game.see('Gallery');
});

road('texts are written, links followed', async (game) => {
  await game.open('/gallery?page=Texts');
  await game.tap('Fernhollow');
  await game.see('goto: m1004');
  await game.tap('edit');
  await game.type('2 < 3 & <b>bold</b>');
  await game.page.keyboard.press('Enter');
  // What the player types comes back character by character: the tags stay visible and are not
  // read as markup.
  await game.see('2 < 3 & <b>bold</b>');
  await game.shot('texts');
});

road('a thousand rows scroll, and their buttons know them', async (game) => {
  await game.open('/gallery?page=Lists');
  await game.drag('row2', { x: 0, y: -300 });
  await game.gone('1. Tamsin');
  await game.tap('btnEnd');
  await game.see('1000. Isolde');
  // Rows are counted from 0, so row999 is the one that shows "1000. Isolde".
  await game.tap('row999/Invite');
  await game.see('Invited row999');
  await game.shot('lists');
});

road('pictures come late or not at all', async (game) => {
  game.allow('missing_helm');
  await game.open('/gallery?page=Pictures');
  await game.see('The helm did not arrive');
  await game.shot('pictures');
});
