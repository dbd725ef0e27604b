/*
 * Registers the sign-up dialog by name on import, as a factory.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { ArenaSignUpDlg } from './arena-sign-up-dlg';

dialogs.add(DialogName.ArenaSignUpDlg, () => new ArenaSignUpDlg());
