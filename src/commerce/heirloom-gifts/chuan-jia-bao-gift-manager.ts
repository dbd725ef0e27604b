import { Singleton } from '../../core/start/singleton';
import { giftTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { heirloomLevelOf, heirloomTable } from '../../growth/heirlooms/heirlooms';
import { OfferManager } from '../../hud/offers/offer-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { PopManager } from '../../ui/popups/pop-manager';
import type { RewardEntry } from '../../ui/rewards/reward-entry';
import type { TimedOffer } from '../offers/limit-time-gift-manager';
import { OfferType } from '../offers/tables';
import { onBought, purchaseIdsOf } from '../purchase/on-bought';
import { heirloomGiftTable } from './tables';

/** All items in a gift, its heirloom first. */
function itemsInGift(giftId: string): readonly RewardEntry[] {
  const heirloom = heirloomTable.get(heirloomGiftTable.get(giftId)?.heirloom ?? '');
  const goods = giftTable.get(giftId)?.itemId ?? [];
  return heirloom ? [[heirloom.itemId, 1], ...goods] : goods;
}

export const showGiftItems = (giftId: string): void => PopManager.showRewardPanel(itemsInGift(giftId));

/** Manages heirloom gifts. Heirlooms are always on sale, and one of them comes with extra items for a day. */
export class ChuanJiaBaoGiftManager extends Singleton {
  private offer?: TimedOffer;

  override _init(): void {
    const gifts = heirloomGiftTable.all().flatMap(({ id, box }) => [id, box]);
    onBought(this, purchaseIdsOf(gifts), ({ intValue }) => showGiftItems(`${intValue}`));
  }

  /**
   * Heirloom gift that is on offer for a short time; `undefined` if the offer has ended or the player has the heirloom.
   */
  get currentGift() {
    const row = heirloomGiftTable.get(this.offer?.id ?? '');
    const isOn =
      !!row && this.endTime > SvrTimeUtils.svrCurTime && !this.offer?.bought.length && !heirloomLevelOf(row.heirloom);
    return isOn ? row : undefined;
  }

  get endTime(): number {
    return this.offer?.endTime ?? 0;
  }

  /** Handles all limited-time offers. An offer that is known already doesn't open its dialog again. */
  handleOffers(offers: readonly TimedOffer[]): void {
    const before = this.offer?.id;
    this.offer = offers.find(({ type }) => type === OfferType.heirloom);
    if (this.offer && this.offer.id !== before) this.openOfferDialog();
  }

  handleNewOffers(offers: readonly TimedOffer[]): void {
    const offer = offers.find(({ type }) => type === OfferType.heirloom);
    if (!offer) return;
    this.offer = offer;
    this.openOfferDialog();
  }

  private openOfferDialog(): void {
    OfferManager.getInstance().proposeOffer(DialogName.ChuanJiaBaoGiftDlg, () => !!this.currentGift);
  }
}
