import type { ListsTab } from '../lists/lists-state';

declare module '../feast' {
  interface Tabs {
    /** The first days at home. */
    porch: TabBase & { kind: 'porch' };
    /** What there is to do again. */
    deeds: ListsTab & { kind: 'deeds' };
    /** Doors behind which something is. */
    lane: TabBase & { kind: 'lane' };
    /** What helps somebody who has missed much. */
    larder: ListsTab & { kind: 'larder' };
    /** What he has paid elsewhere, and gets back. */
    attic: TabBase & { kind: 'attic' };
  }
}
