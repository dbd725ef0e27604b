import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import type { ChannelName } from '../platform/platform';
import { PlatformConfig } from '../platform/platform-config';
import type { HostApi } from './host-api';
import { build, type HostApis } from './hosts';
import type { SdkApi } from './sdk';

/** Signs in whoever it is told, or refuses him at first. */
interface Player {
  account: string;
  failures: number;
}

const common = (): HostApi => ({
  checkUpdate: (done) => done(false),
  showLoading: (title) => GameUtils.showToast(title),
  exit: () => GameUtils.showToast('Here the host closes the game'),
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
  login: async () => ({ accountId: letIn(player), token: 'native' }),
  pay: () => {},
  showAccountCenter: () => {},
  showAppRating: () => {},
  showCService: () => {},
  linkAccount: () => {},
  askNews: () => {},
  listen: () => {},
  deleteDownloads: () => {},
});

/** Stand-ins for the functions of each host: for tests, and to look at the game as it is there. */
export const imitations: { [Id in keyof HostApis]: (player: Player) => HostApis[Id] } = {
  wechat: withSdk,
  bytedance: (player) => ({ ...withSdk(player), reportScene: (_scene, done) => done('ok') }),
  alipay: (player) => ({
    ...common(),
    version: '10.5.10',
    alert: (text) => GameUtils.showToast(text),
    getAuthCode: async () => ({ authCode: letIn(player) }),
  }),
  huawei: (player) => ({
    ...common(),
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
    login: async () => ({ data: { appAccountId: letIn(player), session: 'session' } }),
  }),
  oppo: (player) => ({ ...common(), login: async () => ({ data: { uid: letIn(player), token: 'token' } }) }),
  vivo: (player) => ({
    ...common(),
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
 * first login fail.
 */
export function imitateHost(address: URLSearchParams): void {
  const [host, channel] = [address.get('host') ?? '', address.get('channel') ?? ''];
  if (Object.hasOwn(imitations, host)) {
    const id = host as keyof HostApis;
    const player = { account: address.get('account') ?? `${id}-player`, failures: Number(address.get('failures')) };
    build.apis = { [id]: imitations[id](player) };
    build.channel = usualChannels[id];
  }
  if (Object.hasOwn(PlatformConfig, channel)) build.channel = channel as ChannelName;
}
