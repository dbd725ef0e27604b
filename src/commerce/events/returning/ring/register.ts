import { DialogName } from '../../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../../ui/dialogs/dialogs';
import { ChancesDlg } from '../../draws/chances-dlg';
import { ReturnActivityManager } from '../return-activity-manager';
import { ReturnActivityCJView } from './return-activity-cj-view';
import { chancesOf } from './tables';

dialogs.add(DialogName.ReturnActivityCJView, () => new ReturnActivityCJView());
dialogs.add(DialogName.ReturnActivityCJAwardPreView, () => {
  const manager = ReturnActivityManager.getInstance();
  const read = () => chancesOf(manager.severType, Number(manager.onGetAprilFoolsCostValue('baodiCount')));
  return new ChancesDlg(read, 'Preview');
});
