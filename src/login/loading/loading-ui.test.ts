/*
 * Drives a real LoadingUI inside the main scene, while the connection and the download of the
 * tables are replaced by mocks. The tests play the server: they call the callbacks that the screen
 * has set on LoginManager, emit a lost connection, and let time pass with runSeconds. They then
 * check the texts on the screen and the calls that were made.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { mainScene } from '../../core/start/main';
import { ConfigManager } from '../../core/tables/config-manager';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { buttonNamed, shownTexts } from '../../engine/testing/shown-texts';
import { NetClient } from '../../net/net-client';
import { PlatformManager } from '../platform/platform-manager';
import { LoadingUI } from './loading-ui';
import { LOGIN_RESULT, LoginManager } from './login-manager';

mainScene.add('LoadingUI', { layer: 'BottomLayer', create: () => new LoadingUI() });

/**
 * Stands in for initRemoteConfig and does nothing by itself. A test finishes or fails the download
 * by calling the first or second argument of the last call.
 */
const download = vi.fn<(done: () => void, failed?: () => void) => Promise<void>>();
const fail = {
  tables: () => download.mock.lastCall![1]!(),
  connection: () => EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR),
};

beforeEach(async () => {
  for (const say of ['log', 'error'] as const) vi.spyOn(MyLog, say).mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  // This promise never settles, so onConnected isn't called and the screen stays unauthenticated
  // until a test reports a login result.
  vi.spyOn(NetClient, 'connect').mockReturnValue(new Promise(() => {}));
  vi.spyOn(DownLoadManager, 'initRemoteConfig').mockImplementation(download);
  download.mockReset();
  // Without an address, the loading screen would leave for the server list instead of loading.
  PlatformManager.ip = '/game/1';
  await loadScene('main');
  runSeconds(0.1);
});
afterEach(() => {
  vi.restoreAllMocks();
  PlatformManager.ip = '';
});

test.each<[failures: (keyof typeof fail)[], text: string, leaves: boolean]>([
  [['tables'], 'Failed to obtain data', false],
  [['connection'], 'You have disconnected', true],
  [['tables', 'connection'], 'You have disconnected', true],
  // Without a connection, the tables alone wouldn't help the player.
  [['connection', 'tables'], 'You have disconnected', true],
])('after a failure of %j the player reads "%s" and can try again', (failures, text, leaves) => {
  const relogin = vi.spyOn(GameUtils, 'gameRelogin').mockReturnValue();
  for (const failure of failures) fail[failure]();
  runSeconds(0.3);
  expect(shownTexts()).toContain(text);
  buttonNamed('btnOk').onTap!();
  // The scene has already started one download. Retrying makes it two without a relogin, while
  // leaving logs in anew and keeps it at one.
  expect([relogin.mock.calls.length, download.mock.calls.length]).toEqual(leaves ? [1, 1] : [0, 2]);
});

test('a refusal is shown only when the tables with its reason are loaded', () => {
  const relogin = vi.spyOn(GameUtils, 'gameRelogin').mockReturnValue();
  // As the tables count as not loaded, the screen keeps the reason for later instead of returning
  // to the title at once.
  vi.spyOn(ConfigManager, 'loadComp', 'get').mockReturnValue(false);
  vi.spyOn(ConfigManager, 'loadAllConfig').mockImplementation(async (done) => done?.());
  LoginManager.instance.onInitLoginCallBack!(LOGIN_RESULT.Error, () => 'why');
  // After a refusal, the server may close the connection.
  fail.connection();
  expect(relogin).not.toHaveBeenCalled();
  download.mock.lastCall![0]();
  expect(relogin).toHaveBeenCalledOnce();
  expect(MyLog.error).toHaveBeenLastCalledWith('why');
});

test('during the choice of a character the game logs in again silently, and asks the player after three failures', async () => {
  // The reset drops the call made while the scene loaded, so that only the repeated logins are
  // counted.
  const connect = vi.mocked(NetClient.connect).mockReset().mockResolvedValue(false);
  LoginManager.instance.onInitLoginCallBack!(LOGIN_RESULT.NEED_ROLE);
  fail.connection();
  for (const [seconds, attempts] of [
    [1.1, 1],
    [2.1, 2],
    [4.1, 3],
  ] as const) {
    expect(shownTexts()).not.toContain('You have disconnected');
    runSeconds(seconds);
    // Lets the awaited false reach the screen, which then starts the next, longer delay.
    await new Promise(setImmediate);
    expect(connect).toHaveBeenCalledTimes(attempts);
  }
  runSeconds(0.3);
  expect(shownTexts()).toContain('You have disconnected');
});

test('the game asks the player if several logins in a row don’t let the character in', async () => {
  // The screen reads this value while it is constructed, so it has to be set before the scene
  // loads.
  GlobalConfig.reconnectType = 1;
  await loadScene('main');
  GlobalConfig.reconnectType = -1;
  // The results arrive while the character waits to be let in, so they don't reset the count:
  // delays of 1, 2 and 4 seconds pass, and the fourth loss opens the question.
  for (const seconds of [1.1, 2.1, 4.1, 0.3]) {
    expect(shownTexts()).not.toContain('You have disconnected');
    LoginManager.instance.onInitLoginCallBack!(LOGIN_RESULT.HAS_SELECTED_ROLE);
    fail.connection();
    runSeconds(seconds);
  }
  expect(shownTexts()).toContain('You have disconnected');
});
