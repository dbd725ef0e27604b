/*
 * Carries out the use of an item. A request runs through the checks in `useItem`, and then one
 * inventory change removes the item, takes its extra cost, runs the effect found in `uses` and
 * gives the chosen goods. Effects write new attribute values into the draft, so they take hold
 * together with the removal. The cooldown starts only after that change has succeeded.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { GoodsRow } from '../../../src/items/model/rows.ts';
import { MsgId, type Requests } from '../../../src/net/message-proto.ts';
import { GearQuality, gearLevelAt } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import { healing } from '../../tables/potions-and-food.ts';
import { PURSE_GOLD } from '../../tables/scrolls-and-boxes.ts';
import { startMapOf } from '../characters/new-role.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { foodFactor } from '../characters/racial-abilities.ts';
import type { Role } from '../characters/role.ts';
import { gainExperience } from '../characters/strength.ts';
import { applyExperience, classStrengthAt } from '../combat/rules.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { moveToMap } from '../world/travel/move-to-map.ts';
import { bagsOf } from './bags.ts';
import { giveFound } from './dissolving.ts';
import type { InventoryDraft } from './draft.ts';
import { bagFor, rowOf } from './item.ts';
import { randomPieceFor } from './loot.ts';
import { randomBelow } from './random.ts';

const USELESS = addReason(10861, 'You can not do anything with it here.');
const TOO_LOW = addReason(10862, 'Your level is too low for it.');
const ONE_BY_ONE = addReason(10863, 'One at a time.');
const NOT_READY = addReason(10864, 'Not so fast: the last one still works.');
const DEAD = addReason(10865, 'It is too late for that.');
const WELL = addReason(10874, 'You are in full health.');
const FRESH = addReason(10875, 'You have all your mana.');

/**
 * Effects of usable items, by item id. `useItem` removes the used item from the bag. Each feature adds its own items.
 */
export const uses = new Map<string, (role: Role, draft: InventoryDraft, count: number) => void>();

/** Time at which the cooldown of each group of items ends. */
const cooldownEndsOf = oneForEach((_role: Role) => new Map<string, number>());
const attributeOf = ({ netData }: Role, key: number): number => netData.getNumber(key);

/**
 * Returns the experience from several scrolls. Each scroll depends on the level that the scrolls before have brought.
 */
function scrollExperience(role: Role, count: number): number {
  // Works on copies of level and experience, so the role itself stays as it is; `sum` counts only
  // what the scrolls add.
  let [sum, lv, exp] = [0, attributeOf(role, NET_ATT.net_lv), attributeOf(role, NET_ATT.net_exp)];
  for (let i = 0; i < count; i++) {
    // A scroll is worth a twentieth of `maxExp` at the level reached so far: 5 where that is 100,
    // 20 where it is 400.
    const lore = Math.round(classStrengthAt(0, lv).maxExp / 20);
    sum += lore;
    ({ lv, exp } = applyExperience(lv, exp + lore));
  }
  return sum;
}

for (const [tempId, percent] of Object.entries(healing)) {
  // Food heals over time, and is handled elsewhere.
  if (bagFor(tempId) === ItemIndex.foodBag) continue;
  uses.set(tempId, (role, draft) => {
    const most = attributeOf(role, NET_ATT.net_maxHp);
    const gain = Math.round(((most * percent) / 100) * foodFactor(role));
    // Healing stops at the maximum: with 450 of 500 health, a gain of 100 leads to 500.
    draft.values.net_currHp = Math.min(most, attributeOf(role, NET_ATT.net_currHp) + gain);
  });
}
uses.set(goods.manaPotion, (role, draft) => {
  const most = attributeOf(role, NET_ATT.net_maxMp);
  // Half the maximum before the factor: 301 mana and a factor of 1 give 151, as the half is
  // rounded up.
  const gain = Math.round((most / 2) * foodFactor(role));
  draft.values.net_currMp = Math.min(most, attributeOf(role, NET_ATT.net_currMp) + gain);
});
uses.set(goods.wayHome, ({ player, record }) => {
  // A role without a connected `player` isn't moved.
  if (player) moveToMap(player, startMapOf(record.race));
});
uses.set('I0020030', (role, draft, count) => {
  // `gainExperience` returns the changed values, which have to be copied into the draft to become
  // part of this change.
  Object.assign(draft.values, gainExperience(role, scrollExperience(role, count)));
});
uses.set('I0020031', (role, draft, count) => {
  // The draft takes the new total and not the difference, so the present amount is added here.
  draft.values.net_bind_money = attributeOf(role, NET_ATT.net_bind_money) + PURSE_GOLD * count;
});
uses.set('I0020033', (role, draft, count) => {
  const lv = gearLevelAt(role.record.lv);
  // Every box rolls its own piece, with an even chance of epic quality or the one above.
  for (let i = 0; i < count; i++)
    giveFound(
      role,
      draft,
      randomPieceFor(role, { set: ItemIndex.bodyEquip1, lv, quality: GearQuality.EPIC + randomBelow(2) }),
    );
});

