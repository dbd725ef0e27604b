import type { SceneOptions } from '../../widgets/animated-scene';
import type { TabBase, Table } from '../feast';

/** Special rule that applies during an event, shown as a scene with a sentence. */
export interface SpecialRule extends SceneOptions {
  text: string;
  /** Table that names a picture for the scene, if it isn't the event's own table. */
  banners?: Table;
}
/** Tab with the special rules that apply during an event. */
export interface FestTab extends TabBase {
  kind: 'fest';
  customs: readonly SpecialRule[];
  /** Key of the constant with the command of the page's button. `undefined`: there is no button. */
  way?: string;
}

declare module '../feast' {
  interface TabsByKind {
    fest: FestTab;
  }
}
