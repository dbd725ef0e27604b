import { ItemIndex } from '../../core/constants/codes';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { ChangeBatch, type Containers } from './change-batch';
import { type Changed, ItemAction, type Touched } from './changes';
import { countOf, isPlace, sizeOf } from './containers';
import type { ItemInfo } from './piece';

const { pteEquipBag, pBag, pteItemBag, bodyEquip1, bodyEquip2 } = ItemIndex;

/** What was different when a container came again. */
class Missed {
  readonly ids = new Map<string, Touched>();
  readonly uuids = new Map<string, Changed>();
  bodySet = -1;

  note(slots: readonly (ItemInfo | undefined)[], others: readonly (ItemInfo | undefined)[], action: Changed['action']) {
    for (const [posY, item] of slots.entries()) {
      if (!item || JSON.stringify(item) === JSON.stringify(others[posY])) continue;
      const { tempId: itemId, uuid, currIndexX: posX } = item;
      // What has gone here may have come elsewhere.
      const isMoved = action === ItemAction.item_change_del && this.uuids.has(uuid);
      if (posX === bodyEquip1 || posX === bodyEquip2) this.bodySet = posX;
      this.ids.set(itemId, { itemId, uuid, posX });
      if (!isMoved) this.uuids.set(uuid, { itemId, uuid, posX, posY, action });
    }
  }
}

/** All that the character owns, as the server tells it: records are replaced, never changed. */
export class ItemStore extends Singleton {
  readonly itemsInfo: Containers = Array(ItemIndex.Max);
  /** What has come into the bags since they were last looked through. */
  readonly pteEquipNewItemsMap = new Set<string>();
  readonly pBagNewItemsMap = new Set<string>();
  readonly pteItemNewItemsMap = new Set<string>();
  /** Occupied slots of the two bags. */
  pteEqupsBagNums = 0;
  pBagNums = 0;
  /** Goes up with every change: what was worked out from the items is right until then. */
  version = 0;
  private missed?: Missed;

  /** A whole container. */
  fill({ weidu, items }: Body<'ItemsResp'>): void {
    if (!isPlace(weidu)) return;
    const before = this.itemsInfo[weidu];
    const slots: (ItemInfo | undefined)[] = Array(sizeOf(weidu)).fill(undefined);
    for (const item of items) if (isPlace(weidu, item.currIndexY)) slots[item.currIndexY] = item;
    this.itemsInfo[weidu] = slots;
    this.count();
    if (!before) return;
    this.missed ??= new Missed();
    this.missed.note(before, slots, ItemAction.item_change_del);
    this.missed.note(slots, before, ItemAction.item_change_attr);
  }

  /** What has changed while the connection was lost. */
  takeMissed(): Missed | undefined {
    const { missed } = this;
    this.missed = undefined;
    return missed?.uuids.size ? missed : undefined;
  }

  change(body: Body<'ItemsChangeResp'>): ChangeBatch {
    const batch = new ChangeBatch(this.itemsInfo, body);
    for (const { posX, uuid } of batch.bagDelItems) this.newsOf(posX)?.delete(uuid);
    for (const { currIndexX, uuid } of body.delList) this.newsOf(currIndexX)?.delete(uuid);
    for (const { currIndexX, uuid } of body.addList) this.newsOf(currIndexX)?.add(uuid);
    this.count();
    return batch;
  }

  newsOf(container: number): Set<string> | undefined {
    if (container === pteEquipBag) return this.pteEquipNewItemsMap;
    if (container === pBag) return this.pBagNewItemsMap;
    return container === pteItemBag ? this.pteItemNewItemsMap : undefined;
  }

  count(): void {
    this.version++;
    this.pteEqupsBagNums = countOf(this.itemsInfo[pteEquipBag]);
    this.pBagNums = countOf(this.itemsInfo[pBag]);
  }
}
