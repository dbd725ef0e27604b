import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { makeGoodsList } from '../widgets/goods-list';
import { storeGoodsOf } from './articles';
import { articlesOn, type Shelf } from './shelves';
import { type Keeper, ShopCounter } from './shop-counter';
import { ShopManager } from './shop-manager';

/** The keeper, and below him what he sells for one currency. */
export class ShopPage extends Column {
  /** Round the time until the limits begin anew. */
  pattern = 'Refresh in {0}';
  private readonly counter = new ShopCounter();
  private readonly list = makeGoodsList('goods', (shopId) =>
    LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId }),
  );
  private shelf?: Shelf;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 16;
  }

  set keeper(keeper: Keeper) {
    this.counter.keeper = keeper;
  }

  set note(note: string) {
    this.counter.note = note;
  }

  view = () => [this.counter, this.list];

  onLoad(): void {
    const { SHOP_BUY_SUC, FAMILY_INFO } = EventType;
    drawnBy(this, () => this.draw(), {
      on: [SHOP_BUY_SUC, FAMILY_INFO],
      attributes: [NET_ATT.net_lv, NET_ATT.net_guild_id],
    });
  }

  open(shelf: Shelf): void {
    this.leave();
    this.shelf = shelf;
    this.counter.money = shelf.type;
    this.draw();
    this.list.scrollTo(0);
  }

  /** What was new has been seen. */
  leave(): void {
    const { known } = ShopManager.getInstance();
    for (const { id, isNew } of this.list.dataList) if (isNew) known.add(id);
  }

  private draw(): void {
    if (!this.shelf) return;
    const goods = articlesOn(this.shelf).map(storeGoodsOf);
    const fresh = goods.find(({ isNew }) => isNew);
    this.counter.says = fresh ? `New on the shelf today: ${fresh.name}. You are the first to see it!` : this.shelf.says;
    this.counter.countTo(this.shelf.period, this.pattern);
    this.list.setData(goods);
  }
}
