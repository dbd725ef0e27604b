import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Row } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { type Goods, GoodsCard } from '../../ui/offers/goods-card';
import { List } from '../../ui/widgets/list';
import { TimerComp } from '../../ui/widgets/timer-comp';
import type { ArticleState } from './merchant-goods';
import { STRIP_HEIGHT, WAGON_HEIGHT } from './wagon-scene';

/** Base class for the merchant's shops: the countdown on the picture of the wagon, and the articles below. */
export abstract class MerchantView extends BaseView {
  protected readonly timer = make(TimerComp, { look: 'plate', ground: 'ink' });
  /** Row in the upper right corner of the wagon's picture. */
  protected readonly corner = make(Row, { style: { position: 'absolute', right: 14, top: 12 } });
  /** Row between the wagon and the articles, such as tabs. */
  protected readonly shelf = make(Row, { visible: false });
  /** Whether the text with the limits of an article needs two lines. */
  protected readonly hasLongLimits: boolean = false;
  private entries: ReadonlyMap<string, ArticleState> = new Map();
  private readonly list = new List<GoodsCard, Goods>({
    name: 'goods',
    columns: 3,
    gap: 12,
    sunk: false,
    makeRow: () => make(GoodsCard, { isTall: this.hasLongLimits }),
    renderCallback: (card, _index, goods) => {
      if (!goods) return;
      card.goods = goods;
      card.onBuy = (button) => this.buy(this.entries.get(goods.id)!, button);
    },
  });

  view = () => [
    <Box style={{ height: WAGON_HEIGHT, flexShrink: 0 }}>
      <Row gap={8} style={{ position: 'absolute', left: 14, bottom: 5, height: STRIP_HEIGHT }}>
        <Icon icon="time" size={32} />
        {this.timer}
      </Row>
      {this.corner}
    </Box>,
    this.shelf,
    this.list,
  ];

  onLoad(): void {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 14 };
    const lookAgain = () => {
      if (this.visible) this.requestArticles();
    };
    for (const event of [EventType.SHENMI_SHOP_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, lookAgain);
  }

  /** Requests the current articles from the server. */
  protected abstract requestArticles(): void;
  protected abstract buy(entry: ArticleState, button: Button): void;

  /** Announces which shop is open, so that the dialog shows its currency. */
  protected announceShop(key: string): void {
    EventCenter.instance.emit(EventType.SHENMI_SHOP_TAB, key);
  }

  protected startCountdown(ms: number, display: string): void {
    this.timer.init('Refreshes in {0}', 'Refreshes in 00:00:00', display, () => {
      if (this.visible) this.requestArticles();
    });
    this.timer.startTimer(ms);
  }

  /** Shows the articles of a shop. Articles that aren't in the design table are left out. */
  protected showArticles<Row extends { index: number }>(
    entries: readonly ArticleState[],
    find: (id: string) => Readonly<Row> | undefined,
    goodsOf: (row: Readonly<Row>, entry: ArticleState) => Goods,
  ): void {
    const known = entries.flatMap((entry) => {
      const row = find(entry.itemId);
      return row ? { row, entry } : [];
    });
    known.sort((one, other) => one.row.index - other.row.index);
    this.entries = new Map(known.map(({ entry }) => [entry.itemId, entry]));
    this.list.setData(known.map(({ row, entry }) => goodsOf(row, entry)));
  }
}
