/*
 * Shows the server's contribution as a percentage, a bar and a stage with the current bell state.
 * `onLoad` subscribes to `TB_RANK_INFO_UPDATE` and registers the dialog with `TBActivityManager`
 * for the percentage. `refresh` then requests a new value, but draws the one already held without
 * waiting. The dialog stores no percentage of its own, so each `draw` reads it from the manager.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { BellStage } from './bell-stage';
import { currentBellState } from './current-bell-state';
import { TBActivityManager } from './tb-activity-manager';

/** Dialog that says why raids are still locked, with the progress of the contributions. */
export class TBOpenProgressDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly stage = new BellStage();
  private readonly percent = make(Label, { name: 'percent', look: 'step' });
  private readonly bar = make(ProgressBar, { kind: 'layerGold', text: '' });

  view = () => (
    <Popup
      title="Server Contribution"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 700 }}>{this.stage}</Box>
      <Row justify="space-between" style={{ height: 44 }}>
        <Label color={textColor.vellum.muted} text="Dungeon unlocks when contribution met" />
        {this.percent}
      </Row>
      {this.bar}
      <Foot>
        <Button name="btnEvent" text="Go to Event" look="primary" grow={1} onTap={() => this.goToEvent()} />
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.TB_RANK_INFO_UPDATE, () => this.draw());
    // The manager gets the dialog itself here, while the request for the value is left to
    // `refresh`.
    TBActivityManager.getInstance().watchContributionPercent(this);
  }

  override refresh(): void {
    TBActivityManager.getInstance().requestContributionPercent();
    this.draw();
  }

  private draw(): void {
    const { contributionPercent: percent } = TBActivityManager.getInstance();
    this.percent.text = `${percent}%`;
    // The label takes a percentage and the bar a fraction: 45 gives "45%" and 0.45.
    this.bar.runTo(percent / 100);
    this.stage.show(currentBellState());
  }

  private goToEvent(): void {
    // Opens the event dialog first and closes this one after it.
    LayerManager.showDlgById(DialogName.TBActivityDlg);
    this.close();
  }
}
