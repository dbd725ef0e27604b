/*
 * Supplies the embassy rows as sample data for the donation dialog.
 */
import { getDaShiGuanData } from '../../core/tables/queries/character';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.DaShiGuanUpLvDlg, () => getDaShiGuanData());
