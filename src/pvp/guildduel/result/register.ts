import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildPKResultDlg } from './guild-pk-result-dlg';
import { GuildPKServerDlg } from './guild-pk-server-dlg';

dialogs.add(DialogName.GuildPKResultDlg, () => new GuildPKResultDlg());
dialogs.add(DialogName.GuildPKServerDlg, () => new GuildPKServerDlg());
