import { expect, test } from 'vitest';
import { topInset } from '../../core/safe-area';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from './platform-manager';

function startIn(apis: Partial<HostApis>): void {
  build.apis = apis;
  PlatformManager.init();
}
const player = { account: 'ann', failures: 0 };

test('an app tells which build it is, and by its flag it has a logo of its own', () => {
  build.channel = 'krtnvs';
  const app = imitations.android(player);
  startIn({ android: { ...app, nativeVersionCode: 112, nativeFlag: '0' } });
  expect([PlatformManager.nativeVersionCode, PlatformManager.logo]).toEqual([112, 0]);
  startIn({ android: app });
  expect([PlatformManager.nativeVersionCode, PlatformManager.logo]).toEqual([Number.POSITIVE_INFINITY, 1]);
  build.channel = 'web';
});

test('a host that lays a button over the game gets room for it, also when it tells nothing', () => {
  startIn({ xiaomi: imitations.xiaomi(player) });
  expect(topInset()).toBe(80);
  startIn({ wechat: imitations.wechat(player) });
  expect(topInset()).toBe(0);
  startIn({});
});

test('endpoints get every value as it is, whatever signs it holds', () => {
  PlatformManager.startSession({ accountId: 'a&b=c', sdkToken: '1+1', token: '#t?' });
  const account = 'a&b=c';
  const pid = 'web';
  const read = (address: string) => Object.fromEntries(new URL(address, 'https://game.test').searchParams);
  expect(read(PlatformManager.getLoginUrl())).toEqual({ pid, account, sdkToken: '1+1' });
  expect(read(`${PlatformManager.getQuerySvrStatusUrl()}45`)).toEqual({ pid, account, token: '#t?', index: '45' });
  expect(read(`${PlatformManager.getSaveSvrUrl()}45`)).toEqual({ account, token: '#t?', index: '45' });
});

test.each([
  ['qovexwx', 3, 'plat_qovexwx'],
  ['qovexwx', 0, ''],
  ['toString', 3, ''],
])('the badge of %s at level %i is "%s"', (pid, level, picture) => {
  expect(PlatformManager.getPlatLogoName(pid, level)).toBe(picture);
});
