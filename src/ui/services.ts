import { declareServices } from '../core/declare-services';
import { MyLog } from '../core/my-log';
import { Component } from '../engine/component';
import type { Node } from '../engine/node';
import type { TipsBtnType } from './tips/tips-const';

/** Functions of the host app that the interface uses. Missing ones aren't supported. */
export interface HostApp {
  /** Shortcut on the phone's desktop. Without `exists`, the host app can't tell whether there is one. */
  shortcut?: {
    exists?: () => Promise<boolean>;
    add: () => Promise<void>;
  };
  /**
   * Reports the text that was written with the host app's keyboard, which may have replaced words. Returns a function
   * that ends this.
   */
  keyboardText?: (listener: (text: string) => void) => () => void;
  /** Opens a web page, for host apps in which a browser wouldn't do it. */
  openUrl?: (url: string) => void;
  /** Number of unread answers from customer service. */
  newCSMsgNum?: number;
}

/** Item, or what is known of one that the player doesn't have yet. */
export interface ItemRecord {
  tempId: string;
  count?: number;
}

/** Options for what a cell shows and does besides the item itself. */
export interface ItemOptions {
  /** `false`: a tap doesn't open the item's tip. */
  isAuto?: boolean;
  /** Where the item lies, which decides which buttons its tip has. */
  btnsType?: TipsBtnType;
  /** Marks gear that is better than what the player wears. */
  showBetter?: boolean;
  /** Darkens gear that the player can't wear. */
  showNotWear?: boolean;
  showLock?: boolean;
  isShowLv?: boolean;
  /** Marks gear that belongs to the other of the two gear sets. */
  showSet?: boolean;
  /** Marks gear that looks like another piece, or whose appearance can be unlocked. */
  isShowHuanHua?: boolean;
  isShowCanUnlockHuan?: boolean;
  /** Shows for which class a rune is. */
  isShowFuwenJob?: boolean;
  /** `false` hides the number of items. */
  showCount?: boolean;
  /** Marks the item as new. */
  showPoint?: boolean;
  isHighest?: boolean;
}

/** Cell that shows an item, in bags, shops and rewards. */
export interface ItemCell extends Component {
  /** Sets the item. Without an item, the cell is empty. */
  init(item?: ItemRecord | null, options?: ItemOptions): void;
  /** Sets what a tap does, in place of showing the item's tip. */
  registerHandler(onTouch: () => void): void;
  selected: boolean;
}

/** Player in a list, a line of chat or on a map, whose menu can be opened. */
export interface MenuPlayer {
  id: string;
  name: string;
  serverId: string;
  /** Further data of the player that the menu shows, if they are known. */
  lv?: number;
  vocation?: number;
  race?: number;
  touxiangId?: string;
}

export interface MenuOptions {
  /** Node beside which the menu stands. Default: where the player has pressed last. */
  target?: Node;
  /** Entries that are disabled, as they can't be used with a companion. */
  gray?: readonly number[];
  /** The player stands in the Hall of Fame. */
  isHof?: boolean;
}

/**
 * Functions that the interface needs from higher modules, which it can't import. Each has a harmless default until a
 * module provides it.
 */
export const uiServices = declareServices({
  sendMsg: (number: number, body?: object): void => MyLog.log('message', number, body),
  host: (): HostApp => ({}),
  /** Opens a menu with what can be done with another player. */
  openPlayerMenu: (_player: MenuPlayer, _how?: MenuOptions): void => {},
  /** Shows another player's character with all gear. */
  lookAtPlayer: (_serverId: string, _id: string): void => {},
  /**
   * Whether a map has things that the main screen would hide: then quests are folded, and buttons only take their first
   * column.
   */
  hasSights: (_mapId: string): boolean => false,
  /** Whether the player sees the world. This and the next functions tell what the player is busy with: see `turns/`. */
  isWorldSeen: (): boolean => true,
  /** Whether a page of the main screen covers the world. */
  isPageOpen: (): boolean => false,
  isFighting: (): boolean => false,
  /** Whether the player or a companion is fighting. */
  isFightNear: (): boolean => false,
  /** Whether an enemy is there right now: between two enemies, the player has a moment. */
  hasEnemy: (): boolean => false,
  isBossThere: (): boolean => false,
  /** Whether a new level is being celebrated, over everything that is open. */
  isCelebrating: (): boolean => false,
  isGuided: (): boolean => false,
  /** Whether a newcomer is led through the first steps of the game. */
  isBeginning: (): boolean => false,
  /** Why the player needs no second one of an item. Empty: the player has none. */
  ownedNote: (_tempId: string): string => '',
  /** Creates an item cell. Default size: 102 pixels. */
  createItemCell: (_size?: number): ItemCell =>
    Object.assign(new Component(), { init() {}, registerHandler() {}, selected: false }),
});
