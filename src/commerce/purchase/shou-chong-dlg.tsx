/*
 * Sells the first top-up gifts, one tab per price tier, and hands out their goods day by day. All
 * drawing goes through `showTier`, which fetches the tiers anew and derives day columns, hint,
 * button texts and button states from the day states of the selected tier. It runs when a tab is
 * chosen and when purchase, gift or server events arrive. The main button serves both purposes: it
 * claims a day that is ready, and otherwise starts the purchase.
 */
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { GiftDayState } from '../../hud/offers/first-recharge';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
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
import { bestItem, canClaimTier, defaultTier, type FirstChargeTier, firstChargeTiers } from './first-charge';
import { RechargeManager } from './recharge-manager';

const { good, muted, text } = textColor.vellum;
const CELL_SIZE = 84;
/** Opacity of items that have been claimed. */
const CLAIMED_ALPHA = 0.5;

/** Texts that say when the items of each day arrive, for gifts that aren't bought yet. */
const ARRIVAL_TEXTS = ['Right away', 'Tomorrow', 'In two days'];
/**
 * Claimable and claimed days have fixed texts; other states fall through to the second part. There
 * `day` counts from 0, so an unpaid gift shows "Tomorrow" for day 1, and a paid day that isn't
 * ready shows "Coming soon".
 */
const dayStateText = (state: number, day: number): string =>
  ({ [GiftDayState.CLAIMABLE]: 'Ready to claim', [GiftDayState.CLAIMED]: 'Claimed' })[state] ??
  (state === GiftDayState.UNPAID ? ARRIVAL_TEXTS[day]! : 'Coming soon');

interface DayProps {
  goods: FirstChargeTier['goods'][number];
  state: number;
  day: number;
}

/**
 * Draws one day of a tier. `day` counts from 0, so the heading adds 1.
 */
const DayColumn = ({ goods, state, day }: DayProps) => {
  const isReady = state === GiftDayState.CLAIMABLE;
  const cells = make(GiftCells, { size: CELL_SIZE, items: goods });
  if (state === GiftDayState.CLAIMED) cells.node.alpha = CLAIMED_ALPHA;
  return (
    <Column
      skin={isReady ? 'cardReady' : 'card'}
      align="center"
      gap={12}
      style={{ flexGrow: 1, flexBasis: 0, paddingTop: 12, paddingBottom: 18 }}
    >
      <Row gap={8} style={{ height: 32 }}>
        <Label look="heading" color={isReady ? good : text} text={`Day ${day + 1}`} />
        {state === GiftDayState.CLAIMED && <SkinPicture skin="inUse" />}
      </Row>
      {cells}
      <Label look="small" color={isReady ? good : muted} text={dayStateText(state, day)} />
    </Column>
  );
};

