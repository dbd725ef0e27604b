/*
 * Builds the host objects for two hosts that sign in through the same SDK. Both builders spread a
 * shared base, which adds sign-in, the text check and the login rule to the common host, and then
 * put their own members on top, so the order of the spreads decides which member wins. The SDK's
 * callbacks become promises here, and a refused sign-in resolves with `ok: false` instead of
 * rejecting.
 */
import { MyLog } from '../../core/my-log';
import type { Host, HostLogin } from './host';
import { commonHost, type HostApi } from './host-api';

/** Sign-in library that two of the hosts load. */
export interface SignInSdk {
  login(done: (answer: { state_code: number; data?: SdkSession }) => void): void;
  /** Checks a text. `data` in the answer is JSON with an `errcode`, which is 0 for an allowed text. */
  checkWord(text: string, done: (answer: { data: string }) => void): void;
  /** Picture of a shared invitation. */
  shareImg: string;
}

interface SdkSession {
  token: string;
  uid: string;
  session_id: string;
  session_key: string;
  unionid: string;
}

export interface SdkApi extends HostApi {
  ZONKSDK?: SignInSdk;
}

export interface BytedanceApi extends SdkApi {
  reportScene(scene: object, done: (message: string) => void): void;
  openConversation(options: { type: number }): Promise<unknown>;
}

/** Type of the conversation with the game's customer service. */
const CUSTOMER_SERVICE_CONVERSATION = 3;

export const wechat = (api: SdkApi): Host => ({
  ...sdkHost('wechat', api),
  share: (title, image = api.ZONKSDK?.shareImg) => api.share?.(title, image),
});

export const bytedance = (api: BytedanceApi): Host => ({
  ...sdkHost('bytedance', api),
  reportScene: () =>
    api.reportScene({ sceneId: 7001, costTime: 0, dimension: { d1: 'server' }, metric: { m1: '100' } }, (message) =>
      MyLog.log('scene report:', message),
    ),
  customerService: () =>
    api.openConversation({ type: CUSTOMER_SERVICE_CONVERSATION }).then(
      () => MyLog.log('customer service opened'),
      (error) => MyLog.log('failed to open the customer service:', error),
    ),
});

const sdkHost = (id: 'wechat' | 'bytedance', api: SdkApi): Host => ({
  ...commonHost(id, api),
  rules: { countsLogin: true },
  login: () => signIn(api.ZONKSDK),
  checkWord: api.ZONKSDK && ((text) => isTextAllowed(api.ZONKSDK!, text)),
});

const signIn = async (sdk?: SignInSdk): Promise<HostLogin> => {
  if (!sdk) return { ok: false, next: 'nothing' };
  return new Promise((resolve) =>
    sdk.login(({ state_code, data }) => {
      // A code of 1 without data is also a failure, as there is no session to read.
      if (state_code !== 1 || !data) {
        return resolve({ ok: false, text: 'Login failed, please contact customer service', next: 'restart' });
      }
      const { token, uid, session_id, session_key, unionid } = data;
      resolve({ ok: true, sdkToken: token, accountId: uid, openId: session_id, session_key, unionid });
    }),
  );
};

/**
 * An answer that isn't JSON makes the promise reject, so it counts neither as allowed nor as
 * refused.
 */
async function isTextAllowed(sdk: SignInSdk, text: string): Promise<boolean> {
  const { data } = await new Promise<{ data: string }>((done) => sdk.checkWord(text, done));
  return JSON.parse(data).errcode === 0;
}
