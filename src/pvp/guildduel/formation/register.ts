/*
 * Ties three dialog names to factories when the module is imported; a dialog is built only when
 * its factory is called, not at import.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildBuZhenDlg } from './guild-bu-zhen-dlg';
import { GuildPlayerBuZhenDlg } from './guild-player-bu-zhen-dlg';
import { GuildZhenXingInfoDlg } from './guild-zhen-xing-info-dlg';

dialogs.add(DialogName.GuildPlayerBuZhenDlg, () => new GuildPlayerBuZhenDlg());
dialogs.add(DialogName.GuildBuZhenDlg, () => new GuildBuZhenDlg());
dialogs.add(DialogName.GuildZhenXingInfoDlg, () => new GuildZhenXingInfoDlg());
