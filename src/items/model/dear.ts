import { PopManager } from '../../ui/popups/pop-manager';
import { testBetterWearEquip } from './better';
import { getItemRichName, isEquipment } from './item-rows';
import type { ItemInfo } from './piece';

/** What he would miss: a smith has worked on it, or it is better than what he wears. */
export function isDear(item: ItemInfo): boolean {
  if (!isEquipment(item.tempId)) return false;
  const { stone, upgradeEquipLv, leapEquipLv, upgradeJieji, refineJieji } = item;
  return [stone, upgradeEquipLv, leapEquipLv, upgradeJieji, refineJieji].some(Boolean) || testBetterWearEquip(item)[0];
}

function fullNameOf({ tempId, upgradeEquipLv, leapEquipLv }: ItemInfo): string {
  const gain = upgradeEquipLv + leapEquipLv;
  return getItemRichName(tempId) + (gain ? ` +${gain}` : '');
}

/** Gives a piece away for good. He is asked when he would miss it: "Donate Starwell Blade +6?" */
export function giveAway(item: ItemInfo, deed: string, give: () => void): void {
  if (isDear(item)) PopManager.showPop(`${deed} ${fullNameOf(item)}?`, give);
  else give();
}
