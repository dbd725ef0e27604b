import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { floorOf } from './tables';

/** Result of floor 12 in the solo mode, after a minute and a half. */
const clearedFloorResult = { intValue2: 12, intValue3: 1, strValue: '94000' };

samples.add(DialogName.HuanJingSettlementDlg, () => [
  { ...clearedFloorResult, intValue: 1 },
  { ...clearedFloorResult, intValue: 0 },
]);
samples.add(DialogName.HuanJingBossInfo, () => {
  const nextTempData = floorOf(1, 12);
  return [nextTempData && { nextTempData }];
});
