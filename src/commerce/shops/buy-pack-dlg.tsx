import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { RichText } from '../../ui/kit/rich-text';
import type { Pack } from '../../ui/offers/pack-row';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { toItem } from '../../ui/rewards/reward-entry';
import { BuyDlg } from './buy-dlg';

interface Errand {
  pack: Pack;
  take: () => void;
}

/** Several things together, for money of the game: nobody spends that with one touch. */
export class BuyPackDlg extends BuyDlg<Errand> {
  private take = () => {};

  override refresh(errand?: Errand): void {
    if (!errand) return;
    const { name, items, money = '', price, formerPrice, bought, limit } = errand.pack;
    this.take = errand.take;
    this.lay(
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

  protected buy(): void {
    this.close();
    this.take();
  }
}
