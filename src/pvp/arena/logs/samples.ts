import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sendOrder } from '../../../ui/gm/orders';
import { beContestant } from '../challenge/samples';

samples.add(DialogName.ArenaRiZhiDlg, () => {
  beContestant();
  sendOrder('arena,attacked');
  return [undefined];
});
