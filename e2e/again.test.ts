import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { closeAllDialogs, tapAll } from './driver/taps.ts';

const DUNGEON_ID = 'f2001';
/** Seconds until all loot of the bosses is given away. */
const LOOT_SECONDS = 300;
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;
/** Seconds within which the new run has to begin after the last answer. */
const ENTRY_SECONDS = 10;

test('a player who refuses another run stays behind, and the others begin it, also on a bad line', async () => {
  const ward = await play('account=guard&open');
  let mercy = await play('account=healer&open');
  await tapAll(ward, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'btnCreate');
  await ward.see('Dismiss Team');
  await tapAll(mercy, 'tabDungeons', 'Team Finder', 'list1/btnLookRoom', 'Join');
  await mercy.see('Leave Team');
  ward.order('people,1');
  await tapAll(ward, 'Start Dungeon', 'btnReady');
  await mercy.tap('btnReady');
  for (const player of [ward, mercy]) await player.until(({ map }) => map.id === DUNGEON_ID && map.isSharp);

  ward.order('clear,3');
  await ward.see('Victory');
  await closeAllDialogs(ward);
  await tapAll(ward, 'btnChests', 'Open all');
  await ward.until(() => ward.find('nextChallengeBtn'), LOOT_SECONDS);
  // The message that says who got which item can come a moment later.
  await pass(1);
  await closeAllDialogs(ward);

  await tapAll(ward, 'nextChallengeBtn', 'Challenge Again');
  await mercy.see('Get ready in...');
  mercy.close();
  mercy = await play('account=healer&open');
  ward.order('kick');
  await pass(RECONNECT_SECONDS);
  await ward.tap('btnReady');
  await mercy.tap('btnRefuse');
  await ward.until(({ dialogs }) => dialogs.includes('FubenLoadingDlg'), ENTRY_SECONDS);
  ward.order('kick');
  await ward.until(({ run, dialogs }) => {
    const isNew = run?.bosses.length && run.bosses.every(({ isDead }) => !isDead);
    return isNew && !dialogs.includes('FubenLoadingDlg');
  }, ENTRY_SECONDS);

  await ward.tap('btnGo');
  await ward.until(({ fight }) => fight.target);
  expect(mercy.state().run!.bosses.every(({ isDead }) => isDead)).toBe(true);
  await tapAll(ward, 'tuichuBtn', 'Leave');
  await closeAllDialogs(mercy);
  await mercy.tap('tuichuBtn');
  for (const player of [ward, mercy]) await player.until(({ map }) => map.id !== DUNGEON_ID);
});
