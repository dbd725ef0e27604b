/*
 * Runs the cache on a fake renderer that, without it, would write a texture anew whenever a text
 * with no references is shown. The number of calls to `write` therefore tells which texts had left
 * the cache.
 */
import type { Renderer, Text } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { cacheTexts } from './text-cache';

/** Renderer that counts how many objects show a text. Each text takes a quarter of the cache. */
function makeRenderer() {
  const counts = new Map<string, number>();
  const lost = { contextChange: () => {} };
  // 1024 * 512 is 2 ** 19 texels, a quarter of the limit of 2 ** 21.
  const write = vi.fn(() => ({ source: { pixelWidth: 1024, pixelHeight: 512 } }));
  const textures = new Map<string, unknown>();
  const canvasText = {
    getReferenceCount: (key: string) => counts.get(key) ?? 0,
    getManagedTexture({ styleKey }: Pick<Text, 'styleKey'>) {
      if (!counts.get(styleKey)) textures.set(styleKey, write());
      counts.set(styleKey, (counts.get(styleKey) ?? 0) + 1);
      return textures.get(styleKey);
    },
    decreaseReferenceCount: (key: string) => void counts.set(key, counts.get(key)! - 1),
  };
  const runners = { contextChange: { add: (one: typeof lost) => Object.assign(lost, one) } };
  cacheTexts({ canvasText, runners } as unknown as Renderer);
  const show = (...keys: string[]) => {
    for (const styleKey of keys) canvasText.getManagedTexture({ styleKey });
    // References are dropped only after all texts are shown, so a key given twice is still in use
    // at its first release.
    for (const key of keys) canvasText.decreaseReferenceCount(key);
  };
  return { show, write, lost };
}

test('a text that is shown again is drawn again only if it has left the cache, or the WebGL context was lost', () => {
  const { show, write, lost } = makeRenderer();
  const writes = (...keys: string[]) => {
    write.mockClear();
    show(...keys);
    return write.mock.calls.length;
  };
  expect(writes('Store', 'Store', 'Gold')).toBe(2);
  expect(writes('Store')).toBe(0);
  // `Store` was shown again after `Gold`, which makes `Gold` the oldest of five entries, and `c`
  // pushes it out.
  expect(writes('a', 'b', 'c')).toBe(3);
  expect(writes('Store')).toBe(0);
  expect(writes('Gold')).toBe(1);
  lost.contextChange();
  expect(writes('Store')).toBe(1);
});
