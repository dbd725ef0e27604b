/** Area of the page, in CSS pixels. */
export interface PageArea {
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Encrypted data about what the player has done in the host's club for the game. Only the game server can decrypt them.
 */
export interface ClubData {
  encryptedData: string;
  iv: string;
}

export interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

/** Part of the host app in which players of all games meet. */
interface GameCentre {
  show(): void;
  setTabs(tabs: readonly string[]): void;
  /** Calls the listener when the player allows the game centre to know who he is. */
  onAuthorize(listener: (answer: { rawData?: string }) => void): void;
  setChatSignature(signature: string): void;
}

/** Guild chats in the host app, each linked with the id of a guild. */
export interface GuildGroup {
  getUnionGroupInfo(unionId: string): Promise<{ bindStatus: boolean }>;
  bindUnionGroup(unionId: string): Promise<{ bindResult: boolean }>;
  unbindUnionGroup(unionId: string): Promise<void>;
  joinUnionGroup(unionId: string): Promise<void>;
}

/** Called when the game goes to the background or comes back. `launchOptions` say how the game was opened again. */
export type VisibilityListener = (isInBackground: boolean, launchOptions?: Record<string, string>) => void;

/** Functions that only some hosts have. Callers check whether they exist. */
export interface HostFeatures {
  /** Sets a listener for when the game goes to the background and comes back. */
  onShowHide?: (listener: VisibilityListener) => void;
  /** Whether the game runs on a computer, not on a phone. */
  isPc?: () => boolean;
  clubData?: (types?: readonly number[]) => Promise<ClubData>;
  /**
   * Lays a button of the host over the game that opens the club, which the game can't open by itself. Only the button's
   * text is visible.
   */
  clubButton?: (place: PageArea, text: string) => HostButton;
  /** Shows a video ad. `done` gets whether the player has watched the ad to the end. */
  video?: (id: string, done: (isWatched: boolean) => void) => void;
  /** Lets the player choose friends to invite. Without `image`, the host uses a picture of its own. */
  share?: (title: string, image?: string) => void;
  gameCentre?: GameCentre;
  guildGroup?: GuildGroup;
  /** List of the player's games at the edge of the host app. */
  sideBar?: { exists: () => Promise<boolean>; open: () => Promise<void> };
  /**
   * Feed of the host app. `status` returns 0 if the player doesn't follow the game there, `subscribe` asks him to do
   * so.
   */
  feed?: {
    status: (type: string, scene: number) => Promise<number>;
    subscribe: (type: string, scene: number, content: string) => Promise<void>;
  };
  /** Reports an event of the game to the host's statistics. */
  reportEvent?: (event: string) => void;
  /** Shortcut to the game on the phone's desktop. Some hosts can't tell whether there is one. */
  shortcut?: { exists?: () => Promise<boolean>; add: () => Promise<void> };
  /**
   * Calls the listener with the text from the host's keyboard, which may have replaced words. Returns a function that
   * removes the listener.
   */
  keyboardText?: (listener: (text: string) => void) => () => void;
  customerService?: () => void;
  accountCentre?: () => void;
  linkAccount?: (provider: 'fb' | 'ap' | 'gg') => void;
  appRating?: () => void;
}
