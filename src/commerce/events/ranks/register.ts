/*
 * Makes the ranking dialogs available under their names. Each is registered as a function that
 * creates a new dialog, not as a finished one.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { FishRankDlg } from './fish-rank-dlg';
import { GuiNaRankDlg } from './gui-na-rank-dlg';
import { GuiNaShowReward } from './gui-na-show-reward';

dialogs.add(DialogName.FishRankDlg, () => new FishRankDlg());
dialogs.add(DialogName.GuiNaRankDlg, () => new GuiNaRankDlg());
dialogs.add(DialogName.GuiNaShowReward, () => new GuiNaShowReward());
