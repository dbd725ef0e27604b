/*
 * Registers the log and info dialogs on import and opens them when the server sends their data.
 * S2C_1152 opens the list of battles; S2C_1157 opens the details as those of a battle that has
 * just ended.
 */
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { BattlefrontRiZhiDlg } from './battlefront-ri-zhi-dlg';
import { BattlefrontRiZhiInfoDlg } from './battlefront-ri-zhi-info-dlg';

const { BattlefrontRiZhiDlg: Log, BattlefrontRiZhiInfoDlg: Info } = DialogName;

dialogs.add(Log, () => new BattlefrontRiZhiDlg());
dialogs.add(Info, () => new BattlefrontRiZhiInfoDlg());

messages.add(MsgId.S2C_1152, Log, (log) => LayerManager.showDlgById(Log, log));
messages.add(MsgId.S2C_1157, Info, (data) => LayerManager.showDlgById(Info, { type: 'jieSuanShuJu', data }));