/** Whether the item isn't on cooldown. */
export function isOffCooldown(role: Role, tid: string): boolean {
  // Items with the same `useCD` share one cooldown, and an item without it has its own under its
  // id. A group that was never used has no entry and counts as ready.
  const { useCD } = rowOf(tid) as GoodsRow;
  return Date.now() >= (cooldownEndsOf(role).get(useCD || tid) ?? 0);
}

/** Throws a refusal for a potion that would have no effect. Food is allowed, as food keeps healing for a while. */
function refuseUselessPotion(role: Role, tid: string): void {
  const isFull = (now: number, most: number) => attributeOf(role, now) >= attributeOf(role, most);
  if (tid === goods.manaPotion) {
    if (isFull(NET_ATT.net_currMp, NET_ATT.net_maxMp)) refuse(FRESH);
  } else if (tid in healing && bagFor(tid) !== ItemIndex.foodBag) {
    if (isFull(NET_ATT.net_currHp, NET_ATT.net_maxHp)) refuse(WELL);
  }
}

export function useItem(role: Role, { tid, count, uuid, indexNum }: Requests[6]): void {
  const row = rowOf(tid) as GoodsRow | undefined;
  const deed = uses.get(tid);
  // `indexNum` counts from 1, so 0 or a number past the end finds no choice.
  const chosen = row?.choice?.[indexNum - 1];
  // An item needs an effect or a valid choice. `refuse` throws, so from here on `row` is known to
  // exist.
  if (!row?.canUse || (!deed && !chosen)) refuse(USELESS);
  if (attributeOf(role, NET_ATT.net_dead)) refuse(DEAD);
  if (row.needLv > attributeOf(role, NET_ATT.net_lv)) refuse(TOO_LOW);
  // Zero and negative counts are refused here too, before anything is taken from the bag.
  if (count < 1 || (count > 1 && !row.canBatch)) refuse(ONE_BY_ONE);
  if (row.useCDPars && !isOffCooldown(role, tid)) refuse(NOT_READY);
  refuseUselessPotion(role, tid);
  bagsOf(role).change((draft) => {
    const item = draft.find(uuid, bagFor(tid));
    // All checks so far relied on `tid`, but the item is found by `uuid`. Both must mean the same
    // kind of item, or one would be used up for the effect of another.
    if (item.tempId !== tid) refuse(USELESS);
    draft.use(item, count);
    // The cost grows with the count. If it can't be paid, the refusal ends the whole change, and
    // the item taken above is kept.
    for (const [id = '', price] of row.useCost) draft.take(id, Number(price) * count);
    deed?.(role, draft, count);
    if (chosen) draft.give(chosen[0]!, Number(chosen[1]) * count);
  });
  // Comes last, so that a use refused inside the change doesn't start a cooldown.
  if (row.useCDPars) cooldownEndsOf(role).set(row.useCD || tid, Date.now() + row.useCDPars);
}

on(MsgId.C2S_6, ({ role }, wish) => useItem(role, wish));
