import { test } from 'vitest';
import { ThingType } from '../src/core/constants/codes.ts';
import { play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const PLACE = 'f1001';
/** Before the first boss, whose chest stands where he has fallen. */
const ROOM = { x: 20, y: 88 };
const STATES = ['locked', 'ready', 'open'];

test('a chest can be opened where it stands, and from the list', async () => {
  const player = await play('account=guard&open');
  const stand = (states: string) => player.until(({ chests }) => chests.map((one) => STATES[one]).join(' ') === states);
  player.order(`run,${PLACE}`);
  await player.until(({ map }) => map.id === PLACE && map.isSharp);
  player.order(`map,${PLACE},${ROOM.x},${ROOM.y}`);
  await stand('locked locked locked');
  player.order('clear,1');
  await stand('ready locked locked');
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
