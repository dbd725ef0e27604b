import type { Given } from '../../../src/net/bodies.ts';
import { nameOf, type Values } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagFor, endOf, type Item, isGear, makeItem, rowOf, STACK } from './goods.ts';

export type Slots = readonly (Item | undefined)[];

/** Where somebody's things lie, by container. */
export interface Stock {
  slotsOf(container: number): Slots;
  /** How many slots he may use. */
  roomIn(container: number): number;
}

export const GONE = addReason(10850, 'That is not in your bags any more.');
const FULL = addReason(10851, 'There is no room left.');
export const BAG_FULL = addReason(11194, 'Your bag is full. Make some room first.');
const TOO_FEW = addReason(10852, 'You do not have enough of it.');
export const POOR = addReason(10854, 'You do not have enough money.');

/** A change of what somebody owns. Nothing of it is true before it is carried out as a whole. */
export class Draft {
  readonly slots = new Map<number, (Item | undefined)[]>();
  /** Money and the like, as it will be. */
  readonly values: { -readonly [Name in keyof Values]: Values[Name] } = {};
  /** What found no room. */
  readonly left: Item[] = [];
  /** What has come and was taken apart at once: it has lain nowhere. */
  readonly passed: Item[] = [];

  constructor(private readonly stock: Stock) {}

  in(container: number): Slots {
    return this.slots.get(container) ?? this.stock.slotsOf(container);
  }

  at(container: number, slot: number): Item | undefined {
    return this.in(container)[slot];
  }

  /** A piece that must lie there. */
  find(uuid: string, container: number): Item {
    return this.in(container).find((item) => item?.uuid === uuid) ?? refuse(GONE);
  }

  /** The first free slot; -1: there is none. */
  freeIn(container: number): number {
    const slots = this.in(container);
    for (let slot = 0; slot < this.stock.roomIn(container); slot++) if (!slots[slot]) return slot;
    return -1;
  }

  /** The piece is another from now on. */
  change(item: Item, values: Partial<Item>): Item {
    const changed = { ...item, ...values };
    this.write(item.currIndexX, item.currIndexY, changed);
    return changed;
  }

  /** What lies there takes its place. Without a slot it goes to the first free one. */
  move(item: Item, container: number, slot = this.freeIn(container)): Item {
    if (slot < 0 || slot >= this.stock.roomIn(container)) refuse(container === bagFor(item.tempId) ? BAG_FULL : FULL);
    const { currIndexX, currIndexY } = item;
    const other = this.at(container, slot);
    const moved = { ...item, currIndexX: container, currIndexY: slot };
    this.write(currIndexX, currIndexY, other && { ...other, currIndexX, currIndexY });
    this.write(container, slot, moved);
    return moved;
  }

  remove({ currIndexX, currIndexY }: Item): void {
    this.write(currIndexX, currIndexY, undefined);
  }

  /** Fills the stacks that there are first. What finds no room waits for some. */
  give(tempId: string, count = 1, more: Partial<Item> = {}): void {
    if (isGear(tempId)) {
      for (let i = 0; i < count; i++) this.add(makeItem(tempId, 1, more));
      return;
    }
    let rest = count;
    // What ends at the same moment lies together, too.
    const overTime = endOf(tempId);
    for (const item of this.in(bagFor(tempId))) {
      if (item?.tempId !== tempId || item.overTime !== overTime || item.count >= STACK || !rest) continue;
      const fitting = Math.min(rest, STACK - item.count);
      this.change(item, { count: item.count + fitting });
      rest -= fitting;
    }
    for (; rest > 0; rest -= STACK) this.add(makeItem(tempId, Math.min(rest, STACK), more));
  }

  /** Something of a list of rewards, which may also be money: an attribute with the same number. */
  earn({ netData }: Pick<Role, 'netData'>, tempId: string, count: number): void {
    const name = nameOf.get(Number(tempId));
    if (name) this.values[name] = Number(this.values[name] ?? netData.getNumber(Number(tempId))) + count;
    else if (rowOf(tempId)) this.give(tempId, count);
    else throw new Error(`there is no "${tempId}" to earn`);
  }

  /** The other way round: he pays with it. */
  spend({ netData }: Pick<Role, 'netData'>, tempId: string, count: number): void {
    const name = nameOf.get(Number(tempId));
    if (!name) {
      this.take(tempId, count);
      return;
    }
    const left = Number(this.values[name] ?? netData.getNumber(Number(tempId))) - count;
    if (left < 0) refuse(POOR);
    this.values[name] = left;
  }

  /** Does all of it, or nothing when there isn't room for all. Whether it was done. */
  fits(run: (trial: Draft) => void): boolean {
    const trial = new Draft({
      slotsOf: (container) => this.in(container),
      roomIn: (container) => this.stock.roomIn(container),
    });
    Object.assign(trial.values, this.values);
    run(trial);
    if (trial.left.length) return false;
    for (const [container, slots] of trial.slots) this.slots.set(container, slots);
    Object.assign(this.values, trial.values);
    return true;
  }

  /** Pieces that lie nowhere yet. */
  add(...items: readonly Item[]): void {
    const full = new Set<number>();
    for (const item of items) {
      const container = bagFor(item.tempId);
      const slot = full.has(container) ? -1 : this.freeIn(container);
      if (slot >= 0) {
        this.put(item, container, slot);
      } else {
        full.add(container);
        this.left.push(item);
      }
    }
  }

  put(item: Item, currIndexX: number, currIndexY: number): void {
    this.write(currIndexX, currIndexY, { ...item, currIndexX, currIndexY });
  }

  /** Uses up so many, but none that is locked. The smallest stacks go first. */
  take(tempId: string, count = 1): void {
    const own = this.in(bagFor(tempId)).filter((item) => item?.tempId === tempId && item.isLock !== 1) as Item[];
    let rest = count;
    for (const item of own.sort((a, b) => a.count - b.count)) {
      const used = Math.min(rest, item.count);
      rest -= used;
      this.use(item, used);
    }
    if (rest > 0) refuse(TOO_FEW);
  }

  /** So many of this very stack. */
  use(item: Item, count = 1): void {
    if (count > item.count || count < 0) refuse(TOO_FEW);
    if (count === item.count) this.remove(item);
    else if (count) this.change(item, { count: item.count - count });
  }

  private write(container: number, slot: number, item: Item | undefined): void {
    const slots = this.slots.get(container) ?? [...this.stock.slotsOf(container)];
    slots[slot] = item;
    this.slots.set(container, slots);
  }

  /** As the player is told of it. */
  describe(): Required<Given<{ delList: Item[]; addList: Item[]; uptList: Item[] }>> {
    const places = (list: Iterable<Slots>) =>
      new Map([...list].flatMap((slots) => slots.flatMap((item) => (item ? [[item.uuid, item] as const] : []))));
    const before = places([...this.slots.keys()].map((container) => this.stock.slotsOf(container)));
    const after = places(this.slots.values());
    const steps = [...after.values()].filter((item) => before.has(item.uuid) && before.get(item.uuid) !== item);
    return {
      delList: [...before.values()].filter(({ uuid }) => !after.has(uuid)).concat(this.passed),
      addList: [...after.values()].filter(({ uuid }) => !before.has(uuid)),
      uptList: steps.map((item) => {
        const { currIndexX, currIndexY } = before.get(item.uuid)!;
        return { ...item, currIndexX, currIndexY, tarIndexX: item.currIndexX, tarIndexY: item.currIndexY };
      }),
    };
  }
}
