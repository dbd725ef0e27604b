/*
 * Sells the rows of `fishShopTable` for the currency named in the table itself. Opening the dialog
 * requests the pond state and draws at once from what `PondManager` already holds; the state
 * message and item changes then trigger further draws. Each draw reads the held amount and builds
 * the cards anew, so the dialog keeps no purchase counts of its own. A tap leads from the card's
 * id back to its row and on to the purchase dialog.
 */
import { EventType } from '../../../core/events/event-type';
import { services } from '../../../core/services';
import { make } from '../../../engine/make';
import { tellShort } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { Coin } from '../../../ui/currencies/coin';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import type { Goods } from '../../../ui/offers/goods-card';
import { findItem } from '../../../ui/rewards/find-item';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { articleCard } from '../../merchants/merchant-goods';
import { drawBoathouse, drawFishingCounter } from '../../shops/counters';
import { ShopCounter } from '../../shops/shop-counter';
import { makeGoodsList } from '../../widgets/goods-list';
import { firstItemOf } from '../offer-list';
import { PondManager } from './pond-manager';
import { type FishShopRow, fishShopTable } from './tables';

const fisherman = { model: 'pifu/dwarf_sailor', makeRoom: drawBoathouse, makeFront: drawFishingCounter };
const COIN_SIZE = 32;

/** Fishing shop, where players pay with fish scales. */
export class FishShopDlg extends BaseDialog {
  private readonly counter = make(ShopCounter, {
    keeper: fisherman,
    speech: 'Hello Fisherman! Play Fishing Master to exchange in this store.',
    note: 'All roles in same server share Quota.',
  });
  private readonly held = make(Label, { name: 'lbCount', look: 'plate', color: textColor.ink.text });
  /**
   * The ids come from the cards that `goodsOf` makes out of this same table, so the lookup finds a
   * row.
   */
  private readonly list = makeGoodsList('goods', (id) => this.openPurchase(fishShopTable.get(id)!));

  view = () => (
    <DialogFrame title="Fishing Shop" onClose={this.onClickCloseBtn} pageStyle={{ gap: 16, paddingTop: 24 }}>
      {[this.counter, this.list]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.counter.spendableAmount = (
      <Row skin="pill" gap={6} style={{ height: 44, paddingLeft: 8, paddingRight: 16 }}>
        <Coin money={this.money} style={{ width: COIN_SIZE, height: COIN_SIZE }} />
        {[this.held, <Label look="small" color={textColor.ink.text} text={findItem(this.money)?.name ?? ''} />]}
      </Row>
    );
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_668, EventType.ITEM_CHANGE] });
  }

  override refresh(): void {
    this.counter.startCountdown('week', 'New week in {0}');
    // The answer comes later, so the draw below shows the counts known until then.
    PondManager.getInstance().requestState();
    this.draw();
  }

  /**
   * The first row decides which currency the counter shows, while cards and purchases use the
   * currency of their own row. An empty table gives an empty id.
   */
  private get money(): string {
    return fishShopTable.all()[0]?.currPrice[0] ?? '';
  }

  private draw(): void {
    this.held.text = `${services.getAllItemCountById(this.money)}`;
    this.list.setData(fishShopTable.all().map((row) => this.goodsOf(row)));
  }

  private goodsOf({ id, awards, currPrice, buyNum }: Readonly<FishShopRow>): Goods {
    const [money, price] = currPrice;
    // A negative `buyNum` passes -1 on as the amount left. Otherwise the result stops at zero: a
    // quota of 5 leaves 2 after 3 purchases, and 0 after 7.
    const left = buyNum < 0 ? -1 : Math.max(0, buyNum - this.boughtOf(id));
    const limits = [{ label: 'Quota', left, of: buyNum }];
    return articleCard(id, { ...firstItemOf(awards), money, price: Number(price), limits });
  }

  /**
   * An id without an entry in `bought` counts as zero purchases.
   */
  private boughtOf = (id: string): number => PondManager.getInstance().bought.get(id) ?? 0;

  private openPurchase(cfg: Readonly<FishShopRow>): void {
    const [money, price] = cfg.currPrice;
    const ydAllcount = services.getAllItemCountById(money);
    // Holding exactly the price is enough: at a price of 50, 50 scales open the dialog and 49 give
    // the shortage notice.
    if (ydAllcount < Number(price)) tellShort({ id: money });
    else
      LayerManager.showDlgById(DialogName.NewYearBuyCount, {
        type: 'fish',
        cfg,
        ydAllcount,
        limit: { strValue: cfg.id, intValue: this.boughtOf(cfg.id) },
      });
  }
}
