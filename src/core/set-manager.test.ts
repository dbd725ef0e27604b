/*
 * Checks which settings survive a restart of the client, and how device, characters and windows
 * share one storage. `restart` loads fresh copies of the modules, whose static caches start empty,
 * while the map behind the stubbed `localStorage` lives on in this module. Two restarts side by
 * side therefore act as two windows. Because settings are cached at their first read, a test must
 * fill the storage before that read.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const kept = new Map<string, string>();
vi.stubGlobal('localStorage', {
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, text: string) => kept.set(key, text),
});

/** Loads the settings as a new start of the client does. */
async function restart() {
  vi.resetModules();
  const { SetManager } = await import('./set-manager');
  const { GlobalData } = await import('./record/global-data');
  const { EventCenter } = await import('./events/event-center');
  return { SetManager, GlobalData, EventCenter };
}

beforeEach(() => kept.clear());

test('settings of the device send an event immediately, and are kept after a restart if they were saved', async () => {
  const { SetManager, EventCenter } = await restart();
  expect(SetManager.getGlobalConfig('musicOpen', 1)).toBe(1);
  // Reads the setting inside the listener, which proves that the new value is in place before the
  // event goes out.
  const heard = vi.fn(() => SetManager.getGlobalConfig('soundOpen'));
  EventCenter.instance.on('SET_CHANGE', heard);
  SetManager.setGlobalConfig('soundOpen', 0, true);
  expect(heard).toHaveBeenCalledWith('soundOpen', 0);
  expect(heard).toHaveReturnedWith(0);
  // Without `isKept` the value waits in `changes` for the next `save`. None follows, so the
  // restart loses it.
  SetManager.setGlobalConfig('showHurt', 0);

  const next = await restart();
  expect(next.SetManager.getGlobalConfig('soundOpen', 1)).toBe(0);
  expect(next.SetManager.getGlobalConfig('showHurt')).toBeUndefined();
});

test('characters on one device keep their own settings, with their types', async () => {
  const { SetManager, GlobalData } = await restart();
  expect(SetManager.getConfigVal('guildPKResult')).toBeUndefined();
  expect(SetManager.getConfigVal('manualDecomposeSet')).toBe('1,1,0,0,1,1,1');
  GlobalData.playerData.id = '1';
  // The key is built from the current character's id at each call, so changing `playerData.id` is
  // enough to switch entries.
  SetManager.setConfig('guildPKResult', ['1']);
  GlobalData.playerData.id = '2';
  expect(SetManager.getConfigVal('guildPKResult')).toBeUndefined();

  const next = await restart();
  next.GlobalData.playerData.id = '1';
  expect(next.SetManager.getConfigVal('guildPKResult')).toEqual(['1']);
});

test('two windows don’t overwrite each other’s settings', async () => {
  const [one, other] = [await restart(), await restart()];
  for (const { SetManager, GlobalData } of [one, other]) {
    GlobalData.playerData.id = '1';
    // These reads make both windows cache empty settings before either one writes. A save that
    // wrote the whole cache would then erase the other window's value, so the test depends on
    // them.
    expect(SetManager.getGlobalConfig('musicOpen')).toBeUndefined();
    expect(SetManager.getConfigVal('autoGoQiangHua')).toBeUndefined();
  }
  one.SetManager.setGlobalConfig('musicOpen', 0, true);
  one.SetManager.setConfig('autoGoQiangHua', 0);
  other.SetManager.setGlobalConfig('soundOpen', 0, true);
  other.SetManager.setConfig('worldChatBullet', 1);

  const { SetManager, GlobalData } = await restart();
  GlobalData.playerData.id = '1';
  expect([SetManager.getGlobalConfig('musicOpen'), SetManager.getGlobalConfig('soundOpen')]).toEqual([0, 0]);
  expect([SetManager.getConfigVal('autoGoQiangHua'), SetManager.getConfigVal('worldChatBullet')]).toEqual([0, 1]);
});

test.each(['{broken', 'null', '5'])('stored text that can’t be parsed, such as %s, is ignored', async (text) => {
  // "{broken" throws in the parser, while "null" and "5" parse but spread to an empty object. In
  // each case the fallback is used.
  kept.set('set', text);
  const { SetManager } = await restart();
  expect(SetManager.getGlobalConfig('musicOpen', 1)).toBe(1);
});
