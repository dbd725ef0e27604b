/*
 * Turns a table row and its purchase count into the fields that a pack shows, in one of three
 * forms: free, priced in money of the game, or sold through a `giftId`.
 */
import { ConfigManager } from '../../../core/tables/config-manager';
import { quotaText } from '../../../ui/offers/limits';
import type { Pack } from '../../../ui/offers/pack-row';
import type { FeastPackRow, OfferRow } from '../tables';

interface PurchasedOffer {
  row: Readonly<OfferRow & Partial<FeastPackRow>>;
  bought: number;
}

/** Returns an offer in the form in which a list of packs shows it. */
export function packOf({ row, bought }: PurchasedOffer): Pack {
  const { id, describe: name = '', awards: items, currPrice, oldPrice, moneyType: money, buyNum: limit, giftId } = row;
  const pack = { id, name, items, limit, bought, quota: currPrice ? quotaText(bought, limit) : '' };
  if (!currPrice) return pack;
  // Without a `giftId` the price is a bare number with `money` beside it. With one, ConfigManager
  // writes the price and `money` is left out.
  if (!giftId) return { ...pack, money, price: `${currPrice}`, formerPrice: oldPrice ? `${oldPrice}` : undefined };
  const write = ConfigManager.replaceHaiWaiPrice;
  return {
    ...pack,
    price: write(currPrice),
    formerPrice: oldPrice ? write(oldPrice) : undefined,
    formerText: 'Original:',
  };
}
