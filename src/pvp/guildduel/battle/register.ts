import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import '../icons';
import { GuildDuiJueDlg } from './guild-dui-jue-dlg';
import { GuildTarInfoDlg } from './guild-tar-info-dlg';

dialogs.add(DialogName.GuildDuiJueDlg, () => new GuildDuiJueDlg());
dialogs.add(DialogName.GuildTarInfoDlg, () => new GuildTarInfoDlg());
