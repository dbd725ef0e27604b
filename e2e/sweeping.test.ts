import { test } from 'vitest';
import { play } from './driver/play.ts';

test('a first victory is rewarded once, and easy dungeons are swept: one, then all others', async () => {
  const player = await play('account=healer&open');
  player.order('sweep');
  for (const step of ['tabDungeons', 'f1002', 'dropsB100203', 'btnClaim', 'Confirm']) await player.tap(step);
  await player.see('Claimed');
  for (const step of ['btnClose', 'btnQingJiao', 'btnClean', 'Confirm']) await player.tap(step);
  await player.gone('btnQingJiao');
  await player.tap('button_qingjiao');
  await player.see('The Barrow King');
  await player.see('Clear Complete');
  await player.tap('btnClaim');
  await player.see('Free Enter');
  await player.gone('button_qingjiao');
});
