import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { ItemFlight } from '../../items/widgets/flight';
import { cellContentOf } from '../../items/widgets/item-cell';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { List } from '../../ui/widgets/list';
import { AuctionManager, type Offer } from './auction-manager';
import type { OnPosted } from './auction-sell-dlg-ui';
import { AuctionSellInfoItem } from './auction-sell-info-item';
import { EmptyHall } from './hall';
import { Purses } from './purses';
import { isInFuture, runEverySecond } from './seconds';

/** Sell tab of the auction: the player's own offers. */
export class AuctionSellInfoView extends BaseView {
  private readonly manager = AuctionManager.getInstance();
  private readonly maxOffers = ConfigManager.getConstantIntVal('auctionMax') || 8;
  /** Number of offers that hadn't ended at the last check. */
  private runningCount = 0;
  private readonly count = make(Label, { color: textColor.vellum.muted });
  private readonly list = new List<AuctionSellInfoItem, Offer>({
    name: 'own',
    cell: AuctionSellInfoItem,
    gap: 9,
    renderCallback: (row, _index, offer) => row.show(offer),
  });
  private readonly nothing = make(EmptyHall, { name: 'nothing', visible: false, text: 'No item posting' });
  private readonly btnPost = make(Button, {
    name: 'btnPost',
    text: 'Post',
    look: 'primary',
    grow: 1,
    onTap: () => LayerManager.showDlgById(DialogName.AuctionSellDlgUI, this.flyToRow),
    onRefuse: () => MsgManager.showText(LanguageConst.auction_7),
  });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, gap: 12 };
    return [
      this.list,
      this.nothing,
      <Foot
        line={
          <Row gap={12} style={{ height: 44, marginTop: -8, marginBottom: 8, paddingHorizontal: 8 }}>
            {this.count}
            <Purses />
          </Row>
        }
      >
        {this.btnPost}
      </Foot>,
    ];
  };

  override onLoad(): void {
    this.on.addEvent(EventType.AUCTION_SELL_INFO_LIST, () => this.showOffers());
    // Mail tells the player that an item was sold or returned.
    for (const event of [MsgId.S2C_156, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.visible && AuctionManager.sellInfoReq());
    runEverySecond(this, () => this.updateCountdowns());
  }

  override refresh(): void {
    this.showOffers();
    AuctionManager.sellInfoReq();
  }

  private showOffers(): void {
    this.runningCount = this.countRunning();
    const { sellInfoList } = this.manager;
    const { length } = sellInfoList;
    this.nothing.visible = !length;
    this.list.visible = length > 0;
    this.list.setData(sellInfoList, Math.max(length, this.maxOffers));
    this.count.text = StringUtils.formatStr(LanguageConst.auction_2, length, this.maxOffers);
    this.btnPost.active = length < this.maxOffers;
  }

  private updateCountdowns(): void {
    for (const [row] of this.list.scrollView.rows) row.updateCountdown();
    const onSale = this.countRunning();
    const hasEnded = onSale < this.runningCount;
    this.runningCount = onSale;
    if (hasEnded) AuctionManager.sellInfoReq();
  }

  private countRunning(): number {
    return this.manager.sellInfoList.filter(({ date }) => isInFuture(date)).length;
  }

  /** Lets a newly posted item fly into its row. */
  private readonly flyToRow: OnPosted = (item, from) => {
    const row = this.list.scrollView.rows.find(([{ offer }]) => offer?.item?.uuid === item.uuid)?.[0];
    const content = cellContentOf(item, { isShowLv: true });
    if (!row?.node.isShown || !content) return;
    const { node } = row.cell;
    node.alpha = 0;
    new ItemFlight(content, from, node, () => {
      node.alpha = 1;
    }).endInNewSlot();
  };
}
