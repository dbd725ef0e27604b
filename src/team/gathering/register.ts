import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { JiheyuanzhengDlg } from './jiheyuanzheng-dlg';

dialogs.add(DialogName.JiheyuanzhengDlg, () => new JiheyuanzhengDlg());
