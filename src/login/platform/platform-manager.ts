import { answer } from '../../core/questions';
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
import type { ActionStep } from './node-action-const';
import { type ChannelName, PLATFORM } from './platform';
import { type Channel, PlatformConfig } from './platform-config';

/** By these the login endpoint knows whom the Huawei host has let in. Whoever asks it fills them in. */
const HUAWEI_PLAYER = ['playerId', 'displayName', 'playerLevel', 'ts', 'gameAuthSign', 'hiResImageUri', 'imageUri'];

/** What is known of the player while he is signed in. */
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

/** Where the game runs, through which channel it was published, and who plays on which server. */
export class PlatformManager {
  static host: Host = makeHost();
  static pid: ChannelName = build.channel;
  static version = build.version;
  /** Of builds for browsers. */
  static testVer = build.version;
  /** Of apps. One that doesn't tell it is new enough. */
  static nativeVersionCode = Number.POSITIVE_INFINITY;
  static nativeFlag = '';
  /** The version of the configuration that the server wants; empty: the newest. */
  static bunderVer = '';
  /** Which updates the program gets. */
  static clientUpdatePid = '';
  /** Where an update has moved the content to. */
  static cdnUrl = '';

  /** Set while the host has let the player in. */
  static sdkToken = '';
  static accountId = '';
  static openId = '';
  static session_key = '';
  static unionid = '';
  static qgLoginData?: HuaweiPlayer;
  /** With this the account enters the game server. */
  static token = '';

  static ip = '';
  static serverId = '';
  static serverIndex = 0;
  static serverName = '';

  /** A store examines the game: what would puzzle it is hidden. */
  static platformReview = false;
  static platformReview_native = false;
  static readonly isMobileGame = false;
  static _isLocalTest = false;
  static _isLocalDebug = false;
  /** What was reported since the start. */
  static readonly steps: string[] = [];
  private static entersAtOnce = false;
  /** Whoever has just left for another server finds their list open. */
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
    answer(services, { platform });
    answer(uiServices, { host });
    own.onShowHide?.((...change) => {
      // It is found out more than once where the game runs, and should be told only once.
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
    const player = host.id === 'huawei' ? HUAWEI_PLAYER.map((field) => `&${field}={${field}}`).join('') : '';
    return endpoint('login', { pid, account, sdkToken }) + player;
  }

  /** The index of the server follows. */
  static getQuerySvrStatusUrl(): string {
    const { pid, accountId: account, token } = PlatformManager;
    return `${endpoint('server', { pid, account, token })}&index=`;
  }

  static getSvrUrl(): string {
    const { pid, accountId: account, token } = PlatformManager;
    return endpoint('servers', { pid, account, token });
  }

  static getNoticeUrl(): string {
    return endpoint('notice', { pid: PlatformManager.pid });
  }

  /** Remembers where the account plays. The index of the server follows. */
  static getSaveSvrUrl(): string {
    const { accountId: account, token } = PlatformManager;
    return `${endpoint('last-server', { account, token })}&index=`;
  }

  static getHotConfigUrl(clientUpdatePid: string): string {
    return endpoint('hot-update', { pid: clientUpdatePid });
  }

  static getAgeTips(): string {
    return PlatformManager.channel.ageTips;
  }

  static setBanHaoInfo(label: Label): void {
    label.text = PlatformManager.channel.filing;
  }

  /** One of the four logos of the login scenes. */
  static get logo(): number {
    const { channel, host, nativeFlag } = PlatformManager;
    return (host.isNative ? channel.logoByFlag?.[nativeFlag] : undefined) ?? channel.logo;
  }

  /** The next server list enters the server by itself. */
  static askAutoEnter(): void {
    PlatformManager.entersAtOnce = true;
  }

  static checkAutoEnter(): boolean {
    return PlatformManager.entersAtOnce;
  }

  static cancelAutoEnter(): void {
    PlatformManager.entersAtOnce = false;
  }

  /** The host has let a player in, and needn't do it again. */
  static get isSignedIn(): boolean {
    return Boolean(PlatformManager.sdkToken || PlatformManager.qgLoginData);
  }

  static startSession(session: Partial<Session>): void {
    Object.assign(PlatformManager, noSession, session);
  }

  /** Forgets who plays. */
  static resetData(): void {
    PlatformManager.startSession({});
  }

  static get isInReview(): boolean {
    return PlatformManager.platformReview || PlatformManager.platformReview_native;
  }

  /** The picture before the name of somebody who chats: it tells through which channel he plays. */
  static getPlatLogoName(senderPid: string, pfLv: number): string {
    return Object.hasOwn(PLATFORM, senderPid) && pfLv ? `plat_${senderPid}` : '';
  }

  static sendActionNode(step: ActionStep, data?: object): void {
    PlatformManager.steps.push(step);
    guard('report', () => PlatformManager.host.report(step, data));
  }

  /** Starts the payment of an order. The server tells when it is paid. */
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

const endpoint = (name: string, query: Readonly<Record<string, string>>): string =>
  `${PlatformManager.channel.endpoints}${name}?${Object.entries(query)
    .map(([field, value]) => `${field}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** These lay a button over the game, also when they don't tell where. */
const unmeasured: readonly HostScreen[] = [
  { host: 'alipay' },
  { host: 'huawei' },
  { host: 'xiaomi' },
  { host: 'oppo' },
  { host: 'vivo' },
];

/** For the rooms below, which ask when they need it: some of it changes. */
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
    return screen ?? unmeasured.find(({ host }) => host === id);
  },
  isMobileGame: PlatformManager.isMobileGame,
  sendActionNode: (step) => PlatformManager.sendActionNode(step as ActionStep),
};

const host: typeof uiServices.host = () => ({
  newCSMsgNum: NativeManager.newCSMsgNum,
  openUrl: PlatformManager.host.openUrl,
  shortcut: PlatformManager.host.shortcut,
  keyboardText: PlatformManager.host.keyboardText,
});
