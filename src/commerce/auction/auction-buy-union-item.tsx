import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import '../../ui/rewards/skins';
import { AuctionBuyItem } from './auction-buy-item';
import { AuctionManager, type Offer } from './auction-manager';
import { currencyOf } from './money';
import { PageButtons } from './page-buttons';
import { Pages } from './pages';
import type { PriceRow } from './price-rows';
import { reuseRows } from './reuse-rows';
import { isInFuture } from './seconds';

const { muted } = textColor.vellum;

/** Foldable row for a price, with all offers at that price below it. */
export class AuctionBuyUnionItem extends Column {
  onToggle?: (price: number) => void;
  onBuy?: (offer: Offer, button: Button) => void;
  row?: PriceRow;
  private readonly pages = new Pages<Offer>();
  private readonly money = make(Icon, { size: 38 });
  private readonly price = make(Label, { look: 'heading' });
  private readonly onSale = make(Label, { look: 'small', color: muted });
  private readonly onView = make(Label, { look: 'small', color: muted });
  private readonly chip = new Chip();
  private readonly arrow = make(SkinPicture, { skin: 'unfold', tint: color.vellum5, style: { marginLeft: 6 } });
  private readonly inside = make(Column, { visible: false, style: { paddingBottom: 8 } });
  /** Rows of the offers, created when the price is unfolded for the first time. */
  private lines: readonly AuctionBuyItem[] = [];
  private readonly foot = make(PageButtons, { style: { height: 72 }, onTurn: () => this.showOffers() });

  constructor(node?: Node) {
    super(node);
    this.skin = 'card';
    this.style = { paddingHorizontal: 16, paddingBottom: 4 };
    this.inside.children = this.foot;
    this.append([
      <Row name="btnFold" gap={8} style={{ height: 68 }} onTap={() => this.row && this.onToggle?.(this.row.price)}>
        {this.money}
        <Row style={{ width: 116 }}>{this.price}</Row>
        <Row grow={1} gap={16}>
          {[this.onSale, this.onView]}
        </Row>
        {[this.chip, this.arrow]}
      </Row>,
      this.inside,
    ]);
  }

  show(row: PriceRow, isOpen: boolean): void {
    const isSame = row.price === this.row?.price;
    this.row = row;
    this.name = `${row.price}`;
    this.money.icon = currencyOf(row.type).icon;
    this.price.text = withCommas(row.price);
    this.arrow.skin = isOpen ? 'fold' : 'unfold';
    this.inside.visible = isOpen;
    this.pages.show(row.offers, AuctionManager.getInstance().singleBuyInfoPageNum, isSame ? this.pages.page : 0);
    if (isOpen) this.showOffers();
    this.updateCountdowns();
  }

  /** Rows of the offers in view: none while the price is folded. */
  get shownRows(): readonly AuctionBuyItem[] {
    return this.inside.visible ? this.lines.filter(({ visible }) => visible) : [];
  }

  updateCountdowns(): void {
    const offers = this.row?.offers ?? [];
    const onView = offers.filter(({ GSdate }) => isInFuture(GSdate)).length;
    const onSale = offers.length - onView;
    this.onSale.text = `For sale ${onSale}`;
    this.onView.text = `On sale soon ${onView}`;
    const canBuy = offers.some((offer) => !isInFuture(offer.GSdate) && !AuctionManager.getInstance().isOwn(offer));
    this.chip.text = canBuy ? 'Buyable' : 'Unbuyable';
    this.chip.green = canBuy;
    for (const line of this.shownRows) line.updateCountdown();
  }

  private showOffers(): void {
    const { shownItems: shown, pageCount: count } = this.pages;
    this.lines = reuseRows(this.lines, shown, (line, { id }) => line.offer?.id === id, this.addRow);
    for (const [i, offer] of shown.entries()) this.lines[i]!.show(offer);
    this.foot.visible = count > 1;
    this.foot.show(this.pages);
    this.foot.node.siblingIndex = Number.MAX_SAFE_INTEGER;
  }

  private readonly addRow = (): AuctionBuyItem => {
    const line = make(AuctionBuyItem, { onBuy: (offer, button) => this.onBuy?.(offer, button) });
    this.inside.children = line;
    return line;
  };
}
