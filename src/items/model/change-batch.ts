/*
 * Applies one item message to the containers and gathers, in the same pass, what has to be
 * reported about it. All the work happens in the constructor, after which the caller reads the
 * public fields. The containers are the caller's own arrays and are changed in place. Differences
 * are taken from the stored item, so they must be recorded before the slot is overwritten.
 */
import { ItemIndex } from '../../core/constants/codes';
import type { Body } from '../../net/bodies';
import { type ChangedItem, ItemAction, type ItemChange } from './changes';
import { isValidSlot } from './containers';
import type { ItemInfo } from './piece';

/** Items by container and slot. */
export type Containers = ((ItemInfo | undefined)[] | undefined)[];

const { pteEquipBag, pBag, pteItemBag, bodyEquip1, bodyEquip2, storage, tuoguan } = ItemIndex;
const isBag = (container: number): boolean =>
  container === pteEquipBag || container === pBag || container === pteItemBag;
const isWorn = (container: number): boolean => container === bodyEquip1 || container === bodyEquip2;

/** Operation of a message after the bag was sorted: nothing in it counts as new. */
const OPERATION_SORTED = 5;

/** Applies a message about changed items to the containers, and collects what listeners want to know about it. */
export class ChangeBatch {
  /**
   * Keyed by table id, so a later change of the same kind of item replaces the earlier one.
   */
  readonly ids = new Map<string, ChangedItem>();
  /**
   * Keeps the last change of each item, whereas the two lists below keep all of them in order.
   */
  readonly uuids = new Map<string, ItemChange>();
  readonly bagDelItems: ItemChange[] = [];
  readonly bagChangeItems: ItemChange[] = [];
  /**
   * Stays -1 while no worn set is touched; otherwise it holds the set of the last update that
   * touched one.
   */
  bodySet = -1;
  isHosting = false;
  isStorage = false;
  /** Gained items for the message log: ids and counts. One stack may be filled, and another begun. */
  readonly gains = new Map<string, number>();
  /** Items that were just received. */
  readonly found: ItemInfo[] = [];
  /** Gear that was taken out of the storage. */
  readonly fetched: ItemInfo[] = [];

  constructor(
    private readonly containers: Containers,
    { operate, delList, addList, uptList }: Body<'ItemsChangeResp'>,
  ) {
    const isNews = operate !== OPERATION_SORTED;
    // Removals come first because they clear a slot whatever lies in it. After the additions they
    // could wipe out an item that has just taken the place.
    for (const item of delList) this.removeItem(item);
    for (const item of addList) this.addItem(item, isNews);
    for (const item of uptList) this.updateItem(item, isNews);
  }

  private removeItem({ currIndexX: x, currIndexY: y }: ItemInfo): void {
    const stored = this.containers[x]?.[y];
    // An item that is already gone changes nothing and isn't reported.
    if (!stored) return;
    this.recordChange(stored, x);
    if (isBag(x)) this.recordRemoval(stored, ItemAction.item_change_del);
    // The slot is emptied and not cut out, since the index of an item is its position.
    this.containers[x]![y] = undefined;
  }

  private addItem(item: ItemInfo, isNews: boolean): void {
    this.putItem(item);
    if (isNews) this.found.push(item);
    this.recordChange(item, item.currIndexX);
    this.recordBagChange(item, ItemAction.item_change_add);
    this.countGain(item.tempId, item.count);
  }

  private updateItem(item: ItemInfo, isNews: boolean): void {
    // A missing target means that the item stays where it is.
    const { currIndexX: x, currIndexY: y, tarIndexX: toX = x, tarIndexY: toY = y } = item;
    const moved = { ...item, currIndexX: toX, currIndexY: toY };
    if (x === storage || toX === storage) this.isStorage = true;
    // When an item goes from one worn set to the other, the one it leaves is reported.
    if (isWorn(x) || isWorn(toX)) this.bodySet = isWorn(x) ? x : toX;
    if (x === tuoguan) this.isHosting = true;
    this.recordChange(item, toX);
    // This has to run before putItem, which replaces the stored item that it compares with.
    if (x === toX && y === toY && isBag(x)) this.recordDifference(item, isNews);
    if (x !== toX && isBag(x)) this.recordRemoval(item, ItemAction.item_change_index);
    // A move from one bag to another is recorded as a departure and then as an arrival, so uuids
    // ends with the arrival.
    if (x !== toX && isBag(toX)) this.recordBagChange(moved, ItemAction.item_change_add);
    if (x === storage && toX === pteEquipBag) this.fetched.push(moved);
    // Another item may lie in the slot by now.
    const slots = this.containers[x];
    // When a (slot 0) and b (slot 1) change places, a is written to slot 1 first. Handling b then
    // finds a there and leaves it alone; clearing without comparing uuids would lose a.
    if (slots?.[y]?.uuid === item.uuid) slots[y] = undefined;
    this.putItem(moved);
  }

  /** Records what has changed about an item that stays in its slot. */
  private recordDifference(item: ItemInfo, isNews: boolean): void {
    const { currIndexX: x, currIndexY: y, tempId, isLock } = item;
    const stored = this.containers[x]?.[y];
    // With nothing stored the whole count is the increase; a stack going from 3 to 5 gives 2.
    const more = item.count - (stored?.count ?? 0);
    if (more > 0 && isNews) this.countGain(tempId, more);
    if (more) this.recordBagChange(item, ItemAction.item_change_count, { count: more });
    // Count and lock can both be reported for one item. If neither differs, the update must
    // concern something else, and it is reported as an attribute change.
    if (isLock !== stored?.isLock) this.recordBagChange(item, ItemAction.item_change_lock, { isLock });
    else if (!more) this.recordBagChange(item, ItemAction.item_change_attr);
  }

  private countGain(tempId: string, count: number): void {
    // Filling a stack by 2 and beginning another with 2 adds up to a single gain of 4.
    this.gains.set(tempId, (this.gains.get(tempId) ?? 0) + count);
  }

  private putItem(item: ItemInfo): void {
    const { currIndexX: x, currIndexY: y } = item;
    // Checked before writing, because a JavaScript array would grow to whatever index it is given.
    if (!isValidSlot(x, y)) return;
    this.containers[x] ??= [];
    this.containers[x]![y] = item;
  }

  private recordChange({ tempId: itemId, uuid }: ItemInfo, posX: number): void {
    // Items in this container just set the flag and stay out of ids.
    if (posX === tuoguan) this.isHosting = true;
    else this.ids.set(itemId, { itemId, uuid, posX });
  }

  private recordRemoval(item: ItemInfo, action: ItemChange['action']): void {
    const change = toItemChange(item, action);
    this.uuids.set(item.uuid, change);
    this.bagDelItems.push(change);
  }

  private recordBagChange(
    item: ItemInfo,
    action: ItemChange['action'],
    more?: Pick<ItemChange, 'count' | 'isLock'>,
  ): void {
    // For a changed stack, count is the difference and not the new total, so it is negative when
    // the stack shrinks.
    const change = { ...toItemChange(item, action), ...more };
    this.uuids.set(item.uuid, change);
    this.bagChangeItems.push(change);
  }
}

/**
 * The position is that of the item passed in: the old one for a departure, the new one for an
 * arrival.
 */
const toItemChange = (item: ItemInfo, action: ItemChange['action']): ItemChange => ({
  itemId: item.tempId,
  uuid: item.uuid,
  posX: item.currIndexX,
  posY: item.currIndexY,
  action,
});
