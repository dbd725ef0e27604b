import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { veterans } from './veterans';

/** Each of its tabs. Of the games there is one at a time. */
samples.add(DialogName.XunHuanDlg, () => [...veterans.tabs.slice(1).keys()]);
