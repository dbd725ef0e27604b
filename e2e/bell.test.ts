/*
 * Plays two clients against one shared donation bar: what `mage` donates raises the percentage
 * that `ward` sees, and the full bar opens a raid that was locked before. The second donation is
 * sent on a delayed line that is then cut, so it must survive the reconnection.
 */
import { test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DONATED_ITEM_ID = 'I0020060';
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 6;

test('each donation counts once, also on a bad line, and a full bar unlocks the raid for everybody', async () => {
  const ward = await play('account=raider&open');
  const mage = await play('account=captain&open');
  ward.order('bell,4,98');
  mage.order(`give,${DONATED_ITEM_ID},120`);
  await tapAll(ward, 'tabDungeons', 'Raids', 'place4');
  await ward.see('Dungeon Locked');
  await ward.tap('opening');
  await ward.see('98%');

  await tapAll(mage, 'tuanbenNode', 'btnEvent', 'Shell');
  await mage.write('stepper/edit', '40');
  await mage.tap('btnDonate');
  await mage.see('40/80');
  await ward.see('99%');
  // Two donations of 40 lift the bar from 98 to 99 and then to 100 percent, one percent each.
  mage.order('delay,300,0');
  await mage.tap('btnDonate');
  mage.order('kick');
  await pass(RECONNECT_SECONDS);
  await mage.see('80/120');
  await ward.see('100%');

  await tapAll(ward, 'TBOpenProgressDlg/btnClose', 'place4');
  await ward.see('The Night Mare');
  await tapAll(mage, 'Bell Celebration', 'btnReward', 'btnClaim');
  await mage.see('Claimed');
});
