import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { findPiece, pieceOf } from '../../items/model/owned-items';
import { fullLevelOf, gearKindText, type ItemInfo } from '../../items/model/piece';
import { TipHead } from '../../items/tips/tip-parts';
import type { Body } from '../../net/bodies';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { Tab } from '../../ui/widgets/tab';
import { AuctionManager } from './auction-manager';
import type { OnPosted } from './auction-sell-dlg-ui';
import { currencies, proceedsOf } from './money';
import { PriceSlider } from './price-slider';

interface SellParams {
  item: ItemInfo;
  onPosted?: OnPosted;
}

const { good, muted } = textColor.vellum;

const AuctionDuration = ({ icon, text, children }: { icon: IconName; text: string; children: Label }) => (
  <Row grow={1} gap={8} justify="center">
    <Icon icon={icon} size={32} />
    <Label look="caption" color={muted} text={text} />
    {children}
  </Row>
);

/** Dialog in which the player sets the price for an item, and sees how much of it he gets. */
export class AuctionSellConfirmDlgUI extends BaseDialog<SellParams> {
  override kind = 'popup' as const;
  private item?: ItemInfo;
  private onPosted?: OnPosted;
  private prices: readonly Body<'PMPrice'>[] = [];
  private readonly head = make(Row, { style: { alignSelf: 'stretch' } });
  private readonly tabs = make(Tab, { look: 'inner', tabs: currencies });
  private readonly slider = make(PriceSlider, { onChange: (price) => this.setPrice(price) });
  private readonly stepper = make(NumberStepper, { showMax: true });
  private readonly gain = make(Row, { gap: 8, justify: 'center', style: { height: 40 } });
  private readonly publicity = make(Label, { look: 'heavy' });
  private readonly sale = make(Label, { look: 'heavy' });
  private readonly plan = make(Label, { look: 'small', color: muted, align: 'center' });
  private readonly btnPost = make(Button, {
    name: 'btnPost',
    text: 'Post',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.postItem(),
  });

  view = () => (
    <Popup title="Set Price" onClose={this.onClickCloseBtn} pageStyle={{ gap: 18, padding: 28, paddingTop: 26 }}>
      {this.head}
      <Box style={{ alignSelf: 'stretch', flexDirection: 'column' }}>{this.tabs}</Box>
      {this.slider}
      <Row gap={12}>
        <Label look="heavy" text="Price:" />
        {this.stepper}
      </Row>
      <Panel style={{ alignSelf: 'stretch', gap: 12, padding: 16 }}>
        {this.gain}
        <Box skin="rule" style={{ height: 2 }} />
        <Row>
          <AuctionDuration icon="view" text="Listing Time:">
            {this.publicity}
          </AuctionDuration>
          <AuctionDuration icon="time" text="Post time:">
            {this.sale}
          </AuctionDuration>
        </Row>
        {this.plan}
      </Panel>
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnPost}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.proposePrice());
    this.stepper.resgiterCallBack((price) => this.setPrice(price));
    drawnBy(this, () => this.closeIfPosted(), { on: [EventType.ITEM_CHANGE] });
    // Keeps the price that the player has set, if the prices have arrived.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      if (!this.prices.length) this.requestPrices();
    });
  }

  override refresh(posting?: SellParams): void {
    const piece = pieceOf(posting?.item);
    if (!posting || !piece) return;
    const { item, row } = piece;
    this.item = item;
    this.onPosted = posting.onPosted;
    const facts = [`${LanguageConst.qualityName[row.quality]} · ${gearKindText(row)}`, `Lv ${fullLevelOf(piece)}`];
    this.head.replaceChildren([
      <TipHead item={item} below={facts} options={{ isShowLv: true }} />,
      <Row
        name="btnInfo"
        justify="center"
        style={{ position: 'absolute', right: 6, top: 26, width: 60, height: 60 }}
        onTap={() => this.showTip()}
      >
        <Icon icon="info" size={36} />
      </Row>,
    ]);
    this.requestPrices();
  }

  /** Requests the price range of the item. Nothing can be posted before the answer. */
  private requestPrices(): void {
    const { item } = this;
    if (!item) return;
    this.showPrices({ prices: [], GSdate: 0, date: 0 });
    AuctionManager.sellShowReq(this, item.uuid, (prices) => this.showPrices(prices));
  }

  private showPrices({ prices, GSdate, date }: Body<'SJShowReq'>): void {
    this.prices = prices;
    this.publicity.text = `${GSdate} H`;
    this.sale.text = `${date} H`;
    this.plan.text = `On sale ${GSdate ? `after ${GSdate} h` : 'right away'}, for ${date} h`;
    this.plan.visible = date > 0;
    this.btnPost.active = prices.length > 0;
    this.proposePrice();
  }

  /** Proposes the price that others pay, or twice the minimum. */
  private proposePrice(): void {
    const range = this.prices.find(({ type }) => type === this.tabs.selectIndex) ?? { min: 0, max: 0, price: 0 };
    const { min, max, price } = range;
    this.slider.range = range;
    this.stepper.init(max, min, 1);
    this.setPrice(Math.min(Math.max(price || min * 2, min), max));
  }

  private setPrice(price: number): void {
    const type = this.tabs.selectIndex;
    const [{ it1: money, it2: amount } = { it1: currencies[type]!.money, it2: 0 }, rest] = proceedsOf(price, type);
    this.stepper.setText(price);
    this.slider.value = price;
    this.gain.replaceChildren([
      <Label color={muted} text="You get" />,
      <Image frame={GameUtils.getMoneyImg(money)} style={{ width: 38, height: 38 }} />,
      <Label name="gain" look="step" color={good} text={withCommas(amount)} />,
      rest ? (
        [
          <Image frame={GameUtils.getMoneyImg(rest.it1)} style={{ width: 32, height: 32, marginLeft: 8 }} />,
          <Label look="heavy" text={withCommas(rest.it2)} />,
        ]
      ) : (
        <Label look="small" color={muted} text={`(−${withCommas(price - amount)} fee)`} />
      ),
    ]);
  }

  private showTip(): void {
    if (!this.item) return;
    TipsManager.showTipsDlg({
      viewType: TipsViewType.Item,
      showBtnsType: TipsBtnType.PaiMaiHang,
      tipsData: this.item,
      target: this.head.node,
    });
  }

  /** Closes the dialog if the item isn't in the bag any more: it may have been posted although the answer was lost. */
  private closeIfPosted(): void {
    if (this.item && !this.btnPost.busy && !findPiece(this.item.uuid)) this.close();
  }

  private postItem(): void {
    const { item, onPosted } = this;
    if (!item) return;
    const body = { uuid: item.uuid, price: this.stepper.value, type: this.tabs.selectIndex };
    AuctionManager.sellReq(body, this.btnPost, () => {
      onPosted?.(item, this.head.node);
      this.close();
    });
  }
}
