import { EventType } from '../../../core/events/event-type';
import { answer } from '../../../core/questions';
import { startup } from '../../../core/start/main-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { hudServices } from '../../../hud/services';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { redDots } from '../../../ui/red-dots/red-dots';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { ReturnActivityConfirmDlg } from './choice/return-activity-confirm-dlg';
import { ReturnActivityGuildRoleDlg } from './choice/return-activity-guild-role-dlg';
import { ReturnActivitySelectDlg } from './choice/return-activity-select-dlg';
import { ReturnActivitySelectSeverDlg } from './choice/return-activity-select-sever-dlg';
import { ReturnActivityDHBuyView } from './return-activity-dh-buy-view';
import { ReturnActivityDHView } from './return-activity-dh-view';
import { ReturnActivityDlg } from './return-activity-dlg';
import { ReturnActivityLBView } from './return-activity-lb-view';
import { ReturnActivityManager } from './return-activity-manager';
import { ReturnActivityQDView } from './return-activity-qd-view';
import { ReturnActivityRWView } from './return-activity-rw-view';
import { ReturnActivityYJView } from './return-activity-yj-view';

const known = () => SingletonManager.find(ReturnActivityManager);

/** The login tells it before the main screen stands. */
let login: Body<'LoginPlayerExtendRes'> | undefined;
messages.add(MsgId.S2C_4, 'ReturnActivityManager', (record) => {
  login = record;
  known()?.initReturnActivityTask(record);
});
startup.add('ReturnActivityManager', {
  on: 'MAINUI_INIT_FINISH',
  step: 2,
  start: () => login && ReturnActivityManager.getInstance().initReturnActivityTask(login),
});

dialogs.add(DialogName.ReturnActivityDlg, () => new ReturnActivityDlg());
dialogs.add(DialogName.ReturnActivityQDView, () => new ReturnActivityQDView());
dialogs.add(DialogName.ReturnActivityRWView, () => new ReturnActivityRWView());
dialogs.add(DialogName.ReturnActivityLBView, () => new ReturnActivityLBView());
dialogs.add(DialogName.ReturnActivityDHView, () => new ReturnActivityDHView());
dialogs.add(DialogName.ReturnActivityDHBuyView, () => new ReturnActivityDHBuyView());
dialogs.add(DialogName.ReturnActivityYJView, () => new ReturnActivityYJView());
dialogs.add(DialogName.ReturnActivitySelectDlg, () => new ReturnActivitySelectDlg());
dialogs.add(DialogName.ReturnActivitySelectSeverDlg, () => new ReturnActivitySelectSeverDlg());
dialogs.add(DialogName.ReturnActivityGuildRoleDlg, () => new ReturnActivityGuildRoleDlg());
dialogs.add(DialogName.ReturnActivityConfirmDlg, () => new ReturnActivityConfirmDlg());

answer(hudServices, { startActType: () => known()?.startActType ?? 0 });

const { HGAct_signed, HGAct_task, HGAct_task_1, HGAct_task_2, HGAct_task_3, HGAct_CJ } = RedPointId;
const { HGAct_gifit_1, HGAct_gifit_2, HGAct_gifit, HGAct_DH, HGAct_YJ } = RedPointId;
const dots = [
  ...[HGAct_signed, HGAct_task, HGAct_task_1, HGAct_task_2, HGAct_task_3, HGAct_CJ],
  ...[HGAct_gifit_1, HGAct_gifit_2, HGAct_gifit, HGAct_DH, HGAct_YJ],
];
redDots.add('checkReturnActRed', {
  ids: dots,
  group: RedPointId.HGAct_AllRed,
  on: [EventType.OPEN_HG_ACT],
  check: () => dots.map((dot) => known()?.checkRedPoint(dot) ?? false),
});
