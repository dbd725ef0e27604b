/*
 * Registers a factory that constructs a new `CommonTimerBlockDlg` at each call.
 */
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { CommonTimerBlockDlg } from './common-timer-block-dlg';

dialogs.add(DialogName.CommonTimerBlockDlg, () => new CommonTimerBlockDlg());
