import { expect, test, vi } from 'vitest';
import { Component } from './component';
import { addScene, currentScene, loadScene, preloadScene, setSceneLoader } from './scenes';

test('of several requested scenes the last one is shown, however long each takes to load', async () => {
  let finish = () => {};
  const made = vi.fn();
  const slow = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  const scene = (name: string) => () => {
    made(name);
    return new Component();
  };
  addScene('main', { make: scene('main') });
  setSceneLoader('main', slow);
  addScene('relogin', { make: scene('relogin') });

  preloadScene('main');
  const main = loadScene('main');
  await loadScene('relogin');
  finish();
  await main;
  expect(currentScene()).toBe('relogin');
  expect(made.mock.calls).toEqual([['relogin']]);
  await loadScene('main');
  expect(slow).toHaveBeenCalledOnce();
  expect(currentScene()).toBe('main');
});

test('a scene whose loading has failed can be loaded again', async () => {
  const prepare = vi.fn<() => Promise<void>>().mockRejectedValueOnce(new Error('offline')).mockResolvedValue();
  addScene('hot-update', { make: () => new Component() });
  setSceneLoader('hot-update', prepare);
  await expect(loadScene('hot-update')).rejects.toThrow('offline');
  expect(currentScene()).toBe('main');
  await loadScene('hot-update');
  expect(currentScene()).toBe('hot-update');
});
