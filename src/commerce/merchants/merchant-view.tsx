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
import type { Entry } from './merchant-goods';
import { STRIP, WAGON } from './wagon-scene';

/** What the merchant has of one kind: on his wagon stands how long it still lasts, and below it lies what he sells. */
export abstract class MerchantView extends BaseView {
  protected readonly timer = make(TimerComp, { look: 'plate', ground: 'ink' });
  /** On the wagon's other corner. */
  protected readonly corner = make(Row, { style: { position: 'absolute', right: 14, top: 12 } });
  /** Between the wagon and what he sells. */
  protected readonly shelf = make(Row, { visible: false });
  /** What he says of his limits takes two lines. */
  protected readonly isWordy: boolean = false;
  private entries: ReadonlyMap<string, Entry> = new Map();
  private readonly list = new List<GoodsCard, Goods>({
    name: 'goods',
    columns: 3,
    gap: 12,
    sunk: false,
    makeRow: () => make(GoodsCard, { isTall: this.isWordy }),
    renderCallback: (card, _index, goods) => {
      if (!goods) return;
      card.goods = goods;
      card.onBuy = (button) => this.buy(this.entries.get(goods.id)!, button);
    },
  });

  view = () => [
    <Box style={{ height: WAGON, flexShrink: 0 }}>
      <Row gap={8} style={{ position: 'absolute', left: 14, bottom: 5, height: STRIP }}>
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
      if (this.visible) this.look();
    };
    for (const event of [EventType.SHENMI_SHOP_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, lookAgain);
  }

  /** Wants to know what he has now. */
  protected abstract look(): void;
  protected abstract buy(entry: Entry, button: Button): void;

  /** The currency that counts there is shown. */
  protected tellShop(key: string): void {
    EventCenter.instance.emit(EventType.SHENMI_SHOP_TAB, key);
  }

  protected countDown(ms: number, display: string): void {
    this.timer.init('Refreshes in {0}', 'Refreshes in 00:00:00', display, () => {
      if (this.visible) this.look();
    });
    this.timer.startTimer(ms);
  }

  /** Articles that no table knows aren't there. */
  protected lay<Row extends { index: number }>(
    entries: readonly Entry[],
    find: (id: string) => Readonly<Row> | undefined,
    goodsOf: (row: Readonly<Row>, entry: Entry) => Goods,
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
