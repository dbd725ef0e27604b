/*
 * Registers a sample of the affix dialog that shows the whole season.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ALL_SEASON_AFFIXES } from './fuben-entry-dlg';

samples.add(DialogName.FubenEntryDlg, () => [ALL_SEASON_AFFIXES]);
