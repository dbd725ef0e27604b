/*
 * Registers the two crafting dialogs when it is imported, each with a factory that builds a new
 * instance per call.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { HeChengDlg } from './he-cheng-dlg';
import { HeChengTargetDlg } from './he-cheng-target-dlg';

dialogs.add(DialogName.HeChengDlg, () => new HeChengDlg());
dialogs.add(DialogName.HeChengTargetDlg, () => new HeChengTargetDlg());
