import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { findGear } from '../../items/dissolving.ts';
import { type Item, isGear, makeItem, STACK } from '../../items/goods.ts';

const { tuoguan } = ItemIndex;

export const isLaden = (role: Role): boolean => bagsOf(role).slotsOf(tuoguan).some(Boolean);

/** Puts away what he has found. A full bag takes nothing more. */
export function putAway(role: Role, tempId: string, count: number): void {
  bagsOf(role).change((draft) => {
    let rest = count;
    const isSame = (item: Item | undefined): item is Item => item?.tempId === tempId && item.count < STACK;
    const stack = isGear(tempId) ? undefined : draft.in(tuoguan).find(isSame);
    if (stack) {
      const fitting = Math.min(rest, STACK - stack.count);
      draft.change(stack, { count: stack.count + fitting });
      rest -= fitting;
    }
    const slot = rest ? draft.freeIn(tuoguan) : -1;
    if (slot >= 0) draft.put(makeItem(tempId, rest), tuoguan, slot);
  });
}

/** All goes to his other bags that has room there; `dissolves`: gear that he doesn't want as what is in it. */
export function claimAll(role: Role, dissolves: boolean): Item[] {
  const claimed: Item[] = [];
  bagsOf(role).change((draft) => {
    for (const item of draft.in(tuoguan)) {
      const isClaimed =
        item &&
        draft.fits((trial) => {
          trial.remove(item);
          if (!isGear(item.tempId)) trial.give(item.tempId, item.count);
          else if (dissolves) findGear(role, trial, item);
          else trial.add(item);
        });
      if (isClaimed) claimed.push(item);
    }
  });
  return claimed;
}
