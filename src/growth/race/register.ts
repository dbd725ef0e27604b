/*
 * Registers the two race dialogs under their names, with factories that build a new instance when
 * they are called.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { RaceChangeDlg } from './race-change-dlg';
import { RaceChangeTipDlg } from './race-change-tip-dlg';

dialogs.add(DialogName.RaceChangeDlg, () => new RaceChangeDlg());
dialogs.add(DialogName.RaceChangeTipDlg, () => new RaceChangeTipDlg());
