import type { ItemIndex } from '../../core/constants/codes';
import type { ItemInfo } from './piece';

export const ItemAction = {
  item_change_add: 1,
  item_change_del: 2,
  /** The item has moved out of a bag. */
  item_change_index: 3,
  item_change_count: 4,
  item_change_lock: 5,
  item_change_attr: 6,
} as const;

export interface ChangedItem {
  itemId: string;
  uuid: string;
  /** Container in which the item lies. */
  posX: number;
}

export interface ItemChange extends ChangedItem {
  posY: number;
  action: (typeof ItemAction)[keyof typeof ItemAction];
  /** By how much the number of items has changed. */
  count?: number;
  isLock?: number;
}

export interface BagChanges {
  /** Items that have left a bag. */
  bagDelItems: readonly ItemChange[];
  /** Items that have come into a bag, or have changed there. */
  bagChangeItems: readonly ItemChange[];
}

export type Container = (typeof ItemIndex)[keyof typeof ItemIndex];

declare module '../../core/events/event-center' {
  interface EventArgs {
    /**
     * Items have changed: by item id, and by uuid. `bodySet` is the worn set that is affected, or -1. `isHosting`: the
     * items include some that were found while the character was AFK.
     */
    ITEM_CHANGE: [
      ids: ReadonlyMap<string, ChangedItem>,
      bodySet: number,
      uuids: ReadonlyMap<string, ItemChange>,
      isHosting: boolean,
      bags: BagChanges,
    ];
    STORAGE_CHANGE: [updates: readonly ItemInfo[]];
    /** An item was used: the whole group of items is on cooldown. */
    ITEM_CD: [itemId: string, group: string];
  }
}
