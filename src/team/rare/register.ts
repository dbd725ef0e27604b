/*
 * Connects the rare bosses to the program: creates the manager at start-up, passes it the server's
 * full lists and single changes, and registers the dialog and the occasions for requesting the
 * list.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { BossManager } from './boss-manager';
import { XiYouBossDlg } from './xi-you-boss-dlg';

/**
 * Looked up at each call, so that no handler holds on to a destroyed instance.
 */
const manager = () => BossManager.getInstance();

startup.add('BossManager', { on: 'INIT_MANAGER', step: 14, start: manager });
inquiries.add('BossManager', {
  shownIn: [DialogName.XiYouBossDlg],
  on: [EventType.DAY_UPDATE],
  ask: () => manager().requestAll(),
});
messages.add(MsgId.S2C_401, 'BossManager', (bosses) => manager().handleBosses(bosses));
messages.add(MsgId.S2C_405, 'BossManager', (change) => manager().handleChange(change));

dialogs.add(DialogName.XiYouBossDlg, () => new XiYouBossDlg());
