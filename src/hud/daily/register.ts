import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { hasClaimableReward } from './daily-state';
import { MeiRiRenWuDlg } from './mei-ri-ren-wu-dlg';
import './icons';

const DAILY_TASKS_FEATURE_ID = 'so_meirirenwu';

dialogs.add(DialogName.MeiRiRenWuDlg, () => new MeiRiRenWuDlg());
featureDots.add(DAILY_TASKS_FEATURE_ID, [RedPointId.dailyTask]);
redDots.add('checkDailyTaskRed', {
  ids: [RedPointId.dailyTask],
  gate: DAILY_TASKS_FEATURE_ID,
  on: [MsgId.S2C_424],
  check() {
    const { mrrwData } = ActManager.getInstance();
    return !!mrrwData && hasClaimableReward(mrrwData);
  },
});
