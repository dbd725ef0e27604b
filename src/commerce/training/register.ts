import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { TimeDisplay } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import './icons';
import { XbTrainDlgUI } from './xb-train-dlg-ui';
import XbTrainManager, { trainingMessages } from './xb-train-manager';

const MANAGER_NAME = 'XbTrainManager';
const SYSTEM_ID = 'so_zhaomu';
const trainingManager = () => XbTrainManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 18, start: trainingManager });
dialogs.add(DialogName.XbTrainDlg, () => new XbTrainDlgUI());

messages.add(MsgId.S2C_597, MANAGER_NAME, (info) => trainingManager().handleInfo(info));
for (const id of [MsgId.S2C_592, MsgId.S2C_595])
  messages.add(id, MANAGER_NAME, (deed) => trainingManager().updateTask(deed));
messages.add(MsgId.S2C_593, MANAGER_NAME, ({ intValue }) => trainingManager().updateSum('cost', intValue));
messages.add(MsgId.S2C_594, MANAGER_NAME, ({ intValue }) => trainingManager().updateSum('topUp', intValue));
messages.add(MsgId.S2C_591, MANAGER_NAME, ({ strValue }) => trainingManager().markRewardClaimed(strValue));

redDots.add('checkXbTrain', {
  ids: [RedPointId.xbtain],
  gate: SYSTEM_ID,
  on: [...trainingMessages, EventType.DAY_UPDATE],
  check: () => trainingManager().isOn && [1, 2, 3, 4, 5].some((day) => trainingManager().canClaimOnDay(day)),
});
mainButtons.add('nodeRecruit', {
  order: 805,
  place: 'town',
  icon: 'rookie',
  text: 'Rookie',
  system: SYSTEM_ID,
  dialog: DialogName.XbTrainDlg,
  isShown: () => trainingManager().isOn,
  asks: [MsgId.S2C_597],
  dots: [RedPointId.xbtain],
  countdown: { endsAt: () => trainingManager().endTime, display: TimeDisplay.DISPLAY_SPECIAL_1, zero: '00:00:00' },
});
