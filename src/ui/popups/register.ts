/*
 * Ties dialog names to functions that build the dialogs, so importing this module creates none of
 * them yet. Several names share one class and differ only in the options passed to make().
 */
import { make } from '../../engine/make';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { CommonPopDlg } from './common-pop-dlg';
import { RuleDlg } from './rule-dlg';
import { SelectionDlg } from './selection-dlg';
import { XiYouFuHuoPopDlg } from './xiyou-fuhuo-pop-dlg';

dialogs.add(DialogName.CommonPopDlg, () => new CommonPopDlg());
// showPop() picks this name for priced questions with needConsume.
dialogs.add(DialogName.CommonPopDlg2, () => make(CommonPopDlg, { okText: 'Reset' }));
// The flag makes the teleport price the fallback when a request has no cost.
dialogs.add(DialogName.OtherPopDlg, () => make(CommonPopDlg, { isAboutJourney: true }));
dialogs.add(DialogName.XiYouFuHuoPopDlg, () => new XiYouFuHuoPopDlg());
dialogs.add(DialogName.RuleDlg, () => new RuleDlg());
dialogs.add(DialogName.SelectionDlg, () => new SelectionDlg());
dialogs.add(DialogName.SelectionHuanDlg, () =>
  make(SelectionDlg, { isCounting: true, hint: 'The chosen Gear is consumed to unlock the look.' }),
);
