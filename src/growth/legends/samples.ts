import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { legendTable } from './legend-tables';

samples.add(DialogName.ChuanshuoPifuBoxDlg, () => [legendTable.all()[0]]);
