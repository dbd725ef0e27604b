/*
 * Shows what crystals can be exchanged for and opens the purchase dialog for a chosen offer. A
 * request brings back the balance and the counts so far; show stores them, joins the counts with
 * the exchange table and fills the list. A click then works on this stored answer, so nothing can
 * be bought before the first one has come. The dialog sends the purchase itself, and its follow-up
 * request reaches this page through the same listener.
 */
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { Coin } from '../../../ui/currencies/coin';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type Goods, GoodsCard } from '../../../ui/offers/goods-card';
import { TipsComp } from '../../../ui/tips/tips-comp';
import { List } from '../../../ui/widgets/list';
import { goodsFor } from '../../merchants/merchant-goods';
import { countsOf, type Offer, offersOf } from '../offer-list';
import { saleOf } from '../tabs/stall-view';
import { ReturnActivityManager } from './return-activity-manager';
import { ReturnView } from './return-view';
import { exchangeTable, type ReturnOfferRow } from './tables';

const COIN = 46;

/** An offer, and what it is paid with. */
export interface Exchange extends Offer<ReturnOfferRow> {
  fuId: string;
}

/** Takes the crystals that somebody has gathered since he is back. */
export class ReturnActivityDHView extends ReturnView {
  private readonly head = this.makeHead('duihuan');
  /**
   * Must stay above coin: fields are initialised from top to bottom, and coin reads this value.
   */
  private readonly fuId = this.manager.onGetAprilFoolsCostValue('exChangeItemId') ?? '';
  private readonly coin = make(Coin, { style: { width: COIN, height: COIN }, money: this.fuId });
  private readonly held = make(Label, { name: 'txt_label', look: 'step' });
  private ydAllcount = 0;
  private offers: readonly Offer<ReturnOfferRow>[] = [];
  private readonly list = new List<GoodsCard, Goods>({
    name: 'goods',
    columns: 3,
    gap: 12,
    sunk: false,
    // Cards start empty. The callback below sets goods and buy handler together, so a card always
    // buys what it shows.
    makeRow: () => make(GoodsCard, {}),
    renderCallback: (card, _index, goods) => {
      if (!goods) return;
      card.goods = goods;
      card.onBuy = () => this.buy(goods.id);
    },
  });

  view = () => {
    this.coin.node.addComponent(TipsComp).setData({ content: 'Crystals' });
    return [
      this.head,
      <Row justify="space-between" style={{ height: 52 }}>
        <Row gap={8}>{[this.coin, this.held]}</Row>
        <Label look="caption" color={textColor.vellum.muted} text="All roles in same server share change time." />
      </Row>,
      this.list,
    ];
  };

  /**
   * The exchange runs until its own end time, which the manager keeps apart from that of the
   * event.
   */
  protected override get end(): number {
    return ReturnActivityManager.ACT_DH_endTimer;
  }

  override onLoad(): void {
    super.onLoad();
    // Hears each such message, not just the answer to this page's own request.
    this.on.hear(MsgId.S2C_1340, (state) => this.show(state));
  }

  protected ask(): void {
    NetClient.sendMsg(MsgId.C2S_1340);
  }

  private show({ ydAllcount, huodongdata }: Body<'NewYearInfo'>): void {
    this.ydAllcount = ydAllcount;
    this.held.text = `${ydAllcount}`;
    this.offers = offersOf(exchangeTable.all(), countsOf(huodongdata));
    // The name comes after the spread, so the description from the table replaces any name that
    // goodsFor supplies.
    this.list.setData(
      this.offers.map((offer) => ({ ...goodsFor(offer.row.id, saleOf(offer, this.fuId)), name: offer.row.describe })),
    );
  }

  private buy(id: string): void {
    // Looks the offer up at the time of the click, in the latest answer. An id that is no longer
    // there does nothing.
    const offer = this.offers.find(({ row }) => row.id === id);
    if (!offer) return;
    // Turns away a balance of 0 or less. With any other, the dialog gets the offer together with
    // the id of what pays for it.
    if (this.ydAllcount <= 0) MsgManager.showErrorText('Insufficient Crystals');
    else LayerManager.showDlgById(DialogName.ReturnActivityDHBuyView, { ...offer, fuId: this.fuId });
  }
}
