import { EventType } from '../../core/events/event-type';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PagesDlg } from '../../ui/rewards/pages-dlg';
import { TBActivityManager } from './tb-activity-manager';

/** All that there is to do and to get for the bell. Once it is over there is only the gate, where one reads when it comes back. */
export class TBActivityDlg extends PagesDlg {
  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.TB_OPEN_INFO_UPDATE, this.leave, this);
  }

  override refresh(page?: number): void {
    super.refresh(page);
    this.leave();
  }

  private leave(): void {
    if (!TBActivityManager.getInstance().isOver) return;
    this.close();
    LayerManager.showDlgById(DialogName.TBMainDlg);
  }
}
