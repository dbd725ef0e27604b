import type { PartialBody } from '../../../src/net/bodies.ts';
import { type AttributeValues, attributeNames } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagFor, expiryOf, type Item, isGear, MAX_STACK, makeItem, rowOf } from './item.ts';

export type Slots = readonly (Item | undefined)[];

/** Containers with a character's items, such as bags and worn gear. */
export interface ItemContainers {
  slotsOf(container: number): Slots;
  /** Number of slots in a container that the character may use. */
  capacityOf(container: number): number;
}

export const GONE = addReason(10850, 'That is not in your bags any more.');
const FULL = addReason(10851, 'There is no room left.');
export const BAG_FULL = addReason(11194, 'Your bag is full. Make some room first.');
const TOO_FEW = addReason(10852, 'You do not have enough of it.');
export const NO_MONEY = addReason(10854, 'You do not have enough money.');

/** Planned change of a character's items and money. Nothing changes until `Bags.change` carries out the plan. */
export class InventoryDraft {
  readonly slots = new Map<number, (Item | undefined)[]>();
  /** Attributes such as money, with their values after the change. */
  readonly values: { -readonly [Name in keyof AttributeValues]: AttributeValues[Name] } = {};
  /** Items for which there is no room, and which are sent by mail. */
  readonly withoutRoom: Item[] = [];
  /** Gear that was found and dissolved at once. It was never in a slot, but the client shows it. */
  readonly dissolvedAtOnce: Item[] = [];

  constructor(private readonly stock: ItemContainers) {}

  slotsIn(container: number): Slots {
    return this.slots.get(container) ?? this.stock.slotsOf(container);
  }

  itemAt(container: number, slot: number): Item | undefined {
    return this.slotsIn(container)[slot];
  }

  /** Returns the item with this id in a container, or throws a refusal if there is none. */
  find(uuid: string, container: number): Item {
    return this.slotsIn(container).find((item) => item?.uuid === uuid) ?? refuse(GONE);
  }

  /** Index of the first free slot, or -1. */
  firstFreeSlot(container: number): number {
    const slots = this.slotsIn(container);
    for (let slot = 0; slot < this.stock.capacityOf(container); slot++) if (!slots[slot]) return slot;
    return -1;
  }

  /** Changes fields of an item, and returns the new item. */
  change(item: Item, values: Partial<Item>): Item {
    const changed = { ...item, ...values };
    this.setSlot(item.currIndexX, item.currIndexY, changed);
    return changed;
  }

  /** Moves an item to a slot, by default the first free one. If another item lies there, the two change places. */
  move(item: Item, container: number, slot = this.firstFreeSlot(container)): Item {
    if (slot < 0 || slot >= this.stock.capacityOf(container))
      refuse(container === bagFor(item.tempId) ? BAG_FULL : FULL);
    const { currIndexX, currIndexY } = item;
    const other = this.itemAt(container, slot);
    const moved = { ...item, currIndexX: container, currIndexY: slot };
    this.setSlot(currIndexX, currIndexY, other && { ...other, currIndexX, currIndexY });
    this.setSlot(container, slot, moved);
    return moved;
  }

  remove({ currIndexX, currIndexY }: Item): void {
    this.setSlot(currIndexX, currIndexY, undefined);
  }

  /** Adds new items, to existing stacks first. Items for which there is no room are added to `withoutRoom`. */
  give(tempId: string, count = 1, more: Partial<Item> = {}): void {
    if (isGear(tempId)) {
      for (let i = 0; i < count; i++) this.add(makeItem(tempId, 1, more));
      return;
    }
    let rest = count;
    // Items stack only if they expire at the same moment.
    const overTime = expiryOf(tempId);
    for (const item of this.slotsIn(bagFor(tempId))) {
      if (item?.tempId !== tempId || item.overTime !== overTime || item.count >= MAX_STACK || !rest) continue;
      const fitting = Math.min(rest, MAX_STACK - item.count);
      this.change(item, { count: item.count + fitting });
      rest -= fitting;
    }
    for (; rest > 0; rest -= MAX_STACK) this.add(makeItem(tempId, Math.min(rest, MAX_STACK), more));
  }

