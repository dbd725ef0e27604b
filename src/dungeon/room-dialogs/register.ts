/*
 * Connects the room dialogs to the rest of the program as a side effect of being imported. Each
 * dialog name gets a factory, so a dialog is built when its factory is called and not on import.
 * Two server messages are also routed into the player's data from here.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import './icons';
import './skins';
import { FubenApplyDlg } from './fuben-apply-dlg';
import { FubenCreateRoomDlg } from './fuben-create-room-dlg';
import { FubenCreateRoom1Dlg } from './fuben-create-room1-dlg';
import { FubenPwdDlg } from './fuben-pwd-dlg';
import { FubenRoomDlg } from './fuben-room-dlg';

dialogs.add(DialogName.FubenRoomDlg, () => new FubenRoomDlg());
dialogs.add(DialogName.FubenCreateRoomDlg, () => new FubenCreateRoomDlg());
dialogs.add(DialogName.FubenCreateRoom1Dlg, () => new FubenCreateRoom1Dlg());
dialogs.add(DialogName.FubenApplyDlg, () => new FubenApplyDlg());
dialogs.add(DialogName.FubenPwdDlg, () => new FubenPwdDlg());

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when a privilege of the player has changed, such as the one to enter heroic dungeons alone. */
    FUBEN_DULANG_TEQUAN: [];
  }
}

// The privileges are stored before the event goes out, because the event carries no arguments and
// listeners have to read the new state from the player's data.
messages.add(MsgId.S2C_494, 'privileges', (info) => {
  GlobalData.playerData.initPrivileges(info);
  EventCenter.instance.emit(EventType.FUBEN_DULANG_TEQUAN);
});
messages.add(MsgId.S2C_315, 'free entries', (left) => GlobalData.playerData.initFubenFreeData([left]));
