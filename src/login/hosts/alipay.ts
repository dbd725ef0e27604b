/*
 * Adapts the Alipay mini-program API to the common host interface. The shared parts come from
 * commonHost, and the properties after the spread override them. Login trades an authorisation
 * code for the session token.
 */
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import type { Host } from './host';
import { commonHost, type HostApi } from './host-api';

export interface AlipayApi extends HostApi {
  version: string;
  alert(text: string, button: string): void;
  getAuthCode(scope: string): Promise<{ authCode: string }>;
}

const MIN_VERSION = '10.5.6';

export const alipay = (api: AlipayApi): Host => ({
  ...commonHost('alipay', api),
  rules: { countsLogin: true },
  openUrl: api.openUrl ?? (() => MyLog.log('not support openURL')),
  login: async () => {
    // True if the minimum is above the running version. The alert only informs: the code is
    // requested afterwards either way.
    if (GameUtils.versionIsGreater(MIN_VERSION, api.version)) {
      api.alert('The current version of Alipay is too low, please upgrade to the latest version', 'Confirm');
    }
    // Awaiting inside the try turns a refused request into a result that names the login button as
    // the next step, so login() doesn't reject.
    try {
      return { ok: true, sdkToken: (await api.getAuthCode('auth_base')).authCode };
    } catch (error) {
      MyLog.log('failed to get an authorisation code:', error);
      return { ok: false, next: 'loginButton' };
    }
  },
});
