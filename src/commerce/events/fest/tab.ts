import type { Play } from '../../widgets/vignette';
import type { TabBase, Table } from '../feast';

/** A little scene with its sentence. */
export interface Custom extends Play {
  text: string;
  /** Names the picture in its place, where that isn't the table of its feast. */
  banners?: Table;
}
/** What is different as long as it lasts. */
export interface FestTab extends TabBase {
  kind: 'fest';
  customs: readonly Custom[];
  /** Where its button leads: a key of the feast's constants. */
  way?: string;
}

declare module '../feast' {
  interface Tabs {
    fest: FestTab;
  }
}
