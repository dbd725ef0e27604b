/*
 * Registers a factory on import, so the dialog is built only when needed.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { ArenaRankRewardDlg } from './arena-rank-reward-dlg';

dialogs.add(DialogName.ArenaRankRewardDlg, () => new ArenaRankRewardDlg());
