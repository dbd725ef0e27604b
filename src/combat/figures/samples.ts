import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

const fight = (minutesAgo: number, zhandouShichang: number, allPlayerSecondHarm: number): Body<'MzHarm'> => ({
  tempId: '20101',
  startTime: SvrTimeUtils.svrCurTime - minutesAgo * 60_000,
  zhandouShichang,
  allPlayerSecondHarm,
  allPlayerSumHarm: allPlayerSecondHarm * zhandouShichang,
  mzPlayerHarmList: [],
});

samples.add(DialogName.HurtMuZhuangRecordDlg, () => [
  { mzHarmList: [fight(1, 62, 148.4), fight(9, 35, 1204), fight(70, 601, 96)] },
]);
