import { EventType } from '../../core/events/event-type';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PagesDlg } from '../../ui/rewards/pages-dlg';
import { TBActivityManager } from './tb-activity-manager';

/**
 * Event dialog with a page for each kind of reward. After the event, the dialog with the gate opens instead, which says
 * when the next event begins.
 */
export class TBActivityDlg extends PagesDlg {
  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.TB_OPEN_INFO_UPDATE, this.closeAfterEvent, this);
  }

  override refresh(page?: number): void {
    super.refresh(page);
    this.closeAfterEvent();
  }

  private closeAfterEvent(): void {
    if (!TBActivityManager.getInstance().isOver) return;
    this.close();
    LayerManager.showDlgById(DialogName.TBMainDlg);
  }
}
