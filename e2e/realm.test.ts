import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { pass, play } from './driver/play.ts';

test('after nine cleared floors of a dungeon the tenth can be chosen, with the challenge of the season', async () => {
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

test('a cleared floor brings items from each boss, coins, the next floor and a position in the ranking', async () => {
  const player = await play('account=captain&open');
  const { map: home } = player.state();
  const enterRealm = async () => {
    for (const button of ['Stronger', 'taskzhiyin011/btnGo', 'f3002']) await player.tap(button);
    await player.see('M+ coin:');
  };
  await enterRealm();
  await player.see('0/300');
  for (const button of ['btnCreate2', 'btnCreate']) await player.tap(button);
  await player.see('The Drowned Mill-1 Floor');
  player.order('people,4');
  await player.until(({ room }) => room?.members.length === 5);
  for (const button of ['Start Dungeon', 'btnReady']) await player.tap(button);
  await player.until(({ map, run }) => map.id === 'f3002' && map.isSharp && run?.floor === 1);
  await player.see('1F');
  const countGear = () => Object.keys(player.state().items[ItemIndex.pteEquipBag] ?? {}).length;
  const { mijing: coins } = player.state().purse;
  player.order('clear,3');
  await player.see('select0');
  const before = countGear();
  // Each of the three bosses drops three groups of items to choose from. The report of the fight can appear between
  // them.
  for (let boss = 0; boss < 3; boss++)
    for (const button of ['select0', 'select0', 'select0', 'FubenReward7Dlg']) await player.tap(button);
  await player.see('The Drowned Mill');
  expect(countGear() - before).toBe(3 * 3);
  expect(player.state().purse.mijing).toBeGreaterThan(coins);
  await player.tap('Tap to close');
  await player.tap('Click to Exit');
  await player.until(({ map }) => map.id === home.id);

  await enterRealm();
  await player.gone('0/300');
  await player.see('1/20');
  await player.tap('Ranking');
  await player.see('Sigrun');
});
