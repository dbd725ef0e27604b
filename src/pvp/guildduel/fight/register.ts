/*
 * Registers the two result dialogs of guild fights under their names, and imports the icons and
 * rounds for their side effects.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import '../icons';
import { GuildBattleResultDlg } from './guild-battle-result-dlg';
import { GuildPKResultInfoDlg } from './guild-pk-result-info-dlg';
import './rounds';

dialogs.add(DialogName.GuildBattleResultDlg, () => new GuildBattleResultDlg());
dialogs.add(DialogName.GuildPKResultInfoDlg, () => new GuildPKResultInfoDlg());
