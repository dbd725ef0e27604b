/*
 * Runs the ways out of the game against an imitated Android host and checks which scene opens and
 * what is left of the session. Each test starts in the main scene with a token, a chosen character
 * and a reconnect type of 1, so that a reset of any of them shows. Scene changes are asynchronous,
 * hence the call to `settle` before the checks.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { countObjects } from '../../core/start/counts';
import { currentScene, loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { shownTexts } from '../../engine/testing/shown-texts';
import { HttpUtils } from '../../net/http-utils';
import { netServices } from '../../net/services';
import { build } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { returnToTitle } from './return-to-title';

const ended = vi.fn();
/**
 * Waits on a real timer, which gives the promises of a scene change time to finish, including the
 * step that permits the next change.
 */
const settle = () => new Promise((done) => setTimeout(done, 5));

beforeEach(async () => {
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(HttpUtils, 'requestByGet').mockReturnValue();
  ended.mockReset();
  // Only `logout` is replaced, by a spy that counts how often the host's session is ended.
  build.apis = { android: { ...imitations.android({ account: 'ann', failures: 0 }), logout: ended } };
  PlatformManager.init();
  PlatformManager.startSession({ token: 't1', sdkToken: 's1', accountId: 'ann' });
  Object.assign(GlobalConfig, { selectedRoleId: 'r1', reconnectType: 1 });
  await loadScene('main');
});

// After the expected scene come the token, the reconnect type and the character id that must
// remain. `logout(false)` clears the token but stays in the main scene and keeps 'r1', while
// `loginAnew` keeps all three.
test.each<[string, () => void, string, ...left: unknown[]]>([
  ['gameRelogin', GameUtils.gameRelogin, 'zoneServer', 't1', -1, ''],
  ['selectServer', GameUtils.selectServer, 'zoneServer', 't1', -1, ''],
  ['selectRole', GameUtils.selectRole, 'main', 't1', -1, ''],
  ['logout', GameUtils.logout, 'native-login', '', -1, ''],
  ['logout before a restart', () => GameUtils.logout(false), 'main', '', 1, 'r1'],
  ['loginAnew', netServices.loginAnew, 'main', 't1', 1, 'r1'],
])('%s opens its scene, and a second call does nothing', async (_name, leave, scene, ...left) => {
  leave();
  // Comes before the first scene change has settled, so the guard in `leaveGameFor` has to swallow
  // it.
  leave();
  await settle();
  expect(currentScene()).toBe(scene);
  if (scene === 'native-login') expect(ended).toHaveBeenCalledOnce();
  expect([PlatformManager.token, GlobalConfig.reconnectType, GlobalConfig.selectedRoleId]).toEqual(left);
});

test('a developer who changes servers chooses the server and the account anew', async () => {
  PlatformManager._isLocalTest = true;
  GameUtils.selectServer();
  await settle();
  expect([currentScene(), PlatformManager.accountId]).toEqual(['loginTest', '']);
});

test('the title shows once why the player was sent back, until he closes the message', async () => {
  const why = 'Your character is being played in another window.';
  returnToTitle(why);
  await settle();
  // A minute passes to prove that the message doesn't vanish by itself.
  runSeconds(60);
  expect(shownTexts()).toContain(why);
  GameUtils.gameRelogin();
  await settle();
  runSeconds(1);
  expect(shownTexts()).not.toContain(why);
});

test('going back to the server list leaves no nodes or listeners behind', async () => {
  const round = async () => {
    GameUtils.selectServer();
    await settle();
    runSeconds(1);
    await loadScene('main');
    runSeconds(1);
    return countObjects();
  };
  // The first round is the baseline, as it may create objects that stay for good. Ten more follow,
  // so even one leaked listener per round would make the last count differ.
  const first = await round();
  for (let i = 0; i < 9; i++) await round();
  expect(await round()).toEqual(first);
});
