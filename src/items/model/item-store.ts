import { ItemIndex } from '../../core/constants/codes';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { ChangeBatch, type Containers } from './change-batch';
import { type ChangedItem, ItemAction, type ItemChange } from './changes';
import { countItems, isValidSlot, slotCountOf } from './containers';
import type { ItemInfo } from './piece';

const { pteEquipBag, pBag, pteItemBag, bodyEquip1, bodyEquip2 } = ItemIndex;

/** Differences between the old and the new content when a container is sent again. */
class ContainerChanges {
  readonly ids = new Map<string, ChangedItem>();
  readonly uuids = new Map<string, ItemChange>();
  bodySet = -1;

  recordDifferences(
    slots: readonly (ItemInfo | undefined)[],
    others: readonly (ItemInfo | undefined)[],
    action: ItemChange['action'],
  ) {
    for (const [posY, item] of slots.entries()) {
      if (!item || JSON.stringify(item) === JSON.stringify(others[posY])) continue;
      const { tempId: itemId, uuid, currIndexX: posX } = item;
      // An item that is missing in this slot may have moved to another one.
      const isMoved = action === ItemAction.item_change_del && this.uuids.has(uuid);
      if (posX === bodyEquip1 || posX === bodyEquip2) this.bodySet = posX;
      this.ids.set(itemId, { itemId, uuid, posX });
      if (!isMoved) this.uuids.set(uuid, { itemId, uuid, posX, posY, action });
    }
  }
}

/** All items that the character owns, as sent by the server. Records are replaced, never modified. */
export class ItemStore extends Singleton {
  readonly itemsInfo: Containers = Array(ItemIndex.Max);
  /** Uuids of items that came into the bags since the player last looked at them. */
  readonly pteEquipNewItemsMap = new Set<string>();
  readonly pBagNewItemsMap = new Set<string>();
  readonly pteItemNewItemsMap = new Set<string>();
  /** Number of occupied slots in the two bags. */
  pteEqupsBagNums = 0;
  pBagNums = 0;
  /** Increases with every change, so that caches know when they are outdated. */
  version = 0;
  private missed?: ContainerChanges;

  /** Replaces the content of a whole container. */
  setContainer({ weidu, items }: Body<'ItemsResp'>): void {
    if (!isValidSlot(weidu)) return;
    const before = this.itemsInfo[weidu];
    const slots: (ItemInfo | undefined)[] = Array(slotCountOf(weidu)).fill(undefined);
    for (const item of items) if (isValidSlot(weidu, item.currIndexY)) slots[item.currIndexY] = item;
    this.itemsInfo[weidu] = slots;
    this.updateCounts();
    if (!before) return;
    this.missed ??= new ContainerChanges();
    this.missed.recordDifferences(before, slots, ItemAction.item_change_del);
    this.missed.recordDifferences(slots, before, ItemAction.item_change_attr);
  }

  /** Returns what has changed while the connection was lost, and forgets it. */
  takeMissedChanges(): ContainerChanges | undefined {
    const { missed } = this;
    this.missed = undefined;
    return missed?.uuids.size ? missed : undefined;
  }

  applyChanges(body: Body<'ItemsChangeResp'>): ChangeBatch {
    const batch = new ChangeBatch(this.itemsInfo, body);
    for (const { posX, uuid } of batch.bagDelItems) this.newItemUuids(posX)?.delete(uuid);
    for (const { currIndexX, uuid } of body.delList) this.newItemUuids(currIndexX)?.delete(uuid);
    for (const { currIndexX, uuid } of body.addList) this.newItemUuids(currIndexX)?.add(uuid);
    this.updateCounts();
    return batch;
  }

  newItemUuids(container: number): Set<string> | undefined {
    if (container === pteEquipBag) return this.pteEquipNewItemsMap;
    if (container === pBag) return this.pBagNewItemsMap;
    return container === pteItemBag ? this.pteItemNewItemsMap : undefined;
  }

  updateCounts(): void {
    this.version++;
    this.pteEqupsBagNums = countItems(this.itemsInfo[pteEquipBag]);
    this.pBagNums = countItems(this.itemsInfo[pBag]);
  }
}
