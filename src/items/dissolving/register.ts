/*
 * Importing this module has the side effect of registering two dialog factories and two message
 * handlers, so it exports nothing. The dialogs are built when their factory runs, not on import.
 */
import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MsgManager } from '../../ui/messages/msg-manager';
import { getItemRichName } from '../model/item-rows';
import { DecomposeDlg } from './decompose-dlg';
import { DecomposeGoodsPreDlg } from './decompose-goods-pre-dlg';

dialogs.add(DialogName.DecomposeDlg, () => new DecomposeDlg());
dialogs.add(DialogName.DecomposeGoodsPreDlg, () => new DecomposeGoodsPreDlg());

messages.add(MsgId.S2C_65, 'dissolving', (settings) => {
  GlobalData.playerData.decomposeSetData = settings;
});

/** Gear with a negative slot never lay in a bag: it was dissolved as soon as it was found. */
messages.add(MsgId.S2C_10, 'dissolving', ({ delList }) => {
  // Of two deleted pieces with the slots -1 and 3, only the first gets a line in the log.
  for (const { tempId, currIndexX } of delList)
    if (currIndexX < 0) MsgManager.addMsgLog(`<color=#ffffff>Dissolved:  </color>${getItemRichName(tempId)}`);
});
