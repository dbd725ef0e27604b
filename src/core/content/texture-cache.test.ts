/*
 * Checks when the cache frees pictures, with a mock that fetches and one that records what is
 * freed. All tests share the cache and both mocks, so later tests clear the recorded calls first.
 * Time passes only through passSeconds, which makes the limits exact.
 */
import { expect, test, vi } from 'vitest';
import { AssetCache } from '../../engine/pictures/assets';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { type Picture, TextureCache } from './texture-cache';

/** Picture of 64 MB. */
const source = { pixelWidth: 4000, pixelHeight: 4000 };
/**
 * The label keeps the requested address, so a test can tell which picture was freed.
 */
const fetched = vi.fn(async (address: string) => ({ label: address, source }) as Picture);
const freed = vi.fn();
const cache = new TextureCache(new AssetCache(fetched, freed));

/** Lets seconds of the game pass, with a check for unused pictures before and after. */
function passSeconds(seconds: number) {
  cache.checkCanReleaseUnused();
  SvrTimeUtils.onFrame(seconds);
  cache.destroyUnused();
}

test('a picture is freed some time after its last use', async () => {
  const arrived = vi.fn();
  const holds = Array.from({ length: 20 }, () => cache.loadRemoteTexture('a.png', arrived));
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledTimes(20));
  expect(fetched).toHaveBeenCalledOnce();

  // Time during which a picture is held doesn't count towards freeing it.
  passSeconds(100);
  for (const hold of holds) hold.release();
  passSeconds(60);
  expect(freed).not.toHaveBeenCalled();
  // Loading a picture again, even for a moment, restarts the time until it is freed.
  cache.loadRemoteTexture('a.png', arrived).release();
  passSeconds(50);
  expect(freed).not.toHaveBeenCalled();
  // 61 seconds after the last release the picture is freed, although 60 seconds weren't enough
  // before.
  passSeconds(11);
  expect(freed).toHaveBeenCalledOnce();
});

test('icons are never freed', async () => {
  const arrived = vi.fn();
  const hold = cache.loadIconImg('icon.png', arrived);
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledOnce());
  hold.release();
  freed.mockClear();
  passSeconds(100);
  passSeconds(100);
  expect(freed).not.toHaveBeenCalled();
});

test('the oldest unused pictures are freed immediately when there are too many', async () => {
  const arrived = vi.fn();
  // Four pictures of 64 MB make 256 MB.
  const holds = ['1', '2', '3', '4'].map((name) => cache.loadRemoteTexture(name, arrived));
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledTimes(4));
  freed.mockClear();
  // Pictures in use stay, however much memory they take.
  cache.destroyUnused();
  expect(freed).not.toHaveBeenCalled();
  for (const hold of holds) hold.release();
  cache.destroyUnused();
  // No time has passed, so the amount alone causes this. Two pictures go and 128 MB stay.
  expect(freed.mock.calls.map(([{ label }]) => label.at(-1))).toEqual(['2', '1']);
});
