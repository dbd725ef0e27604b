import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';

test('the stairs below: floor after floor, with the rules of the season', async () => {
  const player = await play('account=ava&open');
  player.order('setlv,60');
  player.order('floor,f3001,9');
  await pass(1);
  for (const button of ['Stronger', 'taskzhiyin011/btnGo', 'f3001', 'btnCreate2', 'toggleChallenge', 'btnAddFloor'])
    await player.tap(button);
  await player.tap('btnCreate');
  await player.see('【Challenge】The Silent Barrow-10 Floor');
  expect(player.state().room).toMatchObject({ mapId: 'f3001' });
});

test('a floor is cleared: a piece from each boss, the report, and the way out', async () => {
  const player = await play('account=guard&open');
  const { map: home } = player.state();
  player.order('run,f3001,4,10,challenge');
  await player.until(({ map, run }) => map.id === 'f3001' && map.isSharp && run?.floor === 10);
  await player.see('10F');
  player.order('clear,3');
  // Each boss has left something, and who has got what is told before all else.
  for (let boss = 0; boss < 3; boss++) for (const button of ['select0', 'Tap to close']) await player.tap(button);
  await player.see('[Challenge]The Silent Barrow');
  await player.tap('Tap to close');
  await player.tap('Click to Exit');
  await player.until(({ map }) => map.id === home.id);
});
