/*
 * Importing this module registers the log dialog's factory and, through `../icons`, the duel's
 * pictures.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import '../icons';
import { GuildBattleRiZhiDlg } from './guild-battle-ri-zhi-dlg';

dialogs.add(DialogName.GuildBattleRiZhiDlg, () => new GuildBattleRiZhiDlg());
