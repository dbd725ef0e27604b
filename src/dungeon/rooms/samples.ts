import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenTable } from '../tables';

samples.add(DialogName.FubenMatchDlg, () => [fubenTable.get('f2001')]);
