import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.DRewardDlg, () => [
  { money: 1890, times: 1 },
  { money: 5670, times: 3 },
]);
