import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';

test('boxes wait for whoever is cut off, and nobody has to ask for them twice', async () => {
  const ann = await play('account=patron&open');
  ann.order('feast,april,begin');
  await pass(15);
  ann.order('delay,150,100');
  ann.open('AprilFoolsDlg');
  await ann.tap('Treasure hunt');
  await ann.tap('button_ten');
  await ann.see('You do not have enough of it.');
  await ann.tap('ShopBuyDlg/btnClose');
  ann.order('give,I0120008,30');
  await pass(1);
  await ann.tap('button_ten');
  await ann.see('Tap to open');
  ann.order('kick');
  await pass(5);
  await ann.tap('AprilFoolsDrawAwardView/btnClose');
  await ann.tap('button_continue');
  await ann.tap('AprilFoolsDrawAwardView/stage');
  await ann.see('Congratulations');
  expect(ann.state().dialogs).not.toContain('AprilFoolsDrawAwardView');
  await ann.tap('Confirm');

  // What it leads to may be lost on the way, but never the way itself.
  for (const what of ['sum1/claim', 'button_one', 'AprilFoolsDrawAwardView/stage']) {
    await ann.tap(what);
    ann.order('kick');
    await pass(8);
    if (ann.state().dialogs.includes('AprilFoolsShowRewardView')) await ann.tap('Confirm');
    if (ann.state().dialogs.includes('ShowReward')) await ann.tap('Confirm');
    if (what === 'button_one' && !ann.state().dialogs.includes('AprilFoolsDrawAwardView'))
      await ann.tap(ann.texts().includes('Go on') ? 'button_continue' : 'button_one');
  }
  await ann.tap('AprilFoolsDlg/btnClose');
  await ann.until(({ dialogs }) => !dialogs.includes('AprilFoolsDlg'));
});

test('whoever draws from the belt stays until it is over, also when he is cut off', async () => {
  const bert = await play('account=patron&open');
  bert.order('give,I0120010,30');
  bert.order('feast,labour,begin');
  await pass(15);
  bert.open('LabourDayDlg');
  await bert.tap('Treasure');
  for (const [button, isCut] of [
    ['button_one', false],
    ['button_ten', true],
  ] as const) {
    await bert.tap(button);
    await pass(0.5);
    if (isCut) bert.order('kick');
    await bert.tap('LabourDayDlg/btnClose');
    await bert.see('Congratulations');
    await bert.tap('Confirm');
  }
  // The second draw has filled the first bar on its way.
  await bert.see('11 times');
  await bert.see('3/10');
  bert.order('kick');
  await bert.tap('button_one');
  await pass(10);
  if (bert.state().dialogs.includes('LabourDayShowRewardView')) await bert.tap('Confirm');
  await bert.tap('Sign');
  await bert.see('Day 1');
  await bert.tap('LabourDayDlg/btnClose');
  await bert.until(({ dialogs }) => !dialogs.includes('LabourDayDlg'));
});
