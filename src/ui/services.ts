import { MyLog } from '../core/my-log';

/** What the running host offers the interface. */
export interface Host {
  /** The shortcut on the phone's desktop. */
  shortcut?: {
    exists: () => Promise<boolean>;
    add: () => Promise<void>;
  };
  /** Tells what was written with the host's keyboard, which may have replaced words. The function that comes back ends it. */
  keyboardText?: (listener: (text: string) => void) => () => void;
}

/** The few things that the interface asks of higher rooms. Each has a harmless answer until one replaces it. */
export const uiServices = {
  sendMsg: (number: number, body?: object): void => MyLog.log('message', number, body),
  host: (): Host => ({}),
};
