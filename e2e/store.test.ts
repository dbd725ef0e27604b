import { expect, test } from 'vitest';
import { endOfDay } from '../sandbox/game/server/days.ts';
import { pass, play } from './driver/play.ts';

const SCROLLS = '1_I0020012';

test('what was bought up today is there again tomorrow', async () => {
  const ava = await play('account=ava&open');
  ava.order('give,10002,5000');
  ava.open('ShopDlg');
  await ava.see('Daily: 10/10');
  const things = () =>
    Object.values(ava.state().items)
      .flatMap(Object.values)
      .reduce((sum, count) => sum + count, 0);
  const before = things();
  await ava.tap(`${SCROLLS}/btnBuy`);
  await ava.tap('ShopBuyDlg/btnMax');
  await ava.tap('BUY');
  await ava.see('Congratulations');
  expect(things() - before).toBe(10);
  await ava.tap('Confirm');
  await ava.see('Purchase limit reached');

  const end = new Date(endOfDay() - 2000);
  const time = [end.getHours(), end.getMinutes(), end.getSeconds()];
  ava.order(`date,${[end.getFullYear(), end.getMonth() + 1, end.getDate(), ...time].join('/')}`);
  await pass(4);
  await ava.see('Daily: 10/10');
  // Something may have run out at midnight.
  const next = things();
  await ava.tap(`${SCROLLS}/btnBuy`);
  await ava.tap('BUY');
  await ava.see('Congratulations');
  expect(things() - next).toBe(1);
});
