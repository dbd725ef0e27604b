import type { Dot, TabBase, Table } from '../feast';
import type { ListsTab } from '../lists/lists-state';

/** Deeds, or sums that lead upwards, that all characters of an account reach together. */
export interface GoalsTab extends ListsTab {
  kind: 'goals';
  isLadder?: true;
  shelves: readonly { text: string; dot: Dot; table: Table }[];
}
/** What is played every other week. */
export interface GameTab extends TabBase {
  kind: 'game';
  game: number;
  dot: Dot;
}

declare module '../feast' {
  interface Tabs {
    goals: GoalsTab;
    game: GameTab;
  }
}
