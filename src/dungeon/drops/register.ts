/*
 * Registers the drops dialog, and the red dot that tells of rewards for first kills.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FubenManager } from '../rooms/fuben-manager';
import { FubenDropsDlg } from './fuben-drops-dlg';

dialogs.add(DialogName.FubenDropsDlg, () => new FubenDropsDlg());
// Passes the message on as the event to which the open dialog, the row of loot in the hall and the
// red dot below listen, so that all of them look at the record again.
messages.add(MsgId.S2C_4, 'drops', () => EventCenter.instance.emit(EventType.FUBEN_BOSSINFO_UP));

redDots.add('checkFubenFirstKill', {
  ids: [RedPointId.fubenFirstKill],
  gate: 'so_fuben',
  on: [EventType.FUBEN_BOSSINFO_UP],
  check: () => FubenManager.setFubenRed(),
});
