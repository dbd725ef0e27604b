import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { Day } from '../../hud/offers/first-recharge';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import '../../ui/rewards/skins';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { bestOf, isLit, type Tier, tiers, tierToOpen } from './first-charge';
import { RechargeManager } from './recharge-manager';

const { good, muted, text } = textColor.vellum;
const CELL = 84;
/** Of claimed things. */
const PALE = 0.5;

/** When each day's gifts come, for those who haven't bought them yet. */
const WHEN = ['Right away', 'Tomorrow', 'In two days'];
const wordsFor = (state: number, day: number): string =>
  ({ [Day.CLAIMABLE]: 'Ready to claim', [Day.CLAIMED]: 'Claimed' })[state] ??
  (state === Day.UNPAID ? WHEN[day]! : 'Coming soon');

interface DayProps {
  goods: Tier['goods'][number];
  state: number;
  day: number;
}

const DayColumn = ({ goods, state, day }: DayProps) => {
  const isReady = state === Day.CLAIMABLE;
  const cells = make(GiftCells, { size: CELL, items: goods });
  if (state === Day.CLAIMED) cells.node.alpha = PALE;
  return (
    <Column
      skin={isReady ? 'cardReady' : 'card'}
      align="center"
      gap={12}
      style={{ flexGrow: 1, flexBasis: 0, paddingTop: 12, paddingBottom: 18 }}
    >
      <Row gap={8} style={{ height: 32 }}>
        <Label look="heading" color={isReady ? good : text} text={`Day ${day + 1}`} />
        {state === Day.CLAIMED && <SkinPicture skin="inUse" />}
      </Row>
      {cells}
      <Label look="small" color={isReady ? good : muted} text={wordsFor(state, day)} />
    </Column>
  );
};

/** Three gifts that everybody can buy once, each of them given over three days. */
export class ShouChongDlg extends BaseDialog {
  private all: Tier[] = [];
  private readonly tabs = new Tab();
  private readonly stage = new Stage();
  private readonly days = make(Row, { gap: 12, align: 'stretch' });
  private readonly hint = make(Label, { look: 'caption', color: muted, fit: true });
  private readonly button = make(Button, {
    name: 'btnRecharge',
    look: 'primary',
    grow: 1.2,
    onTap: () => this.act(),
    onRefuse: () => this.explain(),
  });

  private readonly btnTopUp = make(Button, {
    name: 'btnTopUp',
    look: 'primary',
    grow: 2,
    onTap: () => LayerManager.showDlgById(DialogName.RechargeDlg),
  });

  view = () => (
    <DialogFrame
      title="First Buy"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 18, paddingTop: 24 }}
    >
      {[this.stage, this.days]}
      <Row justify="center" style={{ height: 28 }}>
        {this.hint}
      </Row>
      <Row gap={16} style={{ marginHorizontal: 8, marginBottom: 8 }}>
        {[this.button, this.btnTopUp]}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.tabs = tiers().map(priceOf);
    this.tabs.bindSelectHandler(() => this.draw());
    const { RECHARGE_SUCCESS, RECHARGE_SHOUCHONG_CHANGE } = EventType;
    drawnBy(this, () => this.draw(), { on: [RECHARGE_SUCCESS, RECHARGE_SHOUCHONG_CHANGE, MsgId.S2C_4] });
  }

  override refresh(): void {
    this.tabs.selectIndexWithNotify(tierToOpen(tiers()));
  }

  private get tier(): Tier | undefined {
    return this.all[this.tabs.selectIndex];
  }

  private draw(): void {
    this.all = tiers();
    for (const [i, tier] of this.all.entries()) this.tabs.setSeal(i, isLit(tier));
    const { tier } = this;
    if (!tier) return;
    const { goods, states } = tier;
    this.stage.show(bestOf(tier));
    this.days.refill(goods.map((day, i) => <DayColumn goods={day} state={states[i] ?? Day.UNPAID} day={i} />));
    const isUnpaid = !states.length || states.includes(Day.UNPAID);
    // Any top-up brings the first one, too.
    const isFree = isUnpaid && tier === this.all[0];
    this.btnTopUp.visible = isFree;
    this.btnTopUp.text = `Free with ${priceOf(tier)} Topup`;
    this.button.look = isFree ? 'secondary' : 'primary';
    this.hint.text = !isUnpaid
      ? ''
      : isFree
        ? 'Top up instead: same price, and diamonds too'
        : 'Pay once, get gifts for three days';
    const isOver = states.every((state) => state === Day.CLAIMED);
    this.button.text = isUnpaid
      ? `Buy · ${priceOf(tier)}`
      : isLit(tier)
        ? 'Claim'
        : isOver
          ? 'Claimed'
          : 'Available Tomorrow';
    this.button.active = isUnpaid || isLit(tier);
  }

  private explain(): void {
    MsgManager.showText(this.button.text);
  }

  /** Buys the gift, or claims the first day that waits. */
  private act(): void {
    const { tier, button } = this;
    if (!tier) return;
    const { gift, goods, states } = tier;
    const day = states.indexOf(Day.CLAIMABLE);
    if (day < 0) RechargeManager.sendRechargeById(gift.id, null, button);
    else
      ask(button, MsgId.C2S_477, { intValue: day, strValue: `${gift.id}` }, () =>
        PopManager.showRewardPanel([...goods[day]!]),
      );
  }
}

const priceOf = ({ gift }: Tier): string => ConfigManager.replaceHaiWaiPrice(gift.price);
