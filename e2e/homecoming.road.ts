/*
 * Follows a returning player over two servers in one sitting. On the new one he picks a character
 * to inherit from, buys diamonds and collects his share of what he once paid. Then he changes to
 * the old one and goes through the pages of the event there, from the daily reward to the quests.
 */
import { road } from './driver/road.ts';

/** Milliseconds until a page in the page is there, on a busy machine too. */
const PATIENCE = 90_000;

road('coming home: what was paid comes back on a new server, and an old one has a table laid', async (game) => {
  await game.open('/?account=homecomer&open');
  await game.tap('Stay on Newserver');
  await game.tap('3 server');
  await game.tap('home3/pubbtn');
  await game.see('Odis');
  await game.tap('ReturnActivityGuildRoleDlg/btnClose');
  await game.tap('Heritage');
  // The confirm button counts down in brackets, and is tapped after the count has gone.
  await game.gone('Confirm (');
  await game.tap('ReturnActivityConfirmDlg/btnOk');
  await game.see('0/328');
  await game.tap('btnClose');
  await game.tap('gold');
  await game.tap('Diamond');
  await game.tap('amount_1101/btnBuy');
  // The payment page sits in an iframe, which the game's own driver methods aren't used for here.
  // Its button is reached through the frame.
  const page = game.page.frameLocator('iframe');
  await page.getByRole('button', { name: 'Pay' }).tap({ timeout: PATIENCE });
  await game.see('Congratulations');
  await game.tap('Confirm');
  await game.tap('btnClose');
  await game.tap('Return');
  await game.tap('getBtn');
  // The counter stood at 0/328 before the purchase. It moves after paying and then collecting, so
  // both steps have to work.
  await game.see('1/328');
  await game.tap('btnClose');

  await game.tap('Settings');
  await game.tap('btnServer');
  await game.tap('noticeBtnOk');
  await game.tap('lastServer');
  await game.tap('3 · Moonwatch');
  await game.tap('btnEnter');
  await game.tap('Odis');
  await game.tap('btn_go');
  await game.tap('Stay Oldserver');
  await game.tap('Claim now');
  await game.gone('Claim now');
  await game.tap('Lucky Draw');
  await game.tap('Skip Anima');
  await game.tap('button_call');
  await game.see('Congratulations');
  await game.tap('Confirm');
  await game.tap('Pack');
  await game.tap('pack1/getGiftBtn');
  await game.see('Congratulations');
  await game.tap('Confirm');
  await game.tap('Exchange');
  await game.tap('9/btnBuy');
  await game.tap('BUY');
  await game.see('Congratulations');
  await game.tap('Confirm');
  await game.tap('Quests');
  await game.tap('task3104/btnGo');
  await game.gone('Homecoming');
});
