/*
 * Makes three ranking dialogs available by name as soon as the module is imported; each is built
 * by its factory, not during the import.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { FubenRankDlg } from './fuben-rank-dlg';
import { FubenRankRewardDlg } from './fuben-rank-reward-dlg';
import { FubenWeekRankDlg } from './fuben-week-rank-dlg';

dialogs.add(DialogName.FubenRankDlg, () => new FubenRankDlg());
dialogs.add(DialogName.FubenWeekRankDlg, () => new FubenWeekRankDlg());
dialogs.add(DialogName.FubenRankRewardDlg, () => new FubenRankRewardDlg());
