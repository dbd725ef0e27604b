import { addKind } from '../tab-kinds';
import { ExchangeDlg } from './exchange-dlg';
import { StallState } from './stall-state';
import { StallView } from './stall-view';

addKind('stall', {
  State: StallState,
  makeView: (feast, tab) => new StallView(feast, tab),
  dialogs: (feast, tab) => [[tab.counter ? undefined : tab.buy, () => new ExchangeDlg(feast, tab)]],
  outlasts: true,
});
