/*
 * Connects the event for returning players to the rest of the program; importing the module is
 * enough to do so. It keeps the login record until the main screen is ready and then hands it to
 * the manager, registers state and view for four kinds of tabs, and adds the dialogs that belong
 * to the choice. Views and dialogs are given as factories, so registering them builds none of
 * them.
 */
import { provideServices } from '../../../core/declare-services';
import { startup } from '../../../core/start/main-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { hudServices } from '../../../hud/services';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { ListsView } from '../lists/lists-view';
import { addKind } from '../tab-kinds';
import { ReturnActivityConfirmDlg } from './choice/return-activity-confirm-dlg';
import { ReturnActivityGuildRoleDlg } from './choice/return-activity-guild-role-dlg';
import { ReturnActivitySelectDlg } from './choice/return-activity-select-dlg';
import { ReturnActivitySelectSeverDlg } from './choice/return-activity-select-sever-dlg';
import { LarderView } from './larder-view';
import { ReturnActivityManager } from './return-activity-manager';
import { ReturnActivityQDView } from './return-activity-qd-view';
import { ReturnActivityYJView } from './return-activity-yj-view';
import { InheritedPaymentsState, ReturnPacksState, ReturnSignState, ReturnTasksState } from './states';

/**
 * May find nothing, and its callers then skip their work instead of creating a manager.
 */
const existingManager = () => SingletonManager.find(ReturnActivityManager);

/** Data of the last login, which arrives before the main screen exists. */
let loginData: Body<'LoginPlayerExtendRes'> | undefined;
messages.add(MsgId.S2C_4, 'ReturnActivityManager', (record) => {
  // Kept even if a manager exists. At the first login there may be none, and the startup step
  // below then picks the record up.
  loginData = record;
  existingManager()?.initReturnActivityTask(record);
});
startup.add('ReturnActivityManager', {
  on: 'MAINUI_INIT_FINISH',
  step: 2,
  // Without a login record, this step does not ask for the manager at all.
  start: () => loginData && ReturnActivityManager.getInstance().initReturnActivityTask(loginData),
});
addKind('porch', { State: ReturnSignState, makeView: (feast, tab) => new ReturnActivityQDView(feast, tab) });
// Uses the general list page as it is; what sets this kind apart is its state.
addKind('deeds', { State: ReturnTasksState, makeView: (feast, tab) => new ListsView(feast, tab) });
addKind('larder', { State: ReturnPacksState, makeView: (feast, tab) => new LarderView(feast, tab) });
addKind('attic', { State: InheritedPaymentsState, makeView: (feast, tab) => new ReturnActivityYJView(feast, tab) });

dialogs.add(DialogName.ReturnActivitySelectDlg, () => new ReturnActivitySelectDlg());
dialogs.add(DialogName.ReturnActivitySelectSeverDlg, () => new ReturnActivitySelectSeverDlg());
dialogs.add(DialogName.ReturnActivityGuildRoleDlg, () => new ReturnActivityGuildRoleDlg());
dialogs.add(DialogName.ReturnActivityConfirmDlg, () => new ReturnActivityConfirmDlg());

// Looks the manager up at each call, so the answer follows later changes. Without a manager it is
// 0.
provideServices(hudServices, { startActType: () => existingManager()?.startActType ?? 0 });
