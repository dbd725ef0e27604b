/*
 * Registers parameters for sample showings of two war soul dialogs.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.ZhanLuMinniDlg, () => [0, 7]);
samples.add(DialogName.ZhanLujinianRewardDlg, () => [0, 1]);
