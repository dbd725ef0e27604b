/*
 * Connects the help topics to startup, server inquiries, dialogs and the main screen's buttons.
 * The button's dot and the dialog both depend on the list that arrives as S2C_461.
 */
import { startup } from '../../core/start/main-manager';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { GonglueDlg } from './gonglue-dlg';
import { ReadTopics } from './read-topics';
import './icons';

// The handler for the list is added when ReadTopics initialises, so the instance must exist before
// the answer arrives.
startup.add('ReadTopics', { on: 'INIT_MANAGER', step: 18, start: () => ReadTopics.getInstance() });
inquiries.add('ReadTopics', {
  shownIn: [DialogName.GonglueDlg],
  ask: () => NetClient.sendMsg(MsgId.C2S_461, { str: '' }),
});
dialogs.add(DialogName.GonglueDlg, () => new GonglueDlg());

mainButtons.add('nodeGonglueBtn', {
  order: 130,
  icon: 'handbook',
  text: 'Help',
  dialog: DialogName.GonglueDlg,
  dots: () => ReadTopics.getInstance().hasNew,
  asks: [MsgId.S2C_461],
});
