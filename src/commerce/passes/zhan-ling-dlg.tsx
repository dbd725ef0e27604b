/*
 * Shows the battle pass with its figure, countdown, points, reward ladder and purchase buttons.
 * All of it is drawn from the `BattlePass` manager by `showProgress`; the dialog itself remembers
 * only the period it drew last. Opening and claiming both request the panel, and its arrival as
 * S2C_426 triggers the redraw. The paid track is bought through `RechargeManager`, while missing
 * points are bought in a separate dialog.
 */
import { OtherMoneyType } from '../../core/constants/codes';
import { withCommas } from '../../core/my-utils';
import { rechargeTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { MoneyTopView } from '../../ui/currencies/money-top-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { Ladder, type RewardTrack } from '../../ui/offers/ladder';
import { type Rung, rewardsOf, rungsOf } from '../../ui/offers/rungs';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import { BattlePass } from './battle-pass';

const HEADER_HEIGHT = 232;
/** Tab of the merchant who sells for battle pass currency. */
const COIN_SHOP_TAB = 2;
const { ink, vellum } = textColor;
const battlePass = () => BattlePass.getInstance();

/** Dialog of the battle pass: levels with a free and a paid track of rewards. */
export class ZhanLingDlg extends BaseDialog {
  private readonly theatre = make(Theatre, { isOpen: true, mood: 4, style: fillParent });
  /**
   * Period drawn last, kept to notice when the figure has to change.
   */
  private period?: BattlePass['period'];
  private readonly figure = new UISpineComp();
  private readonly title = make(Label, { look: 'title', color: ink.title });
  private readonly timer = make(TimerComp, { look: 'nameTag', color: ink.text });
  private readonly purse = new MoneyTopView();
  private readonly bar = make(ProgressBar, { kind: 'progress', grow: 1, text: '' });
  private readonly ladder = make(Ladder, { onClaim: (rung, track, prize) => this.claim(rung, track, prize) });
  private readonly gain = make(Label, { look: 'caption', color: vellum.good, fit: true });
  private readonly offer = make(Column, {
    grow: 1,
    gap: 5,
    justify: 'center',
    children: [
      this.gain,
      <Label look="caption" color={vellum.muted} wrap text="Unlock Advanced Tiers to Claim Generous Rewards" />,
    ],
  });
  private readonly btnBuy = make(Button, {
    name: 'button_buy',
    look: 'primary',
    style: { width: 270 },
    children: <PriceTag text="Unlock Hyper" />,
    // The period is read on tap, so the purchase belongs to the current battle pass even if the
    // panel changed while the dialog was open.
    onTap: (button) => RechargeManager.sendRechargeById(battlePass().period?.rechargeId ?? '', null, button),
  });
  private readonly btnLevels = make(Button, {
    name: 'button_buyDeng',
    text: 'Lv to buy',
    look: 'primary',
    grow: 1,
    // Buys nothing itself: the amount is chosen in the dialog that opens.
    onTap: () => LayerManager.showDlgById(DialogName.ZhanLingBuyCountDlg),
  });

  view = () => {
    // The figure is not part of the markup below. Its node is attached to the stage by hand, so
    // its position and scale are set here too.
    this.theatre.easel.addChild(this.figure.node);
    this.figure.node.position.set(96, 30);
    this.figure.node.scale.set(1.34);
    return (
      <DialogFrame
        title="Battle Pass"
        onClose={this.onClickCloseBtn}
        onRules={() => this.onRuleBtnEvent('zhanling')}
        pageStyle={{ gap: 12 }}
      >
        <Box style={{ height: HEADER_HEIGHT }}>
          {this.theatre}
          <Column gap={12} style={{ position: 'absolute', left: 26, top: 34, width: 330 }}>
            {this.title}
            <Row gap={8}>
              <Icon icon="time" size={34} />
              {this.timer}
            </Row>
            <Row gap={10}>
              <Label look="nameTag" color={ink.text} text="You have" />
              {this.purse}
            </Row>
          </Column>
          <Column style={{ position: 'absolute', right: 14, top: 14 }}>
            <EdgeButton
              name="btnShop"
              icon="shop"
              text="Shop"
              onTap={() => LayerManager.showDlgById(DialogName.MainCityShopDlg, { tab: COIN_SHOP_TAB })}
            />
          </Column>
        </Box>
        <Row gap={14} style={{ height: 64 }}>
          <Icon icon="calendar" size={44} />
          {this.bar}
          <Button
            name="btnGain"
            text="Go"
            size="small"
            style={{ width: 100 }}
            onTap={() => LayerManager.showDlgById(DialogName.MeiRiRenWuDlg)}
          />
        </Row>
        {this.ladder}
        <Foot>{[this.offer, this.btnBuy, this.btnLevels]}</Foot>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.timer.init('Ends in {0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
    // Redraws with each panel that arrives, whoever asked for it. False tells the ladder that the
    // dialog was already open.
    drawnBy(this, () => this.showProgress(false), { on: [MsgId.S2C_426] });
  }

  /**
   * Draws the panel that the manager already holds, then asks for a new one, whose arrival redraws
   * the dialog.
   */
  override refresh(): void {
    this.purse.refreshMoneyType(OtherMoneyType.zhanling_tb_1);
    this.showProgress(true);
    battlePass().requestPanel();
  }

  override preClose(): void {
    this.timer.stop();
  }

  /**
   * Redraws everything that depends on the panel. It runs on opening and again for each new panel,
   * so it must cope with a missing period and with empty levels.
   */
  private showProgress(opens: boolean): void {
    const { panel, levels, period, paidTrackDiamonds: diamonds } = battlePass();
    // Status 1 means that the paid track is unlocked.
    const isPaid = panel.status === 1;
    // Compared by reference, so that a redraw for the same period does not start the idle
    // animation again.
    if (period && period !== this.period) this.figure.play(period.model, 'idle');
    this.period = period;
    this.title.text = period?.name ?? '';
    // Requirements are texts in the table and become numbers for the comparisons below. Those
    // expect the levels in ascending order.
    const needs = levels.map(({ conditionPara }) => Number(conditionPara));
    // With needs of 100, 200 and 300, a count of 200 gives 300, as a level that is just reached no
    // longer counts as next. A count of 350 falls back to the last need, 300, and without levels
    // the result is 0.
    const next = needs.find((need) => need > panel.count) ?? needs.at(-1) ?? 0;
    this.timer.startTimer(panel.endTime - SvrTimeUtils.svrCurTime);
    // A `next` of 0 gives an empty bar and avoids dividing by zero. Otherwise 150 of 200 points
    // fill 0.75, and 350 of 300 are capped at 1.
    this.bar.part = next && Math.min(1, panel.count / next);
    this.bar.text = `Activity Pts: ${panel.count} / ${next}`;
    this.ladder.show(rungsOf(levels, panel), isPaid, opens);
    // The offer text and its button appear together, and only for a known period that is not paid
    // yet.
    this.offer.visible = this.btnBuy.visible = !!period && !isPaid;
    this.gain.visible = diamonds > 0;
    this.gain.text = `Purchase to get up to ${withCommas(diamonds)} Diamonds!`;
    // A waiting reward takes the emphasis away from the purchase.
    this.btnBuy.look = battlePass().canClaimAny ? 'secondary' : 'primary';
    this.btnBuy.text = buyLabel(rechargeTable.get(period?.rechargeId ?? '')?.rmb ?? 0);
    // Points are on sale only after the paid track is unlocked and below the last level: with a
    // last need of 300, the button shows at 299 and goes at 300. Without levels the limit is 0,
    // which hides it.
    this.btnLevels.visible = isPaid && panel.count < (needs.at(-1) ?? 0);
  }

  /**
   * Leaves the ladder as it is: the panel requested after the answer redraws it and also makes the
   * red dot check again.
   */
  private claim({ id }: Rung, track: RewardTrack, prize: Component): void {
    // The `id` in the answer is not the id of the rung but a flag, hence the new name. It is
    // compared as a number, and 1 is passed on as true to `rewardsOf`.
    sendRequest(prize, MsgId.C2S_427, { it1: id, it2: track }, ({ id: paid, strs }) => {
      PopManager.showRewardPanel(rewardsOf(battlePass().levels, strs, Number(paid) === 1));
      battlePass().requestPanel();
    });
  }
}
