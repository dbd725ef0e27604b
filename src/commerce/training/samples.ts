import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import XbTrainManager from './xb-train-manager';

const SAMPLE_DAY = 3;

samples.add(DialogName.XbTrainDlg, () => {
  const endTime = SvrTimeUtils.svrCurTime + 2 * DAY;
  pretendState(XbTrainManager.getInstance(), { day: SAMPLE_DAY, endTime });
  return [undefined];
});
