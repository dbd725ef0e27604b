import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/** Tab of an event in which all players of a server feed a beast until it comes out, and then hunt it. */
export interface BeastTab extends TabBase {
  kind: 'beast';
  dot: RedDotName;
  state: MessageWith<'none', 'NianShouInfo'>;
  enter: MessageWith<'none', 'none'>;
  feed: MessageWith<'IntMsg', 'IntMsg'>;
  ranking: MessageWith<'none', 'ArenaRankInfo'>;
  /** Id of the map on which the beast is hunted. */
  map: string;
  /**
   * Keys of constants: the item for one meal, the number of meals that can be donated at once, and the daily number of
   * visits.
   */
  meal: string;
  meals: string;
  visits: string;
  /** Dialog with the damage of each player, and the table with the rewards for each rank. */
  list: DialogName;
  places: Table;
}

declare module '../feast' {
  interface TabsByKind {
    beast: BeastTab;
  }
}
