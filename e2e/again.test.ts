import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

const PLACE = 'f2001';
/** Seconds until all that bosses have left is given away. */
const SHARING = 300;
/** Until a lost connection is there again. */
const BACK = 3;
/** From the last answer until they stand there. */
const SOON = 10;

test('who refuses to go again stays behind, and the others begin a new run, also on a bad line', async () => {
  const ward = await play('account=guard&open');
  let mercy = await play('account=healer&open');
  await tapAll(ward, 'tabDungeons', 'Heroic', PLACE, 'btnCreate2', 'btnCreate');
  await ward.see('Dismiss Team');
  await tapAll(mercy, 'tabDungeons', 'Team Finder', 'list1/btnLookRoom', 'Join');
  await mercy.see('Leave Team');
  ward.order('people,1');
  await tapAll(ward, 'Start Dungeon', 'btnReady');
  await mercy.tap('btnReady');
  for (const player of [ward, mercy]) await player.until(({ map }) => map.id === PLACE && map.isSharp);

  ward.order('clear,3');
  await ward.see('Victory');
  await closeAll(ward);
  await tapAll(ward, 'btnChests', 'Open all');
  await ward.until(() => ward.find('nextChallengeBtn'), SHARING);
  // Who has got what may be told a moment later.
  await pass(1);
  await closeAll(ward);

  await tapAll(ward, 'nextChallengeBtn', 'Challenge Again');
  await mercy.see('Get ready in...');
  mercy.close();
  mercy = await play('account=healer&open');
  ward.order('kick');
  await pass(BACK);
  await ward.tap('btnReady');
  await mercy.tap('btnRefuse');
  await ward.until(({ dialogs }) => dialogs.includes('FubenLoadingDlg'), SOON);
  ward.order('kick');
  await ward.until(({ run, dialogs }) => {
    const isNew = run?.bosses.length && run.bosses.every(({ isDead }) => !isDead);
    return isNew && !dialogs.includes('FubenLoadingDlg');
  }, SOON);

  await ward.tap('btnGo');
  await ward.until(({ fight }) => fight.target);
  expect(mercy.state().run!.bosses.every(({ isDead }) => isDead)).toBe(true);
  await tapAll(ward, 'tuichuBtn', 'Leave');
  await closeAll(mercy);
  await mercy.tap('tuichuBtn');
  for (const player of [ward, mercy]) await player.until(({ map }) => map.id !== PLACE);
});
