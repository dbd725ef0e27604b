import { startup } from '../../core/start/main-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { ReliveBianQiangDlg } from './relive-bian-qiang-dlg';
import { ReliveComDlg } from './relive-com-dlg';
import { Revival } from './revival';

startup.add('Revival', { on: 'INIT_MANAGER', step: 5, start: () => Revival.getInstance() });
dialogs.add(DialogName.ReliveBianQiangDlg, () => new ReliveBianQiangDlg());
dialogs.add(DialogName.ReliveComDlg, () => new ReliveComDlg());
