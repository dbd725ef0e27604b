/*
 * Lists the embassies and leads from a tapped one to its donation dialog. Each row gets a tap
 * handler that checks the entry conditions, then either shows a message or swaps this dialog for
 * the next one. The list is filled from the table in `refresh`, which also runs for the events
 * registered in `onLoad`, since levels and red dots in the rows depend on donations, items and the
 * player's level.
 */
import { EventType } from '../../core/events/event-type';
import { getDaShiGuanData } from '../../core/tables/queries/character';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { isEmbassyOpen } from './embassies';
import { EmbassyItem } from './embassy-item';
import type { EmbassyRow } from './embassy-tables';

/** Dialog with the embassies of the player's faction. */
export class DaShiGuanDlg extends BaseDialog {
  private readonly list = new List<EmbassyItem, Readonly<EmbassyRow>>({
    name: 'list',
    cell: EmbassyItem,
    gap: 18,
    // The handler is set at each rendering, so that a cell that gets another row also opens that
    // row's embassy.
    renderCallback: (item, _index, row) => {
      if (row) item.onTap = () => this.enterEmbassy(row);
    },
  });

  view = () => (
    <DialogFrame title="Embassy" onClose={this.onClickCloseBtn} onRules={() => this.onRuleBtnEvent('dashiguan')}>
      {this.list}
      <Label
        look="caption"
        color={textColor.vellum.muted}
        text="Donate goods to an ambassador: each level gives bonuses"
        align="center"
        style={{ marginTop: 10 }}
      />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), {
      on: [EventType.DA_SHI_GUAN_UPLV, EventType.ITEM_CHANGE, EventType.ROLE_ATTR_LEVEL_CHANGE],
    });
  }

  override refresh(): void {
    this.list.setData(getDaShiGuanData<EmbassyRow>());
  }

  private enterEmbassy(row: Readonly<EmbassyRow>): void {
    // Closed embassies are in the list too, so the condition has to be checked on the tap; this
    // dialog then stays open.
    if (!isEmbassyOpen(row)) {
      MsgManager.showText('Not yet available - Stay tuned!');
      return;
    }
    LayerManager.showDlgById(DialogName.DaShiGuanUpLvDlg, row);
    this.close();
  }
}
