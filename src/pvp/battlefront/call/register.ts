import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { BattlefrontMatchDlg } from './battlefront-match-dlg';

dialogs.add(DialogName.BattlefrontMatchDlg, () => new BattlefrontMatchDlg());

messages.add(MsgId.S2C_1150, 'BattlefrontMatchDlg', (match) =>
  LayerManager.showDlgById(DialogName.BattlefrontMatchDlg, match),
);
