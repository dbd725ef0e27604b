import { ItemIndex } from '../../core/constants/codes';
import type { Body } from '../../net/bodies';
import { type Changed, ItemAction, type Touched } from './changes';
import { isPlace } from './containers';
import type { ItemInfo } from './piece';

/** By container and slot. */
export type Containers = ((ItemInfo | undefined)[] | undefined)[];

const { pteEquipBag, pBag, pteItemBag, bodyEquip1, bodyEquip2, storage, tuoguan } = ItemIndex;
const isBag = (container: number): boolean =>
  container === pteEquipBag || container === pBag || container === pteItemBag;
const isWorn = (container: number): boolean => container === bodyEquip1 || container === bodyEquip2;

/** The bag was sorted: nothing of it is news. */
const SORTED = 5;

/** What the server tells of changed items, carried out in the containers, and what others want to know of it. */
export class ChangeBatch {
  readonly ids = new Map<string, Touched>();
  readonly uuids = new Map<string, Changed>();
  readonly bagDelItems: Changed[] = [];
  readonly bagChangeItems: Changed[] = [];
  bodySet = -1;
  isHosting = false;
  isStorage = false;
  /** What the log tells: ids and numbers. One stack may be filled, and another begun. */
  readonly gains = new Map<string, number>();
  /** What has just come, and what was taken out of the storage. */
  readonly found: ItemInfo[] = [];
  readonly fetched: ItemInfo[] = [];

  constructor(
    private readonly containers: Containers,
    { operate, delList, addList, uptList }: Body<'ItemsChangeResp'>,
  ) {
    const isNews = operate !== SORTED;
    for (const item of delList) this.remove(item);
    for (const item of addList) this.add(item, isNews);
    for (const item of uptList) this.update(item, isNews);
  }

  private remove({ currIndexX: x, currIndexY: y }: ItemInfo): void {
    const stored = this.containers[x]?.[y];
    if (!stored) return;
    this.touch(stored, x);
    if (isBag(x)) this.leave(stored, ItemAction.item_change_del);
    this.containers[x]![y] = undefined;
  }

  private add(item: ItemInfo, isNews: boolean): void {
    this.put(item);
    if (isNews) this.found.push(item);
    this.touch(item, item.currIndexX);
    this.arrive(item, ItemAction.item_change_add);
    this.gain(item.tempId, item.count);
  }

  private update(item: ItemInfo, isNews: boolean): void {
    const { currIndexX: x, currIndexY: y, tarIndexX: toX = x, tarIndexY: toY = y } = item;
    const moved = { ...item, currIndexX: toX, currIndexY: toY };
    if (x === storage || toX === storage) this.isStorage = true;
    if (isWorn(x) || isWorn(toX)) this.bodySet = isWorn(x) ? x : toX;
    if (x === tuoguan) this.isHosting = true;
    this.touch(item, toX);
    if (x === toX && y === toY && isBag(x)) this.compare(item, isNews);
    if (x !== toX && isBag(x)) this.leave(item, ItemAction.item_change_index);
    if (x !== toX && isBag(toX)) this.arrive(moved, ItemAction.item_change_add);
    if (x === storage && toX === pteEquipBag) this.fetched.push(moved);
    // Another one may lie there by now.
    const slots = this.containers[x];
    if (slots?.[y]?.uuid === item.uuid) slots[y] = undefined;
    this.put(moved);
  }

  /** What is different about a piece that stays where it is. */
  private compare(item: ItemInfo, isNews: boolean): void {
    const { currIndexX: x, currIndexY: y, tempId, isLock } = item;
    const stored = this.containers[x]?.[y];
    const more = item.count - (stored?.count ?? 0);
    if (more > 0 && isNews) this.gain(tempId, more);
    if (more) this.arrive(item, ItemAction.item_change_count, { count: more });
    if (isLock !== stored?.isLock) this.arrive(item, ItemAction.item_change_lock, { isLock });
    else if (!more) this.arrive(item, ItemAction.item_change_attr);
  }

  private gain(tempId: string, count: number): void {
    this.gains.set(tempId, (this.gains.get(tempId) ?? 0) + count);
  }

  private put(item: ItemInfo): void {
    const { currIndexX: x, currIndexY: y } = item;
    if (!isPlace(x, y)) return;
    this.containers[x] ??= [];
    this.containers[x]![y] = item;
  }

  private touch({ tempId: itemId, uuid }: ItemInfo, posX: number): void {
    if (posX === tuoguan) this.isHosting = true;
    else this.ids.set(itemId, { itemId, uuid, posX });
  }

  private leave(item: ItemInfo, action: Changed['action']): void {
    const change = describe(item, action);
    this.uuids.set(item.uuid, change);
    this.bagDelItems.push(change);
  }

  private arrive(item: ItemInfo, action: Changed['action'], more?: Pick<Changed, 'count' | 'isLock'>): void {
    const change = { ...describe(item, action), ...more };
    this.uuids.set(item.uuid, change);
    this.bagChangeItems.push(change);
  }
}

const describe = (item: ItemInfo, action: Changed['action']): Changed => ({
  itemId: item.tempId,
  uuid: item.uuid,
  posX: item.currIndexX,
  posY: item.currIndexY,
  action,
});
