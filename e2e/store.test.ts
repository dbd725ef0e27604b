import { test } from 'vitest';
import { endOfDay } from '../sandbox/game/server/days.ts';
import { pass, play } from './driver/play.ts';

const SCROLLS_OFFER = '1_I0020012';

test('an article that is sold out today can be bought again tomorrow', async () => {
  const patron = await play('account=patron&open');
  patron.open('ShopDlg');
  await patron.see('Daily: 10/10 left');
  const things = () =>
    Object.values(patron.state().items)
      .flatMap(Object.values)
      .reduce((sum, count) => sum + count, 0);
  const before = things();
  await patron.tap(`${SCROLLS_OFFER}/btnBuy`);
  await patron.tap('ShopBuyDlg/btnMax');
  await patron.tap('BUY');
  await patron.see('Congratulations');
  await patron.until(() => things() - before === 10);
  await patron.tap('Confirm');
  await patron.see('Purchase limit reached');

  const end = new Date(endOfDay() - 2000);
  const time = [end.getHours(), end.getMinutes(), end.getSeconds()];
  patron.order(`date,${[end.getFullYear(), end.getMonth() + 1, end.getDate(), ...time].join('/')}`);
  await pass(4);
  await patron.see('Daily: 10/10 left');
  // Items may have expired at midnight, so they are counted again.
  const next = things();
  await patron.tap(`${SCROLLS_OFFER}/btnBuy`);
  await patron.tap('BUY');
  await patron.see('Congratulations');
  await patron.until(() => things() - next === 1);
  await patron.tap('Confirm');
  await patron.tap('Diamond');
  await patron.see('Server: 500/500');
});
