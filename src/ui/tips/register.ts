/*
 * Registers how the tip dialogs and the plain text body are created; each factory call makes a new
 * instance.
 */
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { NormalTips } from './normal-tips';
import { tipBodies } from './tip-bodies';
import { TipsViewType } from './tips-const';
import { TipsDlg } from './tips-dlg';

dialogs.add(DialogName.TipsDlg, () => new TipsDlg());
dialogs.add(DialogName.NormalTips, () => new NormalTips());
tipBodies.add(TipsViewType.Normal, () => new NormalTips());
