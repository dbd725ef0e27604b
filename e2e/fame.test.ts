/*
 * Follows a record of the hall of fame from the order that causes it to the notice that tells of
 * it. One test goes on to the reward and lets a second account look the winner up. The other sets
 * off the news inside a dungeon and expects the notice only after the exit.
 */
import { expect, test } from 'vitest';
import { ShortcutBtnType } from '../src/core/constants/const.ts';
import { pass, play } from './driver/play.ts';

const NOTICE = `notice${ShortcutBtnType.HOF}`;

test('the first to reach a level reads it, claims his reward, and everybody finds him in the hall', async () => {
  const ward = await play('account=guard&open');
  // The client first receives the existing records of the hall of fame.
  await pass(1);
  ward.order('setlv,40');
  await ward.see(NOTICE);
  // The notice has to outlast a lost connection, as it is tapped only afterwards.
  ward.order('kick');
  await pass(5);
  await ward.tap(NOTICE);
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
});

test('news of fame wait until the player has left his dungeon', async () => {
  const ward = await play('account=guard&open');
  for (const button of ['tabDungeons', 'f1003', 'btnEnter']) await ward.tap(button);
  await ward.until(({ map }) => map.id === 'f1003' && map.isSharp);
  ward.order('first,2605,me');
  await pass(5);
  // Means something only after the pause above, which gives the news time to arrive.
  expect(ward.find(NOTICE)).toBeFalsy();
  await ward.tap('tuichuBtn');
  await ward.tap(NOTICE);
  await ward.see('to complete The Starwell');
});
