/*
 * Adds up what a list of runes yields, asks the player, and on consent sends one use request for
 * each entry with its full count.
 */
import { getItemConfigById, getItemRichName, getMoFaShuXIng } from '../../../items/model/item-rows';
import type { ItemInfo } from '../../../items/model/piece';
import { sendUseItem } from '../../../items/model/using';
import { PopManager } from '../../../ui/popups/pop-manager';

/** Asks for confirmation, and turns runes into fragments. */
export function dissolveRunes(items: readonly ItemInfo[]): void {
  const gains = items.map(({ tempId, count }) => {
    // The parameter has the form "id,amount". An amount of 5 and a count of 3 give a gain of 15.
    const [id = '', each] = getItemConfigById(tempId)?.basicMP1Par[0]?.split(',') ?? [];
    return { id, count: Number(each) * count };
  });
  const [first] = gains;
  // An empty list opens no popup.
  if (!first) return;
  const sum = (list: readonly { count: number }[]) => list.reduce((all, { count }) => all + count, 0);
  const count = sum(items);
  const what = count > 1 ? `${count} runes` : getItemRichName(items[0]!.tempId);
  PopManager.showPop(`Dissolve ${what} into ${getMoFaShuXIng([`${first.id},${sum(gains)}`])}?`, () => {
    for (const item of items) sendUseItem(item, item.count);
  });
}
