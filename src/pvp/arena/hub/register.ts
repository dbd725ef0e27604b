/*
 * Registers the factory from which the arena dialog is created.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { ArenaDlg } from './arena-dlg';

dialogs.add(DialogName.ArenaDlg, () => new ArenaDlg());
