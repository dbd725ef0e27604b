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

test('an app has a build number, and its flag chooses the logo', () => {
  build.channel = 'krtnvs';
  const app = imitations.android(player);
  startIn({ android: { ...app, nativeVersionCode: 112, nativeFlag: '0' } });
  expect([PlatformManager.nativeVersionCode, PlatformManager.logo]).toEqual([112, 0]);
  startIn({ android: app });
  expect([PlatformManager.nativeVersionCode, PlatformManager.logo]).toEqual([Number.POSITIVE_INFINITY, 1]);
  build.channel = 'web';
});

test('the game leaves space for the host’s menu button, even if the host doesn’t tell its position', () => {
  startIn({ xiaomi: imitations.xiaomi(player) });
  expect(topInset()).toBe(80);
  startIn({ wechat: imitations.wechat(player) });
  expect(topInset()).toBe(0);
  startIn({});
});

test('special characters in the values for endpoints are escaped', () => {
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
