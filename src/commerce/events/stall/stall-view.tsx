import { EventType } from '../../../core/events/event-type';
import { services } from '../../../core/services';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { Coin } from '../../../ui/currencies/coin';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { findItem } from '../../../ui/rewards/find-item';
import { TipsComp } from '../../../ui/tips/tips-comp';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { articleCard } from '../../merchants/merchant-goods';
import { makeGoodsList } from '../../widgets/goods-list';
import { FeastHead } from '../feast-head';
import { FeastView } from '../feast-view';
import { type Offer, STATUS_FREE } from '../offer-list';
import type { StallState } from './stall-state';

const COIN_SIZE = 46;
const CLOSED_TEXT = 'Event closed';
const { muted, bad } = textColor.vellum;

/** Page with the stall of an event, where players exchange the event's currency for rewards. */
export class StallView extends FeastView<'stall', StallState> {
  private readonly head = make(FeastHead, {
    scene: this.scene,
    banner: this.pageImageUrl('duihuan', 'stall'),
    timer: this.timer,
  });
  private readonly held = make(Label, { name: 'lbCount', look: 'step' });
  private readonly today = make(RichText, { name: 'lbTodayCount', look: 'heavy' });
  private readonly rest = make(Row, {
    gap: 6,
    children: [<Label look="caption" color={muted} text={`${this.state.todayLimit.label}:`} />, this.today],
  });
  private readonly over = make(Label, { name: 'lbTimeEnd', look: 'heavy', color: bad, text: CLOSED_TEXT });
  private readonly coin = make(Coin, {
    style: { width: COIN_SIZE, height: COIN_SIZE },
    money: this.manager.currency,
  });
  /** Says how long the stall is open, or where its currency comes from. Hidden once the stall has closed. */
  private readonly hint = make(Label, {
    look: 'small',
    color: muted,
    align: 'center',
    wrap: true,
    maxLines: 2,
    text: this.tab.hint ? this.manager.constant(this.tab.hint) : '',
  });
  private readonly list = makeGoodsList('goods', (id, button) =>
    this.exchangeOffer(this.state.offers.find(({ row }) => row.id === id)!, button),
  );

  view = () => {
    this.coin.node.addComponent(TipsComp).setData({ content: this.tab.tip });
    return [
      this.head,
      <Row justify="space-between" style={{ height: 52 }}>
        <Row gap={8}>
          {[
            <Label look="caption" color={muted} text={findItem(this.manager.currency)?.name ?? 'You have'} />,
            this.coin,
            this.held,
          ]}
        </Row>
        {this.over}
        {this.tab.most && this.rest}
      </Row>,
      this.list,
      <Column gap={2}>
        {this.hint}
        <Label
          look="small"
          color={muted}
          align="center"
          text="All roles in same server share change time. One limit for all your characters."
          fit
        />
      </Column>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(this.tab.refresh, () => this.visible && this.requestState());
    drawnBy(this, () => this.showBalance(), { on: [EventType.ITEM_CHANGE] });
  }

  protected override get end(): number {
    return this.manager.stallEnd;
  }

  protected draw(): void {
    const { info, dailyLimit, offers, todayLimit: today } = this.state;
    const { isStallOpen } = this.manager;
    this.over.visible = !isStallOpen;
    this.rest.visible = isStallOpen;
    this.hint.visible = isStallOpen && !!this.hint.text;
    this.head.hasTime = isStallOpen;
    this.showBalance();
    if (!info) return;
    this.today.text = dailyLimit
      ? `${StringUtils.formatStr(LanguageConst.xunhuanCurTip, today.left, dailyLimit)} left`
      : '–';
    this.list.setData(
      offers.map((offer) => {
        const { row, bought, status } = offer;
        const isBack = today.left === 0 && bought !== row.buyNum && !this.isLastDay;
        // Without a text once the event is over, as the head of the page says that.
        const lock = !isStallOpen ? '' : isBack ? 'Back tomorrow' : undefined;
        const goods = articleCard(row.id, this.state.saleOf(offer), lock);
        return {
          ...goods,
          name: row.describe ?? goods.name,
          refusal: isStallOpen ? undefined : CLOSED_TEXT,
          // Before the end of the event the tab has no red dot, but free articles are marked.
          isNew: isStallOpen && status === STATUS_FREE,
        };
      }),
    );
  }

  private showBalance(): void {
    this.held.text = `${services.getAllItemCountById(this.manager.currency)}`;
  }

  private exchangeOffer(offer: Offer, button: Button): void {
    if (!this.manager.isStallOpen) {
      MsgManager.showErrorText(CLOSED_TEXT);
      return;
    }
    const { row } = offer;
    const { buy, counter: type, countsFree, short } = this.tab;
    if (!row.currPrice && !countsFree) {
      const times = Math.max(1, row.buyNum);
      this.state.exchange(button, row.id, times, () => {
        PopManager.showRewardPanel(row.awards.map(([tempId, count]) => ({ tempId, count: Number(count) * times })));
        this.requestState();
      });
      return;
    }
    const ydAllcount = services.getAllItemCountById(this.manager.currency);
    const limit = { strValue: row.id, intValue: offer.bought };
    if (row.currPrice && !ydAllcount) MsgManager.showErrorText(short);
    else
      LayerManager.showDlgById(buy, type ? { type, cfg: row, limit, ydAllcount, today: this.state.todayLimit } : offer);
  }
}
