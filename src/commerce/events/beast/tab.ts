import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { Asking, Dot, TabBase, Table } from '../feast';

/** A beast that all of a server feed together, so that it comes out, and then hunt. */
export interface BeastTab extends TabBase {
  kind: 'beast';
  dot: Dot;
  state: Asking<'none', 'NianShouInfo'>;
  enter: Asking<'none', 'none'>;
  feed: Asking<'IntMsg', 'IntMsg'>;
  ranking: Asking<'none', 'ArenaRankInfo'>;
  /** The map on which it is hunted. */
  map: string;
  /** Constants of the feast: what one meal is, how many go together, and how often a day one may go there. */
  meal: string;
  meals: string;
  visits: string;
  /** Who has struck it hardest, and what each place brings. */
  list: DialogName;
  places: Table;
}

declare module '../feast' {
  interface Tabs {
    beast: BeastTab;
  }
}
