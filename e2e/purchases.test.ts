import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/**
 * Seconds until a client has reconnected after a lost connection, and until the server asks the payment service for
 * payments that it wasn't notified of.
 */
const RECONNECT_SECONDS = 4;
const PAYMENT_CHECK_SECONDS = 21;

/** Chooses an amount of diamonds, and returns the id of the payment whose page has opened. */
async function openPayment(player: Player, amount: string): Promise<string> {
  const { length } = player.state().orders;
  await player.tap(`amount_${amount}/btnBuy`);
  await player.see('Payment');
  return player.state().orders[length]!;
}

const pay = (id: string) => fetch(`/api/payment?order=${id}&wish=pay`);
const closePayment = (player: Player) => player.tap('Webview/btnClose');

/** Checks that the reward is shown and that the player has this number of diamonds, and closes the reward. */
async function confirmDiamonds(player: Player, diamonds: string): Promise<void> {
  await player.see('Congratulations');
  expect(player.texts()).toContain(diamonds);
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

test('however a payment goes, its diamonds arrive once and are announced once', async () => {
  const ava = await play('account=ava&open=RechargeDlg');
  await ava.see('320');
  const silence = async () => {
    await pass(PAYMENT_CHECK_SECONDS);
    expect(ava.texts()).not.toContain('Congratulations');
  };

  await pay(await openPayment(ava, '1101'));
  await confirmDiamonds(ava, '440');
  await ava.gone('Bonus +60');

  ava.order('pay,twice');
  await pay(await openPayment(ava, '1101'));
  await confirmDiamonds(ava, '500');
  await silence();

  ava.order('pay,refused');
  await pay(await openPayment(ava, '1102'));
  await closePayment(ava);
  await silence();

  ava.order('pay,lost');
  await pay(await openPayment(ava, '1102'));
  await closePayment(ava);
  await pass(PAYMENT_CHECK_SECONDS);
  await confirmDiamonds(ava, '1,100');

  // Two payments are made while the client is disconnected.
  ava.order('pay,late,2');
  const first = await openPayment(ava, '1101');
  await closePayment(ava);
  const second = await openPayment(ava, '1102');
  await closePayment(ava);
  ava.order('kick');
  for (const id of [first, second]) await pay(id);
  await pass(RECONNECT_SECONDS);
  await confirmDiamonds(ava, '1,460');
  await silence();
});

test('crystals and vouchers pay in place of money, and what is paid for while the player is away comes by mail', async () => {
  const ava = await play('account=bram&open=RechargeDlg');
  ava.order('give,I0020020,5');
  await pass(1);
  await ava.tap('amount_1102/btnBuy');
  await ava.tap('RechargePopDlg/btnTopup');
  await confirmDiamonds(ava, '920');

  // The answer is lost, and the player must not be asked to pay again.
  ava.order('give,I0020020,1');
  ava.order('delay,2000,0');
  await pass(3);
  await ava.tap('amount_1101/btnBuy');
  await ava.tap('RechargePopDlg/btnTopup');
  ava.order('kick');
  await pass(RECONNECT_SECONDS);
  await confirmDiamonds(ava, '1,040');
  expect(ava.state().dialogs).toEqual(['MainUI', 'RechargeDlg']);

  ava.order('give,11003,5');
  await pass(1);
  ava.open('TeamFuBenBuyDlg');
  await tapAll(ava, 'buyBtn', 'YuanjingRechargePopDlg/btnTopup');
  await confirmDiamonds(ava, '1,340');

  ava.order('give,11003,15');
  await pass(1);
  ava.open('ChuanShuoPiFuDlg');
  await tapAll(ava, 'ChuanShuoPiFuDlg/btnBuy', 'YuanjingRechargePopDlg/btnTopup');
  await confirmDiamonds(ava, '1,340');
  await ava.see('To Your Outfits');
  await ava.tap('ChuanShuoPiFuDlg/btnClose');

  ava.order('pay,now');
  const id = await openPayment(ava, '1101');
  const { count } = ava.state().mail[1]!;
  ava.close();
  await pay(id);
  const again = await play('account=bram&open=RechargeDlg');
  await again.until(({ mail }) => mail[1]!.count > count);
  await again.see('1,400');
  expect(again.texts()).not.toContain('Congratulations');
});

test('a player who has a legendary outfit with all its stars is asked before he pays for it', async () => {
  const ava = await play('account=champion&open=ChuanShuoPiFuDlg');
  ava.order('skin,8,4');
  await pass(1);
  await ava.tap('ChuanShuoPiFuDlg/btnBuy');
  await ava.see('Payment');
  await closePayment(ava);
  ava.order('skin,8,5');
  await pass(1);
  await ava.tap('ChuanShuoPiFuDlg/btnBuy');
  await ava.see('You already have this outfit with all stars. Purchase it for the chest only?');
  await ava.tap('Confirm');
  await ava.see('Payment');
});
