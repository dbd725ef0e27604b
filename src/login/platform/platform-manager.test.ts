import { expect, test } from 'vitest';
import { PlatformManager } from './platform-manager';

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
