import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.TransferSceneDlg, () => ['m1004', 'm1002']);
