/*
 * Tries everything that appears above the game in the gallery: short messages, questions, tips and
 * rewards. The roads share no state, as each opens its own page, but within a road the order
 * counts, because questions queue up and a silenced one stays silenced for the steps after it.
 */
import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

road('messages at all places let touches through', async (game) => {
  await game.open('/gallery?page=Messages');
  await game.tap('Fifty in a second');
  await game.see('Toast 50');
  // The button is tapped while messages are still on the screen, so it counts the touch only if
  // they let it through.
  await game.tap('btnTouch');
  await game.see('Touched 1 times');
  await game.tap('250 Gold');
  await game.see('GoldX250');
  await game.tap('Broadcast');
  await game.see('Corin <3 has found the Moonwatch Helm');
  await game.tap('Bottom');
  await game.tap('At your finger');
  await game.see('Talents reset');
  await game.shot('messages');
});

road('questions wait for their turn, and may be silenced', async (game) => {
  await game.open('/gallery?page=Questions');
  await game.tap('Several at once');
  // The same question was asked twice and must also be answered twice, before the other one gets
  // its turn.
  for (const text of ['Question A', 'Question A', 'Question B']) {
    await game.see(text);
    await game.tap('btnOk');
  }
  await game.gone('Question B');

  await game.tap('Think first');
  await game.see('Delete (');
  // The button is still counting down, so this tap must not confirm anything. The question is
  // confirmed by the second tap, after the number has gone from the label.
  await game.tap('btnOk');
  await game.shot('questions');
  await game.gone('Delete (');
  await game.tap('btnOk');
  await game.see('Confirmed');

  await game.tap('Only once');
  await game.tap('toggle');
  await game.tap('btnOk');
  await game.tap('Several at once');
  // Cancelling the three other questions replaces the result on the page. Otherwise the old
  // 'Confirmed' would still be there, and the last check would prove nothing.
  await game.tap('btnCancel');
  await game.tap('btnCancel');
  await game.tap('btnCancel');
  await game.see('Cancelled');
  await game.tap('Only once');
  await game.see('Confirmed');

  await game.tap('Rules');
  await game.drag('rules', { x: 0, y: -300 });
  await game.tap('btnClose');
  await game.tap('Above all');
  await game.tap('Retry');
  await game.see('Connected');
});

road('tips stand wholly on the screen', async (game) => {
  await game.open('/gallery?page=Tips');
  for (const corner of ['upper left', 'upper right', 'lower left', 'lower right']) {
    await game.tap(corner);
    // The tip may need a moment to appear, and its box can't be read before that.
    await game.page.waitForFunction(() => window.game!.find('tip'));
    const { x, y, width, height } = (await game.find('tip'))!;
    // The screen measures 750 by 1334. A tip at x = 500 with a width of 240 ends at 740 and fits,
    // while one at 520 would end at 760 and fail. The corner is given as the message, to tell
    // which one failed.
    assert(x > 0 && y > 0 && x + width < 750 && y + height < 1334, corner);
    await game.shot('tips');
    await game.tap('bgClose');
  }
  await game.tap('money');
  await game.see('Gold: 12500');
});

road('rewards are celebrated, and later ones added', async (game) => {
  await game.open('/gallery?page=Rewards');
  await game.tap('23 rewards');
  await game.drag('rewards', { x: 0, y: -300 });
  await game.tap('Confirm');
  await game.gone('Congratulations');
  await game.tap('Two in a row');
  await game.see('Congratulations');
  // The later rewards must join the window that is already open, which shows in the height of its
  // list. One tap then closes them all.
  await game.page.waitForFunction(() => window.game!.find('rewards')!.height > 200);
  await game.shot('rewards');
  await game.tap('btnClose');
  await game.gone('Congratulations');
  await game.tap('Monster drops');
  await game.see('Monster Drops');
});
