import { expect, test } from 'vitest';
import { type GardenObjectName, gardenObjects } from '../src/team/realm/garden.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const GARDEN_MAP = 'm1101';
/** Maximum number of seconds that a team needs for a floor. */
const MAX_FIGHT_SECONDS = 300;
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;

const waitForMap = (player: Player, mapId = GARDEN_MAP) => player.until(({ map }) => map.id === mapId && map.isSharp);

async function enterGarden(account: string, ...orders: string[]): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of [...orders, `map,${GARDEN_MAP}`]) player.order(order);
  await waitForMap(player);
  return player;
}

/** Taps one of the five things in the garden as soon as nothing covers it. */
async function tapThing(player: Player, thing: GardenObjectName): Promise<void> {
  await pass(1);
  const { foot } = gardenObjects.find(({ name }) => name === thing)!;
  const { view } = player.state().map;
  player.touch({ x: foot.x - view.x, y: foot.y - 40 - view.y });
}

test('a won floor opens the next one, and the chest is emptied once when the answer is lost', async () => {
  const player = await enterGarden('captain');
  await tapThing(player, 'oneNode');
  await player.see('Solo Mode');
  await player.tap('btnStart');
  await waitForMap(player, 'fhj1001');
  await player.see('Remaining Monsters:');
  await player.until(() => player.texts().includes('Victory'), MAX_FIGHT_SECONDS);
  await player.tap('btnConfirm');
  await waitForMap(player);
  // The character already stands in front of the mirror.
  await tapThing(player, 'oneNode');
  await player.see('Floor 2');
  await player.tap('HuanJingTiaoZhanDlg/btnClose');
  expect(player.texts()).toContain('Floor 1');

  // Disconnects the player before the answer arrives.
  for (const order of ['realm,chest', 'delay,300,0']) player.order(order);
  await tapThing(player, 'boxNode');
  await player.tap('HuanJingBoxDlg/btnClaim');
  player.order('kick');
  await player.see('Claimable in');
});

test('the chosen partners come along each time, and only a victory leads to the next floor, up to the last', async () => {
  const player = await enterGarden('raider', 'setlv,32', 'realm,1,5', 'realm,3,5', 'realm,5,29');
  const goBack = async () => {
    await player.tap('btnConfirm');
    await waitForMap(player);
  };
  await tapThing(player, 'fiveNode');
  await player.tap('seat2');
  // Deploys the last partner on the list who isn't in the team yet, four times.
  for (let partner = 0; partner < 4; partner++) await tapAll(player, 'Set 1', 'set2', 'Deploy');
  const party = ['seat2', 'seat3', 'seat4', 'seat5'].map((seat) => player.find(seat)!.text.split(' ')[0]!);
  await tapAll(player, 'btnClosePartners', 'HuanJingTiaoZhanDlg/btnClose');

  const start = async (floor: number) => {
    await tapThing(player, 'fiveNode');
    await player.see(`Floor ${floor}`);
    await player.tap('btnStart');
    await waitForMap(player, 'fhj1005');
    for (const name of party) await player.see(name);
  };

  // The partners fight on while the player is disconnected.
  await start(30);
  player.order('kick');
  await player.until(() => player.texts().includes('Victory'), MAX_FIGHT_SECONDS);
  await goBack();

  await start(31);
  player.order('realm,lose');
  await player.see('Defeat');
  player.order('kick');
  await pass(RECONNECT_SECONDS);
  await goBack();

  await start(31);
  await tapAll(player, 'tuichuBtn', 'Leave');
  await waitForMap(player);

  player.order('realm,5,59');
  await start(60);
  player.order('realm,win');
  await player.see('Victory');
  await goBack();
  await tapThing(player, 'fiveNode');
  await player.tap('btnStart');
  await player.see('You have cleared the highest floor');
});
