/*
 * Registers the affix dialog, and stores the season from the server's message in `FubenManager`,
 * where the dialog and the affix lookups read it.
 */
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { FubenManager } from '../rooms/fuben-manager';
import { FubenEntryDlg } from './fuben-entry-dlg';

dialogs.add(DialogName.FubenEntryDlg, () => new FubenEntryDlg());

messages.add(MsgId.S2C_803, 'season', ({ intValue }) => {
  FubenManager.curSeason = intValue;
});
