import { QUALITY_TYPE } from '../../core/constants/codes';
import { PopManager } from '../../ui/popups/pop-manager';
import { testBetterWearEquip } from './better';
import { getEquipConfigById, getItemRichName, isEquipment } from './item-rows';
import type { ItemInfo } from './piece';

/**
 * Whether the player would miss the item: it was improved at the forge, is better than the worn one, or would sell at a
 * high price.
 */
export function isValuable(item: ItemInfo): boolean {
  if (!isEquipment(item.tempId)) return false;
  const { stone, upgradeEquipLv, leapEquipLv, upgradeJieji, refineJieji, isBind, tempId } = item;
  const isSought = isBind !== 1 && (getEquipConfigById(tempId)?.quality ?? 0) >= QUALITY_TYPE.CHUANSHUO;
  const works = [stone, upgradeEquipLv, leapEquipLv, upgradeJieji, refineJieji];
  return isSought || works.some(Boolean) || testBetterWearEquip(item)[0];
}

function fullNameOf({ tempId, upgradeEquipLv, leapEquipLv }: ItemInfo): string {
  const gain = upgradeEquipLv + leapEquipLv;
  return getItemRichName(tempId) + (gain ? ` +${gain}` : '');
}

/** Gives a piece away for good. Asks first if it is valuable: "Donate Starwell Blade +6?" */
export function confirmGivingAway(item: ItemInfo, deed: string, give: () => void): void {
  if (isValuable(item)) PopManager.showPop(`${deed} ${fullNameOf(item)}?`, give);
  else give();
}
