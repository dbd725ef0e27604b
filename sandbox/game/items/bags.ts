import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import { goods, refunds } from '../../tables/items.ts';
import { weaponsOf } from '../../tables/role-creation.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { rolesOf } from '../login/accounts.ts';
import { settlePeriods } from '../server/periods.ts';
import { addReason } from '../server/refusals.ts';
import { sendOverflow } from '../social/mail.ts';
import { InventoryDraft, type ItemContainers, type Slots } from './draft.ts';
import { bagFor, type Item, makeItem, rowOf } from './item.ts';

const POSTED = addReason(10853, 'Your bag is full. Now in your mailbox: %s');

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank, tuoguan, foodBag, runePackage } = ItemIndex;
const WORN_SLOTS = 16;

/** Names the items that were sent by mail, so that the player knows what to look for there. */
function describePosted(posted: readonly Item[]): string {
  const [first = '', ...others] = new Set(posted.map(({ tempId }) => rowOf(tempId)?.name ?? tempId));
  return others.length ? `${first} and ${others.length} more` : first;
}

/** Slots of the bank, which all characters of an account on a server share. */
const bankOf = oneForEach((_owner: object) => ({ slots: [] as Slots }));

/**
 * All items of a character. Every change goes through `change`, which does all of it or nothing, and tells the client
 * at once.
 */
export class Bags implements ItemContainers {
  private readonly containers = new Map<number, Slots>();
  private lastFullNotice = 0;

  constructor(private readonly role: Role) {
    const worn = weaponsOf(role.vocation).map((tempId, currIndexY) =>
      makeItem(tempId, 1, { isBind: 1, currIndexX: bodyEquip1, currIndexY }),
    );
    this.containers.set(bodyEquip1, worn);
    // A new character begins with some potions.
    this.containers.set(pBag, [makeItem(goods.healthPotion, 5, { currIndexX: pBag, currIndexY: 0 })]);
  }

  slotsOf(container: number): Slots {
    return container === bank ? this.bank.slots : (this.containers.get(container) ?? []);
  }

  capacityOf(container: number): number {
    const read = (key: number) => this.role.netData.getNumber(key);
    const rooms: Readonly<Record<number, number>> = {
      [pteEquipBag]: constants.pteBagInit + read(NET_ATT.net_packExpand),
      [pBag]: constants.pBag,
      [bodyEquip1]: WORN_SLOTS,
      [bodyEquip2]: WORN_SLOTS,
      [storage]: constants.storageInit + read(NET_ATT.net_storeExpand),
      [bank]: constants.bankLattice,
      [tuoguan]: constants.bagMax,
      [foodBag]: constants.foodBag,
      [runePackage]: constants.runePackage,
    };
    return rooms[container] ?? 0;
  }

  /**
   * Carries out a change of the items. Items for which there is no room are sent by mail. `operate` 5 tells the client
   * that the bag was only sorted. The message that the bag is full isn't repeated for `silence` milliseconds.
   */
  change(run: (draft: InventoryDraft) => void, operate = 0, silence = 0): void {
    const { role } = this;
    const draft = new InventoryDraft(this);
    run(draft);
    const news = draft.describeChanges();
    for (const [container, slots] of draft.slots) {
      if (container === bank) this.updateBank(slots);
      else this.containers.set(container, slots);
    }
    if (draft.withoutRoom.length) sendOverflow(role, draft.withoutRoom);
    if (news.delList.length + news.addList.length + news.uptList.length)
      role.player?.push(MsgId.S2C_10, { operate, ...news });
    const diamonds = role.netData.getNumber(NET_ATT.net_gold);
    const spent = diamonds - Number(draft.values.net_gold ?? diamonds);
    if (spent > 0) characterEvents.spendsDiamonds.tell(role, spent);
    const attrs = attributes(draft.values);
    if (attrs.length) role.setAttributes(attrs);
    if (draft.withoutRoom.length && Date.now() >= this.lastFullNotice + silence) {
      this.lastFullNotice = Date.now();
      role.player?.push(MsgId.S2C_20, { code: POSTED, pars: [describePosted(draft.withoutRoom)] });
    }
    if (draft.slots.has(bodyEquip1) || draft.slots.has(bodyEquip2)) characterEvents.changesGear.tell(role);
    for (const container of draft.slots.keys()) characterEvents.changesItems.tell(role, container);
  }

  /** Removes items that have expired. */
  removeExpired(now: number): void {
    const findEnded = () =>
      [...this.containers.values()].flat().filter((item) => item?.overTime && item.overTime <= now);
    if (!findEnded().length) return;
    // Events that end in the same moment still have to pay for unused tickets.
    settlePeriods();
    const ended = findEnded();
    if (!ended.length) return;
    const gold = ended.reduce((sum, item) => sum + item!.count * (refunds.get(item!.tempId) ?? 0), 0);
    this.change((draft) => {
      for (const item of ended) draft.remove(item!);
      if (gold) draft.earn(this.role, goods.boundGold, gold);
    });
  }

  give(tempId: string, count = 1): void {
    this.change((draft) => draft.give(tempId, count));
  }

  /** Number of these items in the bags that aren't locked. */
  count(tempId: string): number {
    const own = this.slotsOf(bagFor(tempId)).filter((item) => item?.tempId === tempId && item.isLock !== 1);
    return own.reduce((sum, item) => sum + item!.count, 0);
  }

  /**
   * Pays a price in one or several currencies. Throws a refusal and takes nothing if there isn't enough of one
   * currency.
   */
  pay(prices: Readonly<Partial<Record<keyof typeof NET_ATT, number>>>): void {
    this.change((draft) => {
      for (const [name, price] of Object.entries(prices))
        draft.spend(this.role, `${NET_ATT[name as keyof typeof NET_ATT]}`, price);
    });
  }

  /** Changes the bank, and tells the players of the account's other characters, who may be online on another phone. */
  private updateBank(slots: Slots): void {
    const before = this.bank.slots;
    this.bank.slots = slots;
    const delList = before.filter((item) => item && !slots.includes(item)) as Item[];
    const added = slots.filter((item) => item && !before.includes(item)) as Item[];
    const uptList = added.map((item) => ({ ...item, tarIndexX: item.currIndexX, tarIndexY: item.currIndexY }));
    const { account } = this.role.player ?? {};
    for (const other of account ? rolesOf(account) : [])
      if (other !== this.role) other.player?.push(MsgId.S2C_10, { operate: 0, delList, addList: [], uptList });
  }

  private get bank(): { slots: Slots } {
    const account = this.role.player?.account;
    return bankOf(account ? rolesOf(account) : this.role);
  }
}

export const bagsOf = oneForEach((role: Role) => new Bags(role));
characterEvents.ticks.add('bags', (role, now) => bagsOf(role).removeExpired(now));
