import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ItemCell } from '../../items/widgets/item-cell';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { setShownItem } from '../../ui/widgets/shown-item';
import { AuctionManager, type Offer } from './auction-manager';
import { OfferClock } from './offer-clock';
import { isInFuture } from './seconds';

const CELL_OPTIONS = {
  showBetter: true,
  showNotWear: true,
  isShowLv: true,
  btnsType: TipsBtnType.PaiMaiHang,
} as const;

/** Row for one offer, with its seller and a countdown. Nobody can buy the item before the sale begins. */
export class AuctionBuyItem extends Row {
  onBuy?: (offer: Offer, button: Button) => void;
  offer?: Offer;
  private readonly cell = make(ItemCell, { name: 'cell', size: 80 });
  private readonly seller = make(Label, { look: 'heavy', fit: true });
  private readonly clock = make(OfferClock, { prefix: 'On sale in ' });
  private readonly btnBuy = make(Button, {
    name: 'btnBuy',
    text: 'BUY',
    look: 'primary',
    size: 'small',
    style: { width: 128 },
    onTap: (button) => this.offer && this.onBuy?.(this.offer, button as Button),
    onRefuse: () =>
      MsgManager.showText(this.isOwn ? 'This is your own offer' : 'This isn’t on sale yet. Wait for the countdown'),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 100, paddingTop: 2, gap: 16 };
    this.append([
      <Box skin="rule" style={{ position: 'absolute', left: 0, right: 0, top: 0, height: 2 }} />,
      this.cell,
      <Column grow={1} gap={6}>
        {this.seller}
        {this.clock}
      </Column>,
      this.btnBuy,
    ]);
  }

  show(offer: Offer): void {
    this.offer = offer;
    setShownItem(this.node, offer);
    this.cell.init(offer.item, CELL_OPTIONS);
    this.seller.text = this.name = offer.seller;
    this.updateCountdown();
  }

  private get isOwn(): boolean {
    return !!this.offer && AuctionManager.getInstance().isOwn(this.offer);
  }

  updateCountdown(): void {
    if (!this.offer) return;
    this.clock.show(this.offer);
    const { isOwn } = this;
    const canBeBought = !isOwn && !isInFuture(this.offer.GSdate);
    this.btnBuy.text = isOwn ? 'Yours' : 'BUY';
    if (this.btnBuy.active !== canBeBought) this.btnBuy.active = canBeBought;
  }
}
