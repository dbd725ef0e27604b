/*
 * Registers both legendary outfit dialogs on import, as factories, so that none is built before it
 * is needed.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { ChuanShuoPiFuDlg } from './chuan-shuo-pi-fu-dlg';
import { ChuanshuoPifuBoxDlg } from './chuanshuo-pifu-box-dlg';

dialogs.add(DialogName.ChuanShuoPiFuDlg, () => new ChuanShuoPiFuDlg());
dialogs.add(DialogName.ChuanshuoPifuBoxDlg, () => new ChuanshuoPifuBoxDlg());
