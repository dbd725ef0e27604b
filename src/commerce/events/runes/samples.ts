import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';

const HOUR = 3_600_000;

samples.add(DialogName.FuWenFuliDlg, () => [
  { jcVocationType: 2, endTime: SvrTimeUtils.svrCurTime + 50 * HOUR, prizeId: '1' },
]);
