/*
 * Registers all rows of the pool table as sample data for the fish chance dialog.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { poolTable } from './tables';

samples.add(DialogName.FishChanceDlg, () => poolTable.all());
