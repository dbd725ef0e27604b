/*
 * Registers example data for two revival dialogs. The data is built in functions, so its times
 * count from the moment a sample is requested, not from loading.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { TargetInfo } from '../../world/things/target-info';
import { REVIVAL_TYPE, type RevivalOption } from './revival';

/**
 * Takes seconds and gives server times in milliseconds: a wait of 10 becomes now + 10000. A due of
 * 0 stays 0, which means no automatic revival, rather than turning into "now".
 */
const sampleOption = (type: number, wait: number, due = 0, count = 0): RevivalOption => {
  const now = SvrTimeUtils.svrCurTime;
  return { type, readyAt: now + wait * 1000, dueAt: due && now + due * 1000, count };
};

const sampleVictor = (): TargetInfo => {
  const picture = DownLoadManager.getRemoteUrl('images/monsterhead/ogre_thorn.png');
  return { name: 'Thorn Ogre', level: 28, picture, rank: 'common' };
};

samples.add(DialogName.ReliveBianQiangDlg, () => [
  { victor: sampleVictor(), ways: [sampleOption(REVIVAL_TYPE.HERE, 10, 0, 5), sampleOption(REVIVAL_TYPE.TOWN, 0, 60)] },
  { ways: [sampleOption(REVIVAL_TYPE.ENTRY, 3, 60)] },
]);
samples.add(DialogName.ReliveComDlg, () => [REVIVAL_TYPE.TOWN]);
