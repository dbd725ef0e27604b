/*
 * Connects the hall of fame to the rest of the game when the module is loaded: the start of its
 * manager, the request for its records, the server's messages, its dialogs and its red dot. The
 * manager holds the state, and the entries here only call it.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { HofDlg } from './hof-dlg';
import { HofManager } from './hof-manager';
import { HofTipsDlg } from './hof-tips-dlg';

/** Id of the hall of fame in the table of the game's features that players unlock. */
const FEATURE_ID = 'so_hof';

startup.add('HofManager', { on: 'INIT_MANAGER', step: 22, start: () => HofManager.getInstance() });
inquiries.add('HofManager', { shownIn: [DialogName.HofDlg], ask: () => HofManager.getInstance().onGetHofMsg() });
// This message brings a record without a result code, so 0 is passed to get through the check in
// updateHofData. Records that arrive before the first full list are ignored there.
messages.add(MsgId.S2C_623, 'HofManager', (record) => HofManager.getInstance().updateHofData(0, record));

dialogs.add(DialogName.HofDlg, () => new HofDlg());
dialogs.add(DialogName.HofTipsDlg, () => new HofTipsDlg());

redDots.add('checkHofRed', {
  ids: [RedPointId.hof],
  gate: FEATURE_ID,
  on: [EventType.HOF_UPDATE],
  // No dot is shown as long as no manager is found.
  check: () => SingletonManager.find(HofManager)?.getHofRed() ?? false,
});
featureDots.add(FEATURE_ID, [RedPointId.hof]);
