import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { deleteDownloads, files } from '../hot-update/installed-program';
import type { ChannelName } from '../platform/platform';
import { PlatformConfig } from '../platform/platform-config';
import { filmOnPage } from './film-on-page';
import type { HostApi } from './host-api';
import { build, type HostApis } from './hosts';
import { appFeatures } from './imitated-app';
import { alipayFeatures, bytedanceFeatures, quickGameFeatures, wechatFeatures } from './imitated-features';
import { payOnPage } from './pay-on-page';
import type { SdkApi } from './sdk';

/** Signs in whoever it is told, or refuses him at first. */
interface Player {
  account: string;
  failures: number;
  isPc?: boolean;
}

const common = (): HostApi => ({
  checkUpdate: (done) => done(false),
  showLoading: (title) => GameUtils.showToast(title),
  exit: () => GameUtils.showToast('Here the host closes the game'),
  pay: payOnPage,
  video: filmOnPage,
});

/** Throws as often as the player's login is to fail. */
function letIn(player: Player): string {
  if (player.failures-- > 0) throw Object.assign(new Error('cancelled'), { code: 7021 });
  return player.account;
}

const withSdk = (player: Player): SdkApi => ({
  ...common(),
  ZONKSDK: {
    shareImg: '',
    checkWord: (text, done) => done({ data: JSON.stringify({ errcode: text.includes('rude') ? 87014 : 0 }) }),
    login: (done) => {
      if (player.failures-- > 0) return done({ state_code: 0 });
      const uid = player.account;
      done({ state_code: 1, data: { token: `sdk-${uid}`, uid, session_id: uid, session_key: 'key', unionid: uid } });
    },
  },
});

const native = (player: Player): HostApis['android'] => ({
  ...common(),
  ...appFeatures(),
  login: async () => ({ accountId: letIn(player), token: 'native' }),
  deleteDownloads,
  files,
});

/** Stand-ins for the functions of each host: for tests, and to look at the game as it is there. */
export const imitations: { [Id in keyof HostApis]: (player: Player) => HostApis[Id] } = {
  wechat: (player) => ({ ...withSdk(player), ...wechatFeatures() }),
  bytedance: (player) => ({
    ...withSdk(player),
    ...bytedanceFeatures(),
    reportScene: (_scene, done) => done('ok'),
    openConversation: async () => GameUtils.showToast('Here the host shows the customer service'),
  }),
  alipay: (player) => ({
    ...common(),
    ...alipayFeatures(player.isPc),
    version: '10.5.10',
    alert: (text) => GameUtils.showToast(text),
    getAuthCode: async () => ({ authCode: letIn(player) }),
  }),
  huawei: (player) => ({
    ...common(),
    ...quickGameFeatures(),
    appId: 'sample',
    versionCode: 1,
    loginWithReal: async () => ({
      playerId: letIn(player),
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
    ...common(),
    ...quickGameFeatures(),
    login: async () => ({ data: { appAccountId: letIn(player), session: 'session' } }),
  }),
  oppo: (player) => ({
    ...common(),
    ...quickGameFeatures(),
    platformVersionCode: 1094,
    login: async () => ({ data: { uid: letIn(player), token: 'token' } }),
  }),
  vivo: (player) => ({
    ...common(),
    ...quickGameFeatures(),
    platformVersionCode: 1063,
    login: async () => ({ data: { token: letIn(player) } }),
  }),
  android: native,
  ios: native,
};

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
 * `?host=xiaomi` plays in a stand-in for that host, `?channel=brask` as another channel's build. `&failures=1` lets the
 * first login fail, `&pc=1` runs the host on a computer.
 */
export function imitateHost(address: URLSearchParams): void {
  const [host, channel] = [address.get('host') ?? '', address.get('channel') ?? ''];
  if (Object.hasOwn(imitations, host)) {
    const id = host as keyof HostApis;
    const player = {
      account: address.get('account') ?? `${id}-player`,
      failures: Number(address.get('failures')),
      isPc: address.has('pc'),
    };
    build.apis = { [id]: imitations[id](player) };
    build.channel = usualChannels[id];
  }
  if (Object.hasOwn(PlatformConfig, channel)) build.channel = channel as ChannelName;
}
