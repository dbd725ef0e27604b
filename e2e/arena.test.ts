import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Beside the result. */
const BELOW = { x: 375, y: 1190 };

test('from the town into the ring: both fight until one falls, and each of them can see it again', async () => {
  const wren = await play('account=two&open');
  wren.open('ArenaSignUpDlg');
  await pass(6);
  await wren.tap('button_signup');
  await wren.see('Signed');
  await wren.tap('ArenaSignUpDlg/btnClose');

  const brand = await play('account=champion&open');
  await brand.tap('tabCity');
  await brand.drag('scroll', { x: -400 });
  await tapAll(brand, 'btn_arena', 'button_sign');
  await pass(6);
  await tapAll(brand, 'button_signup', 'ArenaSignUpDlg/btnClose', 'button_challenge', 'Wren/btn_tz');
  const first = await brand.until(({ playback }) => playback && playback.time > 0 && playback.health);
  const last = await brand.until(
    ({ playback }) => Object.values(playback!.health).includes(0) && playback!.health,
    120,
  );
  expect(first[wren.state().player.id]).toBeGreaterThan(0);
  expect(last[wren.state().player.id]).toBe(0);
  await brand.see('Tap to close');
  expect(brand.texts()).toContain('Victory');
  await pass(1);
  brand.touch(BELOW);
  await brand.tap('btn_wins1');
  await brand.until(({ net }) => net.last.includes('S2C_639: 0'));
  await brand.see('1,020');

  wren.open('ArenaRiZhiDlg');
  await wren.tap('btn_hf');
  await wren.until(({ playback }) => playback && Object.values(playback.health).includes(0), 120);
  expect(wren.state().playback!.health).toEqual(last);
});
