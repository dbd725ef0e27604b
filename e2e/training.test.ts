import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

/** It is noon, so many days later. */
async function sleep(player: Player, days: number): Promise<void> {
  const date = new Date(Date.now());
  date.setDate(date.getDate() + days);
  player.order(`date,${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}/12/0/0`);
  await pass(1);
}

test('a newcomer is trained for five days, buys a pack, and what he leaves behind comes by letter', async () => {
  const rookie = await play('account=gm-rookie&open');
  rookie.order('quest,8');
  await pass(1);
  rookie.order('setlv,10');
  await pass(2);
  await closeAll(rookie);
  await tapAll(rookie, 'City', 'nodeRecruit', 'taskxg11/btnClaim');
  await confirm(rookie);
  await rookie.see('taskxg11/claimed');

  await rookie.tap('button_day2');
  await rookie.see('Opens tomorrow');
  await tapAll(rookie, 'topTab/Pack', 'getGiftBtn');
  await rookie.see('Payment');
  rookie.order('kick');
  await fetch(`/api/payment?order=${rookie.state().orders.at(-1)}&wish=pay`);
  await confirm(rookie);
  await rookie.see('Sold out');

  await sleep(rookie, 1);
  await tapAll(rookie, 'button_day2', 'Supplies', 'Consume', 'taskxc21/btnClaim');
  await confirm(rookie);
  const { full } = rookie.state().mail[1]!;
  await sleep(rookie, 5);
  await rookie.until(({ mail }) => mail[1]!.full > full);
  await rookie.until(({ dialogs }) => !dialogs.includes('XbTrainDlg'));
  await pass(1);
  expect(rookie.find('nodeRecruit')).toBeNull();
});
