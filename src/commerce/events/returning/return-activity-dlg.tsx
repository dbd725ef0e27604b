import { Purse } from '../../../ui/currencies/purse';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { Box, Row, whole } from '../../../ui/kit/box';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { type GiftPage, PagesDlg } from '../../../ui/rewards/pages-dlg';
import { Garland } from '../feast-head';
import { ActType, ReturnActivityManager } from './return-activity-manager';

const { HGAct_signed, HGAct_task, HGAct_CJ, HGAct_gifit, HGAct_DH } = RedPointId;
/** The only page that is left when the event is over. */
const EXCHANGE = 4;
/** Of whoever has come back on a new server, without a tab. */
const HERITAGE = 5;

/** Where all is that waits for whoever has come back. */
export class ReturnActivityDlg extends PagesDlg {
  override title = 'Homecoming';
  protected override readonly backdrop = (
    <Box style={whole}>
      <Garland feast={{ name: 'homecoming', cloth: '#4A5FB0' }} />
      <Row style={{ position: 'absolute', left: 18, top: 24 }}>{new Purse('bGold', 'short')}</Row>
    </Box>
  );
  private isOver = false;
  override pages: readonly GiftPage[] = [
    this.page('Sign', DialogName.ReturnActivityQDView, HGAct_signed),
    this.page('Quests', DialogName.ReturnActivityRWView, HGAct_task),
    this.page('Lucky Draw', DialogName.ReturnActivityCJView, HGAct_CJ),
    this.page('Pack', DialogName.ReturnActivityLBView, HGAct_gifit),
    { text: 'Exchange', view: DialogName.ReturnActivityDHView, dots: [HGAct_DH] },
    { text: '', title: 'Origin Crystal Event', view: DialogName.ReturnActivityYJView, isShown: () => false },
  ];

  /** With what he has chosen. What ends while it is open keeps its tabs. */
  override refresh(type = ReturnActivityManager.getInstance().startActType): void {
    this.isOver = ReturnActivityManager.getInstance().isOver;
    const hasTabs = type !== ActType.HERITAGE;
    this.tab.visible = hasTabs;
    this.backdrop.visible = hasTabs;
    this.frame.hasTabs = hasTabs;
    this.updateOpenStatus();
    super.refresh(hasTabs ? (this.isOver ? EXCHANGE : 0) : HERITAGE);
  }

  private page(text: string, view: DialogName, dot: RedPoint): GiftPage {
    return { text, view, dots: [dot], isShown: () => !this.isOver };
  }
}
