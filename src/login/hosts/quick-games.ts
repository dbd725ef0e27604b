/*
 * Adapts three quick game hosts, whose logins answer with differently named fields, to the common
 * login result. Xiaomi and OPPO share `signInQuietly`, which turns any error into a failure
 * without text. Vivo instead returns a text and asks for a new login.
 */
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
    signInQuietly(async () => {
      // Reading `data` inside the callback lets `signInQuietly` also catch an answer that lacks
      // it.
      const { session, appAccountId } = (await api.login()).data;
      return { ok: true, sdkToken: session, accountId: appAccountId };
    }),
});

export const oppo = (api: OppoApi): Host => ({
  ...commonHost('oppo', api),
  version: `${api.platformVersionCode}`,
  rules: { hasConsent: true, hasFirstPrompt: true, reloginsWhenRefused: true, keepsTerms: true },
  login: () =>
    signInQuietly(async () => {
      const { uid, token } = (await api.login()).data;
      return { ok: true, sdkToken: token, accountId: uid };
    }),
});

/** Oldest version of the host app that can sign players in. */
const MIN_VIVO_VERSION = 1063;

export const vivo = (api: VivoApi): Host => ({
  ...commonHost('vivo', api),
  rules: { reloginsWhenRefused: true },
  login: async () => {
    // `as const` keeps `next` as the literal `relogin`; as a plain string it wouldn't fit
    // `HostLogin`.
    const failure = { ok: false, text: 'Login failed, please contact customer service', next: 'relogin' } as const;
    // Host apps that are too old are refused before `login` is called.
    if (api.platformVersionCode < MIN_VIVO_VERSION) return failure;
    // After a rejection the handler only logs, so `sdkToken` is undefined and the check below
    // returns the same failure as for an answer without a token.
    const sdkToken = await api.login().then(
      ({ data }) => data.token,
      (error) => MyLog.log('login failed:', error),
    );
    return sdkToken ? { ok: true, sdkToken } : failure;
  },
});

/** Signs in without an error message, as these hosts show their own. The player can try again. */
const signInQuietly = (login: () => Promise<HostLogin>): Promise<HostLogin> =>
  login().catch((error) => {
    MyLog.log('login failed:', error);
    return { ok: false, next: 'loginButton' };
  });
