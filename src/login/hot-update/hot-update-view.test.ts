/*
 * Tests how the update scene reacts to the configuration answer and to the update events. The real
 * update check is replaced by a mock, so the tests emit the events themselves and look at the
 * shown texts, the restart and the stored version. `open` sets up an imitated host and loads the
 * scene, after which `runSeconds` moves the time on to test the delays.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { currentScene, loadScene } from '../../engine/scenes';
import { storage } from '../../engine/storage';
import { runSeconds } from '../../engine/testing/finger';
import { buttonNamed, shownTexts } from '../../engine/testing/shown-texts';
import { HttpUtils } from '../../net/http-utils';
import { build } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { HotUpdate } from './hot-update';

const { instance: events } = EventCenter;
const result = { version: '1.1.9', libfilename: 'v7', url: 'https://cdn.test', filename: 'project' };
const files = {
  list: async () => [],
  read: async () => new Uint8Array(),
  write: async () => {},
  activate: async () => {},
};
const restart = vi.fn();
/**
 * Replaced on the prototype, so that it also applies to the instance that the scene creates.
 */
const checkUpdate = vi.spyOn(HotUpdate.prototype, 'checkUpdate');
const ask = vi.spyOn(HttpUtils, 'requestByGet');
const repair = vi.spyOn(GameUtils, 'fixGame');
const logout = vi.spyOn(GameUtils, 'logout');

async function open(answer?: object, host: 'android' | 'ios' = 'android'): Promise<void> {
  build.apis = { [host]: { ...imitations[host]({ account: 'ann', failures: 0 }), files, restart } };
  PlatformManager.init();
  // The answer arrives within the request itself. Without one, the callback gets `false` and
  // `undefined`, like a failed request.
  ask.mockImplementation((_url, callback) => callback?.(answer !== undefined, answer as never));
  await loadScene('hot-update');
  runSeconds(0.1);
}

/** Expects that the retry button works after so many seconds, and then requests the configuration again. */
function expectRetry(seconds: number): void {
  // Forgets the request from opening the scene but keeps the imitated answer, so that the count
  // below covers only the tap. For 3 seconds, the button is checked after 2.7 and after 3.1
  // seconds.
  ask.mockClear();
  runSeconds(seconds - 0.3);
  expect(buttonNamed('btnOk').active).toBe(false);
  runSeconds(0.4);
  expect(shownTexts()).toContain('Retry');
  buttonNamed('btnOk').onTap!();
  expect(ask).toHaveBeenCalledOnce();
}

beforeEach(() => {
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  for (const mock of [restart, repair, logout]) mock.mockReset().mockReturnValue(undefined);
  checkUpdate.mockReset().mockResolvedValue();
});

// No answer, a refusal that still carries a result, and a success without a result must all end
// the same way.
test.each([undefined, { success: false, result }, { success: true }])(
  'after the answer %j the player can try again',
  async (answer) => {
    await open(answer);
    expect(shownTexts()).toContain('Failed to obtain data');
    expectRetry(3);
  },
);

// A missing last version counts as 1.0.0. The third case shows that the parts are compared as
// numbers: as text, 1.1.9 would be greater than 1.1.10.
test.each([
  [undefined, '1.0.0', false],
  ['1.2.0', '1.1.9', true],
  ['1.1.9', '1.1.10', false],
])(
  'if the last version was %s and the new one is %s, the files are repaired: %s',
  async (last, version, isRepaired) => {
    // The scene stores a version in each case, so the case without one must remove what an earlier
    // test left.
    if (last) storage.set('lastupdatever', last);
    else storage.remove('lastupdatever');
    await open({ success: true, result: { ...result, version } });
    expect(repair.mock.calls).toEqual(isRepaired ? [[false]] : []);
    expect(storage.get('lastupdatever')).toBe(version);
    expect([PlatformManager.bunderVer, PlatformManager.getCdnUrl()]).toEqual(['v7', 'https://cdn.test/tolmare_res/']);
    expect(checkUpdate).toHaveBeenCalledExactlyOnceWith(version, 'https://cdn.test/tolmare/project.manifest');
  },
);

test('the player sees the progress of the download, and the reason for a failure', async () => {
  await open({ success: true, result });
  expect(shownTexts()).not.toContain('%');
  events.emit(EventType.HOTUPDATE_UPDATE_NEED);
  expect(shownTexts()).toContain('0.00%');
  // A total of 0 must not give NaN, and 5 of 4 bytes stays at 100. With its leading space, `
  // 0.00%` can't match the end of `100.00%`.
  for (const [downloaded, total, text] of [
    [0, 0, ' 0.00%'],
    [1, 3, ' 33.33%'],
    [5, 4, ' 100.00%'],
  ] as const) {
    events.emit(EventType.HOTUPDATE_PROGRESS, downloaded, total);
    expect(shownTexts()).toContain(text);
  }
  events.emit(EventType.HOTUPDATE_FAIL_UPDATE, 'no room');
  expect(shownTexts()).toContain('Update failed: no room');
  expect(shownTexts()).not.toContain('%');
  expectRetry(5);
});

test('the game restarts once after an update, when the player has had time to read why', async () => {
  await open({ success: true, result });
  events.emit(EventType.HOTUPDATE_UPDATE_FINISH);
  runSeconds(0.5);
  expect(shownTexts()).toContain('The update is being Restarted, please wait...');
  expect(restart).not.toHaveBeenCalled();
  // Goes well beyond the notice of one second, so that a second restart would be noticed too.
  runSeconds(5);
  expect(restart).toHaveBeenCalledOnce();
});

test('on iOS the player is logged out before the restart', async () => {
  await open({ success: true, result }, 'ios');
  events.emit(EventType.HOTUPDATE_UPDATE_FINISH);
  // The logout happens within the event, while the restart still waits for the notice.
  expect(logout).toHaveBeenCalledExactlyOnceWith(false, false);
  expect(restart).not.toHaveBeenCalled();
  runSeconds(5);
  expect(restart).toHaveBeenCalledOnce();
});

test('an app that is up to date enters the game', async () => {
  await open({ success: true, result });
  events.emit(EventType.HOTUPDATE_ALREADY_UP_TO_DATE);
  await vi.waitFor(() => expect(currentScene()).toBe('main'));
});