/** Dialog for the first top-up gifts. Players can buy each gift once, and get its items over three days. */
export class ShouChongDlg extends BaseDialog {
  /**
   * Has the same order as the tabs, because the selected tab's index picks the tier from this
   * list.
   */
  private all: FirstChargeTier[] = [];
  private readonly tabs = new Tab();
  private readonly stage = new Stage();
  private readonly days = make(Row, { gap: 12, align: 'stretch' });
  private readonly hint = make(Label, { look: 'caption', color: muted, fit: true });
  /**
   * One button for buying and claiming. `showTier` sets its text, look and whether it is active.
   */
  private readonly button = make(Button, {
    name: 'btnRecharge',
    look: 'primary',
    grow: 1.2,
    onTap: () => this.buyOrClaim(),
    onRefuse: () => this.showWhyNot(),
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
    // The captions are set once per load, while the tiers themselves are fetched again in
    // `showTier`. Both use the order of `firstChargeTiers`, which keeps index and caption
    // together.
    this.tabs.tabs = firstChargeTiers().map(priceText);
    this.tabs.bindSelectHandler(() => this.showTier());
    const { RECHARGE_SUCCESS, RECHARGE_SHOUCHONG_CHANGE } = EventType;
    drawnBy(this, () => this.showTier(), { on: [RECHARGE_SUCCESS, RECHARGE_SHOUCHONG_CHANGE, MsgId.S2C_4] });
  }

  override refresh(): void {
    // Opens on the tier that `defaultTier` picks from the current states; the handler bound in
    // `onLoad` then draws it.
    this.tabs.selectIndexWithNotify(defaultTier(firstChargeTiers()));
  }

  private get tier(): FirstChargeTier | undefined {
    // `undefined` if no tier has the selected index, for example before the list is first filled;
    // callers check for that.
    return this.all[this.tabs.selectIndex];
  }

  private showTier(): void {
    // The list must be replaced before `tier` is read below. The tier then comes from this same
    // array, which the identity comparison with `this.all[0]` relies on.
    this.all = firstChargeTiers();
    // Marks are updated on all tabs, not just the chosen one, so a claimable day in another tier
    // is noticed too.
    for (const [i, tier] of this.all.entries()) this.tabs.setSeal(i, canClaimTier(tier));
    const { tier } = this;
    if (!tier) return;
    const { goods, states } = tier;
    this.stage.show(bestItem(tier));
    // `states` may be shorter than `goods`, or empty for a gift that was never bought; days
    // without a state count as unpaid.
    this.days.replaceChildren(
      goods.map((day, i) => <DayColumn goods={day} state={states[i] ?? GiftDayState.UNPAID} day={i} />),
    );
    // An empty list counts as unpaid, as does a list with at least one unpaid day.
    const isUnpaid = !states.length || states.includes(GiftDayState.UNPAID);
    // Any top-up also brings the first gift.
    const isFree = isUnpaid && tier === this.all[0];
    this.btnTopUp.visible = isFree;
    this.btnTopUp.text = `Free with ${priceText(tier)} Topup`;
    this.button.look = isFree ? 'secondary' : 'primary';
    this.hint.text = !isUnpaid
      ? ''
      : isFree
        ? 'Top up instead: same price, and diamonds too'
        : 'Pay once, get gifts for three days';
    // Also true for an empty list, because `every` finds nothing that contradicts it. The text
    // below therefore has to test `isUnpaid` first, or a gift that was never bought would read
    // "Claimed".
    const isOver = states.every((state) => state === GiftDayState.CLAIMED);
    this.button.text = isUnpaid
      ? `Buy · ${priceText(tier)}`
      : canClaimTier(tier)
        ? 'Claim'
        : isOver
          ? 'Claimed'
          : 'Available Tomorrow';
    // Inactive once the gift is paid and no day is ready, that is, when the text is "Claimed" or
    // "Available Tomorrow".
    this.button.active = isUnpaid || canClaimTier(tier);
  }

  private showWhyNot(): void {
    // The text of the button already states why it can't be used, so it serves as the message as
    // well.
    MsgManager.showText(this.button.text);
  }

  /** Buys the chosen gift, or claims the first day that can be claimed. */
  private buyOrClaim(): void {
    const { tier, button } = this;
    if (!tier) return;
    // Taken before the request is sent, so the reward panel shows the goods of the tier that was
    // claimed even if another tab is selected before the answer arrives.
    const { gift, goods, states } = tier;
    // The earliest ready day, counted from 0: if the first day is claimed and the second is
    // claimable, the result is 1 and the request carries `intValue` 1. Without a ready day it is
    // -1, which leads to the purchase. `showTier` keeps the button inactive for paid gifts in that
    // case.
    const day = states.indexOf(GiftDayState.CLAIMABLE);
    if (day < 0) RechargeManager.sendRechargeById(gift.id, null, button);
    else
      sendRequest(button, MsgId.C2S_477, { intValue: day, strValue: `${gift.id}` }, () =>
        PopManager.showRewardPanel([...goods[day]!]),
      );
  }
}

/**
 * Stands below the class that uses it, which works because it is called only when methods run,
 * after the module has been evaluated.
 */
const priceText = ({ gift }: FirstChargeTier): string => ConfigManager.replaceHaiWaiPrice(gift.price);
