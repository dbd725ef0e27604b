/*
 * Runs the asset caches and the download functions against scripted answers of the network. Tests
 * of `fetchText` give it one answer per request and move fake timers on, so that retries and
 * timeouts pass without real waiting. Tests of the caches serve named files, and check who is told
 * of a result, when a request is aborted and what stays in memory. `textures` and `textFiles` are
 * shared by the tests, so what one leaves there is visible to the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { createPng, serveFiles, waitForFiles } from '../testing/files';
import { type DownloadOptions, fetchText, textFiles, textureCount, textures } from './assets';

afterEach(() => {
  vi.useRealTimers();
});

type Answer = (signal: AbortSignal) => Promise<Response>;

const good: Answer = async () => new Response('text');
const status =
  (code: number): Answer =>
  async () =>
    new Response('', { status: code });
const broken: Answer = () => Promise.reject(new TypeError('no network'));
/**
 * The status is fine here, so the failure only shows while the body is read, after `fetch` has
 * resolved.
 */
const brokenBody: Answer = async () =>
  new Response(
    new ReadableStream({
      start(body) {
        body.enqueue(new Uint8Array(3));
        body.error(new TypeError('cut off'));
      },
    }),
  );
const inParts: Answer = async () =>
  new Response(
    new ReadableStream({
      start(body) {
        for (const part of ['te', 'xt']) body.enqueue(new TextEncoder().encode(part));
        body.close();
      },
    }),
  );
/**
 * Settles only on an abort, like a request to a server that accepts the connection and says
 * nothing.
 */
const silent: Answer = (signal) =>
  new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(signal.reason)));

// `seconds` is the longest time that the delays can add up to. Eight failures wait 1 + 2 + 4 + 8 +
// 4 × 15 = 75 seconds, as a delay stops growing at 15. The silent answer takes 20 seconds until
// the timeout and 1 until the retry. After a 404 the good answer must stay unused, otherwise the
// result would be `text`.
test.each<[what: string, answers: Answer[], seconds: number, result: string, patience?: DownloadOptions]>([
  ['a file in two parts', [inParts], 0, 'text'],
  ['a gap in the network', [broken, brokenBody, good], 3, 'text'],
  ['a large file that breaks off', [brokenBody, inParts], 1, 'text', { wholeIn: 60_000 }],
  ['a server that starts anew', [status(503), status(500), status(502), good], 7, 'text'],
  ['a long gap', [...Array(8).fill(broken), good], 75, 'text'],
  ['a file that is missing', [status(404), good], 0, 'a: 404'],
  ['an answer that never comes', [silent, good], 21, 'text'],
  ['the last of three attempts', [broken, status(500), broken, good], 3, 'no network', { attempts: 3 }],
])('%s', async (_what, answers, seconds, result, patience) => {
  vi.useFakeTimers();
  const asked = vi.fn((_address: string, { signal }: { signal: AbortSignal }) => answers.shift()!(signal));
  vi.stubGlobal('fetch', asked);
  const told = vi.fn();
  // The message ends in a space when the response has no status text, as in `a: 404 `.
  fetchText('a', new AbortController().signal, patience).then(told, ({ message }) => told(message.trim()));
  // The delays may be a quarter shorter.
  await vi.advanceTimersByTimeAsync(seconds * 700);
  // Each delay is at least 75% of its full length, so at 70% of the sum the last attempt can't
  // have begun.
  if (seconds) expect(told).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(seconds * 300);
  expect(told).toHaveBeenCalledWith(result);
  // Neither the timer for silence nor one for a retry may outlive the download.
  expect(vi.getTimerCount()).toBe(0);
});

test('a released download is not repeated', async () => {
  vi.useFakeTimers();
  const asked = vi.fn(broken);
  vi.stubGlobal('fetch', asked);
  const hold = textFiles.load('a', vi.fn());
  await vi.advanceTimersByTimeAsync(1500);
  // The second request goes out after 750 to 1000 ms, and the wait after it takes at least 1500 ms
  // more. So the release falls into that wait, and has to end its timer at once.
  hold.release();
  expect(vi.getTimerCount()).toBe(0);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(asked).toHaveBeenCalledTimes(2);
});

