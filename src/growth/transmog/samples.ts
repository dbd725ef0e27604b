/*
 * Gives each of two dialogs sample parameters: ids to open it with.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.UnlockHuanDlg, () => ['101', '107']);
samples.add(DialogName.HuanSuitPreviewDlg, () => ['1']);
