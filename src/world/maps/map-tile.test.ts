/*
 * Checks which map tiles are requested, shown and freed, with files served by the test itself. A
 * test renders a view, lets the files arrive and calls `onFrame` by hand, since loaded tiles
 * become sprites only there. `parent`, `tiles` and `served` are made anew before each test.
 * Whatever else a test puts into `parent` it has to dispose of, because `parent` must be empty
 * afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MyLog } from '../../core/my-log';
import { Node } from '../../engine/node';
import { textureCount, textures } from '../../engine/pictures/assets';
import { createPng, serveFiles, waitForFiles } from '../../engine/testing/files';
import { MapTile } from './map-tile';
import { UIMapTile } from './ui-map-tile';

const SIDE = 512;
const sizes = { imageWidth: 20 * SIDE, imageHeight: 20 * SIDE, tileWidth: SIDE, tileHeight: SIDE };
/** 2 × 3 tiles are in view. With a ring around them, there are 20. */
const view = { x: 10 * SIDE, y: 10 * SIDE, width: 2 * SIDE, height: 3 * SIDE };

let parent: Node;
let tiles: MapTile;
let served: ReturnType<typeof serveFiles>;

beforeEach(() => {
  const names = Array.from({ length: 400 }, (_, i) => `images/maps/1/${Math.floor(i / 20)}_${i % 20}.jpg`);
  served = serveFiles(Object.fromEntries(names.map((name) => [name, createPng()])));
  parent = new Node();
  tiles = new MapTile(parent, '1', sizes);
});
afterEach(() => {
  vi.useRealTimers();
  tiles.dispose();
  expect(parent.children).toHaveLength(0);
  // Frees the pictures that nothing holds any more, so that the next test has to request them
  // again.
  for (const address of textures.unusedAddresses()) textures.free(address);
});

/**
 * Empties the list, so each call returns only the requests since the last one, shortened to names
 * such as `10_11`.
 */
const asked = () => served.asked.splice(0).map((address) => address.replace(/.*\/|\.jpg/g, ''));

test('the nearest tiles are loaded first, six at a time, and two appear in each frame', async () => {
  tiles.render(view);
  expect(asked().sort()).toEqual(['10_10', '10_11', '11_10', '11_11', '12_10', '12_11']);
  await waitForFiles();
  // The ring: 4 × 5 tiles less the 6 in view.
  expect(asked()).toHaveLength(14);
  tiles.onFrame();
  expect(parent.children).toHaveLength(2);
  for (let i = 0; i < 20; i++) tiles.onFrame();
  expect([tiles.shownTileCount, tiles.isComplete]).toEqual([20, true]);
});

test('tiles are loaded for the moving view, and those behind it are freed', async () => {
  let most = 0;
  for (let x = 0; x <= 10 * SIDE; x += 100) {
    tiles.render({ ...view, x });
    await waitForFiles();
    for (let i = 0; i < 20; i++) tiles.onFrame();
    most = Math.max(most, tiles.shownTileCount);
  }
  expect(most).toBeLessThanOrEqual(25); // half a step on, three columns are in view
  expect(new Set(served.asked).size).toBe(served.asked.length);
  tiles.render({ ...view, x: 0 });
  // The view has jumped past the cached rings, so `render` itself removes the old tiles, without a
  // frame.
  expect(tiles.shownTileCount).toBe(0);
});

test('downloads of distant tiles are cancelled, and a missing tile doesn’t affect the others', async () => {
  const complain = vi.spyOn(MyLog, 'error').mockReturnValue();
  tiles.render({ ...view, x: 0 });
  tiles.render({ ...view, x: 19 * SIDE });
  await waitForFiles();
  // The six tiles in view at `x: 0`. Their ring was still waiting, so it had no downloads to
  // cancel.
  expect(served.aborted).toHaveLength(6);
  expect(complain).not.toHaveBeenCalled();
  tiles.dispose();

  serveFiles({ 'images/maps/1/0_0.jpg': createPng() });
  tiles.render({ x: 0, y: 0, width: 10, height: 10 });
  await waitForFiles();
  tiles.onFrame();
  expect([tiles.shownTileCount, tiles.isComplete]).toEqual([1, true]);
  // Only `0_0` is served; `0_1`, `1_0` and `1_1` in the ring are missing.
  expect(complain).toHaveBeenCalledTimes(3);
});

test('the border around a map mirrors its edges', async () => {
  const corner = new MapTile(parent, '1', sizes, 100);
  // This view lies wholly in the border: its `right` becomes -1, and column 0 is loaded only as
  // part of the ring.
  corner.render({ x: -100, y: 0, width: 10, height: 10 });
  await waitForFiles();
  for (let i = 0; i < 20; i++) corner.onFrame();
  const covers = (x: number, y: number) =>
    parent.children.filter((tile) => tile.getBounds().containsPoint(x, y)).length;
  expect([covers(-1, 1), covers(-1, -1), covers(1, 1), covers(-1, SIDE + 1)]).toEqual([1, 1, 1, 1]);
  corner.dispose();
});

test('six slow downloads don’t block the others', async () => {
  vi.useFakeTimers();
  const never = new Promise<Uint8Array>(() => {});
  const names = ['10_10', '10_11', '11_10', '11_11', '12_10', '12_11'];
  const { asked } = serveFiles(Object.fromEntries(names.map((name) => [`images/maps/1/${name}.jpg`, never])));
  tiles.render(view);
  tiles.onFrame();
  expect(asked).toHaveLength(6);
  // Longer than `SLOW_DOWNLOAD_MS`, so the first six no longer count as running, and six tiles of
  // the ring start.
  vi.advanceTimersByTime(5000);
  tiles.onFrame();
  expect(asked).toHaveLength(12);
});

test('a map in a dialog has its own scale, and is freed with the dialog', async () => {
  const map = new UIMapTile(parent, '1', 20 * SIDE, 20 * SIDE, SIDE, SIDE, 0.5);
  map.render(5 * SIDE, 5 * SIDE); // the middle: a screen of 750 × 1334 shows 1500 × 2668 of it
  await waitForFiles();
  for (let i = 0; i < 100; i++) map.onFrame(1 / 60);
  const columns = new Set(asked().map((tile) => tile.split('_')[1]));
  // 1500 pixels around 5120 reach from 4370 to 5870, which is columns 8 to 11; the ring adds 7 and
  // 12.
  expect([...columns].map(Number).sort((a, b) => a - b)).toEqual([7, 8, 9, 10, 11, 12]);
  const [first] = parent.children;
  expect(first!.scale.x).toBe(0.5);
  map.dispose();
  UIMapTile.clearCache();
  expect(textureCount()).toBe(0);
});
