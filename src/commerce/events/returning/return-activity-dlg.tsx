import { Purse } from '../../../ui/currencies/purse';
import { Box, fillParent, Row } from '../../../ui/kit/box';
import { FeastDlg } from '../feast-dlg';
import { Garland } from '../feast-head';
import { homecoming } from './homecoming';
import { ReturnActivityManager, ReturnEventType } from './return-activity-manager';

/** Dialog of the event for returning players. */
export class ReturnActivityDlg extends FeastDlg {
  constructor() {
    super(
      homecoming,
      <Box style={fillParent}>
        <Garland feast={homecoming} />
        <Row style={{ position: 'absolute', left: 18, top: 24 }}>{new Purse('bGold', 'short')}</Row>
      </Box>,
    );
  }

  /**
   * Opens the event in the form that the player has chosen. Players who took over payments from an old server see only
   * the page for these.
   */
  override refresh(type = ReturnActivityManager.getInstance().startActType): void {
    const hasTabs = type !== ReturnEventType.HERITAGE;
    this.tab.visible = hasTabs;
    this.backdrop.visible = hasTabs;
    this.frame.hasTabs = hasTabs;
    if (hasTabs) super.refresh();
    else this.tab.selectIndexWithNotify(homecoming.tabs.findIndex(({ kind }) => kind === 'attic'));
  }
}
