import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildDlg } from '../guild-dlg';
import { GuildDongTaiDlg } from './guild-dong-tai-dlg';
import { GuildInfoView } from './guild-info-view';
import { GuildRoleDlg } from './guild-role-dlg';

dialogs.add(DialogName.GuildDlg, () => new GuildDlg());
dialogs.add(DialogName.GuildInfoView, () => new GuildInfoView());
dialogs.add(DialogName.GuildRoleDlgUI, () => new GuildRoleDlg());
dialogs.add(DialogName.GuildDongTaiDlg, () => new GuildDongTaiDlg());
