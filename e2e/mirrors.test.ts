import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** In the garden: the foot of the first mirror, and the chest, in pixels of the map. */
const MIRROR = { x: 704, y: 700 };
const CHEST = { x: 1050, y: 960 };

test('who has walked up to a mirror climbs a floor behind it, and his chest begins to fill', async () => {
  const player = await play('account=captain&open');
  player.order('map,m1101,14,14');
  await player.until(({ map }) => map.id === 'm1101' && map.isSharp);
  await pass(2);
  const touch = ({ x, y }: typeof MIRROR) => {
    const { view } = player.state().map;
    player.touch({ x: x - view.x, y: y - view.y });
  };
  touch(MIRROR);
  await player.see('Solo Mode');
  await player.tap('btnStart');
  await player.until(({ map }) => map.id === 'fhj1001' && map.isSharp);
  await player.see('Remaining Monsters:');
  await player.see('Victory');
  await player.tap('btnConfirm');
  await player.until(({ map }) => map.id === 'm1101' && map.isSharp);
  await pass(2);
  // He stands before it already.
  touch(MIRROR);
  await player.see('Floor 2');
  await player.tap('HuanJingTiaoZhanDlg/btnClose');
  expect(player.texts()).toContain('Floor 1');

  player.order('realm,chest');
  player.order('map,m1101,14,16');
  await pass(3);
  touch(CHEST);
  await tapAll(player, 'HuanJingBoxDlg/btnClaim');
  await player.see('Claimable in');
});
