import { expect, test, vi } from 'vitest';
import { MyLog } from '../../core/my-log';
import { PopManager } from '../popups/pop-manager';
import { type HostApp, uiServices } from '../services';
import { showWelcome } from './desktop-shortcut';

const add = vi.fn(async () => {});
const broken = async () => {
  throw new Error('no answer');
};

test.each<[string, HostApp, number]>([
  ['has no desktop', {}, 0],
  ['has one already', { shortcut: { exists: async () => true, add } }, 0],
  ['can’t tell', { shortcut: { exists: broken, add } }, 0],
  ['has none yet', { shortcut: { exists: async () => false, add } }, 1],
])('a host that %s', async (_, host, times) => {
  for (const channel of ['log', 'error'] as const) vi.spyOn(MyLog, channel).mockImplementation(() => {});
  const ask = vi.spyOn(PopManager, 'showPop').mockImplementation((_text, confirm) => confirm?.());
  ask.mockClear();
  Object.assign(uiServices, { host: () => host });
  await showWelcome();
  expect(ask).toHaveBeenCalledTimes(times);
  expect(add).toHaveBeenCalledTimes(times);
});
