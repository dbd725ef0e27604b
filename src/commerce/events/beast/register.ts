/*
 * Ties the tab kind "beast" to its state, its page and the dialog with the damage.
 */
import { addKind } from '../tab-kinds';
import { BeastState } from './beast-state';
import { BeastView } from './beast-view';
import { HarmDlg } from './harm-dlg';

addKind('beast', {
  State: BeastState,
  makeView: (feast, tab) => new BeastView(feast, tab),
  dialogs: (feast, tab) => [[tab.list, () => new HarmDlg(feast, tab)]],
});
