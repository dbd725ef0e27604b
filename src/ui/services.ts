import { MyLog } from '../core/my-log';
import { questions } from '../core/questions';
import { Component } from '../engine/component';
import type { Node } from '../engine/node';
import type { TipsBtnType } from './tips/tips-const';

/** What the running host offers the interface. */
export interface Host {
  /** The shortcut on the phone's desktop. Not every host can tell whether there is one. */
  shortcut?: {
    exists?: () => Promise<boolean>;
    add: () => Promise<void>;
  };
  /** Tells what was written with the host's keyboard, which may have replaced words. The function that comes back ends it. */
  keyboardText?: (listener: (text: string) => void) => () => void;
  /** Opens a page of the web, where a browser wouldn't do it by itself. */
  openUrl?: (url: string) => void;
  /** Unread answers of the customer service. */
  newCSMsgNum?: number;
}

/** An item, or what is known of one that isn't there yet. */
export interface ItemRecord {
  tempId: string;
  count?: number;
}

/** What a cell shows and does, besides the item itself. */
export interface ItemOptions {
  /** `false`: a touch doesn't open the item's tip. */
  isAuto?: boolean;
  /** What the buttons of that tip can do with it. */
  btnsType?: TipsBtnType;
  /** Marks gear that is better than what the player wears. */
  showBetter?: boolean;
  /** Darkens what he can't wear. */
  showNotWear?: boolean;
  showLock?: boolean;
  isShowLv?: boolean;
  /** Marks gear for the other worn set. */
  showSet?: boolean;
  /** Marks gear that looks like another piece, or whose look can be unlocked. */
  isShowHuanHua?: boolean;
  isShowCanUnlockHuan?: boolean;
  /** Shows for whose skills a rune is. */
  isShowFuwenJob?: boolean;
  /** `false` hides how many there are. */
  showCount?: boolean;
  /** It is news. */
  showPoint?: boolean;
  isHighest?: boolean;
}

/** Shows an item: in bags, shops and rewards. */
export interface ItemCell extends Component {
  /** Without an item the cell is an empty one. */
  init(item?: ItemRecord | null, options?: ItemOptions): void;
  /** What a touch does, in place of showing the item's tip. */
  registerHandler(onTouch: () => void): void;
  selected: boolean;
}

/** Somebody whom a list, a line of chat or a model shows. */
export interface MenuPlayer {
  id: string;
  name: string;
  serverId: string;
  /** What else is known of him: the menu shows it. */
  lv?: number;
  vocation?: number;
  race?: number;
  touxiangId?: string;
}

export interface MenuOptions {
  /** The menu stands beside it, or else beside the finger. */
  target?: Node;
  /** Entries that can't be used with a companion. */
  gray?: readonly number[];
  /** He stands in the Hall of Fame. */
  isHof?: boolean;
}

/** The few things that the interface asks of higher rooms. Each has a harmless answer until one replaces it. */
export const uiServices = questions({
  sendMsg: (number: number, body?: object): void => MyLog.log('message', number, body),
  host: (): Host => ({}),
  /** What can be done with another player. */
  openPlayerMenu: (_player: MenuPlayer, _how?: MenuOptions): void => {},
  /** Shows who somebody is, with all that he wears. */
  lookAtPlayer: (_serverId: string, _id: string): void => {},
  /** Things stand on that map which the main screen would hide: quests fold, and buttons keep to their first column. */
  hasSights: (_mapId: string): boolean => false,
  /** What the player is busy with: see `turns/`. */
  isWorldSeen: (): boolean => true,
  /** A page of the main screen lies over the world. */
  isPageOpen: (): boolean => false,
  isFighting: (): boolean => false,
  /** He, or somebody with him. */
  isFightNear: (): boolean => false,
  /** Between two of them he has a moment. */
  hasEnemy: (): boolean => false,
  isBossThere: (): boolean => false,
  /** A new level is celebrated over all that is open. */
  isCelebrating: (): boolean => false,
  isGuided: (): boolean => false,
  /** It leads the first steps of a newcomer. */
  isBeginning: (): boolean => false,
  /** Why the player needs no second one of an item; empty: he has none. */
  ownedNote: (_tempId: string): string => '',
  /** A cell of 102 pixels, or of another size. */
  createItemCell: (_size?: number): ItemCell =>
    Object.assign(new Component(), { init() {}, registerHandler() {}, selected: false }),
});
