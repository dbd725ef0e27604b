import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';

samples.add(DialogName.TipsDlg, () => [{ tipsData: 'Haste makes you strike and cast faster.' }]);
