import type { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import type { AssetHold } from '../../engine/pictures/assets';
import { createPng, serveFiles } from '../../engine/testing/files';
import { fetchPicture } from './fetch-picture';

test('pictures stay while there is space, and then the one is removed that was unused for the longest time', async () => {
  const names = Array.from({ length: 403 }, (_, i) => `${i}.png`);
  const { asked } = serveFiles(Object.fromEntries(names.map((name) => [name, createPng()])));
  const show = async (first: number, end: number) => {
    const shown = names.slice(first, end).map((name) => {
      const ready = vi.fn<(texture: Texture) => void>();
      return { hold: fetchPicture(name, 75, ready), ready };
    });
    await vi.waitFor(() => expect(shown.every(({ ready }) => ready.mock.lastCall)).toBe(true));
    return shown.map(({ hold, ready }): AssetHold & { texture: Texture } => ({
      ...hold,
      texture: ready.mock.lastCall![0],
    }));
  };
  const seen = await show(0, 400);
  expect(new Set(seen.map(({ texture }) => texture.source)).size).toBe(4);
  const [extra] = await show(400, 401);
  expect(extra!.texture.source.width).toBe(75);

  for (const i of [7, 3, 5]) seen[i]!.release();
  const [next] = await show(401, 402);
  expect([next!.texture.source, next!.texture.frame.x]).toEqual([seen[7]!.texture.source, seen[7]!.texture.frame.x]);
  asked.length = 0;
  await show(3, 4);
  await show(7, 8);
  // Files that failed to load in an earlier test may be requested again: they don't count.
  expect(asked.filter((name) => names.includes(name))).toEqual(['7.png']);
});
