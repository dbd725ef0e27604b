/*
 * Signs in through real adapters on top of imitated host functions and compares the results. Each
 * test puts a single host into `build.apis`, where `makeHost` looks for it, so the answers pass
 * through the same adapter code as in the game. The second test also covers a host without a word
 * filter.
 */
import { expect, test, vi } from 'vitest';
import { MyLog } from '../../core/my-log';
import { build, type HostApis, makeHost } from './hosts';
import { imitations } from './imitations';

const sorry = 'Login failed, please contact customer service';
const session = { openId: 'ann', session_key: 'key', unionid: 'ann' };

test.each<[keyof HostApis, object, object]>([
  ['wechat', { sdkToken: 'sdk-ann', accountId: 'ann', ...session }, { text: sorry, next: 'restart' }],
  ['bytedance', { sdkToken: 'sdk-ann', accountId: 'ann', ...session }, { text: sorry, next: 'restart' }],
  ['alipay', { sdkToken: 'ann' }, { next: 'loginButton' }],
  [
    'huawei',
    { qgLoginData: expect.objectContaining({ playerId: 'ann' }) },
    { text: 'Login failed error :cancelled  7021', next: 'loginButton' },
  ],
  ['xiaomi', { sdkToken: 'session', accountId: 'ann' }, { next: 'loginButton' }],
  ['oppo', { sdkToken: 'token', accountId: 'ann' }, { next: 'loginButton' }],
  ['vivo', { sdkToken: 'ann' }, { text: sorry, next: 'relogin' }],
  ['android', { sdkToken: 'native', accountId: 'ann' }, { text: 'cancelled', next: 'loginButton' }],
])('%s lets the player in, or says why not', async (id, login, failure) => {
  // Failed attempts are logged by some adapters; the spy keeps that out of the test output.
  vi.spyOn(MyLog, 'log').mockReturnValue();
  // The imitation counts `failures` down across calls, so on this one host the first `login` fails
  // and the second succeeds.
  build.apis = { [id]: imitations[id]({ account: 'ann', failures: 1 }) };
  const host = makeHost();
  expect(host.id).toBe(id);
  expect(await host.login()).toEqual({ ok: false, ...failure });
  expect(await host.login()).toEqual({ ok: true, ...login });
});

test('the host’s word filter checks texts, if the host has one', async () => {
  build.apis = { wechat: imitations.wechat({ account: 'ann', failures: 0 }) };
  const { checkWord } = makeHost();
  expect([await checkWord!('hello'), await checkWord!('rude')]).toEqual([true, false]);
  build.apis = { wechat: {} };
  expect(makeHost().checkWord).toBeUndefined();
});
