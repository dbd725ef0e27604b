import type { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { giftTable } from '../../core/tables/packs';
import { PopManager } from '../../ui/popups/pop-manager';
import { type Purchase, RechargeManager } from './recharge-manager';

/** By which packs are bought. */
export const rowsOf = (giftIds: readonly string[]): string[] =>
  giftIds.flatMap((id) => RechargeManager.getRechargeDataById(giftTable.get(id)?.goodId ?? '')?.id ?? []);

/**
 * Most purchases are somebody else's. This calls back for those of the rows that are named, once each, however often the
 * server tells them, as long as the view or manager is there:
 *
 *     onBought(this, ['4001'], () => PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId('4001')));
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

/** Shows what was in these packs as soon as they are paid. */
export function thankForPacks(owner: { readonly on: EventProxy }, giftIds: readonly string[]): void {
  onBought(owner, rowsOf(giftIds), ({ strValue }) =>
    PopManager.showRewardPanel(ConfigManager.getGiftRewardByRechargeId(strValue)),
  );
}
