/*
 * Checks in which order downloads get their turn, through `fetchText` and a `fetch` that leaves
 * each request open until the test answers it. `want` asks for files, `pass` moves the fake clock
 * on, and `asked` lists the open requests in the order in which they began. The queue's state
 * outlasts a test, so each one has to end with no download and no timer left.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchText } from './assets';
import { DownloadRank, isDownloading } from './download-queue';

interface Answer {
  /** Sends the first part of the file. */
  begin(): void;
  /** Sends another part. */
  speak(): void;
  end(): void;
}

const underWay = new Map<string, Answer>();
const wishes: AbortController[] = [];

const answer = (address: string, { signal }: { signal: AbortSignal }) =>
  new Promise<Response>((resolve, reject) => {
    let body!: ReadableStreamDefaultController;
    const stream = new ReadableStream({
      start(controller) {
        body = controller;
      },
    });
    const response = new Response(stream);
    const begin = () => resolve(response);
    // Also answers a request that hasn't begun yet. The address goes first, so that a later abort
    // finds nothing to do.
    const end = () => {
      begin();
      underWay.delete(address);
      body.close();
    };
    const speak = () => body.enqueue(new Uint8Array(1));
    underWay.set(address, { begin, speak, end });
    signal.addEventListener('abort', () => {
      if (!underWay.delete(address)) return;
      // Rejecting matters before the answer has begun, and the error in the body after that.
      reject(signal.reason);
      body.error(signal.reason);
    });
  });

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', answer);
});
afterEach(async () => {
  for (const wish of wishes.splice(0)) wish.abort();
  // Lets the aborted downloads run their cleanup before the check.
  await pass(0);
  expect([isDownloading(), vi.getTimerCount()]).toEqual([false, 0]);
  vi.useRealTimers();
});

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const want = (rank: DownloadRank, ...names: string[]) =>
  names.map((name) => {
    const wish = new AbortController();
    wishes.push(wish);
    const text = fetchText(name, wish.signal, { rank });
    // Keeps the aborts in `afterEach` from counting as unhandled rejections. The caller still gets
    // the original promise.
    text.catch(() => {});
    return text;
  });
const asked = () => [...underWay.keys()].join(' ');

test('six downloads run at once, and the latest request is next', async () => {
  want(DownloadRank.idle, 'tune');
  want(DownloadRank.world, 'a', 'b', 'c', 'd', 'e', 'f', 'g');
  want(DownloadRank.page, 'icon1', 'icon2');
  await pass(500);
  want(DownloadRank.page, 'town');
  expect(asked()).toBe('tune a b c d e');
  for (const name of ['a', 'b', 'c', 'd']) underWay.get(name)!.end();
  await pass(0);
  // Four places are free: the newest page request takes the first, the older ones follow in their
  // order, and one is left for `f`.
  expect(asked()).toBe('tune e town icon1 icon2 f');
});

test('a long download interrupts idle ones, which start again later', async () => {
  want(DownloadRank.idle, 'tune');
  underWay.get('tune')!.begin();
  want(DownloadRank.page, 'town');
  underWay.get('town')!.begin();
  await pass(500);
  want(DownloadRank.world, 'wolf');
  expect(asked()).toBe('town');
  underWay.get('town')!.end();
  await pass(0);
  // An interruption isn't a failure, so `tune` starts again without a retry delay, but behind
  // `wolf`.
  expect(asked()).toBe('wolf tune');
});

test('a stalled download does not keep others waiting, and can go on later', async () => {
  want(DownloadRank.ground, 'ground');
  underWay.get('ground')!.begin();
  await pass(500);
  want(DownloadRank.world, 'wolf');
  await pass(2000);
  underWay.get('ground')!.speak();
  // The part has restarted the count: 4900 ms after the request for `wolf`, the silence has lasted
  // only 2900 ms.
  await pass(2900);
  expect(asked()).toBe('ground');
  await pass(200);
  expect(asked()).toBe('ground wolf');
  underWay.get('ground')!.speak();
  await pass(0);
  want(DownloadRank.world, 'boar');
  // With new data `ground` counts as running again, so `boar` has to wait.
  expect(asked()).toBe('ground wolf');
});

test('the timeout counts from the start of the download, and stalled downloads let others start', async () => {
  const [first] = want(DownloadRank.world, 'a', 'b', 'c', 'd', 'e', 'f');
  const [last] = want(DownloadRank.world, 'g');
  await pass(2900);
  expect(asked()).toBe('a b c d e f');
  await pass(200);
  expect(asked()).toBe('a b c d e f g');
  // Meanwhile the other files have been requested again.
  await pass(18_500);
  underWay.get('g')!.end();
  expect(await last).toBe('');
  // Goes through a copy, because `end` removes entries from the map.
  for (const { end } of [...underWay.values()]) end();
  await pass(30_000);
  for (const { end } of [...underWay.values()]) end();
  expect(await first).toBe('');
});
