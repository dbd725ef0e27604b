/** Lets PixiJS run in plain Node: canvases and texts come from a library, nothing is drawn on a screen. */

import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { createCanvas, GlobalFonts, Image, Path2D } from '@napi-rs/canvas';
import { afterAll } from 'vitest';

Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node', platform: 'node' }, configurable: true });
Object.assign(globalThis, { Path2D, Image });

const { Cache, CanvasTextMetrics, DOMAdapter, extensions } = await import('pixi.js');

// PixiJS stays loaded when a test file ends. What a game has registered in it would keep that whole game in memory.
const { graphemeSegmenter } = CanvasTextMetrics;
const { add } = extensions;
const addedExtensions: Parameters<typeof add> = [];
extensions.add = (...more) => {
  addedExtensions.push(...more);
  return add.apply(extensions, more);
};
afterAll(() => {
  Cache.reset();
  Reflect.get(CanvasTextMetrics, '_measurementCache').clear();
  extensions.remove(...addedExtensions.splice(0));
  Object.assign(extensions, { add });
  Object.assign(CanvasTextMetrics, { graphemeSegmenter });
});

DOMAdapter.set({
  createCanvas: (width, height) => createCanvas(width ?? 1, height ?? 1) as never,
  createImage: () => new Image() as never,
  getCanvasRenderingContext2D: () => createCanvas(1, 1).getContext('2d').constructor as never,
  getWebGLRenderingContext: () => class {} as never,
  getNavigator: () => ({ userAgent: 'node', gpu: null }),
  getBaseUrl: () => 'http://localhost/',
  getFontFaceSet: () => null,
  fetch: (url, options) => fetch(url, options),
  parseXML: () => {
    throw new Error('no XML here');
  },
});

const require = createRequire(import.meta.url);
for (const [font, family, weights] of [
  ['signika', 'Signika', [500, 600, 700]],
  ['grenze', 'Grenze', [700]],
] as const) {
  const folder = dirname(require.resolve(`@fontsource/${font}/package.json`));
  for (const weight of weights) {
    GlobalFonts.registerFromPath(join(folder, 'files', `${font}-latin-${weight}-normal.woff2`), family);
  }
}
