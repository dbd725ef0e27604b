/*
 * Lets the player choose an amount of battle pass points and buys it with one request. `BuyPoints`
 * holds the choice, and the dialog reads it only on tap. The new count is not stored here: the
 * answer S2C_430 makes the battle pass inquiry ask for the panel again.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { BUY_BUTTON } from '../../ui/offers/buy-button';
import { BuyPoints } from '../../ui/offers/buy-points';
import { BattlePass } from './battle-pass';

/** Dialog in which the player buys the points that are missing to a level of the battle pass. */
export class ZhanLingBuyCountDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly btnBuy = make(Button, {
    ...BUY_BUTTON,
    onLost: () => this.close(),
    onTap: (button) => this.onViewBtnClick(button),
  });
  /**
   * Has to stay below `btnBuy`: fields are set in order, and this one takes the finished button.
   */
  private readonly points = make(BuyPoints, { button: this.btnBuy });

  view = () => (
    <Popup title="Buy Activeness" onClose={this.onClickCloseBtn} pageStyle={{ gap: 26, padding: 28 }}>
      {this.points}
      <Row style={{ alignSelf: 'stretch' }}>{this.btnBuy}</Row>
    </Popup>
  );

  override refresh(): void {
    const { levels, panel } = BattlePass.getInstance();
    this.points.show(levels, panel.count);
  }

  private onViewBtnClick(button: Button): void {
    const { pointsToBuy: amount } = this.points;
    // An amount of 0 sends nothing. The dialog closes in the callback of the answer, not on the
    // tap.
    if (amount) sendRequest(button, MsgId.C2S_430, { it: amount }, () => this.close());
  }
}
