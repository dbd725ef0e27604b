import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { leaveImage } from '../../engine/after-image';
import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { screen } from '../../engine/screen';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { getEquipConfigById, getItemRichName } from '../../items/model/item-rows';
import { kindOf } from '../../items/model/piece';
import { TipHead } from '../../items/tips/tip-parts';
import { tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { dressScroller, EDGE } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { assign } from './assign';
import { AuctionBuyUnionItem } from './auction-buy-union-item';
import { AuctionManager, type Offer } from './auction-manager';
import { currencyOf } from './money';
import { moveAlong } from './move-along';
import { type PriceRow, priceRows } from './price-rows';
import { Purses } from './purses';
import { eachSecond, isAhead } from './seconds';

/** Of the screen it leaves so much free. */
const FREE = 80;
const FADE = 0.12;
const FOLDED = -1;

/** All offers of one item: a row for each price. */
export class AuctionBuyDlgUI extends BaseDialog<readonly Offer[]> {
  override kind = 'popup' as const;
  private readonly head = make(Row, { style: { alignSelf: 'stretch' } });
  private readonly list = make(ScrollView, {
    name: 'offers',
    style: { flexShrink: 1, alignSelf: 'stretch', margin: -EDGE },
    contentStyle: { gap: 12, padding: EDGE },
  });
  private readonly nothing = make(Column, {
    name: 'nothing',
    visible: false,
    style: { height: 300 },
    children: <EmptyState icon="shop" text="No auction item now" />,
  });
  /** A row for each price that there has been. */
  private rows: readonly AuctionBuyUnionItem[] = [];
  private offers: readonly Offer[] = [];
  private prices: readonly PriceRow[] = [];
  private openPrice = FOLDED;
  /** Those that were only shown when it was looked last. */
  private onView = 0;

  view = () => (
    <Popup
      title="Offers"
      onClose={this.onClickCloseBtn}
      style={{ width: 702, maxHeight: screen.height - FREE }}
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
    // There is much to read.
    this.style = { top: 0 };
    dressScroller(this.list, 'page');
    const { PAIMAI_BUY, PAIMAI_TIMER, SOCKET_RECONNECT_SUCCEED } = EventType;
    for (const event of [PAIMAI_BUY, PAIMAI_TIMER, SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => AuctionManager.getInstance().refreshSingleBuyInfo());
    this.on.addEvent(MsgId.S2C_171, () => this.follow(AuctionManager.getInstance().singleBuyInfoList));
    eachSecond(this, () => this.tick());
  }

  override refresh(offers: readonly Offer[] = []): void {
    const { wish } = AuctionManager.getInstance();
    const first = offers[0]?.item;
    const tempId = first?.tempId ?? wish?.itemId ?? '';
    const lv = wish?.lv || first?.itemLv || 0;
    const row = getEquipConfigById(tempId);
    const kind = row ? `${LanguageConst.qualityName[row.quality]} · ${kindOf(row)}` : '';
    const item = { tempId, isRandomAttr: 1, itemLv: lv };
    this.head.refill(<TipHead item={item} below={[kind, `Lv ${lv}`]} options={{ isShowLv: true }} />);
    this.offers = offers;
    this.prices = priceRows(offers);
    this.openPrice = this.prices[0]?.price ?? FOLDED;
    this.draw();
  }

  override preClose(): void {
    AuctionManager.getInstance().wish = undefined;
  }

  /** What is gone fades, and the rest rises. */
  private follow(offers: readonly Offer[]): void {
    if (offers === this.offers) return;
    const left = new Set(offers.map(({ id }) => id));
    const lines = this.rows.flatMap(({ openLines }) => openLines);
    for (const { offer, node } of lines) {
      const image = offer && !left.has(offer.id) ? leaveImage(node) : undefined;
      if (image)
        move(image)
          .to(FADE, { alpha: 0 })
          .call(() => image.destroy())
          .start();
    }
    this.offers = offers;
    this.prices = priceRows(offers);
    if (this.openPrice !== FOLDED && !this.prices.some(({ price }) => price === this.openPrice))
      this.openPrice = this.prices[0]?.price ?? FOLDED;
    this.redraw();
  }

  private unfold(price: number): void {
    this.openPrice = price === this.openPrice ? FOLDED : price;
    this.redraw();
  }

  private redraw(): void {
    const moving = [...this.rows, ...this.rows.flatMap(({ openLines }) => openLines)];
    moveAlong(
      moving.map(({ node }) => node),
      () => this.draw(),
    );
  }

  private draw(): void {
    this.onView = this.countOnView();
    this.list.visible = this.prices.length > 0;
    this.nothing.visible = !this.prices.length;
    this.rows = assign(this.rows, this.prices, ({ row }, { price }) => row?.price === price, this.addRow);
    for (const [i, row] of this.prices.entries()) this.rows[i]!.show(row, row.price === this.openPrice);
  }

  private readonly addRow = (): AuctionBuyUnionItem => {
    const row = make(AuctionBuyUnionItem, {
      onToggle: (price) => this.unfold(price),
      onBuy: (offer, button) => this.askToBuy(offer, button),
    });
    this.list.children = row;
    return row;
  };

  private countOnView(): number {
    return this.offers.filter(({ GSdate }) => isAhead(GSdate)).length;
  }

  /** However many can be bought from this second on, it is told once. */
  private tick(): void {
    for (const row of this.rows) if (row.visible) row.tick();
    const onView = this.countOnView();
    const hasChanged = onView < this.onView;
    this.onView = onView;
    if (hasChanged) EventCenter.instance.emit(EventType.PAIMAI_TIMER);
  }

  private askToBuy(offer: Offer, button: Button): void {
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
