import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.FubenRankDlg, () => ['f3003']);
samples.add(DialogName.FubenRankRewardDlg, () => [3]);
