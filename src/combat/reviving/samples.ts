import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { REVIVAL, type WayBack } from './revival';

const way = (type: number, wait: number, due = 0, count = 0): WayBack => {
  const now = SvrTimeUtils.svrCurTime;
  return { type, readyAt: now + wait * 1000, dueAt: due && now + due * 1000, count };
};

samples.add(DialogName.ReliveBianQiangDlg, () => [
  { victor: 'Brook boar', ways: [way(REVIVAL.HERE, 10, 0, 5), way(REVIVAL.TOWN, 0, 60)] },
  { victor: '', ways: [way(REVIVAL.ENTRY, 3, 60)] },
]);
samples.add(DialogName.ReliveComDlg, () => [REVIVAL.TOWN]);
