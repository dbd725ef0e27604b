import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';

const MARK = 'ditu_guaji';

test('a better set leads to another spot, and the map says so', async () => {
  const ava = await play('account=ava&open');
  ava.order('gear,5,2');
  ava.order('map,m1002,9,35');
  await ava.until(({ map }) => map.id === 'm1002' && map.isSharp);
  ava.open('MapShowDlg');
  await ava.see(MARK);
  await ava.tap('MapShowDlg/btnClose');
  await ava.tap('Hunting');
  await ava.see('Rust imp');
  await ava.tap('listTuijian/btnGo');
  await ava.until(({ fight }) => fight.target);

  ava.order('gear,20,4');
  await pass(1);
  await ava.tap('Hunting');
  await ava.see('Dusk moth');
  await ava.gone('Rust imp');
  await ava.tap('TuiJianGuaJi/btnClose');
  ava.open('MapShowDlg');
  await ava.see('Rust imp');
  expect(ava.find(MARK)).toBeNull();
});
