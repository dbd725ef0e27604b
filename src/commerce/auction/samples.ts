/*
 * Supplies example data for opening the auction's dialogs. Each entry is a function, so the
 * player's items and the server's clock are read when samples are requested and not at import.
 */
import { ItemIndex } from '../../core/constants/codes';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { getRealItems } from '../../items/model/owned-items';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { Offer } from './auction-manager';
import { sellableItems } from './for-sale';
import { GOLD_TYPE } from './money';

/**
 * Needs at least one item in this list, as the first is taken without a check.
 */
const sampleGear = () => getRealItems(ItemIndex.bodyEquip1)[0]!;

/** Five offers: two can be bought, the sale of the third hasn't begun, and the others cost more. */
const sampleOffers = (): Offer[] =>
  ['Bramwell', 'Thora', 'Ярик', 'Maud', 'Osric'].map((seller, i) => ({
    id: seller,
    seller,
    item: sampleGear(),
    type: GOLD_TYPE,
    price: i < 3 ? 24_800 : 24_800 + i * 400,
    GSdate: i === 2 ? SvrTimeUtils.svrCurTime + HOUR : 0,
    date: SvrTimeUtils.svrCurTime + (40 - i) * HOUR,
  }));

samples.add(DialogName.AuctionDlgUI, () => [undefined, { tab: 1 }, { tab: 2 }]);
// The outer list holds a single sample, made of all five offers. The last two cost 26,000 and
// 26,400.
samples.add(DialogName.AuctionBuyDlgUI, () => [sampleOffers()]);
// Gives no sample if the player has nothing to sell.
samples.add(DialogName.AuctionSellConfirmDlgUI, () => sellableItems().slice(0, 1));
