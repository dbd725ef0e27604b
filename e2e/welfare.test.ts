import { expect, test } from 'vitest';
import { HuoDongType } from '../src/core/constants/codes.ts';
import { pass, play } from './driver/play.ts';

test('the rewards open on a tab with something to claim, until nothing is left', async () => {
  const ward = await play('account=guard&open');
  const waits = () => ward.state().welfare.waits;
  const open = () => ward.tap('huoDongBtn');
  const confirm = async () => {
    await ward.see('Congratulations');
    await ward.tap('Confirm');
    await ward.gone('Congratulations');
  };
  const close = async () => {
    await ward.tap('HuoDongDlg/btnClose');
    await pass(1);
  };
  ward.order('privilege,1');
  await ward.until(({ welfare }) => welfare.waits.includes(HuoDongType.ZUNXIANG));

  await open();
  await ward.tap('btnDaily');
  await confirm();
  await close();

  await open();
  await ward.see('Earn rewards by Lv up!');
  await ward.tap('rung101/claim');
  await confirm();
  await close();

  await open();
  await ward.tap('pack101/getGiftBtn');
  await confirm();
  await close();

  await open();
  await ward.tap('day105/sign');
  await confirm();
  // Closing a video ad early brings no reward.
  await ward.tap('day103/sign');
  await ward.tap('btnCloseFilm');
  await ward.tap('day103/sign');
  await ward.see('Your reward comes in 1 s');
  // The video ad ends while the client is disconnected.
  await pass(0.7);
  ward.order('kick');
  await confirm();
  await ward.tap('sum1/claim');
  await confirm();
  await ward.see('5 Days');
  await close();

  expect(waits()).toEqual([]);
});
