import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ChuanJiaBaoGiftManager } from './chuan-jia-bao-gift-manager';
import { heirloomGiftTable } from './tables';

const HOUR = 3_600_000;

/** Pretends that an heirloom gift is on offer. */
samples.add(DialogName.ChuanJiaBaoGiftDlg, () => {
  const id = heirloomGiftTable.all()[0]?.id ?? '';
  const offer = { id, endTime: SvrTimeUtils.svrCurTime + 7 * HOUR, bought: [] };
  pretendState(ChuanJiaBaoGiftManager.getInstance() as object, { offer });
  return [undefined];
});
