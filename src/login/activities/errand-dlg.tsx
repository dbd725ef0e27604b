/*
 * Shows one errand and leaves the decisions to it: the texts, the gift, the state of the button,
 * the task and the claim all come from the `Errand` object. `errand` must be set before the view
 * is built and before `onLoad`, which subscribes to the errand's own update event. That event, a
 * refresh and the end of the task all lead to `redraw`.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Steps } from '../../ui/kit/steps';
import { textColor } from '../../ui/kit/theme';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { Errand } from './errands';

/** Dialog with a gift for something that the player does outside the game. */
export class ErrandDlg extends BaseDialog {
  override kind = 'popup' as const;
  errand!: Errand;
  private readonly progress = make(Label, { look: 'heading' });
  private readonly cells = new GiftCells();
  private readonly action = make(ClaimButton, {
    style: { width: 290 },
    onGo: () => this.startErrand(),
    onClaim: (button) => this.errand.claim(button),
  });

  view = () => (
    <Popup title={this.errand.title} onClose={this.onClickCloseBtn}>
      <Icon icon={this.errand.icon} size={110} />
      <Column gap={4} align="center">
        <RichText look="popup" align="center" text={this.errand.text} />
        {this.errand.hostText && (
          <Label look="small" color={textColor.vellum.muted} text={this.errand.hostText} align="center" />
        )}
      </Column>
      <Steps texts={this.errand.steps} />
      {this.errand.progress && this.progress}
      {this.cells}
      {this.action}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(this.errand.update, this.redraw, this);
  }

  override refresh(): void {
    this.redraw();
  }

  /**
   * Renews the parts that can change while the dialog is open. An errand without `progress` leaves
   * the label empty and out of the view, and one without a gift row gets no cells.
   */
  private redraw(): void {
    const { errand, progress, cells, action } = this;
    progress.text = errand.progress?.() ?? '';
    cells.items = errand.gift()?.item ?? [];
    action.goText = errand.goText ?? 'Go';
    action.state = errand.state();
  }

  private async startErrand(): Promise<void> {
    await this.errand.go();
    // The player can close the dialog while the errand is under way, and then there is nothing
    // left to draw.
    if (this.isValid) this.redraw();
  }
}
