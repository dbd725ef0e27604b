/*
 * Provides the first legendary pack as sample data for the chest popup.
 */
import { legendTable } from '../../core/tables/packs';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.ChuanshuoPifuBoxDlg, () => [legendTable.all()[0]]);
