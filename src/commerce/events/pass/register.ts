/*
 * Registers the 'pass' kind of tab and, under the name that PassView opens, the dialog for buying
 * points.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { addKind } from '../tab-kinds';
import { PassState } from './pass-state';
import { PassView } from './pass-view';
import { SpringBuyVitDlg } from './points-dlg';

addKind('pass', { State: PassState, makeView: (feast, tab) => new PassView(feast, tab) });
dialogs.add(DialogName.SpringBuyVitDlg, () => new SpringBuyVitDlg());
