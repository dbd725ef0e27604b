import { provideServices } from '../../core/declare-services';
import type { HostScreen } from '../../core/safe-area';
import { services } from '../../core/services';
import { Main } from '../../core/start/main';
import { RunInBackground } from '../../core/start/run-in-background';
import { guard } from '../../engine/report';
import type { Label } from '../../engine/texts/label';
import { uiServices } from '../../ui/services';
import type { Host, HuaweiPlayer, Payment } from '../hosts/host';
import { build, makeHost } from '../hosts/hosts';
import { NativeManager } from './native-manager';
import type { ReportedStep } from './node-action-const';
import { type ChannelName, PLATFORM } from './platform';
import { type Channel, PlatformConfig } from './platform-config';

/** Fields by which the login endpoint identifies a Huawei player. `ServerBook` fills in the values. */
const HUAWEI_PLAYER_FIELDS = [
  'playerId',
  'displayName',
  'playerLevel',
  'ts',
  'gameAuthSign',
  'hiResImageUri',
  'imageUri',
];

/** Data of the signed-in player. */
type Session = Pick<
  typeof PlatformManager,
  'sdkToken' | 'accountId' | 'openId' | 'session_key' | 'unionid' | 'token' | 'qgLoginData'
>;
const noSession: Session = {
  sdkToken: '',
  accountId: '',
  openId: '',
  session_key: '',
  unionid: '',
  token: '',
  qgLoginData: undefined,
};

/** Platform on which the game runs: host, channel, the signed-in account and the chosen server. */
export class PlatformManager {
  static host: Host = makeHost();
  static pid: ChannelName = build.channel;
  static version = build.version;
  /** Version of builds for browsers. */
  static testVer = build.version;
  /** Build number of the app. Apps that don't tell it count as new enough. */
  static nativeVersionCode = Number.POSITIVE_INFINITY;
  static nativeFlag = '';
  /** Version of the configuration that the server wants. Empty: the newest one. */
  static bunderVer = '';
  /** Name of the update channel, by which the server chooses the updates for the app. */
  static clientUpdatePid = '';
  /** Address to which an update has moved the game's content. Empty: the default address. */
  static cdnUrl = '';

  /** Set while the player is signed in to the host. */
  static sdkToken = '';
  static accountId = '';
  static openId = '';
  static session_key = '';
  static unionid = '';
  static qgLoginData?: HuaweiPlayer;
  /** Token with which the account logs in on the game server. */
  static token = '';

  static ip = '';
  static serverId = '';
  static serverIndex = 0;
  static serverName = '';

  /** Whether an app store is reviewing the game. Features that could confuse the reviewers are hidden. */
  static platformReview = false;
  static platformReview_native = false;
  static readonly isMobileGame = false;
  static _isLocalTest = false;
  static _isLocalDebug = false;
  /** Steps that have been reported since the start. */
  static readonly steps: string[] = [];
  private static entersAtOnce = false;
  /** Whether the server list opens at once, because the player has left the game to change servers. */
  static choosesServer = false;

  static init(): void {
    const own = makeHost();
    PlatformManager.host = own;
    PlatformManager.pid = build.channel;
    PlatformManager.version = build.version;
    PlatformManager.nativeVersionCode = own.native?.nativeVersionCode ?? Number.POSITIVE_INFINITY;
    PlatformManager.nativeFlag = own.native?.nativeFlag ?? '';
    PlatformManager._isLocalTest = build.channel === 'brask';
    PlatformManager._isLocalDebug = build.isLocalDebug;
    NativeManager.init(PlatformManager.host);
    provideServices(services, { platform });
    provideServices(uiServices, { host });
    own.onShowHide?.((...change) => {
      // The platform is initialised more than once. Only the latest host may report changes.
      if (PlatformManager.host === own) Main.instance?.node.getComponent(RunInBackground)?.change(...change);
    });
  }

  static get channel(): Channel {
    return PlatformConfig[PlatformManager.pid];
  }

  static get channelId(): string {
    return PlatformManager.channel.channelId;
  }

  static get userAgreementUrl(): string {
    return PlatformManager.channel.userAgreementUrl;
  }

  static get privacyPolicyUrl(): string {
    return PlatformManager.channel.privacyPolicyUrl;
  }

  static isLocalTest(): boolean {
    return PlatformManager._isLocalTest;
  }

  static isMiniGame(): boolean {
    return PlatformManager.channel.isMiniGame ?? false;
  }

  /** Whether this is the overseas edition. */
  static isHaiwai(): boolean {
    return PlatformManager.channel.isHaiwai ?? false;
  }

  static isDouyinMiniProgram(): boolean {
    return PlatformManager.host.id === 'bytedance';
  }

  static getCdnUrl(): string {
    return PlatformManager.cdnUrl || '/cdn/';
  }

  static getLoginUrl(): string {
    const { pid, accountId: account, sdkToken, host } = PlatformManager;
    const player = host.id === 'huawei' ? HUAWEI_PLAYER_FIELDS.map((field) => `&${field}={${field}}`).join('') : '';
    return endpointUrl('login', { pid, account, sdkToken }) + player;
  }

