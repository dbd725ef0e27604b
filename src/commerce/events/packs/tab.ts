import type { Asking, Dot, Table } from '../feast';
import type { ListsTab } from '../lists/lists-state';

/** A list of packs: the first one is paid with money of the game, the second with real money. */
export interface PackShelf {
  text: string;
  dot: Dot;
  table: Table;
}
/** Tasks that bring their goods when they are done. The one that never ends comes last. */
export interface TaskShelf extends PackShelf {
  list: Asking<'none', 'RobotAccepttask'>;
  change: Asking<'—', 'Accepttask'>;
  reward: Asking<'IntStrMsg', 'IntStrMsg'>;
  hint: string;
}
export interface PackTab extends ListsTab {
  kind: 'packs';
  state?: Asking<'IntMsg', 'IntStrMsgList'>;
  /** Says on which list it is. */
  claim?: Asking<'IntStrMsg', 'IntMsg'>;
  /** The same where rows have numbers of their own: it says how many he takes. */
  take?: Asking<'IntStrMsg', 'IntStrMsg'>;
  shelves: readonly [PackShelf, PackShelf?, TaskShelf?];
}

declare module '../feast' {
  interface Tabs {
    packs: PackTab;
  }
}