test('users of one address share its request and its picture', async () => {
  const { asked } = serveFiles({ icon: createPng(8, 6) });
  const [first, second] = [vi.fn(), vi.fn()];
  const holds = [textures.load('icon', first), textures.load('icon', second)];
  await waitForFiles();
  expect(asked).toEqual(['icon']);
  expect(first.mock.calls[0]![0]).toMatchObject({ width: 8, height: 6 });
  expect(second).toHaveBeenCalledWith(first.mock.calls[0]![0]);

  const third = vi.fn();
  holds.push(textures.load('icon', third));
  // The picture is there already, so `load` calls back before it returns.
  expect(third).toHaveBeenCalledOnce();

  for (const hold of holds) {
    expect(textures.free('icon')).toBe(false);
    hold.release();
    // A second release of the same hold must change nothing, and must not count for another user.
    hold.release();
  }
  // Without users the picture stays in the cache until `free` removes it.
  expect(textures.unusedAddresses()).toEqual(['icon']);
  expect(textureCount()).toBe(1);
  expect(textures.free('icon')).toBe(true);
  expect(textureCount()).toBe(0);
});

test('a download is cancelled when its last user releases it', async () => {
  let answer = (_text: string) => {};
  // The promise sets `answer` at once, so the test decides when the file arrives.
  const { asked, aborted } = serveFiles({ a: new Promise<string>((resolve) => (answer = resolve)) });
  const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()];
  const holds = [textFiles.load('a', first), textFiles.load('a', second)];
  holds[0]!.release();
  expect(aborted).toEqual([]);
  holds[1]!.release();
  // The next request starts a new download.
  textFiles.load('a', third);
  // The last release has removed the address from the cache, so the third user doesn't join the
  // aborted download.
  expect(asked).toEqual(['a', 'a']);
  answer('text');
  await waitForFiles();
  expect(aborted).toEqual(['a']);
  expect([first, second, third].map(({ mock }) => mock.calls)).toEqual([[], [], [['text']]]);
});

test('each user is told of a failure once, and the next download may succeed', async () => {
  const files: Record<string, string> = {};
  serveFiles(files);
  const [ready, fail] = [vi.fn(), vi.fn()];
  textFiles.load('late', ready, fail);
  // This user loads the file again while the cache is still reporting the failure. That works
  // because the cache forgets the failed asset before it calls anybody.
  textFiles.load('late', ready, () => {
    files.late = 'here';
    textFiles.load('late', ready, fail);
  });
  await waitForFiles();
  expect(fail).toHaveBeenCalledOnce();
  expect(String(fail.mock.calls[0]![0])).toContain('late: 404');
  expect(ready.mock.calls).toEqual([['here']]);
});

test.each([1, 2])('a picture that could not be read is asked for once more: %i failures', async (failures) => {
  const { asked } = serveFiles({ icon: createPng() });
  const read = vi.fn(createImageBitmap);
  // Only the first calls fail; later ones reach the real `createImageBitmap`.
  for (let i = 0; i < failures; i++) read.mockRejectedValueOnce(new Error('no memory'));
  vi.stubGlobal('createImageBitmap', read);
  const [ready, fail] = [vi.fn(), vi.fn()];
  const hold = textures.load('icon', ready, fail);
  await waitForFiles();
  expect(asked).toEqual(['icon', 'icon']);
  // After one failure the second download gives the picture. After two, the error of the second
  // decoding reaches the user, and there is no third request.
  expect([ready.mock.calls.length, fail.mock.calls.length]).toEqual(failures === 1 ? [1, 0] : [0, 1]);
  hold.release();
  textures.free('icon');
});

test('an ASTC picture is recognised by its content', async () => {
  // `readAstc` reads the sizes with the lowest byte first: 0, 1, 0 is a width of 256, and 5, 0, 0
  // a height of 5. With blocks of 6 × 5 pixels that makes 43 blocks in one row, of 16 bytes each.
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
  // The second file has the name of an ASTC picture but holds a PNG, so it must go on to the usual
  // decoding.
  serveFiles({ 'a.astc': packed, 'b.astc': createPng(8, 6) });
  const ready = vi.fn();
  for (const name of ['a.astc', 'b.astc']) textures.load(name, ready);
  await waitForFiles();
  expect(ready.mock.calls.map(([{ width, height }]) => [width, height])).toEqual([
    [256, 5],
    [8, 6],
  ]);
  expect(ready.mock.calls[0]![0].source.format).toBe('astc-6x5-unorm');
});