  /** Address that returns the state of a server. Callers append the index of the server. */
  static getQuerySvrStatusUrl(): string {
    const { pid, accountId: account, token } = PlatformManager;
    return `${endpointUrl('server', { pid, account, token })}&index=`;
  }

  static getSvrUrl(): string {
    const { pid, accountId: account, token } = PlatformManager;
    return endpointUrl('servers', { pid, account, token });
  }

  static getNoticeUrl(): string {
    return endpointUrl('notice', { pid: PlatformManager.pid });
  }

  /** Address that stores the server on which the account plays. Callers append the index of the server. */
  static getSaveSvrUrl(): string {
    const { accountId: account, token } = PlatformManager;
    return `${endpointUrl('last-server', { account, token })}&index=`;
  }

  static getHotConfigUrl(clientUpdatePid: string): string {
    return endpointUrl('hot-update', { pid: clientUpdatePid });
  }

  static getAgeTips(): string {
    return PlatformManager.channel.ageTips;
  }

  /** Shows the channel's text for the bottom of the server list. */
  static setBanHaoInfo(label: Label): void {
    label.text = PlatformManager.channel.filing;
  }

  /** Index of the logo in the login scenes. */
  static get logo(): number {
    const { channel, host, nativeFlag } = PlatformManager;
    return (host.isNative ? channel.logoByFlag?.[nativeFlag] : undefined) ?? channel.logo;
  }

  /** Lets the next server list enter the server without a tap. */
  static askAutoEnter(): void {
    PlatformManager.entersAtOnce = true;
  }

  static checkAutoEnter(): boolean {
    return PlatformManager.entersAtOnce;
  }

  static cancelAutoEnter(): void {
    PlatformManager.entersAtOnce = false;
  }

  /** Whether the host has signed a player in. */
  static get isSignedIn(): boolean {
    return Boolean(PlatformManager.sdkToken || PlatformManager.qgLoginData);
  }

  static startSession(session: Partial<Session>): void {
    Object.assign(PlatformManager, noSession, session);
  }

  /** Forgets the signed-in player. */
  static resetData(): void {
    PlatformManager.startSession({});
  }

  static get isInReview(): boolean {
    return PlatformManager.platformReview || PlatformManager.platformReview_native;
  }

  /** Name of the picture in front of a chat message, which shows the sender's channel. Empty: none. */
  static getPlatLogoName(senderPid: string, pfLv: number): string {
    return Object.hasOwn(PLATFORM, senderPid) && pfLv ? `plat_${senderPid}` : '';
  }

  static sendActionNode(step: ReportedStep, data?: object): void {
    PlatformManager.steps.push(step);
    guard('report', () => PlatformManager.host.report(step, data));
  }

  /** Starts the payment of an order. The server reports when the order is paid. */
  static doPay(
    orderId: string,
    extra1: string,
    giftId: Payment['giftId'],
    row: Payment['row'],
    extra2: string,
    showDialog: Payment['showDialog'],
  ): void {
    PlatformManager.host.pay({ orderId, extra1, giftId, row, extra2, showDialog });
  }
}

const endpointUrl = (name: string, query: Readonly<Record<string, string>>): string =>
  `${PlatformManager.channel.endpoints}${name}?${Object.entries(query)
    .map(([field, value]) => `${field}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** Hosts that lay a menu button over the game but don't tell its position. */
const hostsWithoutScreenData: readonly HostScreen[] = [
  { host: 'alipay' },
  { host: 'huawei' },
  { host: 'xiaomi' },
  { host: 'oppo' },
  { host: 'vivo' },
];

/** Platform data for lower modules. Getters read the values anew each time, as some of them change. */
const platform: typeof services.platform = {
  get cdnUrl() {
    return PlatformManager.getCdnUrl();
  },
  get bunderVer() {
    return PlatformManager.bunderVer;
  },
  get isMiniGame() {
    return PlatformManager.isMiniGame();
  },
  get isHaiwai() {
    return PlatformManager.isHaiwai();
  },
  get isNative() {
    return PlatformManager.host.isNative;
  },
  get isLocalTest() {
    return PlatformManager.isLocalTest();
  },
  get isLocalDebug() {
    return PlatformManager._isLocalDebug;
  },
  get isInAppleReview() {
    const isApple = PlatformManager.host.id === 'ios' || /Mac|iP(hone|ad|od)/.test(navigator.userAgent);
    return PlatformManager.platformReview && isApple;
  },
  get orientation() {
    return NativeManager.orientation;
  },
  get hostScreen() {
    const { id, screen } = PlatformManager.host;
    return screen ?? hostsWithoutScreenData.find(({ host }) => host === id);
  },
  isMobileGame: PlatformManager.isMobileGame,
  sendActionNode: (step) => PlatformManager.sendActionNode(step as ReportedStep),
};

const host: typeof uiServices.host = () => ({
  newCSMsgNum: NativeManager.newCSMsgNum,
  openUrl: PlatformManager.host.openUrl,
  shortcut: PlatformManager.host.shortcut,
  keyboardText: PlatformManager.host.keyboardText,
});
