import { addKind } from '../tab-kinds';
import { TicketState } from '../ticket-state';
import { BeltView } from './belt-view';
import { BoxesStage } from './boxes-stage';
import { BoxesState } from './boxes-state';
import { BoxesView } from './boxes-view';
import { BeltPreviewDlg, BoxesPreviewDlg } from './preview-dlgs';
import { BeltWonDlg, BoxesWonDlg } from './won-dlg';

addKind('boxes', {
  State: BoxesState,
  makeView: (feast, tab) => new BoxesView(feast, tab),
  dialogs: (feast, tab) => [
    [tab.stage, () => new BoxesStage(feast, tab)],
    [tab.won, () => new BoxesWonDlg()],
    [tab.preview, () => new BoxesPreviewDlg(tab)],
  ],
});
addKind('belt', {
  State: TicketState<'belt'>,
  makeView: (feast, tab) => new BeltView(feast, tab),
  dialogs: (_feast, tab) => [
    [tab.won, () => new BeltWonDlg()],
    [tab.preview, () => new BeltPreviewDlg(tab)],
  ],
});
