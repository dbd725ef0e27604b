/*
 * Buys and claims heirlooms, in the window that lists them and in an offer that opens by itself.
 * `pay` settles the newest order through the payment address and hands over to `confirm`, which
 * closes the window of the reward.
 */
import { expect, test } from 'vitest';
import { HEIRLOOM_OFFER } from '../sandbox/tables/heirloom-gifts.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  // Waits for the window to go, so that the next reward can't be mistaken for this one.
  await player.gone('Congratulations');
}

async function pay(player: Player): Promise<void> {
  await player.see('Payment');
  // The order exists once the payment window is seen, and the newest one stands last.
  await fetch(`/api/payment?order=${player.state().orders.at(-1)}&wish=pay`);
  await confirm(player);
}

test('an heirloom that costs nothing can be claimed, and the chest beside it bought once', async () => {
  const heir = await play('account=gm-heir&open');
  heir.order('setlv,16');
  await pass(1);
  heir.open('HuanhuaDlg', 2);
  await heir.tap('btnOffer');
  await heir.drag('heirlooms', { x: -200 });
  await tapAll(heir, 'btnRight', 'btnRight', 'Free to Obtain');
  await confirm(heir);
  await heir.see('Obtained');
  // Claiming the free heirloom must not use up the chest, which is paid for separately.
  await heir.gone('Sold out');
  await heir.tap('box_price');
  await pay(heir);
  await heir.see('Sold out');
});

test('the offer of an heirloom opens by itself, and closes when it is paid for', async () => {
  const heir = await play('account=champion&open');
  heir.order(`deal,${HEIRLOOM_OFFER}`);
  await heir.until(({ dialogs }) => dialogs.includes('ChuanJiaBaoGiftDlg'));
  await heir.tap('btnbuy');
  await pay(heir);
  await heir.until(({ dialogs }) => !dialogs.includes('ChuanJiaBaoGiftDlg'));
  // No order may stay open after the payment.
  expect(heir.state().orders).toEqual([]);
});
