/*
 * Buys diamonds through the payment page in its iframe, and compares the balance before and after.
 */
import { road } from './driver/road.ts';

road('the first purchase opens a payment page, and adds exactly the diamonds that were paid for', async (game) => {
  await game.open('/?account=ava&open');
  await game.tap('gold');
  await game.tap('Diamond');
  await game.see('Bonus +60');
  await game.see('320');
  await game.tap('amount_1101/btnBuy');
  const page = game.page.frameLocator('iframe');
  await page.getByRole('button', { name: 'Pay' }).tap();
  await game.see('Congratulations');
  await game.page.locator('iframe').waitFor({ state: 'detached' });
  await game.tap('Confirm');
  // 320 and 60 bought diamonds, and 60 more as the bonus, which is then used up.
  await game.see('440');
  await game.gone('Bonus +60');
});
