import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import '../icons';
import { GuildBaoKuReardPreDlg } from './guild-bao-ku-reard-pre-dlg';
import { GuildPKBaokuDlg } from './guild-pk-baoku-dlg';

dialogs.add(DialogName.GuildPKBaokuDlg, () => new GuildPKBaokuDlg());
dialogs.add(DialogName.GuildBaoKuReardPreDlg, () => new GuildBaoKuReardPreDlg());
