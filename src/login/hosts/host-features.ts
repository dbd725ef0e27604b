/** A part of the page, in its pixels. */
export interface Place {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** What a player has done in the club that the host has for the game. Only the game server can read it. */
export interface ClubData {
  encryptedData: string;
  iv: string;
}

export interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

/** Where players of all games meet in the host. */
interface GameCentre {
  show(): void;
  setTabs(tabs: readonly string[]): void;
  /** The player allows it to know who he is. */
  onAuthorize(listener: (answer: { rawData?: string }) => void): void;
  setChatSignature(signature: string): void;
}

/** Chats of guilds in the host itself, each tied to its guild's id. */
export interface GuildGroup {
  getUnionGroupInfo(unionId: string): Promise<{ bindStatus: boolean }>;
  bindUnionGroup(unionId: string): Promise<{ bindResult: boolean }>;
  unbindUnionGroup(unionId: string): Promise<void>;
  joinUnionGroup(unionId: string): Promise<void>;
}

/** With the way in which the game was opened again, when it is back. */
export type ShowHide = (isInBackground: boolean, launchOptions?: Record<string, string>) => void;

/** What only some hosts have. Whoever wants to use it sees whether it is there. */
export interface HostFeatures {
  /** Tells when the game goes out of sight and when it is back. */
  onShowHide?: (listener: ShowHide) => void;
  /** It runs on a computer, not on a phone. */
  isPc?: () => boolean;
  clubData?: (types?: readonly number[]) => Promise<ClubData>;
  /** Lays a button over the game that opens the club: the game can't do it by itself. Only its text is seen. */
  clubButton?: (place: Place, text: string) => HostButton;
  /** Plays a film, and tells whether it was watched to its end. */
  video?: (id: string, done: (isWatched: boolean) => void) => void;
  /** Lets the player choose friends whom he invites. Without a picture the host takes one of its own. */
  share?: (title: string, image?: string) => void;
  gameCentre?: GameCentre;
  guildGroup?: GuildGroup;
  /** A list of the player's games at the edge of the host. */
  sideBar?: { exists: () => Promise<boolean>; open: () => Promise<void> };
  /** The game among what the host shows its players: whether somebody follows it (0: no), and asking him to. */
  feed?: {
    status: (type: string, scene: number) => Promise<number>;
    subscribe: (type: string, scene: number, content: string) => Promise<void>;
  };
  /** Counts what happens in the game, for the host's own figures. */
  reportEvent?: (event: string) => void;
  /** On the phone's desktop. Some hosts can't tell whether there is one. */
  shortcut?: { exists?: () => Promise<boolean>; add: () => Promise<void> };
  /** Tells what was written with the host's keyboard, which may have replaced words. The function that comes back ends it. */
  keyboardText?: (listener: (text: string) => void) => () => void;
  customerService?: () => void;
  accountCentre?: () => void;
  linkAccount?: (provider: 'fb' | 'ap' | 'gg') => void;
  appRating?: () => void;
}
