import { test } from 'vitest';
import { play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const PLACE = 'f1001';
/** Before the first boss, whose chest stands where he has fallen. */
const ROOM = { x: 20, y: 88 };
const CHEST = 7;

test('a chest is opened where it stands, and the next one from the list', async () => {
  const player = await play('account=guard&open');
  const stand = (states: string) => player.until(({ chests }) => chests.join('') === states);
  player.order(`run,${PLACE}`);
  await player.until(({ map }) => map.id === PLACE && map.isSharp);
  player.order(`map,${PLACE},${ROOM.x},${ROOM.y}`);
  await stand('000');
  player.order('clear,1');
  await stand('100');
  const chest = await player.until(({ entities }) => entities.find(({ kind }) => kind === CHEST));
  player.touch(chest);
  await tapAll(player, 'Confirm');
  await stand('200');

  player.order('clear,2');
  await stand('210');
  await tapAll(player, 'btnChests', 'chest1/btnOpen', 'Confirm');
  await stand('220');
  await player.see('2/3');
});
