/*
 * Adapts the Huawei host to `Host`: it takes the common adapter and replaces its rules, login and
 * step reports. A successful sign-in creates the analytics that `report` sends its steps to, so
 * reporting depends on signing in first.
 */
import { MyLog } from '../../core/my-log';
import type { Host, HuaweiPlayer } from './host';
import { commonHost, type HostApi } from './host-api';

/** Statistics of the host about players and their steps in the game. */
interface Analytics {
  start(): void;
  init(player: { name: string; openId: string; version: number; syncAttribution: boolean }): Promise<unknown>;
  track(step: string, data?: object): void;
}

export interface HuaweiApi extends HostApi {
  appId: string;
  versionCode: number;
  /**
   * Signs the player in and asks for his real name; `forceLogin` 1 shows the login if necessary. Rejects with the
   * host's message and code.
   */
  loginWithReal(options: { forceLogin: 1; appid: string }): Promise<HuaweiPlayer>;
  createAnalytics(clientId: string): Analytics;
}

export function huawei(api: HuaweiApi): Host {
  let analytics: Analytics | undefined;

  // The login doesn't wait for `init`; if that rejects, the error is only logged and the player
  // still gets in. Another sign-in replaces the analytics.
  const startAnalytics = ({ playerId }: HuaweiPlayer) => {
    analytics = api.createAnalytics(playerId);
    analytics.start();
    analytics
      .init({ name: playerId, openId: playerId, version: api.versionCode, syncAttribution: false })
      .then((result) => MyLog.log('analytics:', result))
      .catch((error) => MyLog.log('failed to start the analytics:', error));
  };

  return {
    ...commonHost('huawei', api),
    rules: {
      hasConsent: true,
      opensTermsOutside: true,
      entersByTouchOnly: true,
      keepsTerms: true,
      canDeleteAccount: true,
    },
    login: async () => {
      try {
        const qgLoginData = await api.loginWithReal({ forceLogin: 1, appid: api.appId });
        startAnalytics(qgLoginData);
        return { ok: true, qgLoginData };
      } catch (error) {
        // A rejection with `cancelled` and 7021 gives the text `Login failed error :cancelled
        // 7021`.
        const { message, code } = error as { message: string; code: number };
        return { ok: false, text: `Login failed error :${message}  ${code}`, next: 'loginButton' };
      }
    },
    // Steps reported before the first sign-in are dropped, because `analytics` is still undefined.
    report: (step, data) => analytics?.track(step, data),
  };
}
