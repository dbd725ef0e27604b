import { TASK_STATUS } from '../../core/record/quests';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { pretendAnswer, pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import XbTrainManager from './xb-train-manager';

const SAMPLE_DAY = 3;
/** Progress of the first goals of that day: the character has the level, but hasn't cleared all dungeons. */
const sampleProgress = [{ status: TASK_STATUS.TASK_STATE_COMPLETE, count: 20 }, { count: 2 }];

samples.add(DialogName.XbTrainDlg, () => {
  const manager = XbTrainManager.getInstance();
  const endTime = SvrTimeUtils.svrCurTime + 2 * DAY;
  pretendState(manager, {
    day: SAMPLE_DAY,
    endTime,
    progressOfDay: (list, day) => {
      const goals = XbTrainManager.prototype.progressOfDay.call(manager, list, day);
      return list === 'goals' && day === SAMPLE_DAY
        ? goals.map((goal, i) => ({ ...goal, ...sampleProgress[i] }))
        : goals;
    },
  });
  pretendAnswer(MsgId.C2S_493, { list: [] });
  return [undefined];
});
