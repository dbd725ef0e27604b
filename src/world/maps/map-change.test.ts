/*
 * Runs map changes through the real manager and a real main scene, with served files and simulated
 * time in place of a network and a clock. Handlers, event listeners and the `note` command write
 * to one shared log, so a test can check the order of steps across all of them. Tests let files
 * arrive with `waitForFiles`, then advance time with `runSeconds`, since `enter` is logged only
 * after some time has passed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commands } from '../../core/cmd-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { textureCount } from '../../engine/pictures/assets';
import { createPng, serveFiles, waitForFiles } from '../../engine/testing/files';
import { runSeconds } from '../../engine/testing/finger';
import { MainScene } from '../scene/main-scene';
import { mapChangeHandlers } from './map-change';
import { MapManager } from './map-manager';
import { mapRequests } from './map-requests';

/** Map file of version 5 with 20 × 30 cells. The first cell is blocked. */
const file = Uint8Array.from({ length: 621 }, () => 0);
// The seven 16-bit numbers fill the first 14 bytes. The cells take one byte each from byte 21 on,
// so 21 + 20 × 30 gives the length of 621.
new Uint16Array(file.buffer, 0, 7).set([5, 1200, 1800, 512, 512, 20, 30]);
file[21] = 1;

const log: string[] = [];
/**
 * Empties the log as it returns it, so each check sees just the steps since the previous one.
 */
const told = () => log.splice(0);
mapChangeHandlers.add('log', {
  interrupt: () => log.push('interrupt'),
  leave: () => log.push('leave'),
  arrive: ({ x, y }) => log.push(`arrive ${x}, ${y}`),
});
commands.add('note', ([what]: [string]) => log.push(what));

let files: Record<string, Uint8Array | Promise<Uint8Array>>;
beforeEach(() => {
  told();
  SingletonManager.destroyAllInstances();
  for (const node of stage.nodes) node.destroy();
  stage.addChild(new MainScene().node);
  // The blurred picture is an eighth of the map: 150 × 8 = 1200 and 225 × 8 = 1800, the same size
  // as in the map file. Map 1 has no such picture.
  files = { 'config/1.bin': file, 'config/2.bin': file, 'images/maps/2_m.jpg': createPng(150, 225) };
  serveFiles(files);
  // Shared by both maps; the second one overrides `special` and `isAuto` after the spread, which
  // is why the first test expects fighting between players and no automatic fighting there.
  const zone = { special: 0, isAuto: 0, inPoints: [1, 1] };
  setTable(DataFileName.MapConfig, [
    { id: 'm1', resId: '1', name: 'One', ...zone },
    { id: 'm2', resId: '2', name: 'Two', ...zone, special: 14, isAuto: -1 },
  ]);
  setTable(DataFileName.MapTransferData, [
    { id: 'a', mapId: 'm1', currX: 4, currY: 5, targetId: 'm2', ignore: 1 },
    { id: 'b', mapId: 'm1', currX: 8, currY: 5, targetId: 'm2', ignore: 1 },
  ]);
  vi.spyOn(MyLog, 'error').mockReturnValue();
});

const { instance: events } = EventCenter;
const manager = () => MapManager.getInstance();
// Logs the current map as well, to prove that its id has already changed when the event is sent.
events.on(EventType.MAP_WILL_CHANGE, (id) => log.push(`will be ${id}: ${manager().CurMapId}`));
events.on(EventType.MAP_ENTER, (id) => log.push(`enter ${id}`));

/**
 * Brings the player to a map as the starting point of a test. The 0.3 seconds let the change
 * finish, and the log is emptied so that its steps don't show up in later checks.
 */
async function go(mapId: string, x: number, y: number): Promise<void> {
  manager().change.begin({ mapId, x, y });
  await waitForFiles();
  runSeconds(0.3);
  told();
}

test('a map change runs its steps in order, and the command at the end', async () => {
  // Grants the flight at once, so the first steps run before `fly2Pos` returns and can be checked
  // without waiting.
  vi.spyOn(mapRequests, 'flyToCell').mockImplementation((place, arrived) => arrived(place));
  manager().fly2Pos('m2', 10, 15, ['note', 'command']);
  expect(told()).toEqual(['interrupt', 'will be m2: m2', 'leave']);
  expect(GlobalData.playerData.curMapId).toBe('m2');
  await waitForFiles();
  expect(told()).toEqual(['arrive 10, 15']);
  expect([manager().change.isChangingMaps, manager().isPVP, manager().canAutoFight]).toEqual([false, true, false]);
  runSeconds(0.3);
  expect(told()).toEqual(['enter m2', 'command']);
  const { view } = MainScene.instance!.camera;
  // A cell is 1200 / 20 = 60 pixels wide and 1800 / 30 = 60 high. The camera looks at the middle
  // of cell 10, 15: 10.5 × 60 = 630 and 15.5 × 60 = 930.
  expect([view.x + view.width / 2, view.y + view.height / 2]).toEqual([630, 930]);

  // A flight within the map skips leaving and entering, so the command runs directly after the
  // arrival.
  manager().fly2Pos('m2', 3, 4, ['note', 'on the same map']);
  expect(told()).toEqual(['arrive 3, 4', 'on the same map']);
});

