import { DownLoadManager } from '../../core/content/down-load-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { TargetLook } from '../../world/things/look';
import { REVIVAL, type WayBack } from './revival';

const way = (type: number, wait: number, due = 0, count = 0): WayBack => {
  const now = SvrTimeUtils.svrCurTime;
  return { type, readyAt: now + wait * 1000, dueAt: due && now + due * 1000, count };
};

const ogre = (): TargetLook => {
  const picture = DownLoadManager.getRemoteUrl('images/monsterhead/ogre_thorn.png');
  return { name: 'Thorn Ogre', level: 28, picture, rank: 'common' };
};

samples.add(DialogName.ReliveBianQiangDlg, () => [
  { victor: ogre(), ways: [way(REVIVAL.HERE, 10, 0, 5), way(REVIVAL.TOWN, 0, 60)] },
  { ways: [way(REVIVAL.ENTRY, 3, 60)] },
]);
samples.add(DialogName.ReliveComDlg, () => [REVIVAL.TOWN]);
