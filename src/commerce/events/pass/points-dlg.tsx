/*
 * Sells points for an event's pass, in the amount that BuyPoints reports. PassView opens the
 * dialog with the event, and `refresh` finds its pass tab and shows the levels with the player's
 * current count. `buyPoints` sends the amount and closes the dialog on success. PassState listens
 * to the same `points` message, so nothing here has to pass the new info on.
 */
import { table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { BUY_BUTTON } from '../../../ui/offers/buy-button';
import { BuyPoints } from '../../../ui/offers/buy-points';
import { type Feast, tabOf } from '../feast';
import { managerOf } from '../managers';
import type { FeastLevelRow } from '../tables';
import type { PassState } from './pass-state';

/** Dialog in which the player buys the points that are missing for a level of an event's pass. */
export class SpringBuyVitDlg extends BaseDialog<Feast> {
  override kind = 'popup' as const;
  private readonly btnBuy = make(Button, {
    ...BUY_BUTTON,
    onLost: () => this.close(),
    onTap: (button) => this.buyPoints(button),
  });
  private readonly pass = make(Label, { color: textColor.vellum.muted });
  private readonly points = make(BuyPoints, { button: this.btnBuy });
  private feast?: Feast;

  view = () => (
    <Popup title="Lv to buy" onClose={this.onClickCloseBtn} pageStyle={{ gap: 26, padding: 28 }}>
      {[this.pass, this.points]}
      <Row style={{ alignSelf: 'stretch' }}>{this.btnBuy}</Row>
    </Popup>
  );

  override refresh(feast?: Feast): void {
    const pass = feast && tabOf(feast, 'pass');
    // For an event without a pass, the texts and `feast` stay as they were.
    if (!pass) return;
    this.feast = feast;
    this.pass.text = `Levels of the ${pass.title ?? pass.text}`;
    this.points.show(
      table<FeastLevelRow>(pass.table).all(),
      managerOf(feast).stateOf<PassState>(pass).info?.count ?? 0,
    );
  }

  private buyPoints(button: Button): void {
    const pass = this.feast && tabOf(this.feast, 'pass');
    const { pointsToBuy: amount } = this.points;
    // An amount of 0 sends nothing, and neither does a dialog that has not yet been refreshed with
    // a pass.
    if (pass && amount) sendRequest(button, pass.points, { it: amount }, () => this.close());
  }
}
