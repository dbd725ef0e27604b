import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';

test('the first to reach a level reads it, claims his reward, and everybody finds him in the hall', async () => {
  const ward = await play('account=guard&open');
  // What the hall knows has to come first.
  await pass(1);
  ward.order('setlv,40');
  await ward.see('notice2');
  ward.order('kick');
  await pass(5);
  await ward.tap('notice2');
  await ward.see('to reach Lv 40');
  await ward.tap('btnGo');
  await ward.tap('btnClaim');
  await ward.gone('Claim');

  const mercy = await play('account=healer&open=HofDlg');
  await mercy.tap('Heroic');
  await mercy.tap('head2');
  await mercy.tap('Role Lv');
  await mercy.tap('Paladin');
  await mercy.see('Ward');
  await mercy.tap('btn_role');
  await mercy.see('Player Info');

  // In a dungeon he has other things to do.
  for (const button of ['HofDlg/btnClose', 'tabDungeons', 'f1003', 'btnEnter']) await ward.tap(button);
  await ward.until(({ map }) => map.id === 'f1003' && map.isSharp);
  ward.order('first,2605,me');
  await pass(5);
  expect(ward.find('notice2')).toBeFalsy();
  await ward.tap('tuichuBtn');
  await ward.tap('notice2');
  await ward.see('to complete The Starwell');
});
