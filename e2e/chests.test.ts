/*
 * Follows the three chests of a dungeon through their states while its bosses are cleared by
 * command. The first chest is opened by touching it in the world, the second from the list of
 * chests.
 */
import { test } from 'vitest';
import { ThingType } from '../src/core/constants/codes.ts';
import { play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DUNGEON_ID = 'f1001';
/** Cell in front of the first boss, whose chest appears where the boss was defeated. */
const FIRST_BOSS_CELL = { x: 20, y: 88 };
/**
 * The index is the number that the state holds for a chest: `[1, 0, 0]` reads as "ready locked
 * locked".
 */
const CHEST_STATES = ['locked', 'ready', 'open'];

test('a chest can be opened where it stands, and from the list', async () => {
  const player = await play('account=guard&open');
  const stand = (states: string) =>
    player.until(({ chests }) => chests.map((one) => CHEST_STATES[one]).join(' ') === states);
  player.order(`run,${DUNGEON_ID}`);
  await player.until(({ map }) => map.id === DUNGEON_ID && map.isSharp);
  player.order(`map,${DUNGEON_ID},${FIRST_BOSS_CELL.x},${FIRST_BOSS_CELL.y}`);
  await stand('locked locked locked');
  player.order('clear,1');
  await stand('ready locked locked');
  // `until` goes on asking until `find` returns something, so the chest may appear later than its
  // state changes.
  const chest = await player.until(({ entities }) => entities.find(({ kind }) => kind === ThingType.THING_COLLECT));
  player.touch(chest);
  await tapAll(player, 'Confirm');
  await stand('open locked locked');

  player.order('clear,2');
  await stand('open ready locked');
  await tapAll(player, 'btnChests', 'chest1/btnOpen', 'Confirm');
  await stand('open open locked');
  await player.see('2/3');
});
