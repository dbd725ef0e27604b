import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { deleteDownloads, files } from '../hot-update/installed-program';
import type { ChannelName } from '../platform/platform';
import { PlatformConfig } from '../platform/platform-config';
import { showAdPlaceholder } from './ad-placeholder';
import type { HostApi } from './host-api';
import { build, type HostApis } from './hosts';
import { imitateAppFeatures } from './imitated-app';
import {
  imitateAlipayFeatures,
  imitateBytedanceFeatures,
  imitateQuickGameFeatures,
  imitateWechatFeatures,
} from './imitated-features';
import { openPaymentPage } from './pay-on-page';
import type { SdkApi } from './sdk';

/** Player whom an imitated host signs in. `failures` is the number of attempts that fail first. */
interface ImitatedPlayer {
  account: string;
  failures: number;
  isPc?: boolean;
}

const commonFunctions = (): HostApi => ({
  checkUpdate: (done) => done(false),
  showLoading: (title) => GameUtils.showToast(title),
  exit: () => GameUtils.showToast('Here the host closes the game'),
  pay: openPaymentPage,
  video: showAdPlaceholder,
});

/** Returns the player's account. Throws as long as sign-ins have to fail. */
function signInPlayer(player: ImitatedPlayer): string {
  // Compares before it subtracts: with `failures` 1 the first call throws and leaves 0, the second
  // returns the account. Further calls go below zero, which changes nothing. In the async logins
  // below, the throw becomes a rejection; the code ends up in the Huawei error text.
  if (player.failures-- > 0) throw Object.assign(new Error('cancelled'), { code: 7021 });
  return player.account;
}

const withSdk = (player: ImitatedPlayer): SdkApi => ({
  ...commonFunctions(),
  ZONKSDK: {
    shareImg: '',
    // The answer is JSON inside a string. A text that contains `rude` gets `errcode` 87014, any
    // other gets 0.
    checkWord: (text, done) => done({ data: JSON.stringify({ errcode: text.includes('rude') ? 87014 : 0 }) }),
    login: (done) => {
      // This login reports a failure through `state_code` 0 instead of throwing, so it counts down
      // by itself and doesn't use `signInPlayer`.
      if (player.failures-- > 0) return done({ state_code: 0 });
      const uid = player.account;
      done({ state_code: 1, data: { token: `sdk-${uid}`, uid, session_id: uid, session_key: 'key', unionid: uid } });
    },
  },
});

const nativeApp = (player: ImitatedPlayer): HostApis['android'] => ({
  ...commonFunctions(),
  ...imitateAppFeatures(),
  // An error from `signInPlayer` rejects this promise, and the native adapter shows its message
  // `cancelled` to the player.
  login: async () => ({ accountId: signInPlayer(player), token: 'native' }),
  deleteDownloads,
  files,
});

/** Imitated functions of each host, for tests and to see how the game looks on that host. */
export const imitations: { [Id in keyof HostApis]: (player: ImitatedPlayer) => HostApis[Id] } = {
  wechat: (player) => ({ ...withSdk(player), ...imitateWechatFeatures() }),
  bytedance: (player) => ({
    ...withSdk(player),
    ...imitateBytedanceFeatures(),
    reportScene: (_scene, done) => done('ok'),
    openConversation: async () => GameUtils.showToast('Here the host shows the customer service'),
  }),
  // The order of the spreads matters: the `exit` of the Alipay features, which brings the player
  // back with launch options, replaces the common one that only shows a toast.
  alipay: (player) => ({
    ...commonFunctions(),
    ...imitateAlipayFeatures(player.isPc),
    version: '10.5.10',
    alert: (text) => GameUtils.showToast(text),
    getAuthCode: async () => ({ authCode: signInPlayer(player) }),
  }),
  huawei: (player) => ({
    ...commonFunctions(),
    ...imitateQuickGameFeatures(),
    appId: 'sample',
    versionCode: 1,
    loginWithReal: async () => ({
      playerId: signInPlayer(player),
      displayName: 'Ava',
      playerLevel: 1,
      ts: '1',
      gameAuthSign: 'a+b/c=',
      hiResImageUri: '',
      imageUri: '',
    }),
    createAnalytics: () => ({ start: () => {}, init: async () => 'ok', track: (step) => MyLog.log('step', step) }),
  }),
  xiaomi: (player) => ({
    ...commonFunctions(),
    ...imitateQuickGameFeatures(),
    login: async () => ({ data: { appAccountId: signInPlayer(player), session: 'session' } }),
  }),
  oppo: (player) => ({
    ...commonFunctions(),
    ...imitateQuickGameFeatures(),
    platformVersionCode: 1094,
    login: async () => ({ data: { uid: signInPlayer(player), token: 'token' } }),
  }),
  // 1063 is the lowest version that the vivo adapter accepts. With 1062 it would refuse without
  // calling `login`.
  vivo: (player) => ({
    ...commonFunctions(),
    ...imitateQuickGameFeatures(),
    platformVersionCode: 1063,
    login: async () => ({ data: { token: signInPlayer(player) } }),
  }),
  android: nativeApp,
  ios: nativeApp,
};

/**
 * Used when the address names a host but no known channel. The `Record` type makes a host without
 * an entry a type error.
 */
const usualChannels: Record<keyof HostApis, ChannelName> = {
  wechat: 'qovexwx',
  alipay: 'qovexalipay',
  bytedance: 'qovexdxmj',
  huawei: 'qovexwxmj',
  xiaomi: 'xiaomiquick',
  oppo: 'qovexoppo',
  vivo: 'qovexvivo',
  android: 'krtnvs',
  ios: 'qovextap',
};

/**
 * Imitates the host or channel that the page's address names: `?host=xiaomi`, `?channel=brask`. `&failures=1` lets the
 * first sign-in fail, `&pc=1` imitates a computer.
 */
export function imitateHost(address: URLSearchParams): void {
  // `Object.hasOwn` ignores inherited names such as `toString`. An unknown host leaves
  // `build.apis` as it was.
  const [host, channel] = [address.get('host') ?? '', address.get('channel') ?? ''];
  if (Object.hasOwn(imitations, host)) {
    const id = host as keyof HostApis;
    // Without `failures` in the address, `Number(null)` is 0 and the first sign-in succeeds. For
    // `pc` only its presence counts, so `&pc=0` also means a computer.
    const player = {
      account: address.get('account') ?? `${id}-player`,
      failures: Number(address.get('failures')),
      isPc: address.has('pc'),
    };
    build.apis = { [id]: imitations[id](player) };
    build.channel = usualChannels[id];
  }
  // Runs after the host's usual channel is set, so that a channel in the address wins. It also
  // works without a host.
  if (Object.hasOwn(PlatformConfig, channel)) build.channel = channel as ChannelName;
}
