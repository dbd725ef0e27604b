import { MyLog } from '../core/my-log';
import { questions } from '../core/questions';
import { Component } from '../engine/component';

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

export interface ItemOptions {
  /** Marks gear that is better than what the player wears. */
  showBetter?: boolean;
  /** `false` hides how many there are. */
  showCount?: boolean;
}

/** Shows an item: in bags, shops and rewards. */
export interface ItemCell extends Component {
  /** Without an item the cell is an empty one. */
  init(item?: ItemRecord | null, options?: ItemOptions): void;
  /** What a touch does, in place of showing the item's tip. */
  registerHandler(onTouch: () => void): void;
  selected: boolean;
}

/** The few things that the interface asks of higher rooms. Each has a harmless answer until one replaces it. */
export const uiServices = questions({
  sendMsg: (number: number, body?: object): void => MyLog.log('message', number, body),
  host: (): Host => ({}),
  /** A cell of 102 pixels, or of another size. */
  createItemCell: (_size?: number): ItemCell =>
    Object.assign(new Component(), { init() {}, registerHandler() {}, selected: false }),
});
