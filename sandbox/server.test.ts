/*
 * Starts the real server once and talks to it from outside, over HTTP and WebSocket, as browsers
 * and players do. Most tests look at the status or the headers of an answer; the last one starts a
 * second process to see how it fails. Features' endpoints are put straight into the shared
 * `endpoints` map, which the running server reads.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { endpoints } from './game/server/endpoints.ts';
import { startServer } from './server.ts';

let server: Awaited<ReturnType<typeof startServer>>;
let url: string;
beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the actual port is known only after the start.
  server = await startServer({ port: 0, client: false });
  url = `http://localhost:${server.port}`;
});
afterAll(() => server.close());

/** Status of the answer to a request. `fetch` would normalise the path. */
const statusOf = (path: string, headers?: Record<string, string>) =>
  new Promise<number | undefined>((resolve, reject) => {
    // The path goes out exactly as written, with its `..` and `%2e`. `resume` discards the body,
    // which would otherwise hold up the connection.
    request({ host: 'localhost', port: server.port, path, headers }, (response) =>
      resolve(response.resume().statusCode),
    )
      .on('error', reject)
      .end();
  });

it.each([
  ['/cdn/remote_res/images/icon/10023', 200],
  ['/cdn/remote_res/images/icon/missing_10023.png', 404],
  ['/cdn/remote_res/spine/castle/north.json', 404],
  ['/cdn/remote_res/images/../../../package.json', 400],
  ['/cdn/remote_res/images/%2e%2e%2f%2e%2e%2fpackage.json', 400],
  ['/cdn/remote_res/images/%zz.png', 400],
  ['/nowhere', 404],
])('%s answers %i', async (path, status) => {
  // A path that leaves the folder or can't be decoded is a bad request (400), whereas a
  // well-formed path without a file is just not found (404).
  expect(await statusOf(path)).toBe(status);
});

// The requests ask for a path that doesn't exist, so 404 means that the request was let in and 403
// that it was turned away because of its headers. `<port>` is replaced in the test, as this table
// is built before the server has started.
it.each<[from: string, headers: Record<string, string>, status: number]>([
  ['the game itself', { Origin: 'http://localhost:<port>', 'Sec-Fetch-Site': 'same-origin' }, 404],
  ['a phone in the same network', { Host: '192.168.1.7:<port>', Origin: 'http://192.168.1.7:<port>' }, 404],
  ['a page elsewhere', { Origin: 'https://elsewhere.example' }, 403],
  ['a page of another program here', { Origin: 'http://localhost:1' }, 403],
  ['a page that hides where it comes from', { Origin: 'null' }, 403],
  ['a picture in a page elsewhere', { 'Sec-Fetch-Site': 'cross-site' }, 403],
  ['a foreign name that leads here', { Host: 'elsewhere.example:<port>' }, 403],
])('requests from %s are answered or refused', async (_, given, status) => {
  const headers = Object.fromEntries(
    Object.entries(given).map(([name, value]) => [name, value.replace('<port>', `${server.port}`)]),
  );
  expect(await statusOf('/nowhere', headers)).toBe(status);
  const socket = new WebSocket(`ws://localhost:${server.port}/game/1`, { headers });
  const opens = once(socket, 'open').then(
    () => true,
    () => false,
  );
  // The same headers must decide alike for a WebSocket: it opens in the cases that aren't answered
  // with 403.
  expect(await opens).toBe(status !== 403);
  socket.terminate();
});

it('pages of other programs on this computer can link to the game, but not call its API', async () => {
  const paths = ['/nowhere', '/api/server-status'];
  const statuses = paths.map((path) => statusOf(path, { 'Sec-Fetch-Site': 'same-site' }));
  // The same header gets 404 for a page, which means it was let in, and 403 for the API.
  expect(await Promise.all(statuses)).toEqual([404, 403]);
});

it("sends a model as three files, and answers 304 if they haven't changed", async () => {
  const address = `${url}/cdn/remote_res/spine/monster/wolf`;
  const answers = await Promise.all(['json', 'atlas', 'png'].map((file) => fetch(`${address}.${file}`)));
  expect(answers.map(({ headers }) => headers.get('content-type'))).toEqual([
    'application/json',
    'text/plain; charset=utf-8',
    'image/webp',
  ]);
  const headers = { 'If-None-Match': answers[0]!.headers.get('etag')! };
  // Sending back the `ETag` of the first answer tells the server which version the client already
  // has.
  expect((await fetch(`${address}.json`, { headers })).status).toBe(304);
});

it.each([
  ['br', 'br'],
  ['gzip, deflate', 'gzip'],
  ['identity', null],
])('compresses a skeleton for clients that accept %s', async (accepted, encoding) => {
  const address = `${url}/cdn/remote_res/spine/monster/wolf.json`;
  const answer = await fetch(address, { headers: { 'Accept-Encoding': accepted } });
  // Without a compression that both sides know, the header is missing and `get` returns null.
  // `fetch` unpacks the body itself, so the JSON can be read in all three cases.
  expect(answer.headers.get('content-encoding')).toBe(encoding);
  expect(await answer.json()).toHaveProperty('skeleton');
});

it('delays an answer by the requested time', async () => {
  const start = process.hrtime.bigint();
  await fetch(`${url}/cdn/remote_res/images/icon/1.png?delay=150`);
  // A little less than 150, as timers may fire slightly early by this clock.
  expect(Number(process.hrtime.bigint() - start) / 1e6).toBeGreaterThan(145);
});

it("answers with the features' endpoints, and survives their errors", async () => {
  // Added while the server is already running, and still found by the requests below.
  endpoints.set('double', (query) => ({ result: Number(query.get('of')) * 2 }));
  endpoints.set('broken', () => {
    throw new Error('on purpose');
  });
  const log = vi.spyOn(console, 'error').mockReturnValue();
  expect((await fetch(`${url}/api/broken`)).status).toBe(500);
  // The thrown error costs this request a 500 and one line in the log. The requests after it show
  // that the server goes on.
  expect(log).toHaveBeenCalledExactlyOnceWith('/api/broken: on purpose');
  expect(await (await fetch(`${url}/api/double?of=4`)).json()).toEqual({ result: 8 });
  // An unknown endpoint isn't an error for the client: it gets an empty result with code 0.
  expect(await (await fetch(`${url}/api/unknown`)).json()).toEqual({ code: 0, message: '', result: {} });
});

it("accepts players' connections at the game's address only", async () => {
  const player = new WebSocket(`ws://localhost:${server.port}/game/1`);
  await once(player, 'open');
  player.send(Uint8Array.of(1));
  // A client that sends an invalid message is disconnected.
  vi.spyOn(console, 'error').mockReturnValueOnce();
  await once(player, 'close');
  const stranger = new WebSocket(`ws://localhost:${server.port}/elsewhere`);
  // `once` rejects when the socket emits `error` before `open`, which is what a refused connection
  // does.
  await expect(once(stranger, 'open')).rejects.toThrow();
});

it('reports in one line that its port is taken', async () => {
  const env = { ...process.env, PORT: String(server.port) };
  const second = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { env });
  // Both are awaited together, because the exit could be missed if the test listened for it only
  // after reading the text.
  const [said, [code]] = await Promise.all([text(second.stderr), once(second, 'exit')]);
  // The dot doesn't match a line break, so a second line, such as a stack trace, would fail here.
  expect(said).toMatch(/^Port \d+ is taken.*\n$/);
  expect(code).toBe(1);
});
