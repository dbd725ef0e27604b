import type { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable } from '../../core/tables/packs';
import { PopManager } from '../../ui/popups/pop-manager';
import { type Purchase, RechargeManager } from './recharge-manager';

/** Ids of the purchases that bring these packs. */
export const purchaseIdsOf = (giftIds: readonly string[]): string[] =>
  giftIds.flatMap((id) => RechargeManager.getRechargeDataById(giftTable.get(id)?.goodId ?? '')?.id ?? []);

/**
 * Calls `thank` for each purchase with one of these ids, once even if the server reports it again. The listener ends
 * with the view or manager in the first parameter. Example:
 *
 * onBought(this, ['4001'], () => PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId('4001')));
 */
export function onBought(
  { on }: { readonly on: EventProxy },
  rechargeIds: readonly string[],
  thank: (purchase: Purchase) => void,
): void {
  on.addEvent(EventType.RECHARGE_SUCCESS, (purchase, _isFirstCharge, isAgain) => {
    if (!isAgain && rechargeIds.includes(purchase.strValue)) thank(purchase);
  });
}

/** Shows the items of these packs whenever one of the packs has been bought. */
export function showBoughtPacks(owner: { readonly on: EventProxy }, giftIds: readonly string[]): void {
  onBought(owner, purchaseIdsOf(giftIds), ({ strValue }) =>
    PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId(strValue)),
  );
}
