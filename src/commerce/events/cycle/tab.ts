import type { RedDotName, TabBase, Table } from '../feast';
import type { ListsTab } from '../lists/lists-state';

/**
 * Tab with goals that all characters of an account reach together, such as kills, or larger and larger amounts on a
 * ladder.
 */
export interface GoalsTab extends ListsTab {
  kind: 'goals';
  isLadder?: true;
  /** Says what counts towards the goals of a ladder. */
  scope?: string;
  shelves: readonly { text: string; dot: RedDotName; table: Table }[];
}
/** Tab with the event's game, which changes every cycle. */
export interface GameTab extends TabBase {
  kind: 'game';
  game: number;
  dot: RedDotName;
}

declare module '../feast' {
  interface TabsByKind {
    goals: GoalsTab;
    game: GameTab;
  }
}
