import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { closeAllDialogs, tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

/** Moves the date on by some days. The time is noon then. */
async function skipDays(player: Player, days: number): Promise<void> {
  const date = new Date(Date.now());
  date.setDate(date.getDate() + days);
  player.order(`date,${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}/12/0/0`);
  await pass(1);
}

/** Plays a new character on the first day of its training. */
async function playRookie(account: string): Promise<Player> {
  const rookie = await play(`account=${account}&open`);
  rookie.order('quest,8');
  await pass(1);
  rookie.order('setlv,10');
  await pass(2);
  await closeAllDialogs(rookie);
  await tapAll(rookie, 'City', 'nodeRecruit');
  return rookie;
}

test('a training pack that is paid for while disconnected is delivered once, and is sold out then', async () => {
  const rookie = await playRookie('gm-buys');
  await tapAll(rookie, 'topTab/Pack', 'getGiftBtn');
  await rookie.see('Payment');
  rookie.order('kick');
  await fetch(`/api/payment?order=${rookie.state().orders.at(-1)}&wish=pay`);
  await confirm(rookie);
  await rookie.see('Sold out');
});

test('the training opens day by day, and what was not claimed comes by mail when it is over', async () => {
  const rookie = await playRookie('gm-rookie');
  await rookie.tap('taskxg11/btnClaim');
  await confirm(rookie);
  await rookie.see('taskxg11/claimed');
  await rookie.tap('button_day2');
  await rookie.see('Opens tomorrow');

  await skipDays(rookie, 1);
  rookie.order('spend,100');
  await tapAll(rookie, 'button_day2', 'Supplies', 'Consume', 'taskxc21/btnClaim');
  await confirm(rookie);
  const { full } = rookie.state().mail[1]!;
  await skipDays(rookie, 5);
  await rookie.until(({ mail }) => mail[1]!.full > full);
  await rookie.until(({ dialogs }) => !dialogs.includes('XbTrainDlg'));
  await pass(1);
  expect(rookie.find('nodeRecruit')).toBeNull();
});
