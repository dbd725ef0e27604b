import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { RankDlgUI } from './rank-dlg-ui';
import { ShowKFServerDlg } from './show-kf-server-dlg';

dialogs.add(DialogName.RankDlgUI, () => new RankDlgUI());
dialogs.add(DialogName.ShowKFServerDlg, () => new ShowKFServerDlg());
