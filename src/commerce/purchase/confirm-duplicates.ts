import { getItemRichName } from '../../items/model/item-rows';
import { PopManager } from '../../ui/popups/pop-manager';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';

/** Calls `buy`. If the goods contain an outfit or mount that the player owns already, he has to confirm first. */
export function confirmDuplicates(goods: readonly RewardEntry[], buy: () => void): void {
  const spares = goods.flatMap((entry) => {
    const { tempId } = toItem(entry);
    const note = uiServices.ownedNote(tempId);
    return note ? `${getItemRichName(tempId)}: ${note}.` : [];
  });
  if (spares.length) PopManager.showPop(`${spares.join('<br/>')}<br/>Buy anyway?`, buy, null, { okStr: 'Buy' });
  else buy();
}
