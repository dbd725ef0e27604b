/*
 * Registers a function that supplies `[2]` as sample for `CommonTimerBlockDlg`.
 */
import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';

samples.add(DialogName.CommonTimerBlockDlg, () => [2]);
