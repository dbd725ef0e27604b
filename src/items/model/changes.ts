import type { ItemIndex } from '../../core/constants/codes';
import type { ItemInfo } from './piece';

export const ItemAction = {
  item_change_add: 1,
  item_change_del: 2,
  /** It has left a bag. */
  item_change_index: 3,
  item_change_count: 4,
  item_change_lock: 5,
  item_change_attr: 6,
} as const;

export interface Touched {
  itemId: string;
  uuid: string;
  /** Its container. */
  posX: number;
}

export interface Changed extends Touched {
  posY: number;
  action: (typeof ItemAction)[keyof typeof ItemAction];
  /** How many more, or fewer. */
  count?: number;
  isLock?: number;
}

export interface BagChanges {
  /** What has left a bag. */
  bagDelItems: readonly Changed[];
  /** What has come into one, or is another than before. */
  bagChangeItems: readonly Changed[];
}

export type Container = (typeof ItemIndex)[keyof typeof ItemIndex];

declare module '../../core/events/event-center' {
  interface EventArgs {
    /**
     * Items have changed: by their ids, and by what they are each called. `bodySet` is the worn set that it concerns, or
     * -1; `isHosting`: also what was found while the character played by itself.
     */
    ITEM_CHANGE: [
      ids: ReadonlyMap<string, Touched>,
      bodySet: number,
      uuids: ReadonlyMap<string, Changed>,
      isHosting: boolean,
      bags: BagChanges,
    ];
    STORAGE_CHANGE: [updates: readonly ItemInfo[]];
    /** An item was used, and all that share its word rest. */
    ITEM_CD: [itemId: string, group: string];
  }
}
