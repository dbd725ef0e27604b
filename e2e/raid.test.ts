import { test } from 'vitest';
import { type Player, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

const PLACE = 'f4101';
/** Seconds for four teams and those who support them, and until all of them are ready. */
const GATHERING = 200;
/** Teams that a room has, besides those who support them. */
const TEAMS = 5;
/** So many of thirty are in sight at once. */
const MANY = 20;

/** Seconds until all that a boss has left has found somebody. */
const LOOT = 400;
/** Of a chest. */
const CAN_OPEN = 1;

const fallen = (player: Player) => player.state().run?.bosses.filter(({ isDead }) => isDead).length;

test('from door to door: thirty go in, two bosses fall, and one attempt less is left', async () => {
  const ward = await play('account=raider&open');
  await tapAll(ward, 'tabDungeons', 'Raids', 'place1');
  await ward.see('2/2');
  await tapAll(ward, `${PLACE}/btnCreate`, 'btnCreate');
  await ward.see('Dismiss Team');
  // They come by themselves.
  await ward.until(({ raidRoom }) => raidRoom && raidRoom.teams.length > TEAMS, GATHERING);
  await ward.tap('Start Dungeon');
  await ward.tap('btnReady');
  await ward.until(({ map }) => map.id === PLACE && map.isSharp, GATHERING);
  await ward.until(({ entities }) => entities.length > MANY);
  for (const count of [1, 2]) {
    ward.order(`clear,${count}`);
    await ward.until(() => fallen(ward) === count);
    await ward.until(({ chests }) => chests[count - 1] === CAN_OPEN);
    await closeAll(ward);
    await tapAll(ward, 'btnChests', count === 1 ? 'FubenBoxDlg/btnOpen' : 'Open all');
    await ward.until(({ loot }) => loot);
    await ward.until(({ loot }) => !loot, LOOT);
  }
  await closeAll(ward);
  await ward.tap('tuichuBtn');
  await ward.until(({ map }) => map.id !== PLACE && map.isSharp);
  await tapAll(ward, 'tabDungeons', 'Raids', 'place1');
  await ward.see('1/2');
});
