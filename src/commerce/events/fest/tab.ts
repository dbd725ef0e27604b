import type { Play } from '../../widgets/vignette';
import type { TabBase } from '../feast';

/** A little scene with its sentence. */
export interface Custom extends Play {
  text: string;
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
