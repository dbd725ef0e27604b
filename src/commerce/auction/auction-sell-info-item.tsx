import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getCfgById } from '../../items/model/item-rows';
import { ItemCell, qualityOf } from '../../items/widgets/item-cell';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { qualities } from '../../ui/kit/theme';
import '../../ui/rewards/skins';
import { AuctionManager, type Offer } from './auction-manager';
import { currencyOf } from './money';
import { OfferClock } from './offer-clock';

/** Row for one of the player's own offers, with its countdown, or for an empty slot. */
export class AuctionSellInfoItem extends Row {
  offer?: Offer;
  readonly cell = make(ItemCell, { size: 78 });
  private readonly title = make(Label, { look: 'heading', fit: true });
  private readonly price = make(Label, { look: 'heavy', fit: true });
  private readonly money = make(Icon, { size: 32 });
  private readonly clock = make(OfferClock, { isOwn: true });
  private readonly content = make(Row, { gap: 16, grow: 1 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 100, paddingLeft: 14, paddingRight: 18, paddingBottom: 4 };
    this.content.children = [
      this.cell,
      <Column grow={1} gap={5}>
        {this.title}
        <Row gap={6}>
          <Row gap={6} style={{ width: 130 }}>
            {[this.money, this.price]}
          </Row>
          {this.clock}
        </Row>
      </Column>,
      <Button
        name="btnRemove"
        text="Remove"
        size="small"
        onTap={(button) => this.offer && AuctionManager.sellItemDown(this.offer.id, button)}
      />,
    ];
    this.append(this.content);
  }

  show(offer?: Offer): void {
    this.offer = offer;
    this.skin = offer ? 'card' : 'sunk';
    this.content.visible = !!offer;
    if (!offer) return;
    const { item, type, price } = offer;
    const row = getCfgById(item?.tempId ?? '');
    this.cell.init(item, { isShowLv: true });
    this.title.text = this.name = row?.name ?? '';
    this.title.color = qualities[qualityOf(row?.quality ?? 0)].onVellum;
    this.price.text = withCommas(price);
    this.money.icon = currencyOf(type).icon;
    this.updateCountdown();
  }

  updateCountdown(): void {
    if (this.offer) this.clock.show(this.offer);
  }
}
