/*
 * Makes the adapters for the game's own apps, which differ only in their id. The app's functions
 * are also handed on whole as `native`.
 */
import type { Host, NativeFeatures, ProgramFiles } from './host';
import { commonHost, type HostApi } from './host-api';

export interface NativeApi extends HostApi, NativeFeatures {
  login(): Promise<{ accountId: string; token: string }>;
  files: ProgramFiles;
}

const nativeHost = (id: 'android' | 'ios', api: NativeApi): Host => ({
  ...commonHost(id, api),
  isNative: true,
  rules: { canSwitchAccount: true },
  native: api,
  files: api.files,
  // Turns a rejection into a result with the app's own message, so callers needn't catch it.
  login: () =>
    api.login().then(
      ({ accountId, token }) => ({ ok: true, accountId, sdkToken: token }),
      ({ message }: Error) => ({ ok: false, text: message, next: 'loginButton' }),
    ),
});

export const android = (api: NativeApi): Host => nativeHost('android', api);
export const ios = (api: NativeApi): Host => nativeHost('ios', api);
