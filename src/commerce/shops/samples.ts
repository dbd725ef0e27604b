import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.ShopBuyDlg, () => ['1_I0010001', '1_I0020036']);
