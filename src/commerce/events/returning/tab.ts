import type { ListsTab } from '../lists/lists-state';

declare module '../feast' {
  interface TabsByKind {
    /** Tab with rewards for the first days after the return. */
    porch: TabBase & { kind: 'porch' };
    /** Tab with tasks. */
    deeds: ListsTab & { kind: 'deeds' };
    /** Tab with draws: a lane with a reward behind each door. */
    lane: TabBase & { kind: 'lane' };
    /** Tab with packs. */
    larder: ListsTab & { kind: 'larder' };
    /** Tab that gives back what the player has paid on an old server. */
    attic: TabBase & { kind: 'attic' };
  }
}
