import { MyLog } from '../../core/my-log';
import type { Host, HostLogin } from './host';
import { commonHost, type HostApi } from './host-api';

export interface XiaomiApi extends HostApi {
  login(): Promise<{ data: { session: string; appAccountId: string } }>;
}

export interface OppoApi extends HostApi {
  platformVersionCode: number;
  login(): Promise<{ data: { uid: string; token: string } }>;
}

export interface VivoApi extends HostApi {
  platformVersionCode: number;
  login(): Promise<{ data: { token?: string } }>;
}

export const xiaomi = (api: XiaomiApi): Host => ({
  ...commonHost('xiaomi', api),
  rules: { hasFirstPrompt: true, keepsTerms: true },
  login: () =>
    quietly(async () => {
      const { session, appAccountId } = (await api.login()).data;
      return { ok: true, sdkToken: session, accountId: appAccountId };
    }),
});

export const oppo = (api: OppoApi): Host => ({
  ...commonHost('oppo', api),
  version: `${api.platformVersionCode}`,
  rules: { hasConsent: true, hasFirstPrompt: true, reloginsWhenRefused: true, keepsTerms: true },
  login: () =>
    quietly(async () => {
      const { uid, token } = (await api.login()).data;
      return { ok: true, sdkToken: token, accountId: uid };
    }),
});

/** Older versions of the host can't sign anybody in. */
const OLDEST_VIVO = 1063;

export const vivo = (api: VivoApi): Host => ({
  ...commonHost('vivo', api),
  rules: { reloginsWhenRefused: true },
  login: async () => {
    const failure = { ok: false, text: 'Login failed, please contact customer service', next: 'relogin' } as const;
    if (api.platformVersionCode < OLDEST_VIVO) return failure;
    const sdkToken = await api.login().then(
      ({ data }) => data.token,
      (error) => MyLog.log('login failed:', error),
    );
    return sdkToken ? { ok: true, sdkToken } : failure;
  },
});

/** These hosts tell the player themselves why he isn't let in. He can try again. */
const quietly = (login: () => Promise<HostLogin>): Promise<HostLogin> =>
  login().catch((error) => {
    MyLog.log('login failed:', error);
    return { ok: false, next: 'loginButton' };
  });
