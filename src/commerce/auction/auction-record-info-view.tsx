import { EventType } from '../../core/events/event-type';
import { DateUtils } from '../../core/time/date-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import '../../ui/rewards/skins';
import { List } from '../../ui/widgets/list';
import { AuctionManager, type Trade } from './auction-manager';
import { EmptyHall } from './hall';
import { Purses } from './purses';
import { timeOfDay, tradeText } from './records';

/** Row for a past trade: its date, its time and a sentence. */
class AuctionRecordInfoItem extends Row {
  private readonly day = make(Label, { look: 'heavy' });
  private readonly time = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly text = make(RichText, { ground: 'vellum', style: { flexGrow: 1, flexBasis: 0 } });

  constructor(node?: Node) {
    super(node);
    this.skin = 'card';
    this.style = { height: 100, paddingHorizontal: 20, paddingBottom: 4, gap: 16 };
    this.append([
      <Column gap={4} style={{ width: 84 }}>
        {[this.day, this.time]}
      </Column>,
      this.text,
    ]);
  }

  show(trade: Trade): void {
    this.day.text = DateUtils.formatDay(trade.time);
    this.time.text = timeOfDay(trade.time);
    this.text.text = tradeText(trade);
  }
}

/** Record tab of the auction: what the player has bought and sold, the newest first. */
export class AuctionRecordInfoView extends BaseView {
  private readonly list = new List<AuctionRecordInfoItem, Trade>({
    name: 'records',
    cell: AuctionRecordInfoItem,
    renderCallback: (row, _index, trade) => trade && row.show(trade),
  });
  private readonly nothing = make(EmptyHall, { name: 'nothing', visible: false, text: 'No trades yet' });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, gap: 16 };
    return [
      this.list,
      this.nothing,
      <Row style={{ height: 44 }}>
        <Purses />
      </Row>,
    ];
  };

  override onLoad(): void {
    this.on.addEvent(EventType.AUCTION_RECORD_INFO_LIST, () => this.showTrades());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.visible && AuctionManager.recordInfoReq());
  }

  override refresh(): void {
    this.showTrades();
    AuctionManager.recordInfoReq();
  }

  private showTrades(): void {
    const trades = AuctionManager.getInstance().recordInfoList.toSorted((a, b) => b.time - a.time);
    this.nothing.visible = !trades.length;
    this.list.visible = trades.length > 0;
    this.list.setData(trades);
  }
}
