/*
 * Runs the requests of `HttpUtils` against a real server on this machine, so that `fetch`, the
 * time limit and the parsing of answers all take part. Redirects that the platform doesn't follow
 * and the opening of tabs are tested with stubbed globals instead. Those stubs last until
 * `vi.unstubAllGlobals`, which therefore ends both of these tests.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MyLog } from '../core/my-log';
import { HttpUtils } from './http-utils';

/**
 * `/silent` never gets an answer, so a request to it ends only by its time limit.
 */
const server = createServer((request, response) => {
  const [path] = request.url!.split('?');
  if (path === '/json') response.end('{"code":0}');
  else if (path === '/broken') response.end('{"code":');
  else if (path === '/post') request.pipe(response);
  else if (path !== '/silent') response.writeHead(404).end('{}');
});
let url: string;
beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, 'localhost', done));
  url = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const get = (path: string, options?: Parameters<typeof HttpUtils.requestByGet>[2]) =>
  new Promise<unknown[]>((done) => HttpUtils.requestByGet(url + path, (...answer) => done(answer), options));

// A status of 200 counts as success even if the JSON can't be parsed: the callback then gets
// `true` and `undefined`. A failure passes `false` alone, without a second argument.
test.each([
  ['/json', undefined, [true, { code: 0 }]],
  ['/json', { respType: 'text' }, [true, '{"code":0}']],
  ['/broken', undefined, [true, undefined]],
  ['/nowhere', undefined, [false]],
  ['/silent', { timeOut: 30 }, [false]],
] as const)('%s with %j', async (path, options, answer) => {
  vi.spyOn(MyLog, 'error').mockReturnValue();
  expect(await get(path, options)).toEqual(answer);
});

test('the query of an address is not logged', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  await get('/json?token=secret');
  await get('/silent?token=secret', { timeOut: 30 });
  expect(log).toHaveBeenCalledWith('GET', `${url}/json`, 200);
  expect(JSON.stringify([log.mock.calls, error.mock.calls])).not.toContain('secret');
});

test('where the platform does not follow redirects, the whole request is sent to the new address, five times at most', async () => {
  const moved = (to: string) => new Response(null, { status: 301, headers: { Location: to } });
  const asked = vi.fn().mockResolvedValueOnce(moved('/new')).mockResolvedValueOnce(new Response('hello'));
  vi.stubGlobal('fetch', asked);
  const answer = await new Promise((done) =>
    HttpUtils.requestByPost('http://old.test/a', (...answer) => done(answer), 'body', { respType: 'text' }),
  );
  expect(answer).toEqual([true, 'hello']);
  // A `Response` made by hand has an empty `url`, so `/new` is resolved against the requested
  // address.
  expect(asked).toHaveBeenLastCalledWith(
    'http://old.test/new',
    expect.objectContaining({ method: 'POST', body: 'body' }),
  );

  asked.mockReset().mockImplementation(async () => moved('/round'));
  await new Promise((done) => HttpUtils.requestByGet('http://old.test/round', done));
  // The first request plus five redirects. The sixth 301 isn't followed any more and counts as a
  // failure.
  expect(asked).toHaveBeenCalledTimes(6);
  vi.unstubAllGlobals();
});

test.each([
  ['https://vellicorn.test/terms?id=1', true],
  ['javascript:alert(1)', false],
  ['intent://scan', false],
])('openWebUrl %s: %s', (address, isOpened) => {
  const open = vi.fn();
  vi.stubGlobal('location', { href: 'https://game.test/' });
  vi.stubGlobal('window', { open });
  vi.spyOn(MyLog, 'error').mockReturnValue();
  HttpUtils.openWebUrl(address);
  // A rejected address must not reach `window.open`, so its list of calls is empty.
  expect(open.mock.calls.map(([, , features]) => features)).toEqual(isOpened ? ['noopener,noreferrer'] : []);
  vi.unstubAllGlobals();
});
