import { test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

async function pay(player: Player): Promise<void> {
  await player.see('Payment');
  await fetch(`/api/payment?order=${player.state().orders.at(-1)}&wish=pay`);
  await confirm(player);
}

test('heirlooms are sold beside their chests, and one of them comes by itself for a day', async () => {
  const heir = await play('account=gm-heir&open');
  heir.order('setlv,16');
  await pass(1);
  heir.open('HuanhuaDlg', 2);
  await heir.tap('btnOffer');
  await heir.see("Thief's Chest");
  await heir.drag('heirlooms', { x: -200 });
  await tapAll(heir, 'btnRight', 'btnRight', 'Free to Obtain');
  await confirm(heir);
  await heir.see('Obtained');
  await heir.tap('box_price');
  await pay(heir);
  await heir.see('Sold out');
  await closeAll(heir);

  heir.order('deal,50000');
  const isOpen = (name: string) => heir.state().dialogs.includes(name);
  await heir.until(() => isOpen('NewSkillDlg') || isOpen('ChuanJiaBaoGiftDlg'));
  if (isOpen('NewSkillDlg')) await heir.tap('Tap to return and auto-equip skills');
  await heir.tap('btnbuy');
  await pay(heir);
  await heir.until(() => !isOpen('ChuanJiaBaoGiftDlg'));
});
