import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { screen } from '../../engine/screen';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { addSnapshot } from '../../engine/snapshot';
import { getEquipConfigById, getItemRichName } from '../../items/model/item-rows';
import { gearKindText } from '../../items/model/piece';
import { TipHead } from '../../items/tips/tip-parts';
import { tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { addScrollMarks, SCROLL_PADDING } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { animateLayoutChange } from './animate-layout-change';
import { AuctionBuyUnionItem } from './auction-buy-union-item';
import { AuctionManager, type Offer } from './auction-manager';
import { currencyOf } from './money';
import { groupByPrice, type PriceRow } from './price-rows';
import { Purses } from './purses';
import { reuseRows } from './reuse-rows';
import { isInFuture, runEverySecond } from './seconds';

/** Height of the screen in pixels that the dialog leaves free. */
const SCREEN_MARGIN_HEIGHT = 80;
const OFFERS_FADE_SECONDS = 0.12;
const NO_OPEN_PRICE = -1;

/** Dialog with all offers of one item, in a foldable row for each price. */
export class AuctionBuyDlgUI extends BaseDialog<readonly Offer[]> {
  override kind = 'popup' as const;
  private readonly head = make(Row, { style: { alignSelf: 'stretch' } });
  private readonly list = make(ScrollView, {
    name: 'offers',
    style: { flexShrink: 1, alignSelf: 'stretch', margin: -SCROLL_PADDING },
    contentStyle: { gap: 12, padding: SCROLL_PADDING },
  });
  private readonly nothing = make(Column, {
    name: 'nothing',
    visible: false,
    style: { height: 300 },
    children: <EmptyState icon="shop" text="No auction item now" />,
  });
  /** Rows for the prices. Spare rows are hidden and used again. */
  private rows: readonly AuctionBuyUnionItem[] = [];
  private offers: readonly Offer[] = [];
  private prices: readonly PriceRow[] = [];
  private openPrice = NO_OPEN_PRICE;
  /** Number of offers that weren't on sale yet at the last check. */
  private upcomingCount = 0;

  view = () => (
    <Popup
      title="Offers"
      onClose={this.onClickCloseBtn}
      style={{ width: 702, maxHeight: screen.height - SCREEN_MARGIN_HEIGHT }}
      pageStyle={{ gap: 16, padding: 24, paddingTop: 24, paddingBottom: 28, flexShrink: 1 }}
    >
      {this.head}
      <Row gap={10} style={{ alignSelf: 'stretch' }}>
        <Label look="caption" color={textColor.vellum.muted} text="You have" />
        <Purses />
      </Row>
      {[this.list, this.nothing]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Lets the dialog use the whole height of the screen: its list is long.
    this.style = { top: 0 };
    addScrollMarks(this.list, 'page');
    const { PAIMAI_BUY, PAIMAI_TIMER, SOCKET_RECONNECT_SUCCEED } = EventType;
    for (const event of [PAIMAI_BUY, PAIMAI_TIMER, SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => AuctionManager.getInstance().refreshSingleBuyInfo());
    this.on.addEvent(MsgId.S2C_171, () => this.showChangedOffers(AuctionManager.getInstance().singleBuyInfoList));
    runEverySecond(this, () => this.updateCountdowns());
  }

  override refresh(offers: readonly Offer[] = []): void {
    const { wantedItem: wish } = AuctionManager.getInstance();
    const first = offers[0]?.item;
    const tempId = first?.tempId ?? wish?.itemId ?? '';
    const lv = wish?.lv || first?.itemLv || 0;
    const row = getEquipConfigById(tempId);
    const kind = row ? `${LanguageConst.qualityName[row.quality]} · ${gearKindText(row)}` : '';
    const item = { tempId, isRandomAttr: 1, itemLv: lv };
    this.head.replaceChildren(<TipHead item={item} below={[kind, `Lv ${lv}`]} options={{ isShowLv: true }} />);
    this.offers = offers;
    this.prices = groupByPrice(offers);
    this.openPrice = this.prices[0]?.price ?? NO_OPEN_PRICE;
    this.showOffers();
  }

  override preClose(): void {
    AuctionManager.getInstance().wantedItem = undefined;
  }

  /** Shows changed offers: rows of sold ones fade out, and the rest move up. */
  private showChangedOffers(offers: readonly Offer[]): void {
    if (offers === this.offers) return;
    const left = new Set(offers.map(({ id }) => id));
    const lines = this.rows.flatMap(({ shownRows: openLines }) => openLines);
    for (const { offer, node } of lines) {
      const image = offer && !left.has(offer.id) ? addSnapshot(node) : undefined;
      if (image)
        animate(image)
          .to(OFFERS_FADE_SECONDS, { alpha: 0 })
          .call(() => image.destroy())
          .start();
    }
    this.offers = offers;
    this.prices = groupByPrice(offers);
    if (this.openPrice !== NO_OPEN_PRICE && !this.prices.some(({ price }) => price === this.openPrice))
      this.openPrice = this.prices[0]?.price ?? NO_OPEN_PRICE;
    this.animateOffers();
  }

  private togglePrice(price: number): void {
    this.openPrice = price === this.openPrice ? NO_OPEN_PRICE : price;
    this.animateOffers();
  }

  private animateOffers(): void {
    const moving = [...this.rows, ...this.rows.flatMap(({ shownRows: openLines }) => openLines)];
    animateLayoutChange(
      moving.map(({ node }) => node),
      () => this.showOffers(),
    );
  }

  private showOffers(): void {
    this.upcomingCount = this.countUpcoming();
    this.list.visible = this.prices.length > 0;
    this.nothing.visible = !this.prices.length;
    this.rows = reuseRows(this.rows, this.prices, ({ row }, { price }) => row?.price === price, this.addRow);
    for (const [i, row] of this.prices.entries()) this.rows[i]!.show(row, row.price === this.openPrice);
  }

  private readonly addRow = (): AuctionBuyUnionItem => {
    const row = make(AuctionBuyUnionItem, {
      onToggle: (price) => this.togglePrice(price),
      onBuy: (offer, button) => this.confirmPurchase(offer, button),
    });
    this.list.children = row;
    return row;
  };

  private countUpcoming(): number {
    return this.offers.filter(({ GSdate }) => isInFuture(GSdate)).length;
  }

  /** Updates the countdowns. Emits one event when further offers have gone on sale. */
  private updateCountdowns(): void {
    for (const row of this.rows) if (row.visible) row.updateCountdowns();
    const onView = this.countUpcoming();
    const hasChanged = onView < this.upcomingCount;
    this.upcomingCount = onView;
    if (hasChanged) EventCenter.instance.emit(EventType.PAIMAI_TIMER);
  }

  private confirmPurchase(offer: Offer, button: Button): void {
    const { money } = currencyOf(offer.type);
    if (!GameUtils.checkMoneyEnough(money, offer.price)) {
      tellShort({ id: `${money}` });
      return;
    }
    const picture = `<img src='${GameUtils.getMoneyImg(money)}' width=36 height=36/>`;
    const question = `Buy ${getItemRichName(offer.item?.tempId ?? '')} for ${withCommas(offer.price)} ${picture}?`;
    PopManager.showPop(question, () => AuctionManager.buyReq(offer, button));
  }
}
