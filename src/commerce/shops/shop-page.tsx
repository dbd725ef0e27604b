/*
 * Shows one shelf at a time below the shopkeeper. `showShelf` chooses the shelf, and
 * `showArticles` turns its articles into goods for the list and the speech bubble; events and
 * attribute changes run the latter again. Seen articles are kept in ShopManager and so outlast the
 * page. The owner must call `markArticlesSeen` on closing, because the page itself does so only
 * when a shelf is chosen.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { makeGoodsList } from '../widgets/goods-list';
import { storeGoodsOf } from './articles';
import { articlesOn, type ShopShelf } from './shelves';
import { ShopCounter, type Shopkeeper } from './shop-counter';
import { ShopManager } from './shop-manager';

/** Page of a shop: the shopkeeper, and below the shopkeeper all articles for one currency. */
export class ShopPage extends Column {
  /** Text of the countdown until the purchase limits begin anew; {0} is the time. */
  pattern = 'Refresh in {0}';
  private readonly counter = new ShopCounter();
  private readonly list = makeGoodsList('goods', (shopId) =>
    LayerManager.showDlgById(DialogName.ShopBuyDlg, { shopId }),
  );
  private shelf?: ShopShelf;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 16;
  }

  set keeper(keeper: Shopkeeper) {
    // The counter reads its keeper in `view` and `onLoad`, so this must be set before the page
    // loads.
    this.counter.keeper = keeper;
  }

  set note(note: string) {
    this.counter.note = note;
  }

  view = () => [this.counter, this.list];

  onLoad(): void {
    const { SHOP_BUY_SUC, FAMILY_INFO } = EventType;
    drawnBy(this, () => this.showArticles(), {
      on: [SHOP_BUY_SUC, FAMILY_INFO],
      attributes: [NET_ATT.net_lv, NET_ATT.net_guild_id],
    });
  }

  showShelf(shelf: ShopShelf): void {
    // Must run before the list is filled again: it reads the goods of the shelf that the player is
    // leaving.
    this.markArticlesSeen();
    this.shelf = shelf;
    this.counter.money = shelf.type;
    this.showArticles();
    this.list.scrollTo(0);
  }

  /** Remembers the new articles on this page as seen. */
  markArticlesSeen(): void {
    const { seenArticles: known } = ShopManager.getInstance();
    for (const { id, isNew } of this.list.dataList) if (isNew) known.add(id);
  }

  private showArticles(): void {
    // An event can arrive before the first shelf is chosen.
    if (!this.shelf) return;
    const goods = articlesOn(this.shelf).map(storeGoodsOf);
    // If several articles are new, the bubble names only the first in list order.
    const fresh = goods.find(({ isNew }) => isNew);
    this.counter.speech = fresh ? `New today: ${fresh.name}. All your characters share the limits.` : this.shelf.says;
    // Starts again at each redraw, so the countdown also moves on to the next period after a daily
    // reset.
    this.counter.startCountdown(this.shelf.period, this.pattern);
    this.list.setData(goods);
  }
}
