/*
 * Supplies sample parameters with which two of the dialogs can be opened.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { YaoQingManager } from './yao-qing-manager';

samples.add(DialogName.YaoQingDlg, () => {
  const guests = ['s1.Bruni', 's1.Fay'].map((strValue, intValue) => ({ strValue, intValue }));
  // This dialog takes its data from the manager, not from parameters, so the sample is stored
  // there first.
  YaoQingManager.getInstance().infoData = { list: [{ strValue: 'QW7KPA', intValue: 1280 }, ...guests] };
  return [undefined];
});
samples.add(DialogName.Webview, () => [{ url: '/api/terms?kind=1', title: 'Privacy Policy' }]);
