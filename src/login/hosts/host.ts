import type { HostScreen } from '../../core/safe-area';
import type { Guest } from './guests';
import type { HostFeatures } from './host-features';

/** What the game runs in. */
export type HostId =
  'browser' | 'wechat' | 'alipay' | 'bytedance' | 'huawei' | 'xiaomi' | 'oppo' | 'vivo' | 'android' | 'ios';

/** Whom the Huawei host has let in. The login endpoint checks the signature. */
export interface HuaweiPlayer {
  playerId: string;
  displayName: string;
  playerLevel: number;
  ts: string;
  gameAuthSign: string;
  hiResImageUri: string;
  imageUri: string;
}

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

/** In what the login scenes and the settings differ from host to host. */
interface LoginRules {
  /** The player ticks that he agrees to the terms. */
  hasConsent?: boolean;
  /** He is asked for it before anything else, on his first visit. */
  hasFirstPrompt?: boolean;
  /** The terms open as pages beside the game, else in it. */
  opensTermsOutside?: boolean;
  /** A successful sign-in is a step of its own. */
  countsLogin?: boolean;
  /** When the endpoint refuses the account, the host has to let it in anew. */
  reloginsWhenRefused?: boolean;
  /** Nobody enters without a touch, also not after he has chosen another server. */
  entersByTouchOnly?: boolean;
  /** The player may come back with another account. */
  canSwitchAccount?: boolean;
  /** The player can read the terms again in the settings. */
  keepsTerms?: boolean;
  canDeleteAccount?: boolean;
}

/** An order that waits to be paid, with what the game server has said about it. */
export interface Payment {
  orderId: string;
  /** The row of what is bought. */
  row: { readonly id: string };
  /** For mini games: two texts, what the purchase is for, and how the host can open a dialog of the game. */
  extra1?: string;
  extra2?: string;
  giftId?: string | number;
  showDialog?: (name: never, params?: unknown) => void;
  /** For apps: all that the server has said, the price, and what their store counts. */
  description?: string;
  amount?: number;
  gold?: number;
}

/** The one door to whatever the game runs in. */
export interface Host extends HostFeatures {
  id: HostId;
  isNative: boolean;
  rules: LoginRules;
  /** Whom the host knows, when it can't tell who is playing: the player says it. */
  guests?(): readonly Guest[];
  /** With the id of a guest, or of whoever the host finds. */
  login(guest?: string): Promise<HostLogin>;
  /** Keeps which character the guest plays, and on which server, so that he finds himself among the others. */
  remember?(character: string, server: string): void;
  /** Nothing can be kept here: whoever plays will be somebody new at his next visit. */
  forgetsPlayer?(): boolean;
  /** Logs whether a newer version exists. */
  checkUpdate(): void;
  /** Where its notch and its menu button lie, if the page doesn't know. */
  screen?: HostScreen;
  /** How the game was opened. */
  launchOptions(): Record<string, string>;
  /** Opens a page of the web, where a browser wouldn't do it by itself. */
  openUrl?(url: string): void;
  /** The host's own indicator, above the game. */
  showLoading(title: string): void;
  hideLoading(): void;
  restart(): void;
  exit(): void;
  /** Ends the session; with `switchAccount` the next login lets the player choose. */
  logout(switchAccount: boolean): void;
  /** Whether the host allows a text. Without it nobody but the game server looks at it. */
  checkWord?(text: string): Promise<boolean>;
  report(step: string, data?: object): void;
  /** The server list stands before the player. */
  reportScene?(): void;
  /** The game server tells when it is paid. */
  pay(payment: Payment): void;
  /** Orders name the version of some hosts. */
  version?: string;
  /** What only programs of their own have, not pages in another one. */
  native?: NativeSide;
  /** Where the program can put a newer version of itself. */
  files?: ProgramFiles;
}

/**
 * What the program consists of, in a folder for each version. An update that breaks off leaves the old one as it is:
 * only `activate` decides what the next start runs. Without a folder the files of the program that runs are meant.
 */
export interface ProgramFiles {
  list(folder?: string): Promise<string[]>;
  read(path: string, folder?: string): Promise<Bytes>;
  write(path: string, bytes: Bytes, folder: string): Promise<void>;
  activate(folder: string): Promise<void>;
}

export type Bytes = Uint8Array<ArrayBuffer>;

/** What the program round the game does for it. */
export interface NativeSide {
  /** Asks for the linked accounts and for unread answers of the customer service: `listen` hears of them. */
  askNews(): void;
  listen(reports: NativeReports): void;
  /** Deletes the files that were downloaded since the program was installed. */
  deleteDownloads(): void;
  /** Which build it is: old ones aren't let in. */
  nativeVersionCode?: number;
  /** By this some programs of a channel have a logo of their own. */
  nativeFlag?: string;
}

export interface NativeReports {
  orientation: (degrees: number) => void;
  linkedIds: (providers: readonly string[]) => void;
  newCSMsgNum: (unread: number) => void;
}
