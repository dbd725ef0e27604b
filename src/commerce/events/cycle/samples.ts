import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { veterans } from './veterans';

/** Index of each tab. Only one of the games is shown at a time. */
samples.add(DialogName.XunHuanDlg, () => [...veterans.tabs.slice(1).keys()]);
