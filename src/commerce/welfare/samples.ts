/*
 * Registers the arguments 0 to 4 as samples of HuoDongDlg.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.HuoDongDlg, () => [0, 1, 2, 3, 4]);