test.each([false, true])('a map with `anew` is entered again (after a lost connection: %s)', async (isUnsure) => {
  await go('m2', 3, 4);
  manager().change.wasDisconnected = isUnsure;
  // The position names the map where the player already is; `anew` is what makes it run the full
  // change.
  manager().change.handlePosition({ mapId: 'm2', x: 3, y: 4, anew: 1 });
  expect(told()).toEqual(['interrupt', 'will be m2: m2', 'leave']);
  await waitForFiles();
  runSeconds(0.3);
  expect(told()).toEqual(['arrive 3, 4', 'enter m2']);
});

test('only the latest map is entered, even if an earlier one is loaded after it', async () => {
  let send = (_: Uint8Array) => {};
  // Holds back the file of the first map until `send` is called, so that it arrives after the
  // second map has been reached.
  files['config/1.bin'] = new Promise((resolve) => {
    send = resolve;
  });
  manager().change.begin({ mapId: 'm1', x: 1, y: 1 }, ['note', 'lost']);
  manager().change.begin({ mapId: 'm2', x: 2, y: 2 });
  await vi.waitFor(() => expect(log).toContain('arrive 2, 2'));
  send(file);
  await waitForFiles();
  runSeconds(0.3);
  // Both changes logged their first steps, so just the end is compared. A late entry of the first
  // map, or its command, would push these two out of place.
  expect(told().slice(-2)).toEqual(['arrive 2, 2', 'enter m2']);
});

test('a map without a file can be entered', async () => {
  delete files['config/2.bin'];
  manager().change.begin({ mapId: 'm2', x: 2, y: 2 });
  await waitForFiles();
  runSeconds(0.3);
  expect(told()).toContain('enter m2');
  const { map } = MainScene.instance!;
  // Without a file the cells stay unknown and don't block, and the size comes from the blurred
  // picture.
  expect([map.getLogicBlock(0, 0), map.size]).toEqual([false, { width: 1200, height: 1800 }]);
});

test('a map whose file loads slowly is entered blurred, and gets its cells later', async () => {
  let send = (_: Uint8Array) => {};
  files['config/2.bin'] = new Promise((resolve) => {
    send = resolve;
  });
  manager().change.begin({ mapId: 'm2', x: 2, y: 2 });
  // The ground may take 10 seconds. After 9 the player is still waiting; another 1.5 pass the
  // limit, and the map is entered without its cells.
  runSeconds(9);
  expect(told()).not.toContain('arrive 2, 2');
  runSeconds(1.5);
  expect(told()).toEqual(['arrive 2, 2', 'enter m2']);
  send(file);
  await waitForFiles();
  runSeconds(10);
  // The late file supplies the blocked cell, but the empty log shows that it doesn't cause a
  // second arrival.
  expect([MainScene.instance!.map.getLogicBlock(0, 0), told()]).toEqual([true, []]);
});

test('a gate gets one request, until the server has answered or the time is up', async () => {
  await go('m1', 4, 5);
  const transfer = vi.spyOn(mapRequests, 'transfer').mockReturnValue();
  // The third argument of the latest request is the callback for a refusal.
  const refuse = () => transfer.mock.lastCall![2]();
  expect(manager().getMapConnectData('m1')).toEqual(['m2']);
  expect(manager().getMapTeleport('m1', 'm2')).toMatchObject({ currX: 4 });
  // There is no gate on cell 4, 6. The repeated check on 4, 5 still returns true, although it
  // sends no second request.
  expect([manager().checkTransfer(4, 6), manager().checkTransfer(4, 5), manager().checkTransfer(4, 5)]).toEqual([
    false,
    true,
    true,
  ]);
  expect(transfer).toHaveBeenCalledOnce();
  refuse();
  expect(manager().isTransferPending).toBe(false);
  // Makes a request pending again at the other gate, so that the map change, and not a refusal,
  // has to end it.
  manager().checkTransfer(8, 5);
  await go('m2', 1, 1);
  expect(manager().isTransferPending).toBe(false);
});

test('a map is removed from memory some time after the player has left it', async () => {
  files['images/maps/2/0_0.jpg'] = files['images/maps/1/0_0.jpg'] = files['images/maps/1/0_1.jpg'] = createPng();
  // The order matters: unused textures are noted first, then time passes, and then those that have
  // been unused long enough are destroyed.
  const pass = (seconds: number) => {
    TextureCache.getInstance().checkCanReleaseUnused();
    SvrTimeUtils.onFrame(seconds);
    TextureCache.getInstance().destroyUnused();
  };
  await go('m2', 2, 2);
  pass(100);
  // Measured after a first clean-up on map m2. Going to m1 and back must end with the same counts,
  // so anything left over from m1 would make them differ.
  const before = [textureCount(), Node.count];
  await go('m1', 2, 2);
  await go('m2', 2, 2);
  pass(100);
  expect([textureCount(), Node.count]).toEqual(before);
});
