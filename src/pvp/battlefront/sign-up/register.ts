/*
 * Registers a factory for the sign-up dialog; importing this creates no dialog.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { BattlefrontSignDlg } from './battlefront-sign-dlg';

dialogs.add(DialogName.BattlefrontSignDlg, () => new BattlefrontSignDlg());
