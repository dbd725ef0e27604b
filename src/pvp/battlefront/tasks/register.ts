/*
 * Registers a factory for the weekly task dialog, which creates it when called.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { BattlefrontTaskDlg } from './battlefront-task-dlg';

dialogs.add(DialogName.BattlefrontTaskDlg, () => new BattlefrontTaskDlg());