  /** Adds a reward: an item, or money if `tempId` is the number of a currency's attribute. */
  earn({ netData }: Pick<Role, 'netData'>, tempId: string, count: number): void {
    const name = attributeNames.get(Number(tempId));
    if (name) this.values[name] = Number(this.values[name] ?? netData.getNumber(Number(tempId))) + count;
    else if (rowOf(tempId)) this.give(tempId, count);
    else throw new Error(`there is no "${tempId}" to earn`);
  }

  /**
   * Takes a price: items, or money if `tempId` is the number of a currency's attribute. Throws a refusal if there isn't
   * enough.
   */
  spend({ netData }: Pick<Role, 'netData'>, tempId: string, count: number): void {
    const name = attributeNames.get(Number(tempId));
    if (!name) {
      this.take(tempId, count);
      return;
    }
    const left = Number(this.values[name] ?? netData.getNumber(Number(tempId))) - count;
    if (left < 0) refuse(NO_MONEY);
    this.values[name] = left;
  }

  /**
   * Makes the changes in `run` if there is room for all items, else none of them. Returns whether the changes were
   * made.
   */
  runIfRoom(run: (trial: InventoryDraft) => void): boolean {
    const trial = new InventoryDraft({
      slotsOf: (container) => this.slotsIn(container),
      capacityOf: (container) => this.stock.capacityOf(container),
    });
    Object.assign(trial.values, this.values);
    run(trial);
    if (trial.withoutRoom.length) return false;
    for (const [container, slots] of trial.slots) this.slots.set(container, slots);
    Object.assign(this.values, trial.values);
    return true;
  }

  /** Puts new items into the first free slots of their bags. */
  add(...items: readonly Item[]): void {
    const full = new Set<number>();
    for (const item of items) {
      const container = bagFor(item.tempId);
      const slot = full.has(container) ? -1 : this.firstFreeSlot(container);
      if (slot >= 0) {
        this.put(item, container, slot);
      } else {
        full.add(container);
        this.withoutRoom.push(item);
      }
    }
  }

  put(item: Item, currIndexX: number, currIndexY: number): void {
    this.setSlot(currIndexX, currIndexY, { ...item, currIndexX, currIndexY });
  }

  /** Takes this number of items, from the smallest stacks first. Locked items aren't taken. */
  take(tempId: string, count = 1): void {
    const own = this.slotsIn(bagFor(tempId)).filter((item) => item?.tempId === tempId && item.isLock !== 1) as Item[];
    let rest = count;
    for (const item of own.sort((a, b) => a.count - b.count)) {
      const used = Math.min(rest, item.count);
      rest -= used;
      this.use(item, used);
    }
    if (rest > 0) refuse(TOO_FEW);
  }

  /** Takes this number of items from one stack. */
  use(item: Item, count = 1): void {
    if (count > item.count || count < 0) refuse(TOO_FEW);
    if (count === item.count) this.remove(item);
    else if (count) this.change(item, { count: item.count - count });
  }

  private setSlot(container: number, slot: number, item: Item | undefined): void {
    const slots = this.slots.get(container) ?? [...this.stock.slotsOf(container)];
    slots[slot] = item;
    this.slots.set(container, slots);
  }

  /** Describes the change for the client: removed, new and changed items. */
  describeChanges(): Required<PartialBody<{ delList: Item[]; addList: Item[]; uptList: Item[] }>> {
    const places = (list: Iterable<Slots>) =>
      new Map([...list].flatMap((slots) => slots.flatMap((item) => (item ? [[item.uuid, item] as const] : []))));
    const before = places([...this.slots.keys()].map((container) => this.stock.slotsOf(container)));
    const after = places(this.slots.values());
    const steps = [...after.values()].filter((item) => before.has(item.uuid) && before.get(item.uuid) !== item);
    return {
      delList: [...before.values()].filter(({ uuid }) => !after.has(uuid)).concat(this.dissolvedAtOnce),
      addList: [...after.values()].filter(({ uuid }) => !before.has(uuid)),
      uptList: steps.map((item) => {
        const { currIndexX, currIndexY } = before.get(item.uuid)!;
        return { ...item, currIndexX, currIndexY, tarIndexX: item.currIndexX, tarIndexY: item.currIndexY };
      }),
    };
  }
}
