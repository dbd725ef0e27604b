/*
 * Sells one pack and, once it is paid for, lets the player claim its contents in the same dialog.
 * The state comes from `LimitTimeGiftManager`: `refresh` reads it again after a `LimitTimeGift_UP`
 * event and sets the clock, the button text and the seal to match. One button serves for both the
 * purchase and the claim. The dialog closes when the state is over, when the countdown ends or
 * when the claim is answered.
 */
import { EventType } from '../../core/events/event-type';
import { giftTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Scene } from '../../ui/kit/scene';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { TimePill } from '../../ui/offers/time-pill';
import { PopManager } from '../../ui/popups/pop-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { toItem } from '../../ui/rewards/reward-entry';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import { LimitTimeGiftManager, NewbieGift } from './limit-time-gift-manager';
import { drawOpenCrate } from './open-crate';
import { newbieGiftTable } from './tables';

const SCENE_HEIGHT = 430;

/** Dialog for the small pack that new players can buy once. */
export class LimitGiftDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * Only the first row of the table counts. If no gift matches, this stays undefined: the dialog
   * then has no items, shows a price of 0 and ignores taps on the button.
   */
  private readonly gift = giftTable.get(newbieGiftTable.all()[0]?.id ?? '');
  private readonly timer = make(TimerComp, { name: 'txt_timereset', look: 'plate', color: textColor.ink.text });
  private readonly clock = <TimePill timer={this.timer} />;
  private readonly seal = new Seal();
  private readonly btnTake = make(Button, {
    name: 'btnTake',
    look: 'primary',
    grow: 1,
    children: this.seal,
    onTap: (button: Button) => this.buyOrClaim(button),
  });

  view = () => (
    <Popup title="Newbie Gift" onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 20 }}>
      <Box style={{ alignSelf: 'stretch', height: SCENE_HEIGHT }}>
        <Scene makeDrawing={drawOpenCrate} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 74 }}>
          {make(GiftCells, { gap: 12, items: this.gift?.itemId ?? [] })}
        </Row>
        {this.clock}
      </Box>
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnTake}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.timer.init('Ends in {0}', '', TimeDisplay.DISPLAY_SPECIAL_1, () => this.close());
    drawnBy(this, () => this.refresh(), { on: [EventType.LimitTimeGift_UP] });
  }

  private get state(): number {
    // As long as the server has sent no state, the gift counts as over, so `refresh` closes the
    // dialog.
    return LimitTimeGiftManager.getInstance().votLimitGiftInfo?.intValue ?? NewbieGift.over;
  }

  override refresh(): void {
    if (this.state === NewbieGift.over) {
      this.close();
      return;
    }
    const { votLimitGiftInfo } = LimitTimeGiftManager.getInstance();
    const isBought = this.state === NewbieGift.bought;
    this.clock.visible = this.state === NewbieGift.timed;
    // Stopped in each state, because a countdown left over from the sale would close the dialog
    // while a bought gift still waits to be claimed.
    this.timer.stop();
    // `strValue` is the end of the sale as text. An end of 1060000 at server time 1000000 starts a
    // countdown of 60000 milliseconds.
    if (this.clock.visible) this.timer.startTimer(Number(votLimitGiftInfo?.strValue) - SvrTimeUtils.svrCurTime);
    this.btnTake.text = isBought ? 'Claim' : buyLabel(this.gift?.price ?? 0);
    this.seal.visible = isBought;
  }

  override preClose(): void {
    this.timer.stop();
  }

  private buyOrClaim(button: Button): void {
    if (!this.gift) return;
    if (this.state !== NewbieGift.bought) {
      RechargeManager.sendRechargeById(this.gift.id, null, button);
      return;
    }
    // The reward panel lists the items from the gift table, not anything from the server's answer.
    const goods = this.gift.itemId.map(toItem);
    sendRequest(button, MsgId.C2S_603, { str: '' }, () => {
      this.close();
      PopManager.showRewardPanel(goods);
    });
  }
}
