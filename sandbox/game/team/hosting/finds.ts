import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { giveFoundGear } from '../../items/dissolving.ts';
import type { InventoryDraft } from '../../items/draft.ts';
import { type Item, isGear, MAX_STACK, makeItem, rowOf } from '../../items/item.ts';

const { tuoguan, pteEquipBag } = ItemIndex;

export type FoundItem = readonly [tempId: string, count: number];

export const hasAfkItems = (role: Role): boolean => bagsOf(role).slotsOf(tuoguan).some(Boolean);

const qualityOf = (tempId: string): number => rowOf(tempId)?.quality ?? 0;

/**
 * Puts gear into the AFK bag. If this bag already has the most pieces of gear, a better piece replaces the one with the
 * lowest quality.
 */
function putGear(draft: InventoryDraft, tempId: string, most: number): void {
  const gear = draft.slotsIn(tuoguan).filter((item): item is Item => !!item && isGear(item.tempId));
  if (gear.length >= most) {
    const plainest = gear.reduce((one, other) => (qualityOf(other.tempId) < qualityOf(one.tempId) ? other : one));
    if (qualityOf(plainest.tempId) >= qualityOf(tempId)) return;
    draft.remove(plainest);
  }
  const slot = draft.firstFreeSlot(tuoguan);
  if (slot >= 0) draft.put(makeItem(tempId), tuoguan, slot);
}

function putItems(draft: InventoryDraft, tempId: string, count: number): void {
  const stack = draft.slotsIn(tuoguan).find((item) => item?.tempId === tempId && item.count < MAX_STACK);
  const fitting = stack ? Math.min(count, MAX_STACK - stack.count) : 0;
  if (stack) draft.change(stack, { count: stack.count + fitting });
  const slot = fitting < count ? draft.firstFreeSlot(tuoguan) : -1;
  if (slot >= 0) draft.put(makeItem(tempId, count - fitting), tuoguan, slot);
}

/** Puts items into the AFK bag. Gear is limited to what fits into the gear bag later. */
export function storeFinds(role: Role, finds: readonly FoundItem[]): void {
  const bags = bagsOf(role);
  const most = bags.capacityOf(pteEquipBag);
  bags.change((draft) => {
    for (const [tempId, count] of finds) {
      if (isGear(tempId)) putGear(draft, tempId, most);
      else putItems(draft, tempId, count);
    }
  });
}

/**
 * Moves items from the AFK bag to the other bags, as far as there is room. With `dissolves`, gear that the player's
 * filter rejects is dissolved.
 */
export function claimAfkItems(role: Role, dissolves: boolean): Item[] {
  const claimed: Item[] = [];
  bagsOf(role).change((draft) => {
    for (const item of draft.slotsIn(tuoguan)) {
      const isClaimed =
        item &&
        draft.runIfRoom((trial) => {
          trial.remove(item);
          if (!isGear(item.tempId)) trial.give(item.tempId, item.count);
          else if (dissolves) giveFoundGear(role, trial, item);
          else trial.add(item);
        });
      if (isClaimed) claimed.push(item);
    }
  });
  return claimed;
}
