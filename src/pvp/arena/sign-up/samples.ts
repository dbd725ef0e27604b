/*
 * Provides samples of the sign-up dialog for types 0 and 1.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';

samples.add(DialogName.ArenaSignUpDlg, () => [0, 1]);
