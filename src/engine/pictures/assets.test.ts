import { expect, test, vi } from 'vitest';
import { arrivals, picture, serve } from '../testing/files';
import { texts, textureCount, textures } from './assets';

test('users of one address share its request and its picture', async () => {
  const { asked } = serve({ icon: picture(8, 6) });
  const [first, second] = [vi.fn(), vi.fn()];
  const holds = [textures.load('icon', first), textures.load('icon', second)];
  await arrivals();
  expect(asked).toEqual(['icon']);
  expect(first.mock.calls[0]![0]).toMatchObject({ width: 8, height: 6 });
  expect(second).toHaveBeenCalledWith(first.mock.calls[0]![0]);

  const third = vi.fn();
  holds.push(textures.load('icon', third));
  expect(third).toHaveBeenCalledOnce();

  for (const hold of holds) {
    expect(textures.free('icon')).toBe(false);
    hold.release();
    hold.release();
  }
  expect(textures.unused()).toEqual(['icon']);
  expect(textureCount()).toBe(1);
  expect(textures.free('icon')).toBe(true);
  expect(textureCount()).toBe(0);
});

test('a request ends when the last one who waits for it gives up', async () => {
  let answer = (_text: string) => {};
  const { asked, aborted } = serve({ a: new Promise<string>((resolve) => (answer = resolve)) });
  const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()];
  const holds = [texts.load('a', first), texts.load('a', second)];
  holds[0]!.release();
  expect(aborted).toEqual([]);
  holds[1]!.release();
  // The next wish starts anew.
  texts.load('a', third);
  expect(asked).toEqual(['a', 'a']);
  answer('text');
  await arrivals();
  expect(aborted).toEqual(['a']);
  expect([first, second, third].map(({ mock }) => mock.calls)).toEqual([[], [], [['text']]]);
});

test('a failure is told to each user once, and the next try may succeed', async () => {
  const files: Record<string, string> = {};
  serve(files);
  const [ready, fail] = [vi.fn(), vi.fn()];
  texts.load('late', ready, fail);
  texts.load('late', ready, () => {
    files.late = 'here';
    texts.load('late', ready, fail);
  });
  await arrivals();
  expect(fail).toHaveBeenCalledOnce();
  expect(String(fail.mock.calls[0]![0])).toContain('late: 404');
  expect(ready.mock.calls).toEqual([['here']]);
});

test('a picture packed for the graphics chip is told by what it holds', async () => {
  const packed = Uint8Array.of(
    0x13,
    0xab,
    0xa1,
    0x5c,
    6,
    5,
    1,
    0,
    1,
    0,
    5,
    0,
    0,
    1,
    0,
    0,
    ...new Array(16 * 43).fill(0),
  );
  serve({ 'a.astc': packed, 'b.astc': picture(8, 6) });
  const ready = vi.fn();
  for (const name of ['a.astc', 'b.astc']) textures.load(name, ready);
  await arrivals();
  expect(ready.mock.calls.map(([{ width, height }]) => [width, height])).toEqual([
    [256, 5],
    [8, 6],
  ]);
  expect(ready.mock.calls[0]![0].source.format).toBe('astc-6x5-unorm');
});
