/*
 * Asks for confirmation before a pack is bought for in-game currency. The purchase itself belongs
 * to the caller, who passes it as `take`; this class translates the pack into the terms that
 * `BuyDlg` shows.
 */
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { RichText } from '../../ui/kit/rich-text';
import type { Pack } from '../../ui/offers/pack-row';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { toItem } from '../../ui/rewards/reward-entry';
import { BuyDlg } from './buy-dlg';

interface BuyPackParams {
  pack: Pack;
  take: () => void;
}

/** Dialog that confirms the purchase of a pack with several items for in-game currency. */
export class BuyPackDlg extends BuyDlg<BuyPackParams> {
  private take = () => {};

  override refresh(errand?: BuyPackParams): void {
    if (!errand) return;
    // Prices are converted to numbers for the sale terms. A limit of 3 with 1 bought leaves 2,
    // while a negative limit gives -1 however many were bought.
    const { name, items, money = '', price, formerPrice, bought, limit } = errand.pack;
    this.take = errand.take;
    this.showGoods(
      <Column grow={1} align="center" gap={14}>
        <RichText look="heading" align="center" text={name} />
        {make(GiftCells, { size: 88, items })}
      </Column>,
      {
        money,
        price: Number(price),
        fullPrice: formerPrice ? Number(formerPrice) : undefined,
        limits: [{ label: 'Quota', left: limit < 0 ? -1 : limit - bought, of: limit }],
        atOnce: 1,
      },
      items.map((entry) => toItem(entry).tempId),
    );
  }

  /**
   * Ignores the count, because `atOnce: 1` restricts the purchase to one pack.
   */
  protected buy(): void {
    this.close();
    this.take();
  }
}
