import type { Asking, Dot, TabBase, Table } from '../feast';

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
export interface PackTab extends TabBase {
  kind: 'packs';
  state?: Asking<'IntMsg', 'IntStrMsgList'>;
  claim?: Asking<'IntStrMsg', 'IntMsg'>;
  shelves: readonly [PackShelf, PackShelf, TaskShelf?];
}

declare module '../feast' {
  interface Tabs {
    packs: PackTab;
  }
}
