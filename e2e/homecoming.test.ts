import { expect, test } from 'vitest';
import { DAY } from '../src/core/time/time-display.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Seconds until a lost connection is there again. */
const BACK = 4;
const CRYSTAL = 'I0120015';

/** A finger that trembles. */
async function twice(player: Player, button: string): Promise<void> {
  await player.tap(button);
  if (player.find(button)) await player.tap(button).catch(() => {});
}

test('a choice that is cut off holds, and what is tapped twice on a bad line is done once', async () => {
  const ava = await play('account=ava&open');
  const confirm = async () => {
    await ava.see('Congratulations');
    await ava.tap('Confirm');
    await ava.gone('Congratulations');
  };
  ava.order('home,2');
  await ava.see('Stay Oldserver');
  ava.order('delay,400,0');
  await pass(0.5);
  await ava.tap('btn_1');
  await pass(0.3);
  ava.order('kick');
  await pass(BACK);
  await ava.gone('Stay Oldserver');

  ava.order('delay,150,100');
  ava.order(`give,${CRYSTAL},300`);
  ava.order('home,done');
  await ava.tap('btn_HuiGui');
  await twice(ava, 'Claim now');
  await ava.gone('Claim now');
  await ava.tap('Quests');
  await twice(ava, 'task1101/btnClaim');
  await confirm();
  await ava.tap('Pack');
  await twice(ava, 'pack1/getGiftBtn');
  await confirm();
  await ava.tap('Restart the Glory');
  await ava.see('The good chair');
  await twice(ava, 'pack1/getGiftBtn');
  await confirm();
  await tapAll(ava, 'Exchange', '1/btnBuy');
  await twice(ava, 'BUY');
  await confirm();
  // The day, the task and two packs have brought some, and a Rune Ticket was paid with them.
  await ava.until(() => ava.find('lbCount')?.text === `${300 + 20 + 10 + 20 + 10 - 60}`);

  // When it is over only the exchange is left.
  await ava.tap('btnClose');
  const later = new Date(Date.now() + 15 * DAY);
  ava.order(`date,${later.getFullYear()}/${later.getMonth() + 1}/${later.getDate()}/12/0`);
  await pass(1);
  await ava.tap('btn_HuiGui');
  await ava.see('Summon Ticket');
  await ava.gone('Lucky Draw');

  // Whoever takes nothing along has no event here.
  await ava.tap('btnClose');
  ava.order('home,1');
  await tapAll(ava, 'Stay on Newserver', 'Heritage');
  await ava.see('Select Character to Inherit');
  await ava.tap('Not Inherit');
  await ava.see('Confirm (3)');
  await ava.gone('Confirm (');
  await twice(ava, 'ReturnActivityConfirmDlg/btnOk');
  await ava.gone('Select Server');
  expect(ava.find('btn_HuiGui')).toBeFalsy();
});
