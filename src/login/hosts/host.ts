import type { HostScreen } from '../../core/safe-area';
import type { Guest } from './guests';
import type { HostFeatures } from './host-features';

/** Environments in which the game runs: a browser, a host app, or an app of its own on Android and iOS. */
export type HostId =
  'browser' | 'wechat' | 'alipay' | 'bytedance' | 'huawei' | 'xiaomi' | 'oppo' | 'vivo' | 'android' | 'ios';

/** Player whom the Huawei host has signed in. The login endpoint checks the signature. */
export interface HuaweiPlayer {
  playerId: string;
  displayName: string;
  playerLevel: number;
  ts: string;
  gameAuthSign: string;
  hiResImageUri: string;
  imageUri: string;
}

/** Result of signing in. After a failure, `next` says how the player can go on. */
export type HostLogin =
  | {
      ok: true;
      sdkToken?: string;
      accountId?: string;
      openId?: string;
      session_key?: string;
      unionid?: string;
      qgLoginData?: HuaweiPlayer;
    }
  | { ok: false; text?: string; next: 'restart' | 'relogin' | 'loginButton' | 'nothing' };

/** Differences between hosts in the login scenes and the settings. */
interface LoginRules {
  /** Whether the player has to tick that he agrees to the terms. */
  hasConsent?: boolean;
  /** Whether the player has to agree to the terms on his first visit, before anything else. */
  hasFirstPrompt?: boolean;
  /** Whether the terms open as web pages outside the game. */
  opensTermsOutside?: boolean;
  /** Whether a successful sign-in is reported as a step of its own. */
  countsLogin?: boolean;
  /** Whether the host has to sign the player in again when the login endpoint refuses the account. */
  reloginsWhenRefused?: boolean;
  /**
   * Whether the game waits for a tap before it enters a server, even if the player has just chosen to change servers.
   */
  entersByTouchOnly?: boolean;
  /** Whether the player can sign in with another account. */
  canSwitchAccount?: boolean;
  /** Whether the settings show the terms. */
  keepsTerms?: boolean;
  canDeleteAccount?: boolean;
}

/** Order that the player has to pay, with details from the game server. */
export interface Payment {
  orderId: string;
  /** Row of the purchase in the design table. */
  row: { readonly id: string };
  /**
   * For mini games: two texts from the server, the pack, and a function with which the host opens a dialog of the game.
   */
  extra1?: string;
  extra2?: string;
  giftId?: string | number;
  showDialog?: (name: never, params?: unknown) => void;
  /** For apps: the server's whole answer, the price, and the number of diamonds that the app store reports. */
  description?: string;
  amount?: number;
  gold?: number;
}

/** Interface to the environment in which the game runs. */
export interface Host extends HostFeatures {
  id: HostId;
  isNative: boolean;
  rules: LoginRules;
  /** Guests among whom the player chooses, if the host can't tell who is playing. */
  guests?(): readonly Guest[];
  /** Signs in the guest with this id, or without an id the player whom the host finds. */
  login(guest?: string): Promise<HostLogin>;
  /** Stores the guest's character and server, which the list of guests shows at the next visit. */
  remember?(character: string, server: string): void;
  /** Whether nothing can be stored here, so that the player loses his character when he leaves. */
  forgetsPlayer?(): boolean;
  /** Logs whether a newer version exists. */
  checkUpdate(): void;
  /** Position of the notch and of the host's menu button, if the page can't find them out. */
  screen?: HostScreen;
  /** Options with which the game was opened. */
  launchOptions(): Record<string, string>;
  /** Opens a web page, on hosts where the browser's own function doesn't work. */
  openUrl?(url: string): void;
  /** Shows the host's own loading indicator above the game. */
  showLoading(title: string): void;
  hideLoading(): void;
  restart(): void;
  exit(): void;
  /** Ends the session; with `switchAccount` the next login lets the player choose. */
  logout(switchAccount: boolean): void;
  /** Whether the host allows a text. Without this function, only the game server checks texts. */
  checkWord?(text: string): Promise<boolean>;
  report(step: string, data?: object): void;
  /** Reports that the server list is shown. */
  reportScene?(): void;
  /** Starts a payment. The game server reports when the order is paid. */
  pay(payment: Payment): void;
  /** Version of the host, which some orders have to name. */
  version?: string;
  /** Functions that only the game's own apps have. */
  native?: NativeFeatures;
  /** Files of the app, which can be replaced with a newer version. */
  files?: ProgramFiles;
}

/**
 * Files of the app's program, in a folder for each version. An interrupted update leaves the old version unchanged:
 * only `activate` decides which version the next start runs. Without `folder`, the files of the running version are
 * meant.
 */
export interface ProgramFiles {
  list(folder?: string): Promise<string[]>;
  read(path: string, folder?: string): Promise<Bytes>;
  write(path: string, bytes: Bytes, folder: string): Promise<void>;
  activate(folder: string): Promise<void>;
}

export type Bytes = Uint8Array<ArrayBuffer>;

/** Functions that the game's own app offers. */
export interface NativeFeatures {
  /**
   * Requests the linked accounts and the number of unread answers from customer service. Both go to the functions that
   * `listen` was given.
   */
  requestReports(): void;
  listen(reports: NativeReports): void;
  /** Deletes the files that were downloaded since the app was installed. */
  deleteDownloads(): void;
  /** Build number of the app. Old builds aren't let in. */
  nativeVersionCode?: number;
  /** Flag by which some apps of a channel get another logo. */
  nativeFlag?: string;
}

/** Functions that the app calls when something has changed. */
export interface NativeReports {
  orientation: (degrees: number) => void;
  linkedIds: (providers: readonly string[]) => void;
  newCSMsgNum: (unread: number) => void;
}
