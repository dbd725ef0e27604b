import { DialogName } from '../../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../../ui/dialogs/dialogs';
import { ChancesDlg } from '../../draws/chances-dlg';
import { addKind } from '../../tab-kinds';
import { ReturnActivityManager } from '../return-activity-manager';
import { ReturnActivityCJView } from './return-activity-cj-view';
import { chancesOf } from './tables';

addKind('lane', { makeView: (feast, tab) => new ReturnActivityCJView(feast, tab) });
dialogs.add(DialogName.ReturnActivityCJAwardPreView, () => {
  const manager = ReturnActivityManager.getInstance();
  const read = () => chancesOf(manager.severType, Number(manager.onGetAprilFoolsCostValue('baodiCount')));
  return new ChancesDlg(read, 'Preview');
});
