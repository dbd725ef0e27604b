import type { MessageWith, RedDotName, Table } from '../feast';
import type { ListsTab } from '../lists/lists-state';

/** List of packs. Those in the first list cost money of the game, and those in the second one real money. */
export interface PackShelf {
  text: string;
  dot: RedDotName;
  table: Table;
}
/** List of tasks with rewards. A task that can be repeated comes last. */
export interface TaskShelf extends PackShelf {
  list: MessageWith<'none', 'RobotAccepttask'>;
  change: MessageWith<'—', 'Accepttask'>;
  reward: MessageWith<'IntStrMsg', 'IntStrMsg'>;
  hint: string;
}
/** Tab with lists of packs. */
export interface PackTab extends ListsTab {
  kind: 'packs';
  state?: MessageWith<'IntMsg', 'IntStrMsgList'>;
  /** Claims a free pack, or buys one with money of the game. `intValue` is the index of the list. */
  claim?: MessageWith<'IntStrMsg', 'IntMsg'>;
  /** Does the same for events whose rows have unique ids. `intValue` is the number of packs. */
  take?: MessageWith<'IntStrMsg', 'IntStrMsg'>;
  shelves: readonly [PackShelf, PackShelf?, TaskShelf?];
}

declare module '../feast' {
  interface TabsByKind {
    packs: PackTab;
  }
}
